#pragma once
// Loads the toolkit's configuration before the first scene, keeps it for the whole run, and tells of its changes.

#include "toolkit/widgets/ZuvekUIConfiguration.h"

class ZUIInitializer {
public:
    static constexpr const char* OVERRIDE_CONFIG_PATH = "DynamicConfigs/ZuvekUI";

    static void OnApplicationLaunch();
    // None before the launch.
    static const ZuvekUIConfiguration* Configuration();
    static Engine::Event<const ZuvekUIConfiguration&>& ConfigurationUpdated();

private:
    static void OnConfigurationUpdated(DynamicConfiguration* config);
};
