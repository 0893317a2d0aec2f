/*
 * A telemetry service that takes every event, whatever its name, and passes it to the console,
 * while calls about user properties do nothing.
 */
#pragma once
// Prints every event that goes out, while a developer plays with --events.

#include "telemetry/TelemetryService.h"

class PrintingTelemetryService : public TelemetryService {
public:
    static constexpr const char* TypeName = "PrintingTelemetryService";

    std::string Name() const override { return "Printing"; }
    // No name is filtered out here, so what is printed doesn't show whether another service would
    // take the event.
    bool CanLogEvent(std::string_view eventName) const override { return true; }
    void LogEvent(std::string_view eventName, const TelemetryParameters& parameters) override;
    void StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) override;
    void EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) override;
    // This and the other property calls are empty because the base's interface asks for them; only
    // events are printed.
    void SetUserProperty(std::string_view key, const std::optional<std::string>& value) override {}
    void RemoveUserProperty(std::string_view key) override {}
    void AddUserProperty(std::string_view key, const TelemetryParameters& parameters) override {}
    void AppendUserProperty(std::string_view key, const TelemetryParameters& parameters) override {}
    void UpdateUserProperties() override {}
};
