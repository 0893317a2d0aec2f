/*
 * Carries an ad request through the client and gives the game back when the ad is gone. Requests
 * go out from LoadInterstitialAd, LoadRewardedAd and CallService; answers return as events that
 * Listen filters. OnShouldDisplay is the turning point: it refuses the ad, or takes touches, play
 * and the back button from the game. A click, a dismissal, a closing or the handler's own end
 * returns them through OnEngineUnpause, and OnLateUpdate takes them again while the ad is visible.
 */
#include "ads/chartboost/ChartboostAdHandler.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/chartboost/CBWrapper.h"
#include "core/pause/PauseManager.h"
#include "input/touch/TouchManager.h"
#include "parents/preferences/UserPreferences.h"
#include "shell/flow/FlowManager.h"
#include "telemetry/ZuvekTelemetry.h"

#include <utility>

namespace {

// Set when an ad goes up, cleared by OnDidDismiss and OnDestroyed. A click leaves it as it is, so
// it holds while the gate is open.
Engine::Static<bool> s_HasDisplayedNonRewardedAd;

} // namespace

Engine::Event<>& ChartboostAdHandler::CustomUnPauseAction() {
    static Engine::Static<Engine::Event<>> event;
    return *event;
}

bool ChartboostAdHandler::HasDisplayedNonRewardedAd() {
    return *s_HasDisplayedNonRewardedAd;
}

void ChartboostAdHandler::OnCreated() {
    AdHandler::OnCreated();
    Chartboost::AllEvents& events = Chartboost::Events();
    Listen(events.interstitial, false);
    Listen(events.rewardedVideo, true);
    events.didCompleteRewardedVideo.Add(this, &ChartboostAdHandler::OnDidCompleteRewardedVideo);
    events.didPauseClickForConfirmation.Add(this, &ChartboostAdHandler::OnDidPauseClickForConfirmation);
}

void ChartboostAdHandler::Listen(Chartboost::AdEvents& events, bool isRewarded) {
    // The name alone isn't enough, since the client may hold an interstitial and a rewarded video
    // for the same placement. A handler that works on the interstitial must not take the video's
    // didCache for its own.
    const auto isOwn = [=, this](const CBLocation& location) {
        return IsWorkingOn(location) && IsRewarded() == isRewarded;
    };
    // This lambda is used only within Listen and may capture by reference. The inner one stays
    // behind in the event, so it holds copies of isOwn and method.
    const auto forward = [&](Engine::Event<const CBLocation&>& event, void (ChartboostAdHandler::*method)()) {
        event.Add({this, [=, this](const CBLocation& location) {
                       if (isOwn(location)) (this->*method)();
                   }});
    };
    forward(events.didCache, &ChartboostAdHandler::OnDidCache);
    forward(events.didClick, &ChartboostAdHandler::OnDidClick);
    forward(events.didDismiss, &ChartboostAdHandler::OnDidDismiss);
    forward(events.didClose, &ChartboostAdHandler::OnDidClose);
    events.didFailToLoad.Add({this, [=, this](const CBLocation& location, CBImpressionError error) {
                                  if (isOwn(location)) OnDidFailToLoad(error);
                              }});
    // The answer goes back through isWanted. CBClient starts it at false, so an ad that no handler
    // claims isn't shown, and a handler it doesn't concern leaves it untouched.
    events.shouldDisplay.Add({this, [=, this](const CBLocation& location, bool& isWanted) {
                                  if (isOwn(location)) isWanted = OnShouldDisplay();
                              }});
}

// --- What it asks

void ChartboostAdHandler::LoadInterstitialAd(const std::string& id) {
    if (Chartboost::hasInterstitial(id))
        CacheSuccess();
    else
        Chartboost::cacheInterstitial(id);
}

void ChartboostAdHandler::LoadRewardedAd(const std::string& id) {
    if (Chartboost::hasRewardedVideo(id))
        CacheSuccess();
    else
        Chartboost::cacheRewardedVideo(id);
}

void ChartboostAdHandler::CallService() {
    AdHandler::CallService();
    const std::string& id = m_AdBeingProcessed.Id;
    // A rewarded video that isn't in store comes back from the client as NoAdFound. An
    // interstitial is fetched first, and OnDidCache then shows it.
    if (IsRewarded())
        Chartboost::showRewardedVideo(id);
    else if (Chartboost::hasInterstitial(id))
        Chartboost::showInterstitial(id);
    else
        Chartboost::cacheInterstitial(id);
}

// --- What it is told

void ChartboostAdHandler::OnDidCache() {
    LogResponse("OnDidCache");
    // A preload is done once the ad is in store. Otherwise this finishes what CallService began
    // for an interstitial, unless one has been displayed already: news of a later fill must not
    // start a second showing.
    if (m_IsPreloadAction)
        CacheSuccess();
    else if (!m_DidDisplayAd && !IsRewarded())
        Chartboost::showInterstitial(m_AdBeingProcessed.Id);
}

void ChartboostAdHandler::OnDidFailToLoad(CBImpressionError error) {
    LogResponse("OnDidFailToLoad");
    if (m_DidDisplayAd) return; // of another request for the same placement
    CacheFailed(Engine::EnumToText(error));
    LogAnnouncement("AnnouncementError", {{"error", Engine::EnumToText(error)}});
}

bool ChartboostAdHandler::OnShouldDisplay() {
    LogResponse("OnShouldDisplay");
    // Neither case is a failure to report: a preload only wants the ad in store, and a request
    // shows its ad once.
    if (m_IsPreloadAction || m_DidDisplayAd) return false;
    if (!AdvertisementHelper::IsOnScreenOfRequest()) {
        AdShowFailed();
        return false;
    }
    // Early enough for this very ad: CBClient::Present asks here first and makes the surface, with
    // its volume, only after a yes.
    Chartboost::setMuted(!Settings::Configurations::UserPreferences::MusicEnabled()); // as the game's own films are
    OnEnginePause();
    *s_HasDisplayedNonRewardedAd = !IsRewarded();
    LogAnnouncement("AnnouncementServed");
    SendStatus(AdStatus::AD_DISPLAYED);
    return true;
}

// Only notes that the film has run to its end. The amount isn't used here, and the request goes on
// until OnDidClose.
void ChartboostAdHandler::OnDidCompleteRewardedVideo(const CBLocation& location, int reward) {
    if (!IsWorkingOn(location)) return;
    LogResponse("OnDidComplete");
    m_RewardGiven = true;
}

void ChartboostAdHandler::OnDidClick() {
    LogResponse("OnDidClick");
    LogAnnouncement("AnnouncementTapped");
    // The client has closed the surface by now, and the gate that may follow needs the touches. If
    // the ad comes back, OnLateUpdate holds the game again.
    OnEngineUnpause();
}

void ChartboostAdHandler::OnDidPauseClickForConfirmation() {
    // This event names no placement, so Listen's filter can't be used. As the client shows at most
    // one ad, having displayed it is test enough.
    if (!m_DidDisplayAd) return;
    SendStatus(AdStatus::AD_PAUSED);
    m_IsAskingParent = m_AdBeingProcessed.UseAgeGate;
    if (m_IsAskingParent)
        CBWrapper::ShowAgeGate();
    else
        Chartboost::didPassAgeGate(true);
}

void ChartboostAdHandler::OnDidDismiss() {
    LogResponse("OnDidDismiss");
    if (!m_DidDisplayAd)
        return AdvertisementConsole::LogError(
            "Interstitial for location {0} has not displayed yet. Not dismissing interstitial.", m_AdBeingProcessed.Id);
    *s_HasDisplayedNonRewardedAd = false;
    // After the flag is cleared, so that listeners to CustomUnPauseAction already find no ad on
    // the screen.
    OnEngineUnpause();
}

void ChartboostAdHandler::OnDidClose() {
    LogResponse("OnDidClose");
    if (!m_DidDisplayAd) return;
    // Mostly done by OnDidDismiss, which the client's End raises just before. m_IsHoldingGame is
    // then false and the call does nothing.
    OnEngineUnpause();
    AdShowSuccess();
    SendStatus(AdStatus::AD_CLOSED_BY_USER);
}

void ChartboostAdHandler::LogResponse(std::string_view what) const {
    AdvertisementConsole::LogServiceResponse(
        AdvertisementConsole::eLevel::INFO,
        Engine::Text::Format("{0} : {1}{2}", GetName(), what, IsRewarded() ? "RewardedVideo" : "Interstitial"));
}

// The placement goes with each event, and the caller adds the rest, such as the error text.
// Rewarded ads send nothing.
void ChartboostAdHandler::LogAnnouncement(const char* eventName, TelemetryParameters more) const {
    if (IsRewarded()) return;
    TelemetryParameters parameters = {{"location", m_AdBeingProcessed.Id}};
    for (const auto& [key, value] : more)
        parameters.Set(key, value);
    ZuvekTelemetry::LogEvent(eventName, parameters);
}

// --- The game below the ad

// Screens that open or come back below it let the game go on, and a gate may be dropped without an answer.
void ChartboostAdHandler::OnLateUpdate() {
    if (!m_DidDisplayAd || IsGoing()) return;
    const FlowManager& flow = FlowManager::Instance();
    // While the flow is busy the gate may still be on its way in, so its absence from the stack
    // counts only once the flow is idle.
    if (m_IsAskingParent && !flow.IsBusy() && !flow.IsViewOnTheStack(CBWrapper::CHARTBOOST_AGE_GATE_POPUP_VIEW)) {
        m_IsAskingParent = false;
        Chartboost::didPassAgeGate(false); // means nothing after the gate's own answer
    }
    // Repeated as long as the ad is visible, to take back what a screen below has released. An ad
    // that waits for the parent isn't visible, so the gate stays usable.
    if (Chartboost::isImpressionVisible()) OnEnginePause();
}

void ChartboostAdHandler::OnEnginePause() {
    FlowManager& flow = FlowManager::Instance();
    // Read on the first call of a hold only. A second call would find the false that the first has
    // set, and the button would stay off after the ad.
    if (!std::exchange(m_IsHoldingGame, true)) m_WasBackButtonEnabled = flow.IsAndroidBackButtonEnabled();
    TouchManager::Instance().SetIsHandlingTouches(false);
    // With a plain assignment a repeated call would find the game paused by the first, store
    // false, and OnEngineUnpause would never resume it.
    m_DidPauseGame |= !PauseManager::Instance().IsPaused();
    PauseManager::Instance().Pause();
    flow.SetAndroidBackButtonEnabled(false);
}

void ChartboostAdHandler::OnEngineUnpause() {
    // Calls without a hold end here, so the ways out may overlap: game and button are given back
    // once. The FlowManager may be gone before this handler is.
    if (!std::exchange(m_IsHoldingGame, false) || FlowManager::IsInstanceNull()) return;
    FlowManager& flow = FlowManager::Instance();
    if (!flow.IsBusy()) TouchManager::Instance().SetIsHandlingTouches(true); // else the change's end does it
    if (std::exchange(m_DidPauseGame, false)) PauseManager::Instance().Resume();
    CustomUnPauseAction().Raise();
    flow.SetAndroidBackButtonEnabled(m_WasBackButtonEnabled);
}

// Whatever ends it: no ad stays behind that nobody would hear closing.
void ChartboostAdHandler::OnDestroyed() {
    if (m_DidDisplayAd) {
        // CBClient::TakeOff raises neither didDismiss nor didClose, so the flag has to be cleared
        // here as well.
        Chartboost::closeImpression();
        *s_HasDisplayedNonRewardedAd = false;
    }
    OnEngineUnpause();
    AdHandler::OnDestroyed();
}
