#pragma once
// The base of an ad network's adapter: it holds the network's configuration, decides by its rules whether an ad may be
// shown, and gives the work to handlers, one at a time. Owned by the network's AdService.

#include "ads/network/AdRewardInfo.h"
#include "ads/network/AdWrapperConfiguration.h"
#include "ads/network/MasterKey.h"

#include <deque>
#include <memory>
#include <optional>

class AdHandler;
namespace Engine {
class SceneObject;
}

class AdWrapper : public Engine::Object {
public:
    enum class eCacheStatus { UNKNOWN, SUCCESS, FAILED };
    // Flags: any of the network's own rules, and the first rule of the location that left no entry.
    enum eShowInterstitialResult {
        SUCCESS = 0,
        ADVERTISEMENT_DISABLED = 1,
        INTERNET_UNREACHABLE = 2,
        FIRST_LAUNCH_CHECK_FAILED = 4,
        SHOW_BEFORE_FREE_LOOP_FAILED = 8,
        NO_ADS_IN_LOCATION_ENABLED = 16,
        LOCATION_PREFIX_UNDEFINED = 32,
        PROMO_TOGGLE_DISABLED = 64,
        GLOBAL_TIMER_FAILED = 128,
        FREQUENCY_CHECK_FAILED = 256,
        AD_TIMER_FAILED = 512,
        REQUIRED_KEY_CHECK_FAILED = 1024,
        CONDITIONAL_LOCATION_SHOWN = 2048,
        AD_SERVICE_TIMER_FAILED = 4096,
        MASTER_KEY_CHECK_FAILED = 8192
    };
    // Called exactly once: inside the call for a refusal, else when the handler is done.
    using Result = Engine::Callback<bool>;

    // --- The start
    // The key is the network's name, in capitals.
    template <class T>
    static void RegisterService(const std::string& moduleKey) {
        Register(std::make_shared<T>(), moduleKey);
    }
    // Does nothing before the server has answered for this network. A subclass starts its client after it.
    virtual void Initialize();
    bool Initialized() const { return m_IsInitialized; }
    const AdWrapperConfiguration& Configuration() const { return *m_Configuration; }

    // --- Showing. The frequency is the count of attempts at this location, with this one.
    eShowInterstitialResult CanShowInterstitial(const std::string& location, const std::string& locationPrefix,
                                                int frequency) const;
    void ShowInterstitial(const std::string& location, const std::string& locationPrefix, float reward, int frequency,
                          Result callback);
    const AdRewardInfo& GetAdRewardInfo() const { return m_RewardInfo; }

    // --- Caching
    void PreloadAdvertisement(const std::string& location, Result callback);
    void PreloadService(Result callback = nullptr);
    void RefreshCache();
    eCacheStatus GetCacheStatus(const AdConfig::AdEntry& entry) const; // as the last refresh found it
    // Whether the network holds an ad for each; none if it can't say of any.
    std::optional<bool> CheckAdLoadStatus(const AdEntries& entries) const;

    void TriggerTimedCleanUp();

    // Whether its ads can't be switched off by the parents.
    virtual bool IsAdsSDK() const { return true; }
    void LoadMasterKey();
    virtual bool IsValidSDKKey() const { return false; }

protected:
    virtual std::shared_ptr<AdWrapperConfiguration> GetWrapperConfiguration() const = 0;
    // Puts the network's handler on this new object.
    virtual AdHandler& CreateInstance(Engine::SceneObject& object) const = 0;
    virtual std::optional<bool> IsInterstitialLoaded(const std::string& adUnit) const { return false; }
    virtual std::optional<bool> IsRewardAdLoaded(const std::string& adUnit) const { return false; }
    virtual std::optional<bool> IsVideoAdLoaded(const std::string& id) const { return false; }
    // The network's client is ready.
    void SetInitComplete();

    bool m_IsAdFeaturesInitialized = false; // its client was started
    std::optional<MasterKey> m_MasterKey;

private:
    struct Work {
        enum class Kind { Show, Preload, Refresh } kind;
        AdEntries entries;
        Result callback;
    };

    static void Register(std::shared_ptr<AdWrapper> wrapper, const std::string& moduleKey);
    void OnWrapperLoaded();
    void CreateConfiguration();
    void OnResponseReceivedFromServer(DynamicConfiguration* configuration);

    // In AdWrapperRules.cpp. What passes stays in the list.
    eShowInterstitialResult CanShowInterstitial(const std::string& location, const std::string& locationPrefix,
                                                AdEntries& listOfAds, int frequency) const;
    int ServiceRules() const;
    int LocationRules(const std::string& locationPrefix, AdEntries& listOfAds, int frequency) const;
    bool IsBlockedByCondition() const;
    static bool FrequencyCheck(const AdConfig::AdEntry& ad, int attemptFrequency);
    bool TimerCheck(const AdConfig::AdEntry& ad) const;
    static std::string ExplainRefusal(int result, const std::string& location, const std::string& locationPrefix);

    AdEntries GetEnabledEntries(std::string_view location) const;
    std::optional<bool> IsLoaded(const AdConfig::AdEntry& entry) const;
    void HandleAd(const AdEntries& entries, Result callback);
    bool CanPreload() const;
    void Preload(AdEntries entries, const std::string& alreadyLoaded, Result callback);
    void UpdateAdCacheStatus();
    bool IsCacheStatusCheckDue() const;
    void LoadAdIdsForCache();
    void OnCacheRefreshCompleted(const AdConfig::AdEntry& entry, eCacheStatus status);

    void GiveToHandler(Work work);
    void StartWaitingWork();

    std::string m_ModuleKey = "AdWrapper";
    std::shared_ptr<AdWrapperConfiguration> m_Configuration;
    bool m_IsFirstLaunch = true;
    bool m_IsUpdatedFromServer = false;
    bool m_IsInitialized = false;
    Engine::OrderedMap<double> m_LocationTimer; // when a show last began there
    std::vector<std::pair<AdConfig::AdEntry, eCacheStatus>> m_CacheMap;
    AdRewardInfo m_RewardInfo;
    // Two handlers would hear each other's answers, so work waits until the one that there is has gone.
    Engine::Ref<AdHandler> m_CurrentAdHandler;
    std::deque<Work> m_WaitingWork;
};
