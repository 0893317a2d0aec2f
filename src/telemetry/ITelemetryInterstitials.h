#pragma once
// Whoever may show an advertisement when the game logs an event of some names. Served by the advertising, if it is
// there.

#include <string_view>

class ITelemetryInterstitials {
public:
    virtual ~ITelemetryInterstitials() = default;
    // The source is "LogEvent", "StartTimedEvent" or "EndTimedEvent".
    virtual void ShowTelemetryInterstitial(std::string_view eventName, std::string_view source) = 0;
};
