#pragma once
// The base of each module's settings. They are listed in FrameworkSettings, where the module finds its own.

#include "engine/data/Asset.h"

#include <string>

namespace Engine {
template <class T>
class Class;
}

class ModuleSettings : public Engine::Asset {
public:
    static void Describe(Engine::Class<ModuleSettings>& type);

    bool IsEnabled() const { return m_IsEnabled; }
    void SetEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }

private:
    bool m_IsEnabled = true;
};

// The base of settings that differ from store to store.
class PlatformSpecificModuleSettings : public ModuleSettings {};

// One value for each store. This game is made for Google Play.
template <class T>
class PlatformSpecific {
public:
    PlatformSpecific() = default;
    PlatformSpecific(T value) : m_Amazon(value), m_Apple(value), m_GooglePlay(value), m_Standalone(value) {}

    static void Describe(Engine::Class<PlatformSpecific>& type) {
        type.Field("amazon", &PlatformSpecific::m_Amazon)
            .Field("apple", &PlatformSpecific::m_Apple)
            .Field("googlePlay", &PlatformSpecific::m_GooglePlay)
            .Field("standalone", &PlatformSpecific::m_Standalone);
    }

    const T& Amazon() const { return m_Amazon; }
    const T& Apple() const { return m_Apple; }
    const T& GooglePlay() const { return m_GooglePlay; }
    const T& Standalone() const { return m_Standalone; }
    const T& GetValue() const { return m_GooglePlay; }
    void SetValue(T value) { m_GooglePlay = std::move(value); }

private:
    T m_Amazon{}, m_Apple{}, m_GooglePlay{}, m_Standalone{};
};

using PlatformSpecificString = PlatformSpecific<std::string>;
