/*
 * Carries the manager's requests to the phone's Java controller, and for platforms without a web
 * view only logs them or does nothing. The Android half also switches the game to a single touch
 * while a page is open and puts the earlier setting back at the close. Both halves answer a close
 * themselves, through the same manager method that the phone's messages use.
 */
#include "native/features/NativeWebViewWorker.h"

#include "core/log/Vevovov.h"
#include "engine/input/Input.h"
#include "engine/phone/Java.h"
#include "native/features/NativeWebViewManager.h"

#include <optional>

using namespace Engine;

namespace {

constexpr const char* Controller = "com.NativeUtilities.NativeWebView.NativeWebViewController";
constexpr const char* DefaultTag = "NativeWebViewWorker";

Static<std::optional<bool>> s_InputMultitouchEnabledValue; // none while no page is open

void WarnOf(const char* method) {
    Vevovov::LogWarningFormat("NativeWebViewWorker(Android)", "Method {0} is not implemented on this platform", method);
}

void AnswerClose() {
    NativeWebViewManager::Instance().HandleWebViewCallback("CLOSE");
}

} // namespace

namespace Workers::Android {

void NativeWebViewWorker::OpenURL(const std::string& url) {
    JavaClass(Controller).Call("ShowWebView", url);
    // Saved only if nothing is saved yet. A second opening before the close would otherwise store
    // the false set below, and several touches would stay off. The test asks whether a value is
    // there, so a saved false counts too.
    if (!*s_InputMultitouchEnabledValue) *s_InputMultitouchEnabledValue = Input::AreSeveralTouchesAllowed();
    Input::SetSeveralTouches(false);
}

void NativeWebViewWorker::CloseView() {
    // Comes before the answer, because the close callback may open the next page, which saves the
    // touch setting anew.
    RestoreMultitouch();
    AnswerClose();
}

void NativeWebViewWorker::RestoreMultitouch() {
    // The exchange empties the saved value, so a second call changes nothing and the next opening
    // saves afresh.
    if (const auto saved = std::exchange(*s_InputMultitouchEnabledValue, {})) Input::SetSeveralTouches(*saved);
}

void NativeWebViewWorker::SetupDomainWhitelist(const std::string& domains) {
    JavaClass(Controller).Call("SetWhitelist", domains);
}
void NativeWebViewWorker::SetupDomainBlacklist(const std::string& domains) {
    JavaClass(Controller).Call("SetBlacklist", domains);
}

void NativeWebViewWorker::SetupPageLoadJavascript(const std::string&) {
    WarnOf("SetupPageLoadJavascript");
}
void NativeWebViewWorker::SetupAllowScrolling(bool) {
    WarnOf("SetupAllowScrolling");
}
void NativeWebViewWorker::SetupAllowZooming(bool) {
    WarnOf("SetupAllowZooming");
}
std::string NativeWebViewWorker::GetCurrentURL() {
    WarnOf("GetCurrentURL");
    // An empty text stands for an address that can't be told here.
    return "";
}

} // namespace Workers::Android

namespace Workers::Default {

void NativeWebViewWorker::CloseView() {
    // There is no page to wait for, yet the manager must still end its opening and call the close
    // callback.
    AnswerClose();
}
void NativeWebViewWorker::SetupDomainWhitelist(const std::string&) {
    Vevovov::Log(DefaultTag, "Setting Domain Whitelist");
}
void NativeWebViewWorker::SetupDomainBlacklist(const std::string&) {
    Vevovov::Log(DefaultTag, "Setting Domain Blacklist");
}
void NativeWebViewWorker::SetupPageLoadJavascript(const std::string&) {
    Vevovov::Log(DefaultTag, "Setting Page Load Javascript Source");
}
void NativeWebViewWorker::SetupAllowScrolling(bool) {
    Vevovov::Log(DefaultTag, "Setting Allow Scrolling");
}
void NativeWebViewWorker::SetupAllowZooming(bool) {
    Vevovov::Log(DefaultTag, "Setting Allow Zooming");
}

} // namespace Workers::Default
