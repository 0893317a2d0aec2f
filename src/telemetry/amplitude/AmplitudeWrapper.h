#pragma once
// Registers the analytics back-end, and starts its client when the configuration server has said so in this run.
// Static. Its module comes after the telemetry's, which hands it the events from before.

#include "shell/modules/ModuleInitializer.h"
#include "telemetry/TelemetryParameters.h"

class AmplitudeConfiguration;
class DynamicConfiguration;

class AmplitudeWrapper {
public:
    static constexpr const char* INSTALL_DATE_KEY = "INSTALL_DATE";
    static constexpr const char* TOTAL_NUMBER_OF_SESSION_KEY = "TOTAL_NB_SESSIONS";
    static constexpr const char* DATE_FORMAT = "dd/MM/yyyy";

    static void Load();
    static AmplitudeConfiguration& Configuration();
    // Whether the client has started.
    static bool Initialized();

    static void LogEvent(std::string_view eventName, const TelemetryParameters& eventProperties);
    static Engine::Table ToTable(const TelemetryParameters& parameters);

    static std::string GetUserID();
    static bool IsInternalDevice();

private:
    static void OnServerResponseReceived(DynamicConfiguration* configuration);
    static void StartClient(const AmplitudeConfiguration& configuration);
};

class AmplitudeSettings : public ModuleSettings {
public:
    static void Describe(Engine::Class<AmplitudeSettings>& type);

    // Where events go unless the configuration names another place. Empty: nowhere.
    const std::string& GetServerUrl() const { return m_ServerUrl; }

private:
    std::string m_ServerUrl;
};

// Offline it never counts as initialized: let no module depend on it.
class AmplitudeInitializer : public ModuleInitializerOf<AmplitudeSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override { return AmplitudeWrapper::Initialized(); }
};
