/*
 * Takes an ad network from registration through its server configuration to preloading and showing
 * ads. Registration creates the configuration, whose answer sets m_IsUpdatedFromServer, and
 * without that flag Initialize leaves the network uninitialized. Requests to show, preload or
 * refresh choose and sort their entries, then all go through GiveToHandler, which queues them in
 * m_WaitingWork. StartWaitingWork takes one from the queue when no handler is current, and the
 * handler's answer starts the next.
 */
#include "ads/network/AdWrapper.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/AdvertisementModule.h"
#include "ads/network/AdHandler.h"
#include "ads/network/AdUtils.h"
#include "ads/network/AdvertisementTelemetry.h"
#include "native/ZuvekInternetReachability.h"
#include "save/SaveManager.h"

#include <algorithm>
#include <utility>

namespace Text = Engine::Text;
using AdEntry = AdConfig::AdEntry;
using Console = AdvertisementConsole;

namespace {

constexpr double SECONDS_IN_A_HOUR = 3600.0;

// The lowest Priority comes first, and the stable sort keeps the given order among equals:
// priorities 2, 1, 2 become 1, then the two 2s as they stood.
AdEntries ByPriority(AdEntries entries) {
    std::ranges::stable_sort(entries, {}, &AdEntry::Priority);
    return entries;
}

// Location plays no part in the match, so two locations that share an Id and a Type count as one
// placement.
bool HasPlacement(const AdEntries& entries, const AdEntry& entry) {
    return std::ranges::any_of(entries,
                               [&](const AdEntry& one) { return one.Id == entry.Id && one.Type == entry.Type; });
}

} // namespace

// --- The start

void AdWrapper::Register(std::shared_ptr<AdWrapper> wrapper, const std::string& moduleKey) {
    if (!AdvertisementHelper::CanRegisterService(moduleKey))
        return Console::LogError("{0} is Attempting the register twice", moduleKey);
    // The key must be set before the calls below, since the first-launch save key and the log
    // lines are built from it.
    wrapper->m_ModuleKey = moduleKey;
    AdvertisementHelper::RegisterAdvertisement(wrapper, moduleKey);
    wrapper->OnWrapperLoaded();
    wrapper->CreateConfiguration();
}

void AdWrapper::OnWrapperLoaded() {
    const std::string key = m_ModuleKey + "_FirstLaunch";
    // Only a run that finds nothing saved reads true. The false is written at once, yet
    // m_IsFirstLaunch keeps its value, so the first-launch rule holds for that whole run.
    m_IsFirstLaunch = SaveManager::Instance().Load(key, true);
    SaveManager::Instance().Save(key, false);
}

void AdWrapper::CreateConfiguration() {
    m_Configuration = GetWrapperConfiguration();
    // Attached before Load, so an answer that comes during that call is heard too.
    m_Configuration->ServerResponseReceived.Add(this, &AdWrapper::OnResponseReceivedFromServer);
    m_Configuration->Load();
}

void AdWrapper::OnResponseReceivedFromServer(DynamicConfiguration*) {
    Console::LogSuccess("Server response received for: {0}", m_ModuleKey);
    m_IsUpdatedFromServer = true;
    // An answer that comes after the helper has started makes it initialize the services again; an
    // earlier one just leaves the flag for Initialize to find.
    if (AdvertisementHelper::Initialized()) AdvertisementHelper::InitializeServices();
}

void AdWrapper::Initialize() {
    m_IsInitialized = m_IsUpdatedFromServer;
}

void AdWrapper::SetInitComplete() {
    Console::LogSuccess("{0} : Initialization Complete", m_ModuleKey);
    // For a disabled network none of the steps below run, so it gets no cache check, no cache map
    // and no preload.
    if (!m_Configuration->Enabled) return;
    AdvertisementHelper::UpdateReadyStatus();
    AdvertisementHelper::AddServiceToCacheStatusCheck(m_ModuleKey, {this, &AdWrapper::UpdateAdCacheStatus});
    LoadAdIdsForCache();
    if (m_Configuration->PreloadOnInitialize) PreloadService();
}

void AdWrapper::LoadMasterKey() {
    // The optional is filled before Load runs, so later calls return here whatever Load found. For
    // the module key ABC the path is MasterKeys/abc, and Load gets that path with the salt in
    // front, or alone when there are no settings.
    if (m_MasterKey) return;
    const std::string path = "MasterKeys/" + Text::Lower(m_ModuleKey);
    const auto settings = FrameworkSettings::Instance()->Get<AdvertisementHelperSettings>();
    m_MasterKey.emplace(path).Load((settings ? settings->GetKeySalt() : "") + path);
}

// --- Showing

AdEntries AdWrapper::GetEnabledEntries(std::string_view location) const {
    // This is a copy, so the rules can go on erasing entries without touching the configuration.
    AdEntries entries = m_Configuration->Locations;
    std::erase_if(entries, [&](const AdEntry& entry) { return !entry.Enabled || entry.Location != location; });
    return entries;
}

void AdWrapper::ShowInterstitial(const std::string& location, const std::string& locationPrefix, float reward,
                                 int frequency, Result callback) {
    Console::LogInfo("{0} : Show Location : {1}", m_ModuleKey, location);
    AdEntries entries;
    // Fills entries with the ads that passed; SUCCESS means that at least one is left. A refusal
    // answers the callback before the reward is stored or MoveToNextService is called.
    if (const int result = CanShowInterstitial(location, locationPrefix, entries, frequency); result != SUCCESS) {
        Console::LogWarning("{0} : {1}", m_ModuleKey, ExplainRefusal(result, location, locationPrefix));
        return callback(false);
    }
    entries = ByPriority(std::move(entries));
    m_RewardInfo.Amount = reward;
    AdvertisementHelper::MoveToNextService();
    AdEntries loaded = entries;
    // Comparing the optional with false holds only for a definite no, so an ad the network can't
    // tell about stays: answers of yes, no and unknown leave the first and the third. Without
    // PreloadRequired nothing is erased, so the "No ads cached" end below is reached only with it.
    if (m_Configuration->PreloadRequired)
        std::erase_if(loaded, [this](const AdEntry& entry) { return IsLoaded(entry) == false; });
    if (!loaded.empty()) return HandleAd(loaded, std::move(callback));

    // The report runs over entries, because loaded is empty by now.
    for (const AdEntry& entry : entries)
        AdvertisementTelemetry::LogWithErrorCode("ADDISPLAYREQUEST", entry, Text::Upper(m_ModuleKey), "NO_AD_CACHED");
    Console::LogError("{0} : No ads cached", m_ModuleKey);
    callback(false);
}

void AdWrapper::HandleAd(const AdEntries& entries, Result callback) {
    // Entries and callback are captured as copies because this runs when the preload is done,
    // which can be after HandleAd has returned. A failed preload ends with false; a good one
    // queues a Show behind the work already waiting.
    const auto showIfCached = [=, this](bool isCached) {
        Console::LogInfo("Ad Cache result: {0}", isCached);
        if (isCached)
            GiveToHandler({Work::Kind::Show, entries, callback});
        else
            callback(false);
    };
    if (m_Configuration->PreloadRequired)
        GiveToHandler({Work::Kind::Show, entries, callback});
    else
        GiveToHandler({Work::Kind::Preload, entries, {this, showIfCached}});
    // The time is noted when the work is handed over, whatever the handler answers later, and
    // TimerCheck measures from it. Locations in IgnoreTimeLocations get no time at all.
    for (const AdEntry& entry : entries)
        if (std::ranges::count(m_Configuration->IgnoreTimeLocations, entry.Location) == 0)
            m_LocationTimer.Set(entry.Location, AdUtils::GetUnixTimestamp());
    Console::LogInfo("{0} :  AdWrapper Handle Ad", m_ModuleKey);
}

// --- Caching

bool AdWrapper::CanPreload() const {
    if (!m_Configuration->Enabled)
        Console::LogWarning("{0} Modules disabled, Cannot Preload", m_ModuleKey);
    else if (!ZuvekInternetReachability::Instance().IsInternetReachable())
        Console::LogWarning("{0} : Internet not Reachable", m_ModuleKey);
    else
        return true;
    return false;
}

void AdWrapper::PreloadAdvertisement(const std::string& location, Result callback) {
    if (!CanPreload()) return callback(false);
    Console::LogInfo("Preload ad for location : {0} service : {1}", location, m_ModuleKey);
    Preload(GetEnabledEntries(location), "Ad already loaded call show interstitial : " + location, std::move(callback));
}

void AdWrapper::PreloadService(Result callback) {
    if (!CanPreload()) return callback(false);
    Console::LogInfo("Preload ad service : {0}", m_ModuleKey);
    AdEntries entries;
    for (const AdEntry& entry : m_Configuration->Locations) {
        // Each pair of Id and Type is taken once, under the first enabled location that has it.
        if (!entry.Enabled || HasPlacement(entries, entry)) continue;
        entries.push_back(entry);
        Console::LogInfo("{0} : is adding location : {1} for preloading", m_ModuleKey, entry.Location);
    }
    Preload(std::move(entries), "All ads in service already cached/loaded", std::move(callback));
}

// Answers at once with false for an empty list and with true when the ads are known to be loaded.
// An unknown state counts as not loaded here, so the handler is asked.
void AdWrapper::Preload(AdEntries entries, const std::string& alreadyLoaded, Result callback) {
    entries = ByPriority(std::move(entries));
    if (entries.empty()) {
        Console::LogWarning("{0} : No locations found", m_ModuleKey);
        callback(false);
    } else if (CheckAdLoadStatus(entries).value_or(false)) {
        Console::LogInfo("{0} : {1}", m_ModuleKey, alreadyLoaded);
        callback(true);
    } else {
        GiveToHandler({Work::Kind::Preload, std::move(entries), std::move(callback)});
    }
}

// One definite no settles the answer as false. Unknown entries are passed over: yes then unknown
// gives true, unknown then no gives false. An empty list, or one with no known entry, gives none.
std::optional<bool> AdWrapper::CheckAdLoadStatus(const AdEntries& entries) const {
    std::optional<bool> areLoaded;
    for (const AdEntry& entry : entries) {
        const auto isLoaded = IsLoaded(entry);
        if (isLoaded) areLoaded = isLoaded;
        if (isLoaded == false) break;
    }
    return areLoaded;
}

std::optional<bool> AdWrapper::IsLoaded(const AdEntry& entry) const {
    switch (AdExtensions::AdType(entry)) {
    case AdConfig::AdType::Interstitial:
        return IsInterstitialLoaded(entry.Id);
    case AdConfig::AdType::Video:
        return IsVideoAdLoaded(entry.Id);
    case AdConfig::AdType::Reward:
        return IsRewardAdLoaded(entry.Id);
    default:
        // No query fits such a type, so the state is unknown rather than not loaded.
        return std::nullopt;
    }
}

// With an interval of 3 hours, a last check 7200 seconds ago gives 2 hours and no check is due; at
// exactly 3 hours it is. CheckCacheStatusEverySession overrides the interval, even one of 0 or
// less, which otherwise switches the check off.
bool AdWrapper::IsCacheStatusCheckDue() const {
    const AdvertisementHelperConfiguration& configuration = AdvertisementHelper::Configuration();
    if (configuration.CheckCacheStatusEverySession) return true;
    const double hours =
        AdUtils::GetSecondsSinceDisplayed(AdvertisementHelper::LastCacheStatusCheck()) / SECONDS_IN_A_HOUR;
    if (configuration.HourlyIntervalToCheckCacheStatus <= 0.0)
        Console::LogWarning("Cache status check disabled");
    else if (configuration.HourlyIntervalToCheckCacheStatus > hours)
        Console::LogWarning("Cache status check failed due to HourlyIntervalToCheckCacheStatus{0}", hours);
    else
        return true;
    return false;
}

void AdWrapper::UpdateAdCacheStatus() {
    if (!IsCacheStatusCheckDue() || !m_IsAdFeaturesInitialized) return AdvertisementHelper::UpdateCacheStatus(false);
    // Keyed by Id, so a shared Id is checked once, and entries without one fall together under
    // default_id. Disabled entries are included, and the order is later set by location, not by
    // priority.
    Engine::OrderedMap<AdEntry> byId;
    for (const AdEntry& entry : m_Configuration->Locations)
        byId.Set(entry.Id.empty() ? "default_id" : entry.Id, entry);
    AdEntries entries;
    for (const auto& [id, entry] : byId)
        entries.push_back(entry);
    std::ranges::stable_sort(
        entries, [](const AdEntry& a, const AdEntry& b) { return Text::CompareWords(a.Location, b.Location) < 0; });
    Console::LogInfo("Start cache status check");
    GiveToHandler({Work::Kind::Preload, std::move(entries),
                   AdvertisementHelper::UntilReset(&AdvertisementHelper::UpdateCacheStatus)});
}

void AdWrapper::LoadAdIdsForCache() {
    // Adds just what is missing, so a second call keeps the statuses already found.
    for (const AdEntry& entry : m_Configuration->Locations)
        if (std::ranges::none_of(m_CacheMap, [&](const auto& known) { return known.first == entry; }))
            m_CacheMap.emplace_back(entry, eCacheStatus::UNKNOWN);
}

// Rebuilds the map with one entry for each pair of Id and Type. The first one wins and keeps its
// old status until the handler reports a new one. It must be copied into entries before known is
// moved back into the map.
void AdWrapper::RefreshCache() {
    AdEntries entries;
    for (auto& known : std::exchange(m_CacheMap, {})) {
        if (HasPlacement(entries, known.first)) continue;
        entries.push_back(known.first);
        m_CacheMap.push_back(std::move(known));
    }
    GiveToHandler({Work::Kind::Refresh, ByPriority(std::move(entries)), nullptr});
}

void AdWrapper::OnCacheRefreshCompleted(const AdEntry& entry, eCacheStatus status) {
    for (auto& known : m_CacheMap)
        if (known.first == entry) known.second = status;
}

AdWrapper::eCacheStatus AdWrapper::GetCacheStatus(const AdEntry& entry) const {
    for (const auto& known : m_CacheMap)
        if (known.first == entry) return known.second;
    // An entry that the map doesn't hold reads the same as one not checked yet.
    return eCacheStatus::UNKNOWN;
}

// --- Handlers

void AdWrapper::GiveToHandler(Work work) {
    m_WaitingWork.push_back(std::move(work));
    // Starts the work at once when no handler is current; otherwise it stays queued until the
    // running handler's answer comes.
    StartWaitingWork();
}

void AdWrapper::StartWaitingWork() {
    if (m_CurrentAdHandler || m_WaitingWork.empty()) return;
    Work work = std::move(m_WaitingWork.front());
    m_WaitingWork.pop_front();
    AdHandler& handler = CreateInstance(Engine::SceneObject::Create(m_ModuleKey + AdHandler::HANDLER_PREFIX));
    m_CurrentAdHandler = &handler;
    const Result done(this, [this, callback = work.callback](bool didSucceed) {
        // The order matters: clearing the handler lets StartWaitingWork go on, and the callback
        // comes last, so work that it gives joins behind what was waiting. If a preload ends while
        // B waits, B starts before the Show that the preload's callback queues.
        m_CurrentAdHandler = nullptr;
        StartWaitingWork();
        callback(didSucceed);
    });
    // Set before the handler starts, so that no result is missed. A refresh is otherwise run just
    // like a preload.
    if (work.kind == Work::Kind::Refresh) handler.RefreshCacheCallback = {this, &AdWrapper::OnCacheRefreshCompleted};
    if (work.kind == Work::Kind::Show)
        handler.ManageAd(std::move(work.entries), done);
    else
        handler.ManagePreloadRewardVideo(std::move(work.entries), done);
}

void AdWrapper::TriggerTimedCleanUp() {
    // Only the running handler is told; waiting work stays in the queue.
    if (m_CurrentAdHandler) m_CurrentAdHandler->StartTimedCleanUp();
}
