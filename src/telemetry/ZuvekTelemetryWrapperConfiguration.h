#pragma once
// The settings of the telemetry: which events may go out, and to which services. Owned by ZuvekTelemetry.

#include <set>
#include <string>
#include <vector>

class ZuvekTelemetryWrapperConfiguration {
public:
    bool IsWhitelistEnabled() const { return m_IsWhitelistEnabled; }
    const std::set<std::string, std::less<>>& EventsWhitelist() const { return m_EventsWhitelist; }

private:
    bool m_IsWhitelistEnabled = false;
    std::set<std::string, std::less<>> m_EventsWhitelist;
};
