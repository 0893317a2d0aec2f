/*
 * Ties the button, its pictures and the page to the configuration and the connection. Initialize
 * loads the configuration, whose answer starts the download; a finished download, a returned
 * connection or an expired timer leads to ShowMoreAppsButtonFromCache, which repeats the last
 * request if its view is still current. A tap goes through OpenMoreApps, with or without the age
 * gate, to ShowMoreAppsWebView, which pauses the game and makes a new MoreAppsInterface. That
 * object reports back through Pause and MoreAppsFinishedCallback. ShowMoreAppsButton and
 * OpenMoreApps need Initialize first and otherwise just log an error.
 */
#include "promo/moreapps/MoreAppsManager.h"

#include "audio/sound/AudioManager.h"
#include "core/log/Vevovov.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Template.h"
#include "gameui/buttons/UIButton.h"
#include "localization/locales/ILocalizationService.h"
#include "native/HardwareManager.h"
#include "native/ZuvekInternetReachability.h"
#include "promo/moreapps/MoreAppsButton.h"
#include "promo/moreapps/MoreAppsInterface.h"
#include "save/IUserPreferences.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "telemetry/ZuvekTelemetry.h"

using namespace Engine;
using Self = MoreAppsManager;

namespace {

View* GetCurrentView() {
    return FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView();
}
// Empty when there is no flow or no view; ShowMoreAppsButtonFromCache then has no screen to match
// and does nothing.
std::string GetCurrentViewName() {
    return GetCurrentView() ? GetCurrentView()->GetObject().GetName() : "";
}
bool IsOnline() {
    return ZuvekInternetReachability::Instance().IsInternetReachable();
}

// No value means that the language is not listed. A listed language without a usable text gives an
// empty string, which GetContentUrl takes as found, so it does not go on to the fallbacks. Case
// does not matter: "EN" matches "en".
std::optional<std::string> FindAddress(const Table& addresses, std::string_view language) {
    for (const auto& [key, address] : addresses)
        if (Text::EqualsIgnoringCase(key, language)) return address.Or(std::string());
    return std::nullopt;
}

} // namespace

void MoreAppsManager::Initialize(std::string buttonTemplatePath, bool useUnscaledTime) {
    // A second call changes nothing, not even the template path or the kind of time.
    if (m_Configuration) return;
    m_Configuration = DynamicConfiguration::Create<MoreAppsConfiguration>();
    // Both handlers are added before Load, so that nothing it raises is missed.
    m_Configuration->ServerResponseReceived.Add(this, &Self::InitiateDownload);
    m_Configuration->LocationsEmptied.Add(this, &Self::HideMoreAppsButton);
    m_Configuration->Load();
    ZuvekInternetReachability::Instance().RegisterCallback({this, &Self::InternetStatusChange});
    m_UseUnscaledTime = useUnscaledTime;
    // Only made here; MoreAppsFinishedCallback starts it with the location's own timeout.
    m_TappedTimeoutTimer = std::make_unique<Timer>(0.0f, useUnscaledTime);
    m_TappedTimeoutTimer->m_OnDone.Add(this, &Self::ShowMoreAppsButtonFromCache);
    m_ButtonTemplatePath = std::move(buttonTemplatePath);
    if (HardwareManager::Instance().IsRunning2xResolution())
        m_TextureProvider.PostProcessors().push_back(
            std::make_shared<BicubicTexture2DProcessor>(MoreAppsButton::GetButtonResolution()));
}

void MoreAppsManager::OnUpdate() {
    // OnUpdate can run before Initialize has made the timer.
    if (m_TappedTimeoutTimer) m_TappedTimeoutTimer->Update();
}

// --- Pictures

void MoreAppsManager::InitiateDownload(DynamicConfiguration*) {
    m_TextureProvider.SetUpdateIntervalInHours(m_Configuration->FetchFromServerInHours());
    m_TextureProvider.Download(m_Configuration->TextureUris(), {this, &Self::ShowMoreAppsButtonFromCache});
}

void MoreAppsManager::InternetStatusChange(bool isReachable) {
    // The location stays cached, so the button can come back with the connection.
    if (!isReachable) return HideMoreAppsButtonImmediately(false);
    InitiateDownload(m_Configuration.get());
    // Shows the button at once if the pictures are already there. While requests are still running
    // ShouldShow says no, and the callback of the download makes the next attempt.
    ShowMoreAppsButtonFromCache();
}

std::shared_ptr<Texture> MoreAppsManager::GetTexture(std::string_view key) const {
    return m_TextureProvider.GetTextureForUri(MoreAppsConfiguration::ExpandToUri(key));
}

// --- The button

bool MoreAppsManager::ShouldShow(const MoreAppsTextureProvider& provider, const LocationEntry& location) {
    // Waits for the whole batch: four pictures with one request still active give false. After
    // that, one picture and one of the two user flags are enough.
    return provider.ActiveRequestsCount() == 0 && provider.TextureCount() > 0 &&
           (location.EnabledForFreeUser || location.EnabledForPaidUser);
}

// The strings are taken by value because ShowMoreAppsButtonFromCache passes the cache members
// themselves, and these are written again below.
void MoreAppsManager::ShowMoreAppsButton(std::string location, std::string templatePath, SceneObject* parentObject) {
    if (!m_Configuration) return Vevovov::LogError(DEBUG_TAG, "MoreApps not initialized");
    if (!templatePath.empty() && templatePath != m_ButtonTemplatePath) {
        DestroyMoreAppsButton();
        // Copied, not moved, since templatePath is still needed for the cache. An empty path keeps
        // the template in use.
        m_ButtonTemplatePath = templatePath;
    }
    // A disabled button is hidden before the new request is noted, so the cache still holds the
    // earlier one.
    if (m_MoreAppsButton && !m_MoreAppsButton->Button().IsButtonEnabled()) {
        m_MoreAppsButton->SetCurrentStatus(MoreAppsService::eMoreAppsButtonStatus::IN_ACTIVE);
        return m_MoreAppsButton->HideImmediately();
    }
    // The request is noted before the checks below, so that one refused for missing pictures or
    // connection can be repeated later from the cache.
    m_LocationCache = std::move(location);
    m_ParentObject = parentObject;
    m_ViewLocation = GetCurrentViewName();
    m_TemplatePathCache = std::move(templatePath);
    if (const Value* entry = m_Configuration->Locations().Find(m_LocationCache); entry && entry->Is<Table>())
        m_LocationEntry = LocationEntry::FromHashtable(*entry->Get<Table>());
    if (!ShouldShow(m_TextureProvider, m_LocationEntry) || !IsOnline()) return;
    if (!m_MoreAppsButton && !CreateMoreAppsButton())
        return Vevovov::LogErrorFormat(DEBUG_TAG, "Failed to create MoreApps button template ({0}).",
                                       m_ButtonTemplatePath);
    // Makes OnNotify hear when this view loses focus or closes, which is what removes the button.
    if (View* view = GetCurrentView()) view->RegisterObserver(*this);
    m_MoreAppsButton->ShowButton();
}

bool MoreAppsManager::CreateMoreAppsButton() {
    const auto model = Resources::Load<Template>(m_ButtonTemplatePath);
    // Checked on the template before a copy is made, so a failure leaves no stray object in the
    // scene. Inactive children count too, as the button may start switched off.
    if (!model || !model->GetRoot().GetComponentInChildren<MoreAppsButton>(Inactive::Included)) return false;
    m_MoreAppsButtonObject =
        m_ParentObject ? &model->Make(m_ParentObject.Get()) : &model->Make(&GetObject(), Keep::World);
    m_MoreAppsButton = m_MoreAppsButtonObject->GetComponentInChildren<MoreAppsButton>(Inactive::Included);
    m_MoreAppsButton->Service().onMoreAppStatusChanged = OnMoreAppsStatusChanged;
    // Comes after the status event is set, so that a status raised while the button is prepared
    // has its receivers.
    m_MoreAppsButton->InitializeButton(m_LocationEntry, m_LocationCache);
    return true;
}

void MoreAppsManager::ShowMoreAppsButtonFromCache() {
    // A button asked for in one view does not turn up in another: if the current name differs from
    // the noted one, nothing happens.
    if (!m_LocationCache.empty() && !m_ViewLocation.empty() && m_ViewLocation == GetCurrentViewName())
        ShowMoreAppsButton(m_LocationCache, m_TemplatePathCache, m_ParentObject.Get());
}

void MoreAppsManager::OnNotify(ISubject& subject, const Value& args) {
    SingletonComponent::OnNotify(subject, args);
    const auto* view = dynamic_cast<View*>(&subject);
    // The cache is left alone, so a later download, connection or timer can build the button again
    // if the same view is back on top.
    if (view && (view->State() == View::eStateId::FOCUS_LOSING || view->State() == View::eStateId::CLOSING))
        DestroyMoreAppsButton();
}

void MoreAppsManager::DestroyMoreAppsButton() {
    // Destroys the whole object made from the template, since the button may be just a child of
    // it. With both references empty, the next request creates a new one.
    if (m_MoreAppsButtonObject) Destroy(m_MoreAppsButtonObject.Get());
    m_MoreAppsButtonObject = nullptr;
    m_MoreAppsButton = nullptr;
}

// The view name and the parent may stay, because an empty m_LocationCache alone stops
// ShowMoreAppsButtonFromCache. Later events also go out without a location, and no return timer is
// started.
void MoreAppsManager::ForgetLocation() {
    m_LocationEntry = LocationEntry::Empty;
    m_LocationCache.clear();
    m_TemplatePathCache.clear();
}

void MoreAppsManager::HideMoreAppsButton() {
    // Forgotten first, so that neither the timer nor a finished download brings the button back.
    ForgetLocation();
    if (m_MoreAppsButton) m_MoreAppsButton->Hide();
}

void MoreAppsManager::HideMoreAppsButtonImmediately(bool clearCache) {
    // With false the request survives; MoreAppsInterface hides the button this way when the page
    // opens, and the timer can show it again afterwards.
    if (clearCache) ForgetLocation();
    if (m_MoreAppsButton) m_MoreAppsButton->HideImmediately();
}

// --- The page

void MoreAppsManager::OpenMoreApps() {
    if (!m_Configuration) return Vevovov::LogError(DEBUG_TAG, "MoreApps not initialized");
    // A tap is reported even when the game is offline and no page follows.
    MoreAppsTappedCallback();
    if (!IsOnline()) return;
    if (!m_Configuration->UseButtonAgeGate()) return ShowMoreAppsWebView();
    const Callback<AgeGate::eResult> onClosed(this, &Self::OnAgeGateClosed);
    FlowManager::Instance().TriggerAction("GO_TO_MORE_APPS_BUTTON_VERIFICATION", {{"CLOSED_ACTION", onClosed}});
}

void MoreAppsManager::OnAgeGateClosed(AgeGate::eResult result) {
    if (FlowManager::Instance().LastActiveViewKey() != "MORE_APPS_BUTTON_VERIFICATION") return;
    // Without SUCCESS no page opens, yet the visit counts as finished: listeners are told, and the
    // timer for the button's return starts.
    result == AgeGate::eResult::SUCCESS ? ShowMoreAppsWebView() : MoreAppsFinishedCallback();
}

void MoreAppsManager::ShowMoreAppsWebView() {
    // Slashes in the picture's name become underscores in the event: "a/b" is sent as
    // "MoreApps.a_b_Tapped". A name without a slash, or a missing button, sends no such event.
    if (const std::string app = m_MoreAppsButton ? m_MoreAppsButton->GetCurrentImage() : ""; app.find('/') != app.npos)
        LogTelemetryEventWithLocation(
            Text::Format(TELEMETRY_MORE_APPS_BUTTON_IMAGE_TAPPED, Text::Replaced(app, "/", "_")), {}, true);
    // Needed here because the first opening in MoreAppsInterface does not pause by itself; only
    // showing the page again does.
    Pause(true);
    if (m_MoreAppsInterface) {
        m_MoreAppsInterface->GetObject().SetActive(false); // the page's commands go by the name, to an active one
        Destroy(&m_MoreAppsInterface->GetObject());
    }
    m_MoreAppsInterface =
        &SceneObject::Create(MORE_APPS_INTERFACE_NAME, &GetObject()).AddComponent<MoreAppsInterface>();
    m_MoreAppsInterface->ShowMoreAppsWebView();
}

bool MoreAppsManager::IsMoreAppsWebViewShowing() const {
    // Also true while the page is loading or hidden behind the gate, since it asks for the object
    // and not for the visible page.
    return bool(m_MoreAppsInterface);
}

void MoreAppsManager::MoreAppsTappedCallback() {
    LogTelemetryEventWithLocation(TELEMETRY_MORE_APPS_BUTTON_TAPPED, {}, false);
    OnMoreAppsTapped.Raise();
}

void MoreAppsManager::MoreAppsFinishedCallback() {
    OnMoreAppsFinished.Raise();
    // Read after the event, so a listener that calls HideMoreAppsButton clears the entry and no
    // timer starts.
    if (m_LocationEntry != LocationEntry::Empty) m_TappedTimeoutTimer->Start(float(m_LocationEntry.TappedTimeout));
}

void MoreAppsManager::Pause(bool pause) {
    // Take a running game and the calls true, true, false. The first notes that it was not paused
    // and pauses it, the second is dropped, and the third resumes it. If the game was paused
    // beforehand, m_AppWasPaused is true and the third call leaves it paused.
    if (std::exchange(m_IsPausing, pause) == pause) return; // or its own pause would pass for another's
    PauseManager& game = PauseManager::Instance();
    if (pause) m_AppWasPaused = game.IsPaused();
    if (!m_AppWasPaused) pause ? game.Pause() : game.Resume();

    const auto* wanted = CoreServices::Get<IUserPreferences>();
    AudioManager& audio = AudioManager::Instance();
    // While the page is up everything is silent. Afterwards each channel follows its own
    // preference, and without a preferences service all three are switched on. EnableVO works the
    // other way round from the two mute calls.
    audio.MuteMusic(pause || (wanted && !wanted->MusicEnabled()));
    audio.MuteSFX(pause || (wanted && !wanted->SoundEffectsEnabled()));
    audio.EnableVO(!pause && (!wanted || wanted->VoiceoversEnabled()));
    Vevovov::LogWarningFormat(DEBUG_TAG, "[{0}] VOICEOVER is undefined.", DEBUG_TAG);
    (pause ? OnPaused : OnResumed).Raise();
}

std::string MoreAppsManager::ContentURL() const {
    return m_Configuration ? GetContentUrl(m_Configuration->ContentUrl()) : "";
}

std::string MoreAppsManager::GetContentUrl(const Table& contentURLTable) {
    const auto* texts = CoreServices::Get<ILocalizationService>();
    if (contentURLTable.IsEmpty() || !texts || !texts->GetLocale()) {
        Vevovov::LogError(DEBUG_TAG, "ContentUrl not found; check MoreApps.json.");
        return "";
    }
    // The player's own language is tried first, then its fallbacks in their order, and the default
    // locale last. The first entry found wins, and an empty result means that none of them is
    // listed.
    const std::string language = texts->GetLocale()->GetLanguage().GetTag();
    if (const auto address = FindAddress(contentURLTable, language)) {
        Vevovov::LogFormat(DEBUG_TAG, "MoreApps ContentURL for language {0} is {1}.", language, *address);
        return *address;
    }
    Vevovov::LogErrorFormat(DEBUG_TAG, "ContentUrl not found for the language: {0}", language);
    std::vector<Locale> others = texts->GetFallbacks(*texts->GetLocale());
    if (const auto standard = texts->GetDefaultLocale()) others.push_back(*standard);
    for (const Locale& other : others)
        if (const auto address = FindAddress(contentURLTable, other.ID())) {
            Vevovov::LogErrorFormat(DEBUG_TAG, "Using the ContentUrl of {0}: {1}", other.ID(), *address);
            return *address;
        }
    return "";
}

void MoreAppsManager::LogTelemetryEventWithLocation(std::string_view eventName, TelemetryParameters parameters,
                                                    bool ignoreWhitelist) const {
    // Left out when no location is cached, so such an event carries no empty value.
    if (!m_LocationCache.empty()) parameters.Set("location", m_LocationCache);
    ZuvekTelemetry::LogEvent(eventName, parameters, ignoreWhitelist);
}
