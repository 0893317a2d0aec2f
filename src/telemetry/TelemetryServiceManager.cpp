/*
 * Keeps the registered services, the choice of which are active, and one shared set of user
 * properties in a single static state. Add registers a service, activates it if its name is
 * chosen, gives it the properties and then announces it. ListOfServices gives out the active
 * services only, while set properties and timed events go to all registered ones. The chosen names
 * are kept as well, so that the choice also holds for services added later.
 */
#include "telemetry/TelemetryServiceManager.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"

#include <algorithm>

namespace {

constexpr std::string_view TELEMETRY_SERVICE_SUFFIX = "TelemetryService";

struct State {
    State() { properties.LoadDefaults(); }

    Engine::OrderedMap<std::shared_ptr<TelemetryService>> services; // by the names of their classes
    TelemetryServiceManager::Services active;
    // Compared with the ends of class names in Add, so a name can stand here before its service
    // exists.
    std::vector<std::string> activeNames;
    bool useAllServices = true;
    UserProperties properties;
    Engine::Event<TelemetryService&> serviceAdded;
};
Engine::Static<State> s_State;

void Activate(const std::shared_ptr<TelemetryService>& service) {
    auto& active = s_State->active;
    // Two chosen names can fit the same class; without this test that service would be listed
    // twice and get its events twice.
    if (std::find(active.begin(), active.end(), service) == active.end()) active.push_back(service);
}

// A copy that also holds the services, so adding or removing one during a loop over it does no
// harm.
TelemetryServiceManager::Services GetAll() {
    TelemetryServiceManager::Services all;
    for (const auto& [name, service] : s_State->services)
        all.push_back(service);
    return all;
}

} // namespace

Engine::Event<TelemetryService&>& TelemetryServiceManager::ServiceAdded() {
    return s_State->serviceAdded;
}

TelemetryServiceManager::Services TelemetryServiceManager::ListOfServices() {
    return s_State->active;
}

TelemetryService* TelemetryServiceManager::Find(std::string_view typeName) {
    const auto* service = s_State->services.Find(typeName);
    return service ? service->get() : nullptr;
}

TelemetryService& TelemetryServiceManager::Add(std::string_view typeName, std::shared_ptr<TelemetryService> service) {
    // The new service isn't registered or active yet, so Find and ListOfServices don't show it to
    // code that runs inside its Initialize.
    service->Initialize();
    s_State->services.Set(typeName, service);
    // With all services in use the name is chosen here, and so the test below is bound to pass.
    if (s_State->useAllServices) s_State->activeNames.emplace_back(typeName);
    if (std::any_of(s_State->activeNames.begin(), s_State->activeNames.end(),
                    [&](const std::string& name) { return typeName.ends_with(name); }))
        Activate(service);
    // The properties come before the announcement because ZuvekTelemetry answers that by handing
    // over kept events. The service must be active by then too, or it gets none of them.
    SetServiceUserProperties(*service, s_State->properties);
    s_State->serviceAdded.Raise(*service);
    return *service;
}

void TelemetryServiceManager::Remove(std::string_view typeName) {
    s_State->services.Remove(typeName);
}

void TelemetryServiceManager::UpdateActiveServices(const std::vector<std::string>& activeServices,
                                                   bool useAllServices) {
    s_State->active.clear();
    s_State->activeNames.clear();
    s_State->useAllServices = useAllServices;
    if (useAllServices) {
        for (const auto& [typeName, service] : s_State->services)
            s_State->activeNames.push_back(typeName);
        s_State->active = GetAll();
        return;
    }
    // The active list follows the order of these names. If there are none, no service is active.
    for (std::string name : activeServices) {
        // "Amplitude" becomes "AmplitudeTelemetryService", which also fits a class name with
        // something in front of it. A name that already has the ending stays as it is.
        if (!name.ends_with(TELEMETRY_SERVICE_SUFFIX)) name += TELEMETRY_SERVICE_SUFFIX;
        for (const auto& [typeName, service] : s_State->services)
            if (typeName.ends_with(name)) Activate(service);
        s_State->activeNames.push_back(std::move(name));
    }
}

void TelemetryServiceManager::SetUserProperty(std::string_view key, const std::optional<std::string>& value) {
    s_State->properties.Set(Engine::Text::Upper(key), value);
    UpdateUserProperties();
}

void TelemetryServiceManager::SetUserProperty(std::string_view key, UserProperties::Function value) {
    s_State->properties.Set(Engine::Text::Upper(key), std::move(value));
    UpdateUserProperties();
}

void TelemetryServiceManager::SetUserProperties(const TelemetryParameters& properties) {
    // All are set before the one update, so the services aren't updated again for each key.
    for (const auto& [key, value] : properties)
        s_State->properties.Set(Engine::Text::Upper(key), value);
    UpdateUserProperties();
}

std::optional<std::string> TelemetryServiceManager::GetUserProperty(std::string_view key) {
    return s_State->properties.Get(Engine::Text::Upper(key));
}

void TelemetryServiceManager::RemoveUserProperty(std::string_view key) {
    const std::string name = Engine::Text::Upper(key);
    s_State->properties.Remove(name);
    // Told directly, because UpdateUserProperties passes on only the properties that are still in
    // the set.
    for (const auto& service : GetAll())
        service->RemoveUserProperty(name);
}

void TelemetryServiceManager::UpdateUserProperties() {
    for (const auto& service : GetAll()) {
        // The values are gathered anew for each service, so the function behind a changing
        // property runs once per service.
        SetServiceUserProperties(*service, s_State->properties);
        service->UpdateUserProperties();
    }
}

void TelemetryServiceManager::SetServiceUserProperties(TelemetryService& service, const UserProperties& properties) {
    // The defaults enter the set without passing through the setters above, so their keys are put
    // in capitals here.
    for (const auto& [key, value] : properties.GetUserProperties())
        service.SetUserProperty(Engine::Text::Upper(key), value);
}

UserProperties::Values TelemetryServiceManager::GetUserProperties() {
    return s_State->properties.GetUserProperties();
}

void TelemetryServiceManager::AddUserProperty(std::string_view key, const TelemetryParameters& parameters) {
    // Unlike SetUserProperty, this reaches active services only and isn't remembered, so a service
    // added later misses it.
    for (const auto& service : ListOfServices())
        service->AddUserProperty(key, parameters);
}
void TelemetryServiceManager::AppendUserProperty(std::string_view key, const TelemetryParameters& parameters) {
    for (const auto& service : ListOfServices())
        service->AppendUserProperty(key, parameters);
}

void TelemetryServiceManager::StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) {
    for (const auto& service : GetAll())
        service->StartTimedEvent(eventName, parameters);
}
void TelemetryServiceManager::EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters) {
    for (const auto& service : GetAll())
        service->EndTimedEvent(eventName, parameters);
}
