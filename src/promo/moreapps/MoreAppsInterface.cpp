/*
 * Carries one visit to the web page from its opening to its end. ShowMoreAppsWebView opens the
 * page and starts a time limit; the page answers with text commands, which HandleCommand splits
 * and Dispatch hands to their handlers. A link either opens at once or waits in the members behind
 * the age gate until OnAgeGateClosed takes it up. Errors, a lost connection and a pause of the app
 * lead to CloseMoreApps, and m_IsClosing keeps late callbacks from acting after that.
 */
#include "promo/moreapps/MoreAppsInterface.h"

#include "core/log/Vevovov.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/platform/WebAddress.h"
#include "engine/scene/Transform.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "native/Utils.h"
#include "native/ZuvekInternetReachability.h"
#include "native/features/NativeWebViewManager.h"
#include "promo/moreapps/MoreAppsBridges.h"
#include "promo/moreapps/MoreAppsManager.h"
#include "save/SaveManager.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "telemetry/ZuvekTelemetry.h"

using namespace Engine;
using Self = MoreAppsInterface;

namespace {

constexpr const char* Tag = MoreAppsManager::DEBUG_TAG;
// Cut off when present, so a command without it is read the same way.
constexpr std::string_view CommandPrefix = "jcallback://";
constexpr const char* ContentGate = "MORE_APPS_CONTENT_VERIFICATION";
// Both are keys of saved values: with a new spelling, an old installation would report its first
// view or first download again. FirstDownloadKey is also the name of the event and of its
// parameter in OpenStore.
constexpr const char *AlreadyViewedKey = "MORE_APPS_ALREADY_VIEWED", *FirstDownloadKey = "MoreApps.FirstAppDownloaded";
constexpr const char* TimeOutRoutine = "TimeOutLoading";
constexpr int LoadTimeLimit = 15; // seconds

MoreAppsManager& GetManager() {
    return MoreAppsManager::Instance();
}
void LogWithLocation(const char* event, TelemetryParameters parameters = {}, bool ignoreWhitelist = true) {
    GetManager().LogTelemetryEventWithLocation(event, std::move(parameters), ignoreWhitelist);
}

// With nothing saved yet, 0 + 1 is stored and the user property goes out as the text "1".
void Count(const char* saveKey, const char* userProperty) {
    const int count = SaveManager::Instance().Load(saveKey, 0) + 1;
    SaveManager::Instance().Save(saveKey, count);
    ZuvekTelemetry::SetUserProperties({{userProperty, Text::From(count)}});
}

// True only once for each installation.
bool IsFirstTime(const char* saveKey) {
    if (SaveManager::Instance().Load(saveKey, false)) return false;
    SaveManager::Instance().Save(saveKey, true);
    return true;
}

// A page must not make the game open files, letters or other programs.
bool HasScheme(const std::string& url, std::initializer_list<std::string_view> schemes) {
    // An address that cannot be parsed has no scheme to compare and is refused like a wrong one.
    const auto address = WebAddress::Parse(url);
    return address && std::ranges::find(schemes, address->scheme) != schemes.end();
}

std::string GetNoInternetText() {
    return LocalizedTextUtility::GetLocalizedText("NO_INTERNET_POPUP_MSG", "NO_INTERNET_POPUP_MSG");
}

} // namespace

void MoreAppsInterface::Describe(Class<MoreAppsInterface>& type) {
    // Messages find these two methods by the names given here, so the strings must stay equal to
    // what the sender uses.
    type.Method("HandleCommand", &Self::HandleCommand).Method("SpinnerCancel", &Self::SpinnerCancel);
}

// --- Opening

void MoreAppsInterface::OnCreated() {
    ZuvekInternetReachability::Instance().RegisterCallback({this, &Self::InternetStatusChange});
    GetManager().MoreAppsOpeningCallback();
    Count("MORE_APPS_BUTTON_PRESSED", "MoreApps_ButtonTapped");
    GetManager().HideMoreAppsButtonImmediately(false);
    CreateOverlay();
}

void MoreAppsInterface::OnDestroyed() {
    // At shutdown the singleton can go before this object, and then there is nothing to unregister
    // from.
    if (!ZuvekInternetReachability::IsInstanceNull())
        ZuvekInternetReachability::Instance().UnRegisterCallback({this, &Self::InternetStatusChange});
}

void MoreAppsInterface::CreateOverlay() {
    const std::string& custom = GetManager().CustomOverlayPath();
    const auto overlay = Resources::Load<Template>(custom.empty() ? "MoreAppsOverlayScreen" : custom);
    if (!overlay) return Vevovov::LogError(Tag, "Overlay template is null");
    m_TouchBlocker = &overlay->Make(&GetObject());
    const float z = CameraManager::Instance().GUICamera()->GetTransform().GetPosition().z;
    // One unit from the GUI camera towards zero: a camera at z = -10 puts the overlay at -9, one
    // at 10 puts it at 9.
    m_TouchBlocker->GetTransform().SetPosition({0.0f, 0.0f, z < 0.0f ? z + 1.0f : z - 1.0f});
}

void MoreAppsInterface::SetOverlayActive(bool isActive) {
    if (m_TouchBlocker) m_TouchBlocker->SetActive(isActive);
}

void MoreAppsInterface::ShowMoreAppsWebView() {
    if (m_IsClosing) return;
    SetOverlayActive(true);
    // Started under a name, so that HandleCommandLoaded and CloseMoreApps can stop it.
    StartRoutine(TimeOutLoading(), TimeOutRoutine);
    // The exchange returns the old value: false on the first call, which goes on to open the page,
    // and true on later ones, which just bring the open page back.
    if (std::exchange(m_IsMoreAppsWebViewInitialized, true)) return ShowWebView();
    MoreAppsAndroid::OpenMoreAppsWebView(GetObject().GetName(), GetManager().ContentURL(),
                                         GetManager().Configuration()->WebViewCaching());
}

// Runs to its end only if nothing stops it within 15 seconds; the page then counts as failed and
// is closed like any other error.
Routine MoreAppsInterface::TimeOutLoading() {
    co_await Seconds(LoadTimeLimit);
    LogWithLocation("MoreApps.PageTimeout", {{"Timeout", Text::From(LoadTimeLimit)}}, false);
    HandleMoreAppsError();
}

void MoreAppsInterface::ShowWebView() {
    // Pause ignores a repeated true, so this also fits when the manager has already paused the
    // game for the page.
    GetManager().Pause(true);
    MoreAppsAndroid::ShowMoreAppsWebView();
}
void MoreAppsInterface::HideMoreAppsWebView() {
    MoreAppsAndroid::HideMoreAppsWebView();
    GetManager().Pause(false);
}
void MoreAppsInterface::CloseMoreAppsWebView() {
    MoreAppsAndroid::CloseMoreAppsWebView();
    GetManager().Pause(false);
}

// --- Commands

void MoreAppsInterface::HandleCommand(std::string commandString) {
    if (m_IsClosing) return;
    if (commandString.starts_with(CommandPrefix)) commandString.erase(0, CommandPrefix.size());
    const auto parts = Text::Split(commandString, '/');
    if (parts.size() >= 2 && parts[0] == "command" && !Dispatch(parts))
        Vevovov::Log(Tag, "Unkown command: " + commandString);
}

bool MoreAppsInterface::Dispatch(const std::vector<std::string_view>& parts) {
    const std::string_view name = parts[1];
    const std::string address = UnescapeFromAddress(parts.back());
    if (name == "moreAppsLoaded") {
        HandleCommandLoaded();
    } else if (name == "moreAppsError") {
        HandleCommandError();
    } else if (name == "close") {
        // "command/close" and "command/close/true" destroy this object too. Any other third part
        // closes the page but leaves the object, which the manager destroys at the next opening.
        HandleCommandClose(parts.size() == 2 || Text::EqualsIgnoringCase(parts[2], "true"));
    } else if (name == "openUrl" && parts.size() == 3 && HasScheme(address, {"http", "https"})) {
        HandleCommandOpenUrl(address);
    } else if (name == "openStorePreview" && parts.size() == 4 &&
               HasScheme(address, {"http", "https", "market", "amzn", "itms-apps"})) {
        Count("MORE_APPS_DOWNLOAD_PRESSED", "MoreApps_DownloadTapped");
        ZuvekTelemetry::LogEvent("MoreApps.AppStoreRequested", {}, true);
        HandleCommandOpenStore(std::string(parts[2]), address);
    } else {
        return false;
    }
    return true;
}

void MoreAppsInterface::HandleCommandLoaded() {
    if (IsFirstTime(AlreadyViewedKey)) LogWithLocation("MoreApps.PageUniqueView");
    LogWithLocation("MoreApps.PageView");
    // The page has arrived, so the time limit must not close it any more.
    StopRoutines(TimeOutRoutine);
}

void MoreAppsInterface::HandleCommandError() {
    HandleMoreAppsError();
    ZuvekTelemetry::LogEvent("MoreApps.PageError");
}

void MoreAppsInterface::HandleCommandOpenStore(const std::string& appId, const std::string& actionUrl) {
    ZuvekTelemetry::LogEvent("MoreApps.DownloadTapped", {{"AppClickedOn", appId}}, true);
    if (!GetManager().Configuration()->UseContentAgeGate()) {
        OpenStore(appId, actionUrl);
    } else if (m_PostContentAgeGateAction == PostAgeGateActionType::None) { // what a parent is asked for stays
        m_StorePreviewAppId = appId;
        m_StorePreviewActionUrl = actionUrl;
        // Set before the gate is asked for, because ShowContentAgeGate puts it back to None when
        // no gate opens.
        m_PostContentAgeGateAction = PostAgeGateActionType::OpenStore;
        ShowContentAgeGate();
    }
    LogWithLocation("MoreApps.PageTapped");
}

void MoreAppsInterface::HandleCommandOpenUrl(const std::string& url) {
    if (!GetManager().Configuration()->UseContentAgeGate()) return OpenNativeWebView(url);
    if (m_PostContentAgeGateAction != PostAgeGateActionType::None) return;
    m_OpenUrl = url;
    m_PostContentAgeGateAction = PostAgeGateActionType::OpenNativeWebView;
    ShowContentAgeGate();
}

// --- Leaving the game

void MoreAppsInterface::OpenStore(const std::string& appId, const std::string& url) {
    MoreAppsAndroid::SendToAnalytics();
    if (IsFirstTime(FirstDownloadKey)) {
        LogWithLocation(FirstDownloadKey, {{FirstDownloadKey, url}});
        ZuvekTelemetry::SetUserProperties({{"MoreApps_FirstAppDL", url}});
    }
    // Closing first sets m_IsClosing. When the store then sends the game to the background,
    // OnApplicationPause returns early and does not mark the focus as lost.
    CloseMoreApps(true);
    GetManager().Configuration()->EnableStorePreview() ? Utils::OpenStore(appId, url, true) : Utils::OpenUrl(url);
    LogWithLocation("MoreApps.PageServed");
    ZuvekTelemetry::LogEvent("MoreApps.AppStoreShown", {}, true);
    ZuvekTelemetry::LogEvent("MoreApps.LeftApp", {}, true);
}

void MoreAppsInterface::OpenNativeWebView(const std::string& url) {
    if (!ZuvekInternetReachability::Instance().IsInternetReachable()) return ShowMessageBox(GetNoInternetText());
    NativeWebViewManager::NativeWebViewShowView(url);
}

void MoreAppsInterface::OnUpdate() {
    // Only fresh input lifts the refusal, so a page that asks again without it is caught at the
    // top of ShowContentAgeGate.
    if (!Input::GetTouchesAbove().empty() || Input::WentDownAbove(Key::Enter) || Input::WentDownAbove(Key::Space))
        m_WasRefused = false;
}

void MoreAppsInterface::ShowContentAgeGate() {
    if (m_WasRefused) return CloseMoreApps(true); // it asks by itself, and would send the child to and fro
    const Table parameters = {{"CLOSED_ACTION", Callback<AgeGate::eResult>(this, &Self::OnAgeGateClosed)},
                              {"SHOW_NOTE_MESSAGE", true},
                              {"MAX_ATTEMPTS", 2},
                              {"AGE_GATE_FIRING_LOCATION", "MoreApps"}};
    // This also resumes the game, so if no gate opens, ShowWebView below has to restore both the
    // page and the pause.
    HideMoreAppsWebView();
    FlowManager& flow = FlowManager::Instance(); // a busy one would open the gate later, behind the page
    if (!flow.IsBusy() && flow.TriggerAction(std::string("GO_TO_") + ContentGate, parameters))
        return SetOverlayActive(false);
    // Further gated links are dropped while an action is waiting; a value left here would block
    // them for the rest of the visit.
    m_PostContentAgeGateAction = PostAgeGateActionType::None; // no gate comes that would bring the page back
    ShowWebView();
}

// An error that came up during the gate goes first, whatever the result. FAILED closes the page.
// SUCCESS with a store link leaves through OpenStore and does not return to the page; with a web
// link it opens the link and brings the page back. Another result brings the page back and marks
// the refusal.
void MoreAppsInterface::OnAgeGateClosed(AgeGate::eResult result) {
    if (m_IsClosing) return;
    if (m_IsHandlingError) return HandleMoreAppsErrorInCurrentView();
    // The end of another view is no answer to this gate, so the waiting action is kept.
    if (FlowManager::Instance().LastActiveViewKey() != ContentGate) return;
    if (result == AgeGate::eResult::FAILED) return CloseMoreApps(true);
    // Emptied as it is read, so that the next link finds None and can ask for the gate again.
    const auto action = std::exchange(m_PostContentAgeGateAction, PostAgeGateActionType::None);
    if (result == AgeGate::eResult::SUCCESS) {
        if (action == PostAgeGateActionType::OpenStore) return OpenStore(m_StorePreviewAppId, m_StorePreviewActionUrl);
        if (action == PostAgeGateActionType::OpenNativeWebView)
            OpenNativeWebView(m_OpenUrl);
        else
            Vevovov::LogWarning(Tag, "No PostAgeGateAction specified");
    }
    m_WasRefused = result != AgeGate::eResult::SUCCESS;
    SetOverlayActive(true);
    ShowWebView();
}

// --- Closing

void MoreAppsInterface::CloseMoreApps(bool destroyInstantly) {
    // The exchange lets this block run once. A later call can still destroy an object that an
    // earlier close left standing.
    if (!std::exchange(m_IsClosing, true)) {
        LogWithLocation("MoreApps.PageExit");
        SetOverlayActive(false); // also if this object stays
        StopRoutines(TimeOutRoutine);
        // Comes before the finished callback, so the manager's listeners run after the page's own
        // pause has been lifted.
        CloseMoreAppsWebView();
        GetManager().MoreAppsFinishedCallback();
    }
    if (destroyInstantly) Destroy(&GetObject());
}

void MoreAppsInterface::SpinnerCancel(std::string) {
    Utils::ShowSpinner(false, false, "");
    CloseMoreApps(true);
}

void MoreAppsInterface::OnApplicationPause(bool isPaused) {
    // Only the way into the background counts; on the return the page is already closed.
    if (!isPaused || m_IsClosing) return;
    GetManager().SetWebViewLostFocus(true);
    CloseMoreApps(true);
}

void MoreAppsInterface::InternetStatusChange(bool isReachable) {
    if (!isReachable && !m_IsClosing) HandleMoreAppsError();
}

void MoreAppsInterface::HandleMoreAppsError() {
    // A waiting action means that the gate was asked for. Its closing leads to OnAgeGateClosed,
    // where m_IsHandlingError turns the result into an error.
    if (m_PostContentAgeGateAction == PostAgeGateActionType::None) return HandleMoreAppsErrorInCurrentView();
    m_IsHandlingError = true; // the gate's end does the rest
    const View* view = FlowManager::Instance().CurrentView();
    // The close action is sent only while the gate itself is the current view, so that it does not
    // close a different one.
    if (view && view->Key() == ContentGate) FlowManager::Instance().TriggerAction(FlowManager::FLOW_ACTION_CLOSE);
}

void MoreAppsInterface::HandleMoreAppsErrorInCurrentView() {
    // The page goes first, or the message would open behind it.
    CloseMoreApps(true);
    ShowErrorMessage();
}

void MoreAppsInterface::ShowErrorMessage() {
    // The same text serves for a lost connection, a time-out and the page's own "moreAppsError".
    ShowMessageBox(GetNoInternetText());
}

void MoreAppsInterface::ShowMessageBox(const std::string& message) {
    DialogBuilder dialog;
    dialog.MessageText = message;
    dialog.ConfirmButtonText = LocalizedTextUtility::GetLocalizedText("CONFIRM_BUTTON_MSG", "CONFIRM_BUTTON_MSG");
    // The lambda captures nothing, so the button does not depend on the MoreAppsInterface, which
    // an error destroys before the dialog is shown.
    dialog.Confirmed().Add(+[] { DialogBuilder::TriggerFlowAction(FlowManager::FLOW_ACTION_CLOSE); });
    dialog.ShowDialog();
}
