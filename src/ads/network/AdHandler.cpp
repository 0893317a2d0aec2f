/*
 * Drives one request through a list of entries as a small state machine. OnUpdate starts the entry
 * that is due, the subclass asks its network, and the answer goes out as a status through the
 * network's listener and comes back in OnCallbackReceived. From there the handler either marks the
 * next entry as due or destroys its object, and OnDestroyed hands m_DidSucceed to the callback.
 * The listener outlives the handler and serves the whole network, so m_IsWaitingForNetwork decides
 * whether a status concerns the present entry.
 */
#include "ads/network/AdHandler.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/network/AdService.h"
#include "ads/network/AdUtils.h"
#include "ads/network/AdvertisementTelemetry.h"
#include "engine/audio/Mixer.h"
#include "shell/flow/FlowManager.h"
#include "telemetry/ZuvekTelemetry.h"

#include <utility>

namespace Text = Engine::Text;
using Console = AdvertisementConsole;
using AdType = AdConfig::AdType;
using TimerType = AdvertisementTimerTracker::eTimerType;

namespace {

// Only one keeps the game silent, so that none takes another's silence for the game's volume.
Engine::Static<Engine::Ref<AdHandler>> s_Silencer;

} // namespace

void AdHandler::OnCreated() {
    // The object's name carries the network: "FooAdHandler" looks up the service "Foo".
    AdService* service = AdvertisementHelper::GetAdServiceFromName(Text::Replaced(GetName(), HANDLER_PREFIX, ""));
    if (!service) throw std::logic_error(GetName() + " belongs to no ad network.");
    m_Wrapper = &service->Advertisement();
    m_Listener = &service->Listener();
    m_Listener->Subscribe({this, &AdHandler::OnCallbackReceived});
    Console::LogServiceResponse(Console::eLevel::INFO, GetName() + " : Service processing Ad: " + GetServiceName());
}

const std::string& AdHandler::GetName() const {
    return GetObject().GetName();
}

void AdHandler::InitHandler(AdEntries entries, Result callback, bool isPreloading) {
    m_AdEntryList = std::move(entries);
    m_Callback = std::move(callback);
    m_IsPreloadAction = isPreloading;
    m_IsNextEntryDue = true;
}

void AdHandler::OnUpdate() {
    if (IsGoing()) return;
    // The flag is cleared before the call, because an answer that comes during it may set the flag
    // again for the entry after. The call may also end the handler, hence the second look at
    // IsGoing.
    if (std::exchange(m_IsNextEntryDue, false)) StartNextEntry();
    if (!m_AdHandlerTimer || IsGoing()) return;
    m_AdHandlerTimer->Update();
    if (m_AdHandlerTimer->IsDone()) OnAdHanderTimerDone();
}

void AdHandler::OnApplicationFocus(bool hasFocus) {
    if (hasFocus) m_Listener->ResumeTimer();
}

// --- An entry

void AdHandler::StartNextEntry() {
    // When the list runs out the result is false, since every step to another entry has cleared
    // m_DidSucceed. An empty list ends the same way.
    if (m_CurrentAdEntryIndex == m_AdEntryList.size()) return CleanUpHandler();
    m_AdBeingProcessed = m_AdEntryList[m_CurrentAdEntryIndex++];
    m_AdType = AdExtensions::AdType(m_AdBeingProcessed);
    AdvertisementHelper::SetCurrentAdType(m_AdType);
    Console::LogInfo("{0} : Adtype: {1}", GetName(), Engine::EnumToText(m_AdType));
    // Set before the network is asked: an answer given within the call would otherwise be dropped
    // by OnCallbackReceived.
    m_IsWaitingForNetwork = true;
    if (m_IsPreloadAction)
        PreLoadAdService(m_AdBeingProcessed.Id);
    else
        CallService();
}

void AdHandler::PreLoadAdService(const std::string& id) {
    SendStatus(AdStatus::AD_CACHE_REQUESTED);
    // Started before the load, so that an answer given at once stops this timer and doesn't leave
    // it running behind a finished entry.
    m_Listener->StartAdvertisementTimer(TimerType::AD_CACHING, float(m_Wrapper->Configuration().AdHandlerWaitTime));
    Console::LogInfo("{0} : Begin Preloading ad: {1} Id: {2}", GetName(), m_AdBeingProcessed.Location, id);
    if (m_AdType == AdType::Interstitial) LoadInterstitialAd(id);
    if (m_AdType == AdType::Video) LoadVideoAd(id);
    if (m_AdType == AdType::Reward) LoadRewardedAd(id);
}

void AdHandler::CallService() {
    AdvertisementTelemetry::LogEvent(
        AdvertisementTelemetry::GetTelemetryEvent({"ADDISPLAYREQUEST", m_AdBeingProcessed, GetServiceName()}));
    AdvertisementTelemetry::LogWithErrorCode("ADDISPLAYREQUEST", m_AdBeingProcessed, GetServiceName(), "NONE");
    m_AdTimeAtStart = AdUtils::GetUnixTimestamp();
    SendStatus(AdStatus::AD_DISPLAY_REQUESTED);
    m_Listener->StartAdvertisementTimer(TimerType::AD_DISPLAY, float(m_Wrapper->Configuration().AdHandlerWaitTime));
    LogTelemetry("StartAd", false);
}

void AdHandler::TriggerAgeGate(Result callback) const {
    // The callback is not called in this case, so a caller has to look at UseAgeGate itself before
    // it waits for an answer.
    if (!m_AdBeingProcessed.UseAgeGate) return;
    FlowManager::Instance().TriggerAction(
        "GO_TO_ADVERTISEMENT_AGE_GATE_POPUP",
        {{"LOCATION", m_AdBeingProcessed.LocationPrefix + " : " + m_AdBeingProcessed.Location},
         {"PARAMETER", callback}});
}

// --- The network's answers

void AdHandler::CacheSuccess() {
    Console::LogSuccess("{0} : {1} Ad is ready to play {2}", GetName(), m_AdBeingProcessed.Type, m_AdBeingProcessed.Id);
    // For a show, a loaded ad is only a step on the way; the entry goes on until the ad is
    // dismissed or fails.
    if (!m_IsPreloadAction) return;
    // Has to precede the status, which leads to the code that reads it.
    m_DidSucceed = true;
    SendStatus(AdStatus::AD_CACHE_SUCCESS);
}

void AdHandler::CacheFailed(std::string_view error) {
    Console::LogError("{0} : {1} Ad failed to load {2}", GetName(), m_AdBeingProcessed.Type, error);
    // Sent for a show as well, so that a failed load moves it on to the next entry.
    SendStatus(AdStatus::AD_CACHE_FAILED);
}

void AdHandler::AdShowSuccess() {
    // The reward is settled before the status, which may end the entry. It goes by m_RewardGiven,
    // so that must be set by now.
    HandleRewardResult();
    Console::LogSuccess("{0} : {1} Ad show success", GetName(), m_AdBeingProcessed.Type);
    m_DidSucceed = true;
    SendStatus(AdStatus::AD_DISMISSED);
}

void AdHandler::AdShowFailed() {
    HandleRewardResult();
    Console::LogError("{0} : {1} Ad show failed", GetName(), m_AdBeingProcessed.Type);
    SendStatus(AdStatus::AD_DISPLAY_FAILED);
}

void AdHandler::HandleRewardResult() {
    if (m_AdType != AdType::Reward) return;
    using enum AdRewardInfo::eRewardResult;
    Console::LogInfo("{0} : Reward result : {1}", GetName(), m_RewardGiven ? "REWARD_SUCCESS" : "REWARD_FAILED");
    AdvertisementHelper::AdRewardResult(m_RewardGiven ? REWARD_SUCCESS : REWARD_FAILED);
}

// A request, which may be another's, ends no time-out.
void AdHandler::OnCallbackReceived(AdStatusListener& listener) {
    const AdStatus status = listener.Status();
    // Drops what arrives between two entries or after the end, such as a late answer to an entry
    // that has timed out.
    if (!m_IsWaitingForNetwork) return;
    if (m_IsPreloadAction) {
        const std::string& location = m_AdBeingProcessed.Location;
        // Logs each status that a preload hears, its own request included: the location "home"
        // gives "ADCACHERESULT.HOME.", then the service and the status. An empty location is
        // logged as UNKNOWN.
        ZuvekTelemetry::LogEvent(Text::Format("ADCACHERESULT.{0}.{1}.{2}",
                                              location.empty() ? "UNKNOWN" : Text::Upper(location), GetServiceName(),
                                              Engine::EnumToText(status)),
                                 {}, true);
    }
    switch (status) {
    case AdStatus::AD_DISPLAYED:
        return OnDisplayed();
    case AdStatus::AD_DISMISSED:
        m_AdDuration = AdUtils::GetSecondsSinceDisplayed(m_AdTimeAtStart);
        Console::LogSuccess("{0} : OnScreen Ad Duration: {1}", GetName(), m_AdDuration);
        LogTelemetry("CompleteAd", false);
        return FinishAdCycle();
    case AdStatus::AD_CACHE_SUCCESS:
        return FinishAdCycle();
    case AdStatus::AD_DISPLAY_TIME_OUT:
    case AdStatus::AD_DISPLAY_FAILED:
        AdvertisementTelemetry::LogWithErrorCode("ADFAILED", m_AdBeingProcessed, GetServiceName(),
                                                 Engine::EnumToText(status));
        return AttemptNextAdEntry();
    case AdStatus::AD_CACHE_FAILED:
    case AdStatus::AD_CACHE_TIME_OUT:
        AdvertisementTelemetry::LogWithErrorCode("ADCACHEREQUEST", m_AdBeingProcessed, GetServiceName(),
                                                 Engine::EnumToText(status));
        return AttemptNextAdEntry();
    default:
        return;
    }
}

void AdHandler::OnDisplayed() {
    m_DidDisplayAd = true;
    // A handler that finds the game already silenced saves no volume and so restores none. That
    // also holds for its own second ad: the volume kept is the one from before the first.
    if (!*s_Silencer) {
        *s_Silencer = this;
        m_AudioListenerVolume = Engine::Mixer::GetVolume();
        Engine::Mixer::SetVolume(0.0f);
    }
    m_AdDuration = 0.0;
    AdvertisementTelemetry::SaveAdCount(m_AdType);
    LogTelemetry("ADIMPRESSION", true);
}

void AdHandler::AttemptNextAdEntry() {
    m_Listener->StopAdvertisementTimer();
    // Comes before the reset below, because it reports the present entry with the success that the
    // reset clears.
    RefreshCacheCallback(m_AdBeingProcessed,
                         m_DidSucceed ? AdWrapper::eCacheStatus::SUCCESS : AdWrapper::eCacheStatus::FAILED);
    m_DidSucceed = m_DidDisplayAd = m_IsWaitingForNetwork = false;
    // Only marked here and started by OnUpdate, so that the next request doesn't begin inside the
    // network's answer to this one.
    m_IsNextEntryDue = true;
}

void AdHandler::FinishAdCycle() {
    // A refresh wants every entry cached, so it goes on even after a success; otherwise the first
    // success ends the work.
    if (RefreshCacheCallback)
        AttemptNextAdEntry();
    else
        CleanUpHandler();
}

// --- The end

void AdHandler::StartTimedCleanUp() {
    // Calling again doesn't extend the time that is already running.
    if (m_AdHandlerTimer) return;
    Console::LogWarning("Starting cleanup timer as {0} handler is not cleared properly", GetServiceName());
    m_AdHandlerTimer.emplace(float(m_Wrapper->Configuration().AdHandlerCleanupTimer), true).Start();
}

// Only an ad that the player has seen counts as shown.
void AdHandler::OnAdHanderTimerDone() {
    m_RewardGiven = m_DidDisplayAd;
    if (m_DidDisplayAd)
        AdShowSuccess();
    else if (!m_IsPreloadAction)
        AdShowFailed();
    // Needed after a failure, whose status only marks the next entry as due; this ends the handler
    // before that entry starts. After a success the status may have ended it already, and then
    // this returns at once.
    CleanUpHandler();
}

void AdHandler::CleanUpHandler() {
    if (IsGoing()) return;
    Console::LogInfo("{0} : Attempt to clean handler", GetName());
    m_IsWaitingForNetwork = false;
    m_Listener->StopAdvertisementTimer();
    Engine::Destroy(&GetObject());
}

void AdHandler::OnDestroyed() {
    Console::LogInfo("{0} : Cleaned", GetName());
    m_IsWaitingForNetwork = false;
    // The volume and the result are dealt with here, not in CleanUpHandler, so that they are also
    // seen to when something else destroys the object.
    if (m_AudioListenerVolume) Engine::Mixer::SetVolume(*m_AudioListenerVolume);
    if (m_Listener) m_Listener->StopAdvertisementTimer();
    // Only a handler that worked for a refresh takes the request back; others leave it standing.
    if (m_Listener && RefreshCacheCallback) m_Listener->RefreshRequested = false;
    // Emptied before it is called, so the result is told at most once.
    std::exchange(m_Callback, nullptr)(m_DidSucceed);
}

void AdHandler::LogTelemetry(const std::string& eventName, bool trackPreviousService) const {
    using Telemetry = AdvertisementTelemetry;
    const std::string &service = GetServiceName(), duration = Text::From(m_AdDuration);
    Telemetry::LogEvent(Telemetry::GetTelemetryEvent({eventName, m_AdBeingProcessed, service}));
    // Three events go out: "StartAd" alone, "StartAd." followed by the service, and "StartAd"
    // again with the duration. Only the last can carry the previous network.
    Telemetry::LogEvent(
        Telemetry::GetTelemetryEvent({eventName + "." + service, m_AdBeingProcessed, service, true, duration}));
    TelemetryEvent plain = Telemetry::GetTelemetryEvent({eventName, m_AdBeingProcessed, service, true, duration});
    const std::string& previous = AdvertisementHelper::LastServedService();
    if (trackPreviousService) plain.AddParameter("previous_network", previous.empty() ? "FIRST_IMPRESSION" : previous);
    Telemetry::LogEvent(plain);
}
