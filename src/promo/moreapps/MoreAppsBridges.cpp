/*
 * Passes the requests to one Java object, kept in a static slot that is empty until the first
 * opening.
 */
#include "promo/moreapps/MoreAppsBridges.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/phone/Java.h"

using namespace Engine;

namespace {
Static<JavaObject> s_MoreAppsWebView;
}

void MoreAppsAndroid::OpenMoreAppsWebView(const std::string& callback, const std::string& url, bool webViewCaching) {
    // Must come before the slot is overwritten, while the earlier page's object can still be
    // reached.
    CloseMoreAppsWebView();
    *s_MoreAppsWebView = JavaObject::Create("com.MoreApps.MoreAppsWebViewController");
    s_MoreAppsWebView->Call("Open", callback, url, webViewCaching);
}

void MoreAppsAndroid::Call(const char* method) {
    if (*s_MoreAppsWebView) s_MoreAppsWebView->Call(method);
}

void MoreAppsDefault::Say(const char* line) {
    Log::Information(line);
}
