#include "native/features/NativeWebViewTelemetry.h"

#include "telemetry/ZuvekTelemetry.h"

void NativeWebViewTelemetry::LogOpenURLTelemetry(const std::string& url) {
    if (!url.empty() && url == GetPrivacyPolicyURL()) ZuvekTelemetry::LogEvent(PRIVACY_POLICY_EVENT);
}

std::string NativeWebViewTelemetry::GetPrivacyPolicyURL() {
    return "";
}
