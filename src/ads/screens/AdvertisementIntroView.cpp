/*
 * Preloads the intro ad, shows it once when it is ready, and leaves through m_ActionKey when the
 * ad ends, fails, isn't allowed or takes too long. Preload results, the network's status and the
 * timer arrive separately, but every way out passes through GoToNextScene, which starts
 * LeaveWhenFree a single time.
 */
#include "ads/screens/AdvertisementIntroView.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/chartboost/CBWrapper.h"
#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "shell/flow/FlowManager.h"

#include <utility>

using Self = AdvertisementIntroView;
constexpr const char* Location = AdvertisementLocationName::INTRO_VIDEO;

void AdvertisementIntroView::Describe(Engine::Class<Self>& type) {
    type.Base<View>().Field("actionKey", &Self::m_ActionKey).Needed();
    type.Method("GoToNextSceneClose", &Self::GoToNextSceneClose).Method("StopTimer", &Self::StopTimer);
}

void AdvertisementIntroView::OnViewOpened() {
    View::OnViewOpened();
    if (!AdvertisementHelper::CanShowAdvertisement(Location)) return GoToNextScene();
    // All callbacks and the timer are set up before the preload is asked for, so that even an
    // immediate answer is heard.
    AdvertisementStatusHandler::RegisterAdvertisementCallbacks({this, &Self::OnAdstatusReceived});
    AdvertisementHelper::OnPreloadResult().Add(this, &Self::OnPreloadResult);
    m_TimeoutTimer.m_OnDone.Add(this, &Self::GoToNextScene);
    m_TimeoutTimer.Start(float(AdvertisementHelper::Configuration().IntroAdvertisementTimeOutTime));
    AdvertisementHelper::PreloadAdvertisement(Location);
}

void AdvertisementIntroView::OnUpdate() {
    // A pause doesn't use up the time that the ad has to come.
    if (!PauseManager::Instance().IsPaused()) m_TimeoutTimer.Update();
}

// Unlike the network's status, this tells whose ad it is, and also of one that was there already.
void AdvertisementIntroView::OnPreloadResult(bool isCached, const std::string& location) {
    // The exchange stands last, so the flag is set only when the ad is really asked for; a second
    // result for this location then shows nothing.
    if (isCached && location == Location && !m_IsLeaving && !std::exchange(m_HasAskedForAd, true))
        AdvertisementHelper::ShowAdvertisement(Location);
}

void AdvertisementIntroView::OnAdstatusReceived(AdStatusListener& listener) {
    AdvertisementConsole::LogInfo("OnAdstatusReceived, Service: {0} AdvertisementStatus:{1}",
                                  listener.AdInfo().ServiceName, Engine::EnumToText(listener.Status()));
    switch (listener.Status()) {
    // Once the ad is on screen, its end decides when to go on, not the timeout.
    case AdStatus::AD_DISPLAYED:
        return StopTimer();
    case AdStatus::AD_PAUSED:
        return OnInterstitialClick();
    case AdStatus::AD_CLOSED_BY_USER:
    case AdStatus::AD_DISMISSED:
        return GoToNextScene();
    case AdStatus::AD_DISPLAY_FAILED:
        // The location is searched for within the text, not compared whole; a failure that belongs
        // to another location is ignored.
        if (listener.AdInfo().LastShownLocation.find(Location) != std::string::npos) GoToNextScene();
        return;
    default:
        return;
    }
}

void AdvertisementIntroView::OnFocusGain() {
    View::OnFocusGain();
    const auto action = GetParameter("ACTION").Or<std::string>("");
    const bool isFromGate = GetParameter("FROM").Or<std::string>("") == CBWrapper::CHARTBOOST_AGE_GATE_POPUP_VIEW;
    if (isFromGate && (action == "CLOSE" || action == "SUCCESS") && !CBWrapper::HasDisplayedNonRewardedAd())
        GoToNextScene();
}

void AdvertisementIntroView::GoToNextScene() {
    // Several causes may follow each other, such as the timeout and then AD_DISMISSED; the first
    // one starts the routine and the rest find the flag set.
    if (!std::exchange(m_IsLeaving, true)) StartRoutine(LeaveWhenFree());
}

Engine::Routine AdvertisementIntroView::LeaveWhenFree() {
    FlowManager& flow = FlowManager::Instance();
    // Anything opened above this view must close first, as the action is meant to start from here.
    while (flow.IsBusy() || flow.CurrentView() != this)
        co_await Engine::NextFrame();
    AdvertisementStatusHandler::UnRegisterAdvertisementCallbacks({this, &Self::OnAdstatusReceived});
    flow.TriggerAction(m_ActionKey);
}
