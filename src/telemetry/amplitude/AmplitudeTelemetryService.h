#pragma once
// The analytics back-end as the telemetry sees it. Owned by TelemetryServiceManager; it is disabled, and holds the
// first events, until AmplitudeWrapper has started the client.

#include "telemetry/TelemetryService.h"

#include <optional>

class AmplitudeTelemetryService : public TelemetryService {
public:
    static constexpr const char* TypeName = "Zuvek.Telemetry.Amplitude.AmplitudeTelemetryService";
    static constexpr const char* SERVICE_NAME = "Amplitude";

    std::string Name() const override { return SERVICE_NAME; }
    void Initialize() override { SetEnabled(false); }

    bool CanLogEvent(std::string_view eventName) const override;
    void LogEvent(std::string_view eventName, const TelemetryParameters& parameters) override;
    void StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) override {}
    void EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) override {}

    void SetUserProperty(std::string_view key, const std::optional<std::string>& value) override;
    void RemoveUserProperty(std::string_view key) override { m_UserProperties.Remove(key); }
    // Before the client has started these two are held, as many as events are.
    void AddUserProperty(std::string_view key, const TelemetryParameters& parameters) override;
    void AppendUserProperty(std::string_view key, const TelemetryParameters& parameters) override;
    void UpdateUserProperties() override;

private:
    struct Change {
        bool isAppended;
        std::string key;
        TelemetryParameters parameters;
    };

    void Pass(Change change);
    void PassChanges();

    Engine::Table m_UserProperties;
    std::vector<Change> m_Changes;
};
