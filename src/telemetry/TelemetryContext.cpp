/*
 * Keeps a context's events and logs them on request in the order of adding, subject to the
 * whitelist; logging doesn't remove them.
 */
#include "telemetry/TelemetryContext.h"

#include "telemetry/ZuvekTelemetry.h"

void TelemetryContext::AddEvent(TelemetryEvent telemetryEvent) {
    if (telemetryEvent.IsUniqueEvent()) ClearEvents();
    m_ContextEvents.push_back(std::move(telemetryEvent));
}

void TelemetryContext::LogEvents() const {
    for (const TelemetryEvent& telemetryEvent : m_ContextEvents)
        ZuvekTelemetry::LogEvent(telemetryEvent, false);
}
