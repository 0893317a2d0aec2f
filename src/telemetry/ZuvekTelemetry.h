#pragma once
// The front door of analytics: every part of the game logs its events here. It filters them, hands them to the
// services, and keeps them for those that are still to come. Static; main thread only.

#include "telemetry/TelemetryParameters.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class TelemetryContext;
class TelemetryEvent;
class TelemetryService;
class ZuvekTelemetryWrapperConfiguration;
class ZuvekTelemetry {
public:
    // Once for each run; later calls do nothing.
    static void Initialize();

    // Only events that the configuration lists reach a service, unless ignoreWhitelist is set.
    static void LogEvent(std::string_view eventName, const TelemetryParameters& parameters = {},
                         bool ignoreWhitelist = false);
    static void LogEvent(const TelemetryEvent& telemetryEvent, bool ignoreWhitelist = false);
    // The event "DEBUG" with this type, unless the parameters already have a "TYPE".
    static void LogDebug(std::string_view typeName, TelemetryParameters parameters = {});
    static void StartTimedEvent(std::string_view eventName, const TelemetryParameters& parameters = {},
                                bool ignoreWhitelist = false);
    static void EndTimedEvent(std::string_view eventName, const TelemetryParameters& parameters = {},
                              bool ignoreWhitelist = false);

    // The screens that are open, the one opened last on top.
    static void StartContext(std::shared_ptr<TelemetryContext> telemetryContext);
    static void EndContext();
    static void ClearContext();
    static std::shared_ptr<TelemetryContext> GetCurrentContext(); // none, with an error in the log, if none is open
    static std::string GetFullContext();                          // "Root.Child.Top."

    // Facts about the player's device and settings that go with every event.
    static void SetUserProperty(std::string_view key, const std::optional<std::string>& value);
    static void SetUserProperty(std::string_view key, std::function<std::optional<std::string>()> value);
    static void SetUserProperties(const TelemetryParameters& properties);
    static void AddUserProperty(std::string_view key, const TelemetryParameters& parameters);
    static void AppendUserProperty(std::string_view key, const TelemetryParameters& parameters);
    static void UpdateUserProperties();

    // The names of all events that were logged while the configuration collected them: for writing a whitelist.
    static std::string GetTelemetryEventsFilePath();
    static int GetTotalEventCounts();

    static ZuvekTelemetryWrapperConfiguration& Configuration();
};
