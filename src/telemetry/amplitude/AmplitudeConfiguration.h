#pragma once
// Whether analytics are sent, which, and where to. Owned by AmplitudeWrapper; only a fresh answer of the server fills
// it.

#include "config/SwrveDynamicConfiguration.h"

#include <string>
#include <vector>

struct AmplitudeIgnoreUserProperty {
    // What is left out unless the server says otherwise.
    static inline const Engine::OrderedMap<bool> USER_PROPERTY_IGNORE_LIST = {
        {"disableRegion", true},    {"disableCity", true}, {"disableLatLng", true}, {"disableIDFA", true},
        {"disableIPAddress", true}, {"disableDMA", true},  {"disableADID", true}};
};

class AmplitudeConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "Amplitude";

    std::string Key() const override { return CONFIG_FILENAME; }
    bool IsCacheEnabled() const override { return false; }

    bool m_Enabled = false;
    std::string m_ApiKey, m_InternalDevApiKey;
    bool m_DebugLogging = false;
    bool m_TrackSessionEvents = false;
    bool m_TelemetryEnabled = false; // without it only facts about the player are sent
    bool m_UseID = false;
    std::vector<std::string> m_TelemetryWhitelist, m_TelemetryBlacklist;
    // What an answer changes here stays so when a later one says nothing of it.
    Engine::OrderedMap<bool> m_TrackingOptions = AmplitudeIgnoreUserProperty::USER_PROPERTY_IGNORE_LIST;
    std::string m_ServerUrlOverride; // empty: the address in the module's settings

protected:
    void LoadFromJsonFile(const JSONFile& json) override;
};
