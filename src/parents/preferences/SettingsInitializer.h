#pragma once
// Loads the settings' configuration and the parents' choices before the first scene, keeps them for the whole run and
// tells of changes. Rooms below this one know it as ISettingsConfiguration.

#include "parents/preferences/SettingsConfiguration.h"

class SettingsInitializer {
public:
    static constexpr const char* OVERRIDE_CONFIG_PATH = "DynamicConfigs/Settings";

    static void OnApplicationLaunch();
    // None before the launch.
    static SettingsConfiguration* Configuration();
    // Not for a change of its longer texts.
    static Engine::Event<const SettingsConfiguration&>& ConfigurationUpdated();

private:
    static void OnConfigurationUpdated(DynamicConfiguration* config);
};
