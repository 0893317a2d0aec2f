/*
 * Ties the game's ad service to the Chartboost client. ChartboostInitializer registers the
 * wrapper; Initialize makes the scene object with the client's component and the gate, hands over
 * the ids and settings, and then waits for didInitialize, of which only a true answer leads to
 * SetInitComplete. Questions about loaded ads go straight to the client, while the handler made by
 * CreateInstance works the requests themselves.
 */
#include "ads/chartboost/CBWrapper.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/chartboost/ChartboostAdHandler.h"
#include "ads/chartboost/ChartboostAgeGate.h"
#include "shell/flow/FlowManager.h"

#include <algorithm>
#include <utility>

using AdEntry = AdConfig::AdEntry;

namespace {

constexpr const char* ObjectName = "Chartboost";
Engine::Static<Engine::Ref<Engine::SceneObject>> s_ChartboostInstance;

} // namespace

void CBWrapper::Initialize() {
    AdWrapper::Initialize();
    // The flag is exchanged last, so a call that comes too early or while the network is disabled
    // doesn't use it up, and a later one can still go through. After that, further calls end here
    // and didInitialize gets no second subscription.
    if (!Initialized() || !Configuration().Enabled || std::exchange(m_IsAdFeaturesInitialized, true)) return;
    InitializeChartboostValues();
    SetUpMetricsAndVariables();
    // Not too late after the start: CBClient queues this news and raises it from Deliver, not from
    // within Start.
    Chartboost::Events().didInitialize.Add(this, &CBWrapper::OnSDKInitializeComplete);
}

void CBWrapper::InitializeChartboostValues() {
    if (*s_ChartboostInstance) return;
    Engine::SceneObject& object = Engine::SceneObject::Create(ObjectName);
    object.AddComponent<Chartboost>();
    object.AddComponent<ChartboostAgeGate>();
    *s_ChartboostInstance = &object;
}

void CBWrapper::SetUpMetricsAndVariables() const {
    CBExternal::initWithAppId(Configuration().SDKPrimaryID, Configuration().SDKSecondaryID);
    CBExternal::setSceneObjectName(ObjectName);
    CBExternal::setPIDataUseConsent(CBPIDataUseConsent::NoBehavioral);
    // Else CBClient::Present would fetch a new ad after each showing. Here the handler asks for
    // each one.
    Chartboost::setAutoCacheAds(false);
}

void CBWrapper::OnSDKInitializeComplete(bool initialized) {
    Chartboost::Events().didInitialize.Remove(this, &CBWrapper::OnSDKInitializeComplete);
    if (initialized) SetInitComplete();
}

std::shared_ptr<AdWrapperConfiguration> CBWrapper::GetWrapperConfiguration() const {
    return DynamicConfiguration::Create<ChartboostConfiguration>();
}

AdHandler& CBWrapper::CreateInstance(Engine::SceneObject& object) const {
    return object.AddComponent<ChartboostAdHandler>();
}

std::optional<bool> CBWrapper::IsInterstitialLoaded(const std::string& adUnit) const {
    return Chartboost::hasInterstitial(adUnit);
}

std::optional<bool> CBWrapper::IsRewardAdLoaded(const std::string& adUnit) const {
    return Chartboost::hasRewardedVideo(adUnit);
}

// A player asks for rewarded ads himself. All others the parents can switch off.
bool CBWrapper::IsAdsSDK() const {
    // A copy, as the disabled entries are erased from it. An enabled "Reward" beside a disabled
    // interstitial gives true, both enabled give false. With nothing enabled all_of alone would
    // say true, hence the check for empty.
    AdEntries entries = Configuration().Locations;
    std::erase_if(entries, [](const AdEntry& ad) { return !ad.Enabled; });
    return !entries.empty() && std::ranges::all_of(entries, [](const AdEntry& ad) { return ad.Type == "Reward"; });
}

bool CBWrapper::IsValidSDKKey() const {
    return m_MasterKey && m_MasterKey->SecuritySignMatch() &&
           std::ranges::count(m_MasterKey->AppKeys(), Configuration().SDKPrimaryID) > 0;
}

bool CBWrapper::locationIsValid(std::string_view name) const {
    // An empty name is found in any location, so it gives true as soon as there is one entry.
    return std::ranges::any_of(Configuration().Locations,
                               [&](const AdEntry& ad) { return ad.Location.find(name) != std::string::npos; });
}

void CBWrapper::TriggerAllLocations() const {
    for (const AdEntry& ad : Configuration().Locations)
        Chartboost::showInterstitial(ad.Id);
}

void CBWrapper::ShowAgeGate() {
    const std::string location = AdvertisementHelper::LocationBeingShown();
    const Engine::Table parameters = {
        {"LOCATION", location}, {"PARAMETER", *s_ChartboostInstance}, {"AGE_GATE_FIRING_LOCATION", MODULE_KEY}};
    if (FlowManager::Instance().TriggerAction("GO_TO_CHARTBOOST_AGE_GATE_POPUP", parameters))
        return AdvertisementConsole::LogInfo("ShowAgeGate for location {0}", location);
    AdvertisementConsole::LogWarning("Could not ShowAgeGate for location {0}", location);
    // No gate has opened that could answer, and without an answer the client would keep the ad
    // waiting.
    Chartboost::didPassAgeGate(false);
}

Engine::Event<>& CBWrapper::HasNoInternet() {
    static Engine::Static<Engine::Event<>> event;
    return *event;
}

bool CBWrapper::HasDisplayedNonRewardedAd() {
    return ChartboostAdHandler::HasDisplayedNonRewardedAd();
}

void ChartboostInitializer::InitializeModule() {
    CBWrapper::Load();
    // Reported right after the registration, without waiting for the client's didInitialize.
    OnSuccess();
}

bool ChartboostInitializer::IsModuleInitialized() const {
    const CBWrapper* wrapper = AdvertisementHelper::GetAdWrapper<CBWrapper>();
    return wrapper && wrapper->Initialized();
}
