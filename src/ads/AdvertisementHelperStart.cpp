// How the advertising starts: the server's answer, then the networks, then the check that one of them can cache an ad.

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/AdvertisementHelperState.h"
#include "ads/network/AdUtils.h"
#include "ads/network/AdWrapper.h"
#include "config/server/DataServerClient.h"
#include "native/ZuvekInternetReachability.h"
#include "save/SaveManager.h"
#include "telemetry/ZuvekTelemetry.h"

#include <algorithm>
#include <utility>

using Console = AdvertisementConsole;

namespace {

// The status is saved only as true and removed on a failure. The timestamp isn't removed with it,
// so it keeps telling of the last success.
constexpr const char* CACHE_STATUS_KEY = "LAST_CACHE_STATUS";
constexpr const char* CACHE_STATUS_TIMESTAMP_KEY = "LAST_CACHE_STATUS_TIMESTAMP";

} // namespace

void AdvertisementHelper::Initialize() {
    State& state = GetState();
    // Tests and marks the start in one step. A second call only logs, until ResetAll clears the
    // mark.
    if (std::exchange(state.initializeStarted, true)) return Console::LogError("Initialization request already made");
    ZuvekInternetReachability::Instance().RegisterCallback(UntilReset(&OnInternetStatusChanged));
    SaveManager& saves = SaveManager::Instance();
    // Has to be loaded before Configuration() below asks the server, because the answer's handler
    // compares the country with this one. On a first run the current country is the fallback.
    state.lastCountryInitialized = saves.Load(State::LAST_COUNTRY_INITIALIZED, DataServerClient::ClientCountryCode());
    state.adServiceIndex = saves.Load(State::ADVERTISEMENT_INDEX_SAVE_KEY, 0);
    state.lastServedService = saves.Load(State::LAST_SUCCESSFUL_SERVICE_KEY, "");
    // Called for its effect: the first call creates the configuration and begins to load it.
    Configuration();
}

// Created on first use, so even a plain question such as IsAdvertisementEnabled can start a load,
// also after ResetAll. The pointer is set and the handler added before Load, so an answer that
// comes during Load is heard, and its handler finds this same object.
AdvertisementHelperConfiguration& AdvertisementHelper::Configuration() {
    auto& configuration = GetState().configuration;
    if (!configuration) {
        configuration = DynamicConfiguration::Create<AdvertisementHelperConfiguration>();
        configuration->ServerResponseReceived.Add(&OnResponseReceivedFromServer);
        configuration->Load();
    }
    return *configuration;
}

// Tells that the server has answered, not that any network has started.
bool AdvertisementHelper::Initialized() {
    return GetState().initializeCompleted;
}
bool AdvertisementHelper::IsAdvertisementEnabled() {
    return Configuration().Enabled;
}
Engine::Event<>& AdvertisementHelper::AdvertisementsReady() {
    return GetState().advertisementsReady;
}

// The networks need both a connection and the server's answer. Both handlers call
// InitializeServices, so it doesn't matter which comes first.
void AdvertisementHelper::OnInternetStatusChanged(bool isReachable) {
    if (!isReachable) return;
    Console::LogInfo("AdvertisementHelper : Internet is reachable");
    InitializeServices();
}

void AdvertisementHelper::OnResponseReceivedFromServer(DynamicConfiguration*) {
    // Comes first because a new country removes the saved birth year and underage status, which
    // UpdateUnderageStatus then writes afresh.
    CheckCountryChange(DataServerClient::ClientCountryCode());
    // Must be set before InitializeServices, which turns back without it. Later answers run
    // through here as well, but only the first is logged.
    if (!std::exchange(GetState().initializeCompleted, true)) Console::LogInfo("Did Initialize AdvertisemetHelper");
    ZuvekTelemetry::SetUserProperty("AD_PRIORITY_TYPE",
                                    std::optional(Engine::EnumToText(Configuration().AdPriorityType)));
    UpdateUnderageStatus();
    InitializeServices();
}

// Ties the callback to the current life object. ResetAll replaces that object, so a callback made
// earlier stays dead and a new start has to ask for another.
Engine::Callback<bool> AdvertisementHelper::UntilReset(void (*function)(bool)) {
    return {GetState().life.get(), function};
}

void AdvertisementHelper::ResetAll() {
    State& state = GetState();
    // The old object is destroyed here, and the callbacks tied to it go silent before the rest of
    // the state is taken down.
    state.life = std::make_unique<Engine::Object>();
    state.cacheStatusSucceeded = state.initializeStarted = state.initializeCompleted = false;
    state.locationPrefix = state.viewLocation = state.secondaryAdService = "";
    state.advertisementsReady.Clear();
    state.configuration.reset(); // first: what waits in the queue is refused
    state.isProcessCaching = false;
    ShowInterstitialFinished();
    FinishedCaching();
}

// --- The networks

void AdvertisementHelper::RegisterAdvertisement(std::shared_ptr<AdWrapper> advertisement,
                                                const std::string& serviceName) {
    Console::LogSuccess("Register AdService {0}", serviceName);
    auto& service = GetState().advertisements[serviceName];
    // A new name has an empty slot, and outside a request the current service is null as well;
    // without the first test the two would count as equal and the registration would throw.
    // Replacing the service at work is refused because the state holds a plain pointer to it.
    if (service && service.get() == CurrentProcessingAdService()) throw std::logic_error(serviceName + " is at work.");
    service = std::make_unique<AdService>(serviceName, std::move(advertisement));
}

// The pointers are borrowed. One becomes invalid when another advertisement is registered under
// the same name.
std::vector<AdService*> AdvertisementHelper::RegisteredServices() {
    std::vector<AdService*> services;
    for (const auto& [name, service] : GetState().advertisements)
        services.push_back(service.get());
    return services;
}

AdService* AdvertisementHelper::GetAdServiceFromName(std::string_view serviceName) {
    const auto* service = GetState().advertisements.Find(serviceName);
    return service ? service->get() : nullptr;
}

// A network can be registered without being listed by the server. It is then left out of the
// start, the ready check and the cache check.
bool AdvertisementHelper::IsConfigured(const AdService& service) {
    return std::ranges::count(Configuration().AdServices, service.ServiceName()) > 0;
}

void AdvertisementHelper::InitializeServices() {
    if (!Initialized()) return;
    // Follows the configured order, passes over names that nobody has registered and leaves
    // running networks alone, so it may be called repeatedly.
    for (const std::string& name : Configuration().AdServices)
        if (const AdService* service = GetAdServiceFromName(name); service && !service->Advertisement().Initialized())
            service->Advertisement().Initialize();
}

void AdvertisementHelper::UpdateReadyStatus() {
    // The first configured network that hasn't started ends the call. If three networks each
    // report after their start, the first two calls stop here and the third raises the event.
    for (const AdService* service : RegisteredServices())
        if (IsConfigured(*service) && !service->Advertisement().Initialized())
            return Console::LogError("{0} : is not ready to be used", service->ServiceName());
    Console::LogSuccess("All services initialized");
    AdvertisementsReady().Raise();
}

// --- Whether an ad can be cached at all

void AdvertisementHelper::AddServiceToCacheStatusCheck(const std::string& service, Engine::Callback<> check) {
    State& state = GetState();
    // While a check is still waiting, a second one for the same service is dropped.
    if (!state.waitingCacheStatusChecks.Has(service)) state.waitingCacheStatusChecks.Set(service, std::move(check));
    // Checks run one at a time. If one is running, the new one only waits, and UpdateCacheStatus
    // goes on to it after a failure.
    if (!state.isProcessCaching && !state.cacheStatusSucceeded) CacheStatusCheck();
}

void AdvertisementHelper::CacheStatusCheck() {
    State& state = GetState();
    // Nothing is lost by turning back here: the checks keep waiting for a later call.
    if (!IsAdvertisementEnabled() || state.currentProcessingAdService) return;
    while (!state.waitingCacheStatusChecks.IsEmpty()) {
        // Copies, not references, since the next line removes the entry. It goes before the check
        // runs, so that a check that fails at once finds only the others still waiting.
        const auto [name, check] = *state.waitingCacheStatusChecks.begin();
        state.waitingCacheStatusChecks.Remove(name);
        AdService* service = GetAdServiceFromName(name);
        // A service that is unregistered or not configured loses its turn for good, and the loop
        // tries the next.
        if (!service || !IsConfigured(*service)) continue;
        state.isProcessCaching = true;
        state.currentProcessingAdService = service;
        service->Listener().SendServiceStatus(AdStatus::AD_STATUS_CHECK);
        // Nothing may follow this call: the check can report back before it returns and so set off
        // the next one.
        return check();
    }
}

void AdvertisementHelper::UpdateCacheStatus(bool success) {
    SaveManager& saves = SaveManager::Instance();
    if (success) {
        Console::LogSuccess("Ad cache status check success");
        saves.Save(CACHE_STATUS_TIMESTAMP_KEY, Engine::Text::From(int64_t(AdUtils::GetUnixTimestamp())));
        saves.Save(CACHE_STATUS_KEY, true);
        GetState().cacheStatusSucceeded = true;
        FinishedCaching();
    } else if (!GetState().cacheStatusSucceeded) {
        Console::LogError("Ad cache status check failed");
        saves.Remove(CACHE_STATUS_KEY);
        // Must come before CacheStatusCheck, which turns back as long as a service is set as being
        // at work.
        FinishedCaching();
        CacheStatusCheck();
    }
}

double AdvertisementHelper::LastCacheStatusCheck() {
    // A timestamp that is missing or can't be read as a number gives 0, the sign for no success
    // yet.
    return Engine::Text::ToDouble(SaveManager::Instance().Load(CACHE_STATUS_TIMESTAMP_KEY, "")).value_or(0.0);
}

bool AdvertisementHelper::HasSuccessfullyCachedAnAd() {
    return SaveManager::Instance().Load(CACHE_STATUS_KEY, false);
}
