#pragma once
// Turns what the phone tells of the advertisement that led to this install into facts about the player, if the
// telemetry's configuration wants them. One for the whole run; the phone finds it by its object's name.

#include "core/singletons/SingletonComponent.h"
#include "telemetry/TelemetryParameters.h"

class DynamicConfiguration;

class SearchAdAttributionDetailsListener : public SingletonComponent<SearchAdAttributionDetailsListener> {
public:
    static void Describe(Engine::Class<SearchAdAttributionDetailsListener>& type);

    void Initialize() override;

    // The phone's messages.
    void AdAttributionDetailsJson(const std::string& attributionJson);
    void UserLimitedAdTracking(const std::string& adTrackingLimited);

    static TelemetryParameters CreateUserProperties(const std::string& defaultValue);

private:
    // What the phone hasn't told is "Unknown".
    void OnServerResponseReceived(DynamicConfiguration* configuration);
    void TakeDetails(const std::string& version, const Engine::Table& details);

    TelemetryParameters m_Untold = CreateUserProperties("Unknown");
};
