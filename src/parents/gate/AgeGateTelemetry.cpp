#include "parents/gate/AgeGateTelemetry.h"

#include "engine/base/Text.h"
#include "parents/gate/AgeGateUtilities.h"
#include "save/SaveManager.h"
#include "telemetry/TelemetryEvent.h"
#include "telemetry/ZuvekTelemetry.h"

namespace Text = Engine::Text;

namespace AgeGates {

std::string TelemetryEvents::GetEventName(std::string_view location, AgeGate::eChallengeType type,
                                          std::string_view what) {
    const std::string prefix = location.empty() ? "" : std::string(location) + ".";
    return Text::Format("{0}AgeGate.{1}.{2}", prefix, Engine::EnumToText(type), what);
}

void TelemetryEvents::LogResult(std::string_view contextName, std::string_view location, AgeGate::eChallengeType type,
                                AgeGate::eResult result, int failedAttempts, std::string_view telemetryLocation) {
    constexpr const char* Words[] = {"Success", "Failed", "Closed"};
    LogResultEvent(contextName, location, type, Words[int(result)], failedAttempts, telemetryLocation);
    if (type != AgeGate::eChallengeType::AGE || SaveManager::Instance().ContainsKey(MIXED_GATE_TELEMETRY_SENT)) return;
    SaveManager::Instance().Save(MIXED_GATE_TELEMETRY_SENT, true);
    LogMixedGateEvents();
}

void TelemetryEvents::LogResultEvent(std::string_view contextName, std::string_view location,
                                     AgeGate::eChallengeType type, std::string_view result, int failedAttempts,
                                     std::string_view telemetryLocation) {
    TelemetryEvent event(contextName.find(CONTEXT_NAME) == std::string_view::npos ? contextName : CONTEXT_NAME);
    if (!location.empty()) event.AddParameter("Location", location);
    if (!result.empty()) event.AddParameter("Age Gate Result", result);
    event.AddParameter("Failed Attempts", Text::From(failedAttempts));
    event.AddParameter("Challenge Type", Engine::EnumToText(type));
    ZuvekTelemetry::LogEvent(GetEventName(telemetryLocation, type, result), event.GetParameters(), true);
    ZuvekTelemetry::LogEvent(event, true);
}

void TelemetryEvents::LogMixedGateEvents() {
    const bool isUnderage = AgeGateUtilities::IsUnderage();
    ZuvekTelemetry::LogEvent(isUnderage ? "MixedGate.UnderAge" : "MixedGate.OverAge", {}, true);
    ZuvekTelemetry::LogEvent("MixedGate", {{"IsUnderage", Text::From(isUnderage)}}, true);
}

} // namespace AgeGates
