#pragma once
// What is known of every player: the language, the settings of the parents, the version of the game.

#include "telemetry/UserProperties.h"

class DefaultDynamicUserProperties {
public:
    static Engine::OrderedMap<UserProperties::Function> KeyValuePairs();
    // Whole days since the run that last asked; found out once for each run.
    static std::string GetDaysSinceLastLaunch();
};

class DefaultStaticUserProperties {
public:
    static Engine::OrderedMap<std::string> KeyValuePairs();
};
