/*
 * Filters events by name and passes them to AmplitudeWrapper, and gathers facts about the player
 * for AmplitudeClient. Plain properties stay in a table that is handed over whole, while additions
 * and appendings wait in a list until the client has started. Each event brings the properties up
 * to date first.
 */
#include "telemetry/amplitude/AmplitudeTelemetryService.h"

#include "telemetry/amplitude/AmplitudeClient.h"
#include "telemetry/amplitude/AmplitudeConfiguration.h"
#include "telemetry/amplitude/AmplitudeWrapper.h"

#include <algorithm>
#include <utility>

bool AmplitudeTelemetryService::CanLogEvent(std::string_view eventName) const {
    const AmplitudeConfiguration& configuration = AmplitudeWrapper::Configuration();
    const auto& whitelist = configuration.m_TelemetryWhitelist;
    // An empty whitelist admits every name, and the blacklist wins: a name on both lists is
    // refused. Names must match exactly.
    return (whitelist.empty() || std::ranges::count(whitelist, eventName) > 0) &&
           std::ranges::count(configuration.m_TelemetryBlacklist, eventName) == 0;
}

void AmplitudeTelemetryService::LogEvent(std::string_view eventName, const TelemetryParameters& parameters) {
    // The properties must enter the client's queue ahead of the event, or the collector would get
    // the event before the facts that held for it.
    UpdateUserProperties();
    AmplitudeWrapper::LogEvent(eventName, parameters);
}

void AmplitudeTelemetryService::SetUserProperty(std::string_view key, const std::optional<std::string>& value) {
    // A value of none leaves the earlier one in place; RemoveUserProperty takes it out.
    if (!key.empty() && value) m_UserProperties.Set(key, *value);
}

void AmplitudeTelemetryService::AddUserProperty(std::string_view key, const TelemetryParameters& parameters) {
    Pass({false, std::string(key), parameters});
}

void AmplitudeTelemetryService::AppendUserProperty(std::string_view key, const TelemetryParameters& parameters) {
    Pass({true, std::string(key), parameters});
}

void AmplitudeTelemetryService::UpdateUserProperties() {
    if (!AmplitudeWrapper::Initialized()) return;
    AmplitudeClient::Instance().SetUserProperties(m_UserProperties);
    PassChanges();
}

void AmplitudeTelemetryService::Pass(Change change) {
    if (m_Changes.size() <= QUEUE_LENGTH) m_Changes.push_back(std::move(change));
    if (AmplitudeWrapper::Initialized()) PassChanges();
}

void AmplitudeTelemetryService::PassChanges() {
    // The list is emptied before the loop, so no change is passed twice.
    for (const Change& change : std::exchange(m_Changes, {})) {
        const Engine::Table values = AmplitudeWrapper::ToTable(change.parameters);
        if (change.isAppended)
            AmplitudeClient::Instance().AppendUserProperty(change.key, values);
        else
            AmplitudeClient::Instance().AddUserProperty(change.key, values);
    }
}
