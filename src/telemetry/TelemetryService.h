#pragma once
// The base of every analytics back-end: it receives events, timed events and facts about the player, and passes them
// on. Made and owned by TelemetryServiceManager. A class names itself: static constexpr const char* TypeName.

#include "engine/base/Object.h"
#include "telemetry/TelemetryParameters.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class TelemetryService : public Engine::Object {
public:
    // While a service is disabled it keeps this many events, and one more.
    static constexpr size_t QUEUE_LENGTH = 20;

    virtual std::string Name() const = 0;
    virtual void Initialize() { SetEnabled(m_IsEnabled); }

    virtual bool CanLogEvent(std::string_view eventName) const = 0;
    virtual void LogEvent(std::string_view eventName, const TelemetryParameters& parameters) = 0;
    virtual void StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) = 0;
    virtual void EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) = 0;

    virtual void SetUserProperty(std::string_view key, const std::optional<std::string>& value) = 0;
    virtual void RemoveUserProperty(std::string_view key) = 0;
    virtual void AddUserProperty(std::string_view key, const TelemetryParameters& parameters) = 0;
    virtual void AppendUserProperty(std::string_view key, const TelemetryParameters& parameters) = 0;
    // Passes on what SetUserProperty has brought.
    virtual void UpdateUserProperties() = 0;

    bool IsEnabled() const { return m_IsEnabled; }
    virtual void SetEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }

    // Keeps an event until the service has started; later, and when there are too many, it is dropped.
    virtual void QueueEvent(std::string_view eventName, const TelemetryParameters& parameters);
    // For the service itself, once it has started.
    virtual void LogInitEvents();

protected:
    void LogPendingEventAndFlush();

private:
    struct sQueuedEvent {
        std::string m_EventName;
        TelemetryParameters m_Parameters;
    };

    bool m_IsEnabled = true;
    std::optional<std::vector<sQueuedEvent>> m_QueuedEvents{std::in_place};
};
