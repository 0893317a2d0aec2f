/*
 * Logs an event when the address to open is exactly the privacy policy's.
 */
#include "native/features/NativeWebViewTelemetry.h"

#include "parents/preferences/SettingsInitializer.h"
#include "telemetry/ZuvekTelemetry.h"

void NativeWebViewTelemetry::LogOpenURLTelemetry(const std::string& url) {
    // Without settings the policy's address is empty, so an empty url must not count as a match.
    if (!url.empty() && url == GetPrivacyPolicyURL()) ZuvekTelemetry::LogEvent(PRIVACY_POLICY_EVENT);
}

std::string NativeWebViewTelemetry::GetPrivacyPolicyURL() {
    const SettingsConfiguration* settings = SettingsInitializer::Configuration();
    return settings ? settings->GetUrl(SettingsConfiguration::eUrlType::PRIVACY_POLICY) : "";
}
