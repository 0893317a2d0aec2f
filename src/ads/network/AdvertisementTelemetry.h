#pragma once
// The analytics of advertisements: an event for each step of an ad's life, and how many the player has seen. Static.

#include "ads/network/AdConfig.h"
#include "telemetry/TelemetryEvent.h"

struct AdTelemetryData {
    std::string EventName;
    AdConfig::AdEntry AdEntry;
    std::string ServiceName;
    bool IncludeMediationData = false; // as parameters; else all stands in the name: EVENT.TYPE.LOCATION.SERVICE
    std::string AdDuration = "";
};

class AdvertisementTelemetry {
public:
    static constexpr const char* AD_PROMPT = "ADPROMPT";

    static TelemetryEvent GetTelemetryEvent(const AdTelemetryData& data);
    // Past the whitelist.
    static void LogEvent(const TelemetryEvent& telemetryEvent);
    // With mediation data and the parameter "error_code".
    static void LogWithErrorCode(const char* eventName, const AdConfig::AdEntry& entry, const std::string& serviceName,
                                 std::string_view code);
    static void SaveAdCount(AdConfig::AdType type);
};
