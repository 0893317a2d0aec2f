#pragma once
// What the more-apps page asks of the platform, once for each. Static; this game uses Android's.

#include <string>

// Without an open page the last four do nothing.
struct MoreAppsAndroid {
    // The page's commands come as the message HandleCommand to the object of that name.
    static void OpenMoreAppsWebView(const std::string& callback, const std::string& url, bool webViewCaching);
    static void ShowMoreAppsWebView() { Call("Show"); }
    static void CloseMoreAppsWebView() { Call("Close"); }
    static void HideMoreAppsWebView() { Call("Hide"); }
    static void SendToAnalytics() { Call("SendToAnalytics"); }

private:
    static void Call(const char* method);
};

struct MoreAppsDefault {
    static void OpenMoreAppsWebView(const std::string&, const std::string&, bool) { Say("More Apps web view opened"); }
    static void ShowMoreAppsWebView() { Say("More Apps web view shown"); }
    static void CloseMoreAppsWebView() { Say("More Apps web view closed"); }
    static void HideMoreAppsWebView() { Say("More Apps web view hidden"); }
    static void SendToAnalytics() { Say("More Apps send analytics"); }

private:
    static void Say(const char* line);
};

struct MoreAppsIOS {
    static void OpenMoreAppsWebView(const std::string&, const std::string&, bool) {}
    static void ShowMoreAppsWebView() {}
    static void CloseMoreAppsWebView() {}
    static void HideMoreAppsWebView() {}
    static void SendToAnalytics() {}
};
