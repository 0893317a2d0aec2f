/*
 * Runs an opening of the phone's web view from the request to the close. The request's callbacks
 * go into the User table, its page settings and the domains go to the Android worker, and the
 * address is opened last. The phone answers with a text to HandleWebViewCallback, which goes
 * through the Native table to OnClose, OnTimeout or OnPageLoad, and these call the caller's own
 * callback. A close from the game takes the same route. Initialize must come before the first
 * opening, since it makes the configuration and fills the Native table.
 */
#include "native/features/NativeWebViewManager.h"

#include "engine/data/Describe.h"
#include "native/features/CallbackHandler.h"
#include "native/features/NativeWebViewConfiguration.h"
#include "native/features/NativeWebViewTelemetry.h"
#include "native/features/NativeWebViewWorker.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"

using namespace Engine;
using eKey = CallbackHandler::eKey;
using eType = NativeWebViewOption::eType;
using Worker = Workers::Android::NativeWebViewWorker;

namespace {

void ShowNoInternetDialog() {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.MessageText = "NO_INTERNET_POPUP_MSG";
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.IsCloseButtonActive = false;
    dialog.Confirmed().Add(+[] { DialogBuilder::TriggerFlowAction(FlowManager::FLOW_ACTION_CLOSE); });
    dialog.ShowDialog();
}

} // namespace

void NativeWebViewManager::Describe(Class<NativeWebViewManager>& type) {
    type.Base<SubjectObserver>()
        .Method(CallbackMethodName, &NativeWebViewManager::HandleWebViewCallback)
        .Method("CloseCurrentWebView", &NativeWebViewManager::CloseCurrentWebView);
}

void NativeWebViewManager::Initialize() {
    SingletonComponent::Initialize();
    if (!m_Configuration) {
        m_Configuration = DynamicConfiguration::Create<NativeWebViewConfiguration>();
        m_Configuration->Load();
    }
    // Register throws for a key that is already there, so these three can be added only once while
    // the table keeps them.
    CallbackHandler::Native().Register(eKey::CLOSE, &OnClose);
    CallbackHandler::Native().Register(eKey::TIMEOUT, &OnTimeout);
    CallbackHandler::Native().Register(eKey::PAGE_LOAD, &OnPageLoad);
}

void NativeWebViewManager::OpenNativeWebView(const std::string& url,
                                             const std::vector<NativeWebViewOption>& parameters) {
    NativeWebViewTelemetry::LogOpenURLTelemetry(url);
    // Without this, a close callback left in the table would make Register throw for the new one.
    // For the same reason one request can't hold two callbacks of the same type.
    CallbackHandler::User().Clear(); // of an opening that never closed
    for (const NativeWebViewOption& option : parameters)
        HandleNativeWebViewOption(option);
    // The whitelist wins: if both lists have domains, the blacklist isn't sent.
    if (m_Configuration->HasWhitelist())
        SetupDomainWhitelist(m_Configuration->Whitelist());
    else if (m_Configuration->HasBlacklist())
        SetupDomainBlacklist(m_Configuration->Blacklist());
    // Comes after the options and domains, because the worker applies the domains to the page that
    // is opened next.
    OpenUrlInNativeWebView(url);
    m_IsWebViewOpen = true;
}

void NativeWebViewManager::HandleNativeWebViewOption(const NativeWebViewOption& option) {
    // The option turns into its eType here and in Register below. A value of the wrong kind throws
    // from OptionAs, and then the page isn't opened.
    switch (option) {
    case eType::CloseCallback:
    case eType::TimeoutCallback:
    case eType::PageLoadedCallback:
        // An empty callback is left out, so the table holds only ones that can be called.
        if (const auto callback = option.OptionAs<Callback<>>()) CallbackHandler::User().Register(option, callback);
        break;
    case eType::Javascript:
        if (const auto source = option.OptionAs<std::string>(); !source.empty()) SetupPageLoadJavascript(source);
        break;
    case eType::IsScrollable:
        return SetupAllowScrolling(option.OptionAs<bool>());
    case eType::IsZoomable:
        return SetupAllowZooming(option.OptionAs<bool>());
    }
}

void NativeWebViewManager::NativeWebViewShowView(const std::string& url) {
    Instance().OpenNativeWebView(url);
}

void NativeWebViewManager::NativeWebViewShowViewWithCallback(std::string objectName, std::string callbackName,
                                                             const std::string& url) {
    const Callback<> tell(&Instance(), [objectName, callbackName] {
        // The object is looked up by name at the close, not at the opening, so one that is gone by
        // then is simply skipped.
        if (SceneObject* object = Scenes::FindObject(objectName)) object->SendMessage(callbackName, {});
    });
    Instance().OpenNativeWebView(url, {NativeWebViewOption::OnClose(tell)});
}

void NativeWebViewManager::HandleWebViewCallback(std::string callbackName) {
    // The phone may send the name or the number of a key: "TIMEOUT" and "1" do the same. Other
    // texts are ignored.
    if (callbackName == "CLOSE" || callbackName == "0") return CallbackHandler::Native().Invoke(eKey::CLOSE);
    if (callbackName == "TIMEOUT" || callbackName == "1") return CallbackHandler::Native().Invoke(eKey::TIMEOUT);
    if (callbackName == "PAGE_LOAD" || callbackName == "2") return CallbackHandler::Native().Invoke(eKey::PAGE_LOAD);
}

void NativeWebViewManager::CloseCurrentWebView(std::string) {
    CloseNativeWebView();
}

void NativeWebViewManager::OnClose() {
    // This opening is over before its callback runs, which may begin the next one.
    const auto callbacks = std::exchange(CallbackHandler::User(), {});
    // Cleared before the callback, or it would overwrite the true that a new opening from inside
    // the callback sets.
    Instance().m_IsWebViewOpen = false;
    // Needed when the phone reports the close by itself. After CloseView it finds nothing saved
    // and does nothing.
    Worker::RestoreMultitouch();
    callbacks.Invoke(eType::CloseCallback);
}

void NativeWebViewManager::OnTimeout() {
    // The opening isn't over yet: its callbacks stay in the table, and the close callback can
    // still come later.
    ShowNoInternetDialog();
    CallbackHandler::User().Invoke(eType::TimeoutCallback);
}

void NativeWebViewManager::OnPageLoad() {
    CallbackHandler::User().Invoke(eType::PageLoadedCallback);
}

void NativeWebViewManager::CloseNativeWebView() {
    // The worker answers with "CLOSE", so OnClose has already run when this returns.
    Worker::CloseView();
}
std::string NativeWebViewManager::GetCurrentURL() {
    return Worker::GetCurrentURL();
}
void NativeWebViewManager::SetupDomainWhitelist(const std::string& domains) {
    Worker::SetupDomainWhitelist(domains);
}
void NativeWebViewManager::SetupDomainBlacklist(const std::string& domains) {
    Worker::SetupDomainBlacklist(domains);
}
void NativeWebViewManager::OpenUrlInNativeWebView(const std::string& url) {
    Worker::OpenURL(url);
}
void NativeWebViewManager::SetupPageLoadJavascript(const std::string& source) {
    Worker::SetupPageLoadJavascript(source);
}
void NativeWebViewManager::SetupAllowScrolling(bool isAllowed) {
    Worker::SetupAllowScrolling(isAllowed);
}
void NativeWebViewManager::SetupAllowZooming(bool isAllowed) {
    Worker::SetupAllowZooming(isAllowed);
}
