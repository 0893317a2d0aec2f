#pragma once
// A module's version as its files write it, and how two such texts compare.

#include "engine/base/Version.h"

namespace Engine {
template <class T>
class Class;
}

class SerializableVersion {
public:
    static constexpr const char* DEV_SUFFIX = "-dev";
    static void Describe(Engine::Class<SerializableVersion>& type);

    SerializableVersion() = default;
    explicit SerializableVersion(const Engine::Version& version) : m_Value(version.ToString()) {}
    // Of "1.4.2_7-dev" the last part that is a number or a version counts: 7.0. "0.0" for what can't be read.
    static SerializableVersion Parse(std::string_view value);

    const std::string& Value() const { return m_Value; }
    bool IsDev() const { return m_IsDev; }
    void SetDev(bool isDev) { m_IsDev = isDev; }
    // With the suffix of a development build.
    std::string ToString() const { return m_IsDev ? m_Value + DEV_SUFFIX : m_Value; }
    std::optional<Engine::Version> ToVersion() const { return Engine::Version::Parse(m_Value); }

private:
    std::string m_Value;
    bool m_IsDev = false;
};

class ModuleUtility {
public:
    // 1 if A is newer, -1 if it is older. Parts that aren't numbers are passed over, with a warning.
    static int CompareVersion(std::string_view versionA, std::string_view versionB);
};
