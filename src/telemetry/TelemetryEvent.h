/*
 * Carries one event's name, its uniqueness and its parameters to ZuvekTelemetry or a
 * TelemetryContext. Name and uniqueness are fixed at construction, while parameters can change
 * between logs.
 */
#pragma once
// An event with its parameters, to be filled, logged, and filled anew. Owned by its caller.

#include "telemetry/TelemetryParameters.h"

#include <string_view>

class TelemetryEvent {
public:
    explicit TelemetryEvent(std::string_view eventName, bool isUniqueEvent = false)
        : m_EventName(eventName), m_IsUniqueEvent(isUniqueEvent) {}

    const std::string& EventName() const { return m_EventName; }
    bool IsUniqueEvent() const { return m_IsUniqueEvent; }
    // A reference into this event: it shows later changes and must not outlive the event.
    const TelemetryParameters& GetParameters() const { return m_Parameters; }

    void AddParameter(std::string_view key, std::string_view value) { m_Parameters.Set(key, std::string(value)); }
    void RemoveParameter(std::string_view key) { m_Parameters.Remove(key); }
    void ClearParameters() { m_Parameters.Clear(); }

private:
    std::string m_EventName;
    bool m_IsUniqueEvent;
    TelemetryParameters m_Parameters;
};
