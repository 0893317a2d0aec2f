/*
 * Works off requests to show or preload ads, one at a time. ProcessQueue takes the oldest request
 * once nothing else is running and starts a walk over the configured services. ShowAd or
 * CacheRewardAd asks one service and hands it a callback; a refusal leads to the next service,
 * while a success or an empty list ends the walk, resets the shared state and calls ProcessQueue
 * again. All of this hangs on one static State, whose current service and two flags tell whether a
 * walk is under way, so they must be reset before the queue is asked again.
 */
#include "ads/AdvertisementHelper.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/AdvertisementHelperState.h"
#include "ads/network/AdUtils.h"
#include "ads/network/AdWrapper.h"
#include "ads/network/AdvertisementTelemetry.h"
#include "native/ZuvekInternetReachability.h"
#include "save/SaveManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace Text = Engine::Text;
using Console = AdvertisementConsole;
using PriorityType = AdvertisementHelperConfiguration::PriorityType;

namespace {

// Empty when there is none.
std::string GetViewName() {
    // The flow manager is tested first, as a request may come before it exists or while it has no
    // view.
    const View* view = FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView();
    return view ? view->GetObject().GetName() : "";
}

bool IsDisabled(const std::string& location) {
    return std::ranges::count(AdvertisementHelper::Configuration().ListOfDisabledLocations, location) > 0;
}

} // namespace

AdvertisementHelper::State& AdvertisementHelper::GetState() {
    static Engine::Static<State> state;
    return *state;
}

// --- Requests

void AdvertisementHelper::ShowAdvertisement(std::string_view location, float reward, std::string_view locationPrefix) {
    // The name of the present view travels with the request; ShowAd compares it with the view of
    // the moment when the turn comes.
    GetState().queue.Add(
        {{std::string(location), reward, std::string(locationPrefix), GetViewName()}, AdRequest::eType::SHOW_AD});
    ProcessQueue();
}

// Stops no service that has already been asked. The running walk fails at its next ShowAd, and
// waiting shows still take their turn, fail and raise their events.
void AdvertisementHelper::WithdrawAdvertisement() {
    GetState().viewLocation.clear();
    GetState().queue.ForgetViews();
}

void AdvertisementHelper::PreloadAdvertisement(std::string_view location) {
    GetState().queue.Add({{std::string(location)}, AdRequest::eType::PRELOAD_AD});
    ProcessQueue();
}

void AdvertisementHelper::ShowTelemetryInterstitial(std::string_view eventName, std::string_view locationPrefix) {
    // The event's name serves as the location. ADIMPRESSION is turned away even if the
    // configuration lists it.
    if (!IsAdvertisementEnabled() || eventName == "ADIMPRESSION") return;
    if (std::ranges::count(Configuration().ListOfEnabledTelemetryLocations, eventName) == 0) return;
    Console::LogInfo("ShowTelemetryInterstitial");
    ShowAdvertisement(eventName, 0.0f, locationPrefix);
}

bool AdvertisementHelper::CanShowAdvertisement(const std::string& location) {
    const State& state = GetState();
    if (!IsAdvertisementEnabled() || IsDisabled(location)) return false;
    if (state.currentProcessingAdService) {
        // Asking has a side effect: a service still at work gets its timed clean-up triggered, and
        // the answer is no.
        state.currentProcessingAdService->Advertisement().TriggerTimedCleanUp();
        return false;
    }
    // Find is used so that a mere question adds no entry; a location without one counts as 0
    // attempts.
    const int* attempts = state.locationAttemptCount.Find(location);
    return std::ranges::any_of(RegisteredServices(), [&](const AdService* service) {
        if (!IsConfigured(*service)) return false;
        Console::LogInfo("CanShowAdvertisement AdService {0}", service->ServiceName());
        return service->Advertisement().CanShowInterstitial(location, state.locationPrefix, attempts ? *attempts : 0) ==
               AdWrapper::SUCCESS;
    });
}

void AdvertisementHelper::OnAdPromptShown(std::string_view location) {
    if (location.empty()) return;
    AdConfig::AdEntry entry;
    entry.Location = Text::Upper(location);
    entry.Type.clear();
    AdvertisementTelemetry::LogEvent(
        AdvertisementTelemetry::GetTelemetryEvent({AdvertisementTelemetry::AD_PROMPT, entry, ""}));
}

void AdvertisementHelper::ProcessQueue() {
    State& state = GetState();
    // The new request isn't lost: it stays queued, and the end of the running walk calls here
    // again.
    if (AdService* worked = state.currentProcessingAdService) {
        Console::LogError("AdvertisementHelper is busy processing ad service : {0} Current status is : {1}",
                          worked->ServiceName(), Engine::EnumToText(worked->Listener().Status()));
        return worked->Advertisement().TriggerTimedCleanUp();
    }
    if (state.isAttemptingToShowAd || state.isProcessCaching) return; // asked by a listener; the walk's end comes here
    const auto request = state.queue.Get();
    if (!request) return Console::LogInfo("No request in Queue");
    Console::LogInfo("Process next request in Queue {0}", request->GetTypeName());
    if (request->Type == AdRequest::eType::PRELOAD_AD)
        PreloadAd(request->Ad);
    else
        DisplayAd(request->Ad);
}

// --- Whose turn it is

void AdvertisementHelper::FillServiceList() {
    auto& names = GetState().listOfAdServices;
    names.assign(Configuration().AdServices.begin(), Configuration().AdServices.end());
    // Outside CYCLE the services are asked in the order of the configuration.
    if (names.empty() || Configuration().AdPriorityType != PriorityType::CYCLE) return;
    const auto turn = [&](int places) { std::ranges::rotate(names, names.begin() + places % std::ssize(names)); };
    // With A, B, C and index 4, 4 % 3 = 1 gives B, C, A. If B also served the last ad, one more
    // turn gives C, A, B. A negative index counts as 0, since the rotation can't start before the
    // list.
    turn(std::max(GetState().adServiceIndex, 0));
    if (AdService* first = GetAdServiceFromName(names.front()); first && first->Listener().DidSucceedLastAttempt)
        turn(1);
}

// None for a name that no network bears.
AdService* AdvertisementHelper::TakeNextService() {
    State& state = GetState();
    AdService* service = GetAdServiceFromName(state.listOfAdServices.front());
    state.listOfAdServices.pop_front();
    if (service) state.currentProcessingAdService = service;
    return service;
}

void AdvertisementHelper::MoveToNextService() {
    if (Configuration().AdPriorityType != PriorityType::CYCLE) return;
    int& index = GetState().adServiceIndex;
    // Wraps around: with three services, 2 is followed by 0. The new index is saved at once.
    if (++index >= std::ssize(Configuration().AdServices)) index = 0;
    SaveManager::Instance().Save(State::ADVERTISEMENT_INDEX_SAVE_KEY, index);
}

int AdvertisementHelper::IncreaseAttempt(const std::string& key) {
    int& count = GetState().locationAttemptCount[key];
    // A saved count goes before the one in memory: with 4 saved, the result is 5, whatever the map
    // held. The location itself is the key in the save.
    count = SaveManager::Instance().Load(key, count) + 1;
    SaveManager::Instance().Save(key, count);
    return count;
}

void AdvertisementHelper::ResetAttemptCount() {
    // The map is emptied first; its former entries tell which keys to remove from the save.
    for (const auto& [key, count] : std::exchange(GetState().locationAttemptCount, {}))
        SaveManager::Instance().Remove(key);
}

// --- A show

void AdvertisementHelper::DisplayAd(const Advertisement& ad) {
    State& state = GetState();
    Console::LogInfo("Show Interstitial");
    // Set before the checks, so that a request made by a listener of FailShow only joins the queue
    // and doesn't start inside this one.
    state.isAttemptingToShowAd = true;
    if (!IsAdvertisementEnabled()) return FailShow("IsAdvertisementEnabled");
    if (IsDisabled(ad.Location)) return FailShow("Location Disabled in AdvertisementHelper Config");
    if (!ZuvekInternetReachability::Instance().IsInternetReachable()) return FailShow("Internet not reachable");
    Console::LogInfo("Get Service List");
    FillServiceList();
    if (state.listOfAdServices.empty()) return FailShow("ListOfAdServices is empty");

    state.viewLocation = ad.ViewLocation;
    state.locationBeingShown = ad.Location;
    state.locationPrefix = ad.LocationPrefix;
    state.requestedReward = ad.RewardValue;
    // Counted once for each request that passes the checks, however many services are then asked.
    IncreaseAttempt(ad.Location);
    ShowAd();
}

// One step of the walk. AdResultCallback comes back here after each refusal, so the screen and the
// permission are checked again before every service.
void AdvertisementHelper::ShowAd() {
    State& state = GetState();
    Console::LogInfo("Show Ad");
    if (state.listOfAdServices.empty() || !IsOnScreenOfRequest())
        return FailShow(Text::Format("Run out of Ads to show: CurrentView is NULL: {0}", GetViewName().empty()));
    // Some function must be set here, as calling an empty std::function throws.
    if (!state.canShowAdvertisements()) return FailShow("Can Show Advertisements is False");

    const std::string name = state.listOfAdServices.front();
    AdService* service = TakeNextService();
    // A name without a service counts as a refusal, which moves the walk to the next name.
    if (!service) {
        Console::LogWarning("Ad Service {0} doesn't exist in AdvertisementHelper Module", name);
        return AdResultCallback(false);
    }
    Console::LogInfo("Advertisement Show: {0}", name);
    service->Listener().SendServiceStatus(AdStatus::AD_DISPLAY_REQUESTED);
    const std::string location = state.locationBeingShown, prefix = state.locationPrefix; // a refusal ends this walk
    service->Advertisement().ShowInterstitial(location, prefix, state.requestedReward,
                                              state.locationAttemptCount[location], UntilReset(&AdResultCallback));
}

bool AdvertisementHelper::IsOnScreenOfRequest() {
    const std::string view = GetViewName();
    // The test for empty matters: a withdrawn request has an empty view, which would otherwise
    // equal the missing name when no view is up.
    return !view.empty() && view == GetState().viewLocation;
}

void AdvertisementHelper::AdResultCallback(bool success) {
    State& state = GetState();
    Console::LogInfo("Ad display result : {0}", success);
    if (!success) return ShowAd();
    // Relies on the current service, which TakeNextService set and ShowInterstitialFinished will
    // clear.
    state.lastServedService = state.currentProcessingAdService->ServiceName();
    SaveManager::Instance().Save(State::LAST_SUCCESSFUL_SERVICE_KEY, state.lastServedService);
    // Sets the flag on the service that has just shown and takes it from the others;
    // FillServiceList and LastSuccessfullAdService read it.
    for (AdService* service : RegisteredServices())
        service->Listener().DidSucceedLastAttempt = service == state.currentProcessingAdService;
    state.lastShownTime = AdUtils::GetUnixTimestamp();
    // Copied because ShowInterstitialFinished clears the original, and the preload below needs it.
    const std::string location = state.locationBeingShown;
    // Raised while the service still counts as current, so listeners can read the location, and
    // new requests from them wait.
    state.onAdSuccess.Raise();
    ShowInterstitialFinished();
    // Without a word to the next request, whose handler would be hurried.
    state.queue.Add({{location}, AdRequest::eType::PRELOAD_AD});
    // ShowInterstitialFinished may already have started another request; then the preload waits
    // for its end.
    if (!state.currentProcessingAdService) ProcessQueue();
}

void AdvertisementHelper::AdRewardResult(AdRewardInfo::eRewardResult result) {
    // A result counts only while a service is current; once the show is finished it is dropped.
    if (const AdService* worked = CurrentProcessingAdService())
        OnAdRewardResult().Raise(result, worked->Advertisement().GetAdRewardInfo());
}

void AdvertisementHelper::FailShow(std::string_view reason) {
    Console::LogError("{0}", reason);
    // OnAdFailure comes before the reset and OnAdResult after it, so a failed show raises both, in
    // that order.
    OnAdFailure().Raise();
    ShowInterstitialFinished();
}

void AdvertisementHelper::ShowInterstitialFinished() {
    State& state = GetState();
    state.isAttemptingToShowAd = false;
    state.listOfAdServices.clear();
    state.locationBeingShown.clear();
    state.currentAdType = AdConfig::AdType::None;
    state.currentProcessingAdService = nullptr;
    state.requestedReward = 0.0f;
    // Everything is reset by now, so a listener may ask for the next show and have it start at
    // once. That is why the service is tested again below.
    state.onAdResult.Raise();
    if (!state.currentProcessingAdService) ProcessQueue();
}

// --- A preload

void AdvertisementHelper::PreloadAd(const Advertisement& ad) {
    // With advertising off the request is dropped without an OnPreloadResult, and the next one
    // gets its turn.
    if (!IsAdvertisementEnabled()) return ProcessQueue();
    GetState().locationBeingCached = ad.Location;
    GetState().isProcessCaching = true;
    FillServiceList();
    CacheRewardAd();
}

void AdvertisementHelper::CacheRewardAd() {
    // Reached after the last refusal, or at once when no services are configured.
    if (GetState().listOfAdServices.empty()) return FinishedCaching();
    AdService* service = TakeNextService();
    if (!service) {
        Console::LogWarning("Unable to preload ad service: ");
        return AdResultPreloadCallback(false);
    }
    service->Listener().SendServiceStatus(AdStatus::AD_CACHE_REQUESTED);
    // Passes a copy, since a service that answers within the call may bring about FinishedCaching,
    // which clears the original.
    service->Advertisement().PreloadAdvertisement(std::string(GetState().locationBeingCached),
                                                  UntilReset(&AdResultPreloadCallback));
}

void AdvertisementHelper::AdResultPreloadCallback(bool success) {
    Console::LogInfo("Ad Cache result: {0}", success);
    // Raised for each answer, not once for each request: two refusals and a success give false,
    // false, true. It has to come before FinishedCaching clears the location.
    OnPreloadResult().Raise(success, GetState().locationBeingCached);
    if (success)
        FinishedCaching();
    else
        CacheRewardAd();
}

void AdvertisementHelper::FinishedCaching() {
    // The service and the flag must be reset first, or ProcessQueue would take this walk to be
    // still running.
    State& state = GetState();
    state.locationBeingCached.clear();
    state.currentProcessingAdService = nullptr;
    state.isProcessCaching = false;
    state.listOfAdServices.clear();
    ProcessQueue();
}

void AdvertisementHelper::PreloadAllServices() {
    // Goes past the queue and its state, so it neither waits for a running walk nor holds one up.
    for (const AdService* service : RegisteredServices())
        service->Advertisement().PreloadService();
}

void AdvertisementHelper::PreloadService(std::string_view serviceName) {
    // The name is put into upper case for the lookup; an unknown one is ignored.
    if (const AdService* service = GetAdServiceFromName(Text::Upper(serviceName)))
        service->Advertisement().PreloadService();
}

void AdvertisementHelper::RefreshCache() {
    if (CurrentProcessingAdService()) return;
    for (AdService* service : RegisteredServices()) {
        if (!service->Advertisement().Configuration().Enabled || !IsConfigured(*service)) continue;
        // The exchange sets the flag and tells whether it was set already, so a second call starts
        // no second refresh while the first is pending.
        if (!std::exchange(service->Listener().RefreshRequested, true)) service->Advertisement().RefreshCache();
    }
}

bool AdvertisementHelper::IsCacheRefreshing() {
    return std::ranges::any_of(RegisteredServices(), [](AdService* service) {
        // The same conditions as in RefreshCache, so a flag left on a service since disabled
        // doesn't count.
        return service->Advertisement().Configuration().Enabled && IsConfigured(*service) &&
               service->Listener().RefreshRequested;
    });
}

// --- How things stand

AdService* AdvertisementHelper::LastSuccessfullAdService() {
    // Null as long as no service bears the flag that AdResultCallback sets.
    for (AdService* service : RegisteredServices())
        if (service->Listener().DidSucceedLastAttempt) return service;
    return nullptr;
}

// Handed out by reference, as is the next one, so that callers can put in a function of their own.
std::function<bool()>& AdvertisementHelper::IsFreeLoopCompleted() {
    return GetState().isFreeLoopCompleted;
}
std::function<bool()>& AdvertisementHelper::CanShowAdvertisements() {
    return GetState().canShowAdvertisements;
}
Engine::Event<>& AdvertisementHelper::OnAdSuccess() {
    return GetState().onAdSuccess;
}
Engine::Event<>& AdvertisementHelper::OnAdFailure() {
    return GetState().onAdFailure;
}
Engine::Event<>& AdvertisementHelper::OnAdResult() {
    return GetState().onAdResult;
}
Engine::Event<bool, const std::string&>& AdvertisementHelper::OnPreloadResult() {
    return GetState().onPreloadResult;
}
Engine::Event<AdRewardInfo::eRewardResult, const AdRewardInfo&>& AdvertisementHelper::OnAdRewardResult() {
    return GetState().onAdRewardResult;
}
bool AdvertisementHelper::IsAttemptingToShowAd() {
    // True from the start of DisplayAd, also during OnAdSuccess and OnAdFailure, but false again
    // when OnAdResult is raised.
    return GetState().isAttemptingToShowAd;
}
const std::string& AdvertisementHelper::LocationBeingShown() {
    // Refers to the live state, which the end of the show clears; copy it to keep it longer.
    return GetState().locationBeingShown;
}
const std::string& AdvertisementHelper::LocationPrefix() {
    return GetState().locationPrefix;
}
AdService* AdvertisementHelper::CurrentProcessingAdService() {
    // Null between walks, and also until the first known service of a walk is taken.
    return GetState().currentProcessingAdService;
}
AdConfig::AdType AdvertisementHelper::CurrentAdType() {
    // Falls back to None at the end of each show, whether it succeeded or failed.
    return GetState().currentAdType;
}
void AdvertisementHelper::SetCurrentAdType(AdConfig::AdType type) {
    GetState().currentAdType = type;
}
const std::string& AdvertisementHelper::LastServedService() {
    return GetState().lastServedService;
}
double AdvertisementHelper::LastShownTime() {
    return GetState().lastShownTime;
}
int AdvertisementHelper::GetAdServiceIndex() {
    return GetState().adServiceIndex;
}
const std::string& AdvertisementHelper::SecondaryAdService() {
    return GetState().secondaryAdService;
}
void AdvertisementHelper::SetSecondaryAdService(std::string name) {
    GetState().secondaryAdService = std::move(name);
}
