/*
 * Passes install referrer details on to telemetry: the constructor subscribes to the client's
 * answer, so LogInstallReferrerDetails only has to ask, and each answer becomes one
 * InstallReferral event with both timestamps written as text.
 */
#include "telemetry/attribution/GooglePlayTelemetry.h"

#include "engine/base/Text.h"
#include "telemetry/ZuvekTelemetry.h"

GooglePlayTelemetry::GooglePlayTelemetry() {
    m_InstallReferrerClient.DetailsReceived.Add(this, &GooglePlayTelemetry::OnInstallReferrerDetailsReceived);
}

void GooglePlayTelemetry::OnInstallReferrerDetailsReceived(const GooglePlayInstallReferrerDetails& details) {
    using Engine::Text::From;
    ZuvekTelemetry::LogEvent("InstallReferral",
                             {{"InstallBeginTimestampSeconds", From(details.InstallBeginTimestampSeconds)},
                              {"InstallReferrer", details.InstallReferrer},
                              {"ReferrerClickTimestampSeconds", From(details.ReferrerClickTimestampSeconds)}});
}
