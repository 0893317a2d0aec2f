#pragma once
// The name under which an open screen's events are logged. The screen makes it and hands it to ZuvekTelemetry.

#include "telemetry/TelemetryEvent.h"

#include <vector>

class TelemetryContext {
public:
    TelemetryContext(std::string_view contextName, bool trackTelemetry)
        : m_ContextName(contextName), m_TrackTelemetry(trackTelemetry) {}

    const std::string& ContextName() const { return m_ContextName; }
    bool TrackTelemetry() const { return m_TrackTelemetry; }

    // Kept until the context ends. A unique event takes the place of all that were kept before it.
    void AddEvent(TelemetryEvent telemetryEvent);
    void ClearEvents() { m_ContextEvents.clear(); }
    void LogEvents() const;

private:
    std::string m_ContextName;
    bool m_TrackTelemetry;
    std::vector<TelemetryEvent> m_ContextEvents;
};
