/*
 * Decides whether the tray is open, closed to its button or gone, scrolls its strip of games and
 * gives them their pictures. Enable chooses a location and its first state; after that taps, a
 * timer, the connection and finished downloads act through ChangeState, which calls Show or Hide
 * on the view. A new configuration updates the entries of the strip, sets the pictures at hand and
 * starts a download, whose end sets them again. Init must have passed in the view before OnStarted
 * subscribes to it.
 */
#include "promo/crosspromo/CrossPromoController.h"

#include "core/log/Vevovov.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/MomentumScrollBehaviour.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "native/HardwareManager.h"
#include "native/Utils.h"
#include "native/ZuvekInternetReachability.h"
#include "promo/crosspromo/CrossPromoDrawer.h"
#include "promo/crosspromo/CrossPromoItem.h"
#include "promo/crosspromo/CrossPromoScrollData.h"
#include "promo/crosspromo/CrossPromoUI.h"
#include "save/SaveManager.h"
#include "telemetry/ZuvekTelemetry.h"

#include <cmath>

using namespace Engine;
using Self = CrossPromoController;

namespace {

constexpr const char* Tag = CrossPromoDrawer::DEBUG_TAG;
// Indexed with the number of an open or a close reason, so the order has to fit both enums.
constexpr const char* ReasonNames[] = {"automatic", "player", "startOpen"};

const CrossPromoConfiguration& GetConfiguration() {
    return CrossPromoDrawer::Instance().Configuration();
}

// Anything other than LAUNCHES reads the game loops. A count without a saved value is 0.
int GetCount(CrossPromoLocation::FrequencyType type) {
    const bool isLaunches = type == CrossPromoLocation::FrequencyType::LAUNCHES;
    return SaveManager::Instance().Load(
        isLaunches ? CrossPromoDrawer::LAUNCH_COUNT_KEY : CrossPromoDrawer::GAME_LOOPS_COUNT_KEY, 0);
}

} // namespace

void CrossPromoController::Describe(Class<CrossPromoController>& type) {
    type.Field("scrollItemController", &Self::m_ScrollItemController).Needed();
    type.Field("scrollTouchController", &Self::m_ScrollTouchController).Needed();
    type.Field("scrollSpeed", &Self::m_ScrollSpeed);
}

// The view is kept as a bare pointer and used without checks, so it must outlive this controller's
// use of it.
void CrossPromoController::Init(CrossPromoUI& view) {
    m_CrossPromoUI = &view;
    view.PutAway();
}

void CrossPromoController::OnEnabled() {
    m_TextureProvider.DownloadCompleted.Add(this, &Self::OnDownloadComplete);
}
void CrossPromoController::OnDisabled() {
    m_TextureProvider.DownloadCompleted.Remove(this, &Self::OnDownloadComplete);
}

void CrossPromoController::OnStarted() {
    m_ScrollItemController->SetScrollVelocity(m_ScrollSpeed);
    // Kept before the first change of scale can arrive, because OnTrayScaleChange multiplies this
    // original value.
    m_InitialScrollItemPadding = m_ScrollItemController->GetFixedPadding();
    m_CrossPromoUI->TrayScaleChange.Add(this, &Self::OnTrayScaleChange);
    m_CrossPromoUI->Visible.Add(this, &Self::OnSetVisible);
    m_CrossPromoUI->Invisible.Add(this, &Self::OnSetInvisible);
    m_CrossPromoUI->TrayButtonFired.Add(this, &Self::OnTrayButtonFired);
    m_CrossPromoUI->HideButtonFired.Add(this, &Self::OnHideButtonFired);
    CrossPromoDrawer::ConfigurationUpdated().Add(this, &Self::UpdateScrollData);
    ZuvekInternetReachability::Instance().RegisterCallback({this, &Self::OnInternetReachabilityChanged});
    // Added before UpdateScrollData below starts the first download, so that its pictures are
    // processed as well.
    if (HardwareManager::Instance().IsRunning2xResolution())
        m_TextureProvider.PostProcessors().push_back(
            std::make_shared<BicubicTexture2DProcessor>(CrossPromoItem::GetButtonResolution()));
    // The event tells only of later updates, so the configuration already present is applied by
    // hand.
    UpdateScrollData(GetConfiguration());
}

void CrossPromoController::OnUpdate() {
    UpdateScroll();
    UpdateAutoOpen();
}

// --- Opening and closing

void CrossPromoController::Enable(const std::string& location, const CrossPromoConfiguration& config) {
    // An empty name isn't looked up and ends in the same error as an unknown one.
    const auto* found = location.empty() ? nullptr : config.Locations().Find(location);
    if (!found)
        return Vevovov::LogErrorFormat(
            Tag, "Location '{0}' was triggered to be Enabled but that location was not found in the CrossPromo.json",
            location);
    // The copy of the shared pointer keeps the record alive if a new configuration replaces the
    // table.
    const auto record = *found;
    // Records are compared, not names. After a reload the same name has a new record and passes as
    // another location, so the old one is disabled and the new one enabled.
    if (record == m_CurrentLocation)
        return Vevovov::LogErrorFormat(
            Tag,
            "Location '{0}' has already been Enabled and another Enable on this location was "
            "attempted. Make sure to call Disable() before trying to Enable another location.",
            location);
    if (m_CurrentLocation) {
        Vevovov::LogWarningFormat(
            Tag,
            "Location '{0}' has already been Enabled and an Enable on location {1} was attempted. "
            "Calling Disable() on Location '{0}'. Make sure to Disable a location before Enabling "
            "another.",
            m_CurrentLocationName, location);
        Disable();
    }
    // A location that is switched off still puts the tray away.
    if (!record->Enabled()) return Disable();

    m_CurrentLocation = record;
    m_CurrentLocationName = location;
    m_CrossPromoUI->SetToAnchor(record->TrayOrientation());
    if (!record->TrayIsAvailable()) return;
    // Counted before the connection is tested, so a visit without one counts too.
    ++record->CurrentCountTrayWasAvailable;
    // The location stays set, which lets OnInternetReachabilityChanged bring the tray button back
    // once there is a connection.
    if (!ZuvekInternetReachability::Instance().IsInternetReachable()) return;
    m_PauseAutoOpen = false;
    EvaluateStartState(record->TrayCanStartOpen(), GetCount(record->FrequencyCountType()),
                       record->TrayClosedUntilCount(), record->TrayOpenFrequency());
}

void CrossPromoController::EvaluateStartState(bool canStartOpen, int count, int closedUntil, int frequency) {
    // The frequency counts from the end of the closed period: with closedUntil 3, a count of 2
    // keeps the tray closed, and a count of 5 is tested as 2. The subtraction runs in 64 bits, so
    // a negative closedUntil can't overflow it.
    if (!canStartOpen || count < closedUntil || !IsFrequencyValid(frequency, int64_t(count) - closedUntil))
        return ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
    ++m_CurrentLocation->CurrentCountTrayStartedOpen;
    Open(eTelemetryOpenReason::startOpen);
}

void CrossPromoController::Disable() {
    // Without a location, a finished download or a returning connection leaves the state alone.
    // The name is kept, as the closing event below still reports it.
    m_CurrentLocation = nullptr;
    m_PauseAutoOpen = true;
    if (!m_CrossPromoUI->IsVisible()) m_CrossPromoUI->SetVisible(true, true);
    CloseAutomatically(eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON);
}

// Reason and time are stored for LogClosing, which reports them when the tray closes.
void CrossPromoController::Open(eTelemetryOpenReason reason) {
    m_CurrentOpenReason = reason;
    m_TrayOpenTime = DateTime::Local();
    ZuvekTelemetry::LogEvent("DisplayCrossPromoDrawer",
                             {{"location", m_CurrentLocationName},
                              {"open_reason", ReasonNames[int(reason)]},
                              {"nb_icon_displayed", Text::From(m_CurrentNumberOfActiveItems)}},
                             true);
    ChangeState(eState::SHOW);
}

void CrossPromoController::CloseAutomatically(eState state) {
    // Only an open tray reports its closing, so hiding a closed one adds no event.
    if (m_State == eState::SHOW) LogClosing(eTelemetryCloseReason::automatic);
    ChangeState(state);
}

// Must run before the change of state, since Hide empties the list of tapped games that is counted
// here. The duration is rounded to a whole number: 12.6 is sent as 13.
void CrossPromoController::LogClosing(eTelemetryCloseReason reason) const {
    ZuvekTelemetry::LogEvent("CloseCrossPromoDrawer",
                             {{"location", m_CurrentLocationName},
                              {"duration", Text::From(std::llrint(DateTime::Local() - m_TrayOpenTime))},
                              {"open_reason", ReasonNames[int(m_CurrentOpenReason)]},
                              {"close_reason", ReasonNames[int(reason)]},
                              {"nb_icon_displayed", Text::From(m_CurrentNumberOfActiveItems)},
                              {"nb_icon_tapped", Text::From(m_CurrentAppNamesTapped.size())}},
                             true);
}

// An unchanged state does nothing unless forced. Force repeats the action for a view that has to
// catch up, as when it becomes visible again.
void CrossPromoController::ChangeState(eState newState, bool force) {
    if (newState == m_State && !force) return;
    // The state is stored before the action, so handlers called from Show or Hide already see the
    // new one.
    switch (m_State = newState) {
    case eState::HIDE_WITH_TRAY_BUTTON:
        return Hide(false, false);
    case eState::HIDE_IMMEDIATE_WITH_TRAY_BUTTON:
        return Hide(true, false);
    case eState::HIDE_WITHOUT_TRAY_BUTTON:
        return Hide(false, true);
    case eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON:
        return Hide(true, true);
    case eState::SHOW:
        return Show();
    }
}

void CrossPromoController::Show() {
    if (!TrayHasContent()) return;
    m_PauseScrolling = false;
    m_CrossPromoUI->Show();
    // Catches up on a reset that was put off while the tray was closed. It comes after the view's
    // Show because ResetScrollController asks the view whether the tray is open.
    if (m_ResetScrollControllerUponVisible) ResetScrollController();
}

void CrossPromoController::Hide(bool hideImmediately, bool hideTrayButton) {
    // The wait for the next automatic opening starts anew with each hiding.
    m_AutoOpenTimer = 0.0f;
    SetPauseScrolling(true);
    m_CrossPromoUI->Hide(hideImmediately, hideTrayButton, TrayHasContent());
    // The handlers get the games tapped since the last hiding. The member is emptied before they
    // run, so the next opening starts with none.
    OnCrossPromoControllerCloseAction.Raise(std::exchange(m_CurrentAppNamesTapped, {}));
}

bool CrossPromoController::TrayHasContent() const {
    // An empty tray counts as filled where the settings don't ask to hide it.
    return !GetConfiguration().HideTrayIfNoContent() || m_TrayHasContent;
}

void CrossPromoController::UpdateAutoOpen() {
    if (m_PauseAutoOpen || m_State == eState::SHOW || GetConfiguration().AutoOpenTime() == 0.0f) return;
    m_AutoOpenTimer += Time::Delta();
    // The time must be exceeded, not just reached: with 15 and frames of 0.5, the 30th frame only
    // reaches it and the 31st opens the tray.
    if (m_AutoOpenTimer <= GetConfiguration().AutoOpenTime()) return;
    m_AutoOpenTimer = 0.0f;
    Open(eTelemetryOpenReason::automatic);
}

// The button works as a toggle, but closes only with a current location that allows it.
void CrossPromoController::OnTrayButtonFired() {
    if (m_State != eState::SHOW) return Open(eTelemetryOpenReason::player);
    if (m_CurrentLocation && m_CurrentLocation->AllowTrayToClose()) OnHideButtonFired();
}

void CrossPromoController::OnHideButtonFired() {
    LogClosing(eTelemetryCloseReason::player);
    ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
}

void CrossPromoController::OnIconItemFired(const std::string& appKey) {
    // A game tapped twice is listed twice.
    if (!appKey.empty()) m_CurrentAppNamesTapped.push_back(appKey);
}

void CrossPromoController::OnSetVisible(bool instant) {
    m_ScrollTouchController->SetActive(true);
    // Forced, because the state itself hasn't changed while the view was invisible.
    if (!instant) ChangeState(m_State, true);
    if (m_ResetScrollControllerUponVisible) ResetScrollController();
}

void CrossPromoController::OnSetInvisible(bool) {
    StopScrolling();
    m_ScrollTouchController->SetActive(false);
}

void CrossPromoController::OnInternetReachabilityChanged(bool isReachable) {
    if (!isReachable) {
        // Stops the timer from opening the tray while there is no connection.
        m_PauseAutoOpen = true;
        CloseAutomatically(eState::HIDE_WITHOUT_TRAY_BUTTON);
        Utils::CloseStore();
        return StopAllRoutines();
    }
    // The tray returns as a button even if it was open when the connection was lost. Without a
    // location only the downloads resume.
    if (m_CurrentLocation) {
        m_PauseAutoOpen = false;
        ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
    }
    DownloadTextures(GetConfiguration());
}

// --- Scrolling

void CrossPromoController::SetPauseScrolling(bool isPaused) {
    // Pausing also ends the movement under way. Resuming moves nothing by itself; UpdateScroll
    // starts the strip after its timeout.
    if (isPaused) StopScrolling();
    m_PauseScrolling = isPaused;
}

void CrossPromoController::UpdateScroll() {
    if (m_PauseScrolling || !m_CrossPromoUI->IsVisible()) return;
    const ScrollItemController& strip = *m_ScrollItemController;
    // The timer advances only in frames where the strip can scroll and rests, so the automatic
    // scrolling doesn't interfere with a movement that is under way.
    if (!strip.IsScrollable() || strip.IsScrolling() || strip.IsItemControllerMoved()) return;
    m_ScrollTimer += Time::Delta();
    if (m_ScrollTimer <= SCROLL_TIMEOUT) return;
    StartScroll();
    m_ScrollTimer = 0.0f;
}

void CrossPromoController::StartScroll() {
    // Only the momentum behaviour is scrolled automatically; with another one the strip stays
    // still.
    if (!dynamic_cast<MomentumScrollBehaviour*>(m_ScrollItemController->GetScrollBehaviour())) return;
    // Two accelerations at once would both set the speed.
    StopRoutine(m_Acceleration);
    m_Acceleration = StartRoutine(AccelerateScrolling(m_ScrollSpeed, SCROLL_ACCELERATION_TIME));
}

// Raises the speed evenly and ends early when the strip is paused or the view invisible. From 0 to
// 100 in 2 seconds the increment is 50 per second, so a frame of 0.1 adds 5. timeToVelocity
// divides and must not be 0.
Routine CrossPromoController::AccelerateScrolling(float velocity, float timeToVelocity) {
    float speed = m_ScrollItemController->GetScrollVelocity();
    const float increment = (velocity - speed) / timeToVelocity;
    for (float time = 0.0f; time < timeToVelocity && !m_PauseScrolling && m_CrossPromoUI->IsVisible();) {
        time += Time::Delta();
        speed += increment * Time::Delta();
        m_ScrollItemController->GetScrollBehaviour()->ScrollLoop(speed, velocity >= 0.0f);
        co_await NextFrame();
        if (!m_ScrollItemController->GetScrollBehaviour()->IsScrollLooping()) break; // a finger has taken over
    }
}

void CrossPromoController::StopScrolling() {
    // The routine goes first, or it would set the strip moving again in the next frame.
    StopRoutine(m_Acceleration);
    m_ScrollItemController->StopScroll();
    m_ScrollTimer = 0.0f;
}

void CrossPromoController::OnTrayScaleChange(float trayScaler) {
    // Scaled from the original padding, so that changes don't add up: 10 with a scale of 2 and
    // later 1.5 becomes 15, not 30.
    m_ScrollItemController->SetFixedPadding(m_InitialScrollItemPadding * trayScaler);
    ResetScrollController();
}

void CrossPromoController::ResetScrollController() {
    // A reset needs an open tray in a visible view. Otherwise the flag puts it off until Show or
    // OnSetVisible tries again.
    m_ResetScrollControllerUponVisible = !m_CrossPromoUI->IsVisible() || !m_CrossPromoUI->IsTrayOpen();
    if (!m_ResetScrollControllerUponVisible) m_ScrollItemController->ResetScrollController();
}

// --- Games and their pictures

void CrossPromoController::UpdateScrollData(const CrossPromoConfiguration& config) {
    if (!m_ScrollItemController->GetScrollData()) return;
    // Entries are made once per key and never removed. That of a vanished game is switched off
    // below and used again if the game returns.
    for (const std::string& key : config.GetAppKeysByPriority())
        if (!m_CrossPromoItems.Has(key)) m_CrossPromoItems.Set(key, CreateEntry(key, config));
    // When games without an icon are to be hidden, entries still in the configuration are left to
    // SetItemTextures, which knows whether there is an icon.
    for (const auto& [key, entry] : m_CrossPromoItems) // those that must have an icon come with it
        if (!config[key] || !config.HideTrayIfNoContent()) entry.object->SetActive(config[key]);
    m_CurrentNumberOfActiveItems = int(config.AppDetails().Size());
    RefreshComponentList();
    OnDownloadComplete(); // pictures of the content wait for no server
    DownloadTextures(config);
}

// Makes the cell's object below the scroll data and ties it to the game by its key. The entry only
// points to the object and its item, which live in the scene.
Self::Entry CrossPromoController::CreateEntry(const std::string& appKey, const CrossPromoConfiguration& config) {
    const auto model = Resources::Load<Template>("Templates/CrossPromoScrollDataItem");
    if (!model) throw std::runtime_error("Templates/CrossPromoScrollDataItem is missing.");
    SceneObject& object = model->Make(&m_ScrollItemController->GetScrollData()->GetObject());
    object.GetTransform().SetLocalScale({1.0f, 1.0f, 1.0f});
    object.GetComponent<ScrollDataItem>()->SetItemId(appKey);
    auto* item = object.GetComponentInChildren<CrossPromoItem>(Inactive::Included);
    item->ButtonFired.Add(this, &Self::OnIconItemFired);
    item->Button().SetActive(!config.DisableAppButtonUntilLoaded());
    // Hidden at first if an icon is required; SetItemTextures shows it when there is one.
    object.SetActive(!config.HideTrayIfNoContent());
    return {&object, item};
}

void CrossPromoController::RefreshComponentList() {
    m_ScrollItemController->ClearScrollController(); // the cells give back what they show
    m_ScrollItemController->GetScrollData()->RefreshComponentList();
    m_ScrollItemController->ClearScrollController(); // new entries hide until a cell shows them
    ResetScrollController();
}

void CrossPromoController::DownloadTextures(const CrossPromoConfiguration& configuration) {
    // Set before the request, so that it already applies to this download.
    m_TextureProvider.SetUpdateIntervalInHours(configuration.FetchFromServerInterval());
    m_TextureProvider.Download(configuration.TextureUris());
}

void CrossPromoController::OnDownloadComplete() {
    // Read before SetItemTextures works out m_TrayHasContent anew, as the change from empty to
    // filled couldn't be seen afterwards.
    const bool hadContent = TrayHasContent();
    if (SetItemTextures(GetConfiguration())) RefreshComponentList();
    // The pictures are set in any case, but without a location the tray's state isn't touched.
    if (!m_CurrentLocation) return;
    if (!TrayHasContent())
        CloseAutomatically(eState::HIDE_WITHOUT_TRAY_BUTTON);
    else if (!hadContent)
        ChangeState(eState::HIDE_WITH_TRAY_BUTTON, true); // an empty tray had no button, also in that state
}

// Returns whether an entry was shown or hidden, which is when the strip has to be rebuilt. New
// pictures in entries already shown don't need that.
bool CrossPromoController::SetItemTextures(const CrossPromoConfiguration& config) {
    using enum CrossPromoAppData::eImage;
    bool hasChanged = false;
    // Starts from nothing each time, and a single icon is enough to set it.
    m_TrayHasContent = false;
    for (const auto& [key, app] : config.AppDetails()) {
        const Entry* entry = m_CrossPromoItems.Find(key);
        // A game may have no entry yet, since UpdateScrollData returns early without scroll data.
        if (!entry) continue;
        const auto icon = GetTexture(app, Icon);
        m_TrayHasContent |= icon != nullptr;
        entry->item->SetStore(app.StoreKey(), config.AppCampaignToken(), config.ProviderToken());
        entry->item->SetTextures(icon, GetTexture(app, Mask), GetTexture(app, Highlight));
        entry->item->Button().SetActive(icon || !config.DisableAppButtonUntilLoaded());
        const bool isShown = icon || !config.HideTrayIfNoContent();
        hasChanged |= isShown != entry->object->IsActiveSelf();
        entry->object->SetActive(isShown);
    }
    return hasChanged;
}

std::shared_ptr<Texture> CrossPromoController::GetTexture(const CrossPromoAppData& app,
                                                          CrossPromoAppData::eImage kind) const {
    using enum CrossPromoAppData::eAssetLocation;
    const auto local = app.GetLocalTexture(kind);
    // LOCAL ends here even without a picture, so it never asks the provider. LOCAL_REMOTE goes on
    // only if the content lacks this one.
    if (app.AssetLocation() == LOCAL || (app.AssetLocation() == LOCAL_REMOTE && local)) return local;
    const auto remote =
        m_TextureProvider.GetTextureForUri(CrossPromoConfiguration::ExpandToUri(app.GetImagePath(kind)));
    // The local picture stands in while REMOTE_LOCAL has no download. For REMOTE it is null, so
    // the result can be null too.
    return remote ? remote : local;
}
