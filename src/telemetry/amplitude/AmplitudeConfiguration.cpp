/*
 * Copies the values of one JSON answer into the fields that AmplitudeWrapper and the service read.
 */
#include "telemetry/amplitude/AmplitudeConfiguration.h"

#include "core/extensions/HashtableExtensions.h"

void AmplitudeConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const auto read = [&](const char* key, auto fallback) {
        return HashtableExtensions::GetValue(json.Values(), key, fallback);
    };
    // A key that the answer leaves out falls back to the value given here, not to that of an
    // earlier answer.
    m_Enabled = read("Enabled", false);
    m_ApiKey = read("ApiKey", "");
    m_InternalDevApiKey = read("InternalDevApiKey", "");
    m_DebugLogging = read("DebugLogging", false);
    m_TrackSessionEvents = read("TrackSession", false);
    m_TelemetryEnabled = read("TelemetryEnabled", false);
    m_UseID = read("UseID", false);
    m_TelemetryWhitelist = HashtableExtensions::GetTexts(json.Values(), "TelemetryWhitelist");
    m_TelemetryBlacklist = HashtableExtensions::GetTexts(json.Values(), "TelemetryBlacklist");
    // Merged over the defaults: {"disableRegion": false} lets the region through and leaves the
    // other options as they were.
    for (const auto& [option, isSet] :
         HashtableExtensions::ToDictionary(read("TrackingOptions", Engine::Table()), &ValueConversion::ToBool))
        if (!option.empty()) m_TrackingOptions.Set(option, isSet);
    m_ServerUrlOverride = read("ServerUrlOverride", "");
}
