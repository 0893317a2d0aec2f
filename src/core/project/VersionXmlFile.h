#pragma once
// What the file "version.xml" in a module's folder says: <module name="…" version="…" sdk_version="…"/>.
// Whoever loads it owns it; changes stay in memory.

#include <optional>
#include <string>

class VersionXmlFile {
public:
    using Attribute = std::optional<std::string>; // none if the file doesn't have it

    // Raises std::runtime_error for a file that is missing or holds no module.
    static VersionXmlFile Load(const std::string& filePath);

    const Attribute& Name() const { return m_Name; }
    const Attribute& Version() const { return m_Version; }
    const Attribute& SdkVersion() const { return m_SdkVersion; }
    // Only what is there can be changed.
    void SetName(const std::string& name) { Change(m_Name, name); }
    void SetVersion(const std::string& version) { Change(m_Version, version); }
    void SetSdkVersion(const std::string& version) { Change(m_SdkVersion, version); }

private:
    static void Change(Attribute& attribute, const std::string& value) {
        if (attribute) attribute = value;
    }

    Attribute m_Name, m_Version, m_SdkVersion;
};
