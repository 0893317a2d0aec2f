#pragma once
// Events about a gate, for callers that report it themselves. They all pass the whitelist by.

#include "parents/gate/AgeGate.h"

namespace AgeGates {

class TelemetryEvents {
public:
    static constexpr const char* CONTEXT_NAME = "AgeGate";
    static constexpr const char* MIXED_GATE_TELEMETRY_SENT = "MixedGateTelemetrySent";

    // "SETTINGS.AgeGate.SHAPE.Open"; the location may be empty.
    static std::string GetEventName(std::string_view location, AgeGate::eChallengeType type, std::string_view what);

    // The first result of a question for the age also tells on which side of adulthood the player is.
    static void LogResult(std::string_view contextName, std::string_view location, AgeGate::eChallengeType type,
                          AgeGate::eResult result, int failedAttempts, std::string_view telemetryLocation);
    static void LogResultEvent(std::string_view contextName, std::string_view location, AgeGate::eChallengeType type,
                               std::string_view result, int failedAttempts, std::string_view telemetryLocation);
    static void LogMixedGateEvents();
};

} // namespace AgeGates
