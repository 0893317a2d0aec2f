#pragma once
// Loads the gate's configuration before the first scene, keeps it for the whole run and tells of its changes. It also
// serves the gate to the screens below this room, as IAgeGate.

#include "parents/gate/AgeGateConfiguration.h"

class AgeGateInitializer {
public:
    static constexpr const char* OVERRIDE_CONFIG_PATH = "DynamicConfigs/AgeGate";

    static void OnApplicationLaunch();
    // None before the launch.
    static AgeGateConfiguration* Configuration();
    static Engine::Event<const AgeGateConfiguration&>& ConfigurationUpdated();

private:
    static void OnConfigurationUpdated(DynamicConfiguration* config);
};
