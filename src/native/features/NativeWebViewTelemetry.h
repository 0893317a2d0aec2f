#pragma once
// Tells analytics when the page that opens is the privacy policy. Static.

#include <string>

struct NativeWebViewTelemetry {
    static constexpr const char* PRIVACY_POLICY_EVENT = "MainMenu_PrivacyPolicy";

    static void LogOpenURLTelemetry(const std::string& url);
    static std::string GetPrivacyPolicyURL(); // of the settings
    // Of a game that keeps it among its constants. This one doesn't.
    static std::string GetGameConstantsPrivacyPolicyUrl() { return ""; }
};
