/*
 * Holds events back until a service has started, then sends them through the service's own filter.
 */
#include "telemetry/TelemetryService.h"

#include "save/SaveManagerTelemetry.h"

void TelemetryService::QueueEvent(std::string_view eventName, const TelemetryParameters& parameters) {
    if (m_QueuedEvents && m_QueuedEvents->size() <= QUEUE_LENGTH)
        m_QueuedEvents->push_back({std::string(eventName), parameters});
}

void TelemetryService::LogPendingEventAndFlush() {
    if (!m_QueuedEvents) return;
    // Taken out before the loop, so an event queued during logging can't disturb it. The reset
    // below ends queueing for good.
    const auto events = std::exchange(*m_QueuedEvents, {});
    for (const sQueuedEvent& queued : events)
        if (m_IsEnabled && CanLogEvent(queued.m_EventName)) LogEvent(queued.m_EventName, queued.m_Parameters);
    m_QueuedEvents.reset();
}

void TelemetryService::LogInitEvents() {
    LogPendingEventAndFlush();
    SaveManagerTelemetry::SendFirstLaunchEvent();
    SaveManagerTelemetry::LogNewInstall();
}
