#pragma once
// What is known of every player: the language, the settings of the parents, the version of the game.

#include "telemetry/UserProperties.h"

class TelemetryLocationInfo {
public:
    // The country of the device's own locale, or "Unknown".
    static std::string DeviceLocation();
};

class DefaultDynamicUserProperties {
public:
    static Engine::OrderedMap<UserProperties::Function> KeyValuePairs();
    // Whole days since the run that last asked; found out once for each run.
    static std::string GetDaysSinceLastLaunch();
    // The parents' switch for advertisements; false while it was never set.
    static bool IsAdvertisementHelperEnabled();
};

class DefaultStaticUserProperties {
public:
    static Engine::OrderedMap<std::string> KeyValuePairs();
};
