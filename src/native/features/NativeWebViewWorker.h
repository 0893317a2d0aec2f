#pragma once
// What the web view's manager asks of the platform, once for Android and once for platforms without a web view. Static.

#include <string>

namespace Workers::Android {

// While a page is open, only one finger counts.
struct NativeWebViewWorker {
    static void OpenURL(const std::string& url);
    static void CloseView();
    static void RestoreMultitouch();
    // Domains with "," between them, for the page that is opened next.
    static void SetupDomainWhitelist(const std::string& domains);
    static void SetupDomainBlacklist(const std::string& domains);

    // These only warn.
    static void SetupPageLoadJavascript(const std::string& source);
    static void SetupAllowScrolling(bool isAllowed);
    static void SetupAllowZooming(bool isAllowed);
    static std::string GetCurrentURL();
};

} // namespace Workers::Android

namespace Workers::Default {

struct NativeWebViewWorker {
    static void OpenURL(const std::string& url) {}
    static void CloseView();
    static void RestoreMultitouch() {}
    static void SetupDomainWhitelist(const std::string& domains);
    static void SetupDomainBlacklist(const std::string& domains);
    static void SetupPageLoadJavascript(const std::string& source);
    static void SetupAllowScrolling(bool isAllowed);
    static void SetupAllowZooming(bool isAllowed);
    static std::string GetCurrentURL() { return ""; }
};

} // namespace Workers::Default
