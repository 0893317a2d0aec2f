/*
 * Ties the server's configuration, the telemetry service and the client together through one
 * static state. Load creates configuration and service and asks for the settings; the first answer
 * that enables analytics starts the client and releases what the service has held. Until then
 * LogEvent drops what it is given.
 */
#include "telemetry/amplitude/AmplitudeWrapper.h"

#include "engine/data/Describe.h"
#include "engine/platform/DateTime.h"
#include "native/Device.h"
#include "native/HardwareManager.h"
#include "telemetry/TelemetryServiceManager.h"
#include "telemetry/amplitude/AmplitudeClient.h"
#include "telemetry/amplitude/AmplitudeConfiguration.h"
#include "telemetry/amplitude/AmplitudeTelemetryService.h"

#include <utility>

namespace {

struct State {
    std::shared_ptr<AmplitudeConfiguration> configuration;
    Engine::Ref<AmplitudeTelemetryService> service;
    bool isInitialized = false;
};
Engine::Static<State> s_State;

std::string GetAddress(const AmplitudeConfiguration& configuration) {
    // The server's address comes first, then the module's settings. If neither names one the
    // result is empty, and the client keeps its records without sending.
    if (!configuration.m_ServerUrlOverride.empty()) return configuration.m_ServerUrlOverride;
    const FrameworkSettings* all = FrameworkSettings::Instance();
    const auto settings = all ? all->Get<AmplitudeSettings>() : nullptr;
    return settings ? settings->GetServerUrl() : "";
}

} // namespace

void AmplitudeWrapper::Load() {
    if (s_State->configuration) return;
    s_State->configuration = DynamicConfiguration::Create<AmplitudeConfiguration>();
    s_State->service = &TelemetryServiceManager::CreateService<AmplitudeTelemetryService>();
    // The handler uses both configuration and service, so they must exist before it is added, and
    // it must be added before Load can bring an answer.
    s_State->configuration->ServerResponseReceived.Add(&OnServerResponseReceived);
    s_State->configuration->Load();
}

AmplitudeConfiguration& AmplitudeWrapper::Configuration() {
    Load();
    return *s_State->configuration;
}

bool AmplitudeWrapper::Initialized() {
    return s_State->isInitialized;
}

void AmplitudeWrapper::OnServerResponseReceived(DynamicConfiguration*) {
    const AmplitudeConfiguration& configuration = *s_State->configuration;
    // A disabled answer leaves the mark unset, so a later one can still start the client. After
    // the start, further answers don't reach the client from here.
    if (!configuration.m_Enabled || std::exchange(s_State->isInitialized, true)) return;
    AmplitudeTelemetryService& service = *s_State->service;
    service.SetEnabled(configuration.m_TelemetryEnabled);
    StartClient(configuration);
    // The mark is already set, as UpdateUserProperties does nothing without it. The properties go
    // ahead of the early events, which LogInitEvents brings.
    service.UpdateUserProperties();
    service.LogInitEvents();
}

void AmplitudeWrapper::StartClient(const AmplitudeConfiguration& configuration) {
    AmplitudeClient& client = AmplitudeClient::Instance();
    client.SetTrackingOptions(configuration.m_TrackingOptions);
    client.EnableCoppaControl();
    // Start ignores a second call, so the choice of key and user id holds for the whole run.
    client.Start(IsInternalDevice() ? configuration.m_InternalDevApiKey : configuration.m_ApiKey,
                 configuration.m_UseID ? std::optional(GetUserID()) : std::nullopt);
    client.SetServerUrl(GetAddress(configuration));
    client.SetLogging(configuration.m_DebugLogging);
    client.TrackSessionEvents(configuration.m_TrackSessionEvents);
    client.SetOnceUserProperty(INSTALL_DATE_KEY, Engine::DateTime::Utc().Format(DATE_FORMAT));
    // Adds one for each start of the client. A session that begins after a long time in the
    // background adds nothing.
    client.AddUserProperty(TOTAL_NUMBER_OF_SESSION_KEY, 1.0);
}

void AmplitudeWrapper::LogEvent(std::string_view eventName, const TelemetryParameters& eventProperties) {
    if (Initialized()) AmplitudeClient::Instance().LogEvent(eventName, ToTable(eventProperties));
}

Engine::Table AmplitudeWrapper::ToTable(const TelemetryParameters& parameters) {
    Engine::Table table;
    for (const auto& [key, value] : parameters)
        table.Set(key, value);
    return table;
}

std::string AmplitudeWrapper::GetUserID() {
    return HardwareManager::Instance().UUID();
}

bool AmplitudeWrapper::IsInternalDevice() {
    return Device::IsInternal();
}

void AmplitudeSettings::Describe(Engine::Class<AmplitudeSettings>& type) {
    type.Base<ModuleSettings>().Field("serverUrl", &AmplitudeSettings::m_ServerUrl);
}

void AmplitudeInitializer::InitializeModule() {
    AmplitudeWrapper::Load();
    // Told at once, without waiting for the server; IsModuleInitialized turns true only when an
    // answer has enabled analytics.
    OnSuccess();
}
