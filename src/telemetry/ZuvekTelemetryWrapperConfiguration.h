#pragma once
// The settings of the telemetry: which events may go out, and to which services. Owned by ZuvekTelemetry.

#include "config/SwrveDynamicConfiguration.h"

#include <set>
#include <string>

class ZuvekTelemetryWrapperConfiguration : public SwrveDynamicConfiguration {
public:
    std::string Key() const override { return "Telemetry"; }

    // Without it every event goes out.
    bool IsWhitelistEnabled() const { return m_IsWhitelistEnabled; }
    const std::set<std::string, std::less<>>& EventsWhitelist() const { return m_EventsWhitelist; }
    bool IsSearchAdAttributesEnabled() const { return m_IsSearchAdAttributesEnabled; }
    // Only code can switch it on, and only until the next content comes.
    bool IsEventNameCollectionEnabled() const { return m_IsEventNameCollectionEnabled; }
    void SetEventNameCollectionEnabled(bool isEnabled) { m_IsEventNameCollectionEnabled = isEnabled; }
    // Seconds after which a timed event is given up.
    int TimerCutoff() const { return m_TimerCutoff; }

    // For consoles and services that this game doesn't have: nothing here acts on them.
    bool IsConsoleEnabled = false, IsServiceDebuggingEnabled = false, IsServiceLoggingEnabled = false;
    bool IsFlurryEnabled = false, IsMixpanelEnabled = false, IsAppsFlyerWhitelistEnabled = false;
    std::string AppNameLocalizationKey, EmailRecipient;
    std::set<std::string, std::less<>> AppsFlyerWhitelistedKeywords;

protected:
    // Chooses the active services too.
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    bool m_IsWhitelistEnabled = false;
    std::set<std::string, std::less<>> m_EventsWhitelist;
    bool m_IsSearchAdAttributesEnabled = false;
    bool m_IsEventNameCollectionEnabled = false;
    int m_TimerCutoff = 0;
};
