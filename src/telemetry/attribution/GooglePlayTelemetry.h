#pragma once
// Reports at each start how the game came onto the device. Owned by ZuvekTelemetry.

#include "telemetry/attribution/GooglePlayInstallReferrerClient.h"

class GooglePlayTelemetry : public Engine::Object {
public:
    GooglePlayTelemetry();

    void LogInstallReferrerDetails() { m_InstallReferrerClient.RequestDetails(); }

private:
    void OnInstallReferrerDetailsReceived(const GooglePlayInstallReferrerDetails& details);

    GooglePlayInstallReferrerClient m_InstallReferrerClient;
};
