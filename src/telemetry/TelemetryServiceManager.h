#pragma once
// Knows and owns every analytics back-end, and decides which of them receive events. Static; main thread only.

#include "engine/base/Event.h"
#include "telemetry/TelemetryService.h"
#include "telemetry/UserProperties.h"

#include <memory>
#include <vector>

class TelemetryServiceManager {
public:
    using Services = std::vector<std::shared_ptr<TelemetryService>>;

    // The one service of this class, made if it is missing.
    template <class T>
    static T& CreateService() {
        if (TelemetryService* present = Find(T::TypeName)) return static_cast<T&>(*present);
        return static_cast<T&>(Add(T::TypeName, std::make_shared<T>()));
    }
    template <class T>
    static T* GetService() {
        return static_cast<T*>(Find(T::TypeName));
    }
    template <class T>
    static void DestroyService() {
        Remove(T::TypeName);
    }

    // Raised when a service is there and may receive events.
    static Engine::Event<TelemetryService&>& ServiceAdded();

    // Those that receive events. A copy: a service may add another one while it is told.
    static Services ListOfServices();
    // By their names, with or without "TelemetryService" at the end, also of services that are still to come.
    static void UpdateActiveServices(const std::vector<std::string>& activeServices, bool useAllServices);

    // Keys are written in capitals. Every change is passed on to all services at once.
    static void SetUserProperty(std::string_view key, const std::optional<std::string>& value);
    static void SetUserProperty(std::string_view key, UserProperties::Function value);
    static void SetUserProperties(const TelemetryParameters& properties);
    static std::optional<std::string> GetUserProperty(std::string_view key);
    static void RemoveUserProperty(std::string_view key);
    static void UpdateUserProperties();
    static void SetServiceUserProperties(TelemetryService& service, const UserProperties& properties);
    static UserProperties::Values GetUserProperties();

    static void AddUserProperty(std::string_view key, const TelemetryParameters& parameters);
    static void AppendUserProperty(std::string_view key, const TelemetryParameters& parameters);

    // To every service, enabled or not.
    static void StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters);
    static void EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters);

private:
    static TelemetryService* Find(std::string_view typeName);
    static TelemetryService& Add(std::string_view typeName, std::shared_ptr<TelemetryService> service);
    static void Remove(std::string_view typeName);
};
