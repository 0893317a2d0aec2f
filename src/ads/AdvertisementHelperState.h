#pragma once
// All that the AdvertisementHelper knows during a run. Only its own sources include this.

#include "ads/AdvertisementHelper.h"

#include <functional>
#include <memory>

struct AdvertisementHelper::State {
    static constexpr const char* ADVERTISEMENT_INDEX_SAVE_KEY = "ADVERTISEMENT_INDEX";
    static constexpr const char* LAST_SUCCESSFUL_SERVICE_KEY = "LAST_SUCCESSFUL_SERVICE";
    static constexpr const char* LAST_COUNTRY_INITIALIZED = "_LastCountryInitialized";

    std::shared_ptr<AdvertisementHelperConfiguration> configuration;
    bool initializeStarted = false, initializeCompleted = false;
    std::unique_ptr<Engine::Object> life = std::make_unique<Engine::Object>(); // owns callbacks, until a reset
    Engine::OrderedMap<std::unique_ptr<AdService>> advertisements;
    std::string lastCountryInitialized;
    std::function<bool()> isFreeLoopCompleted = [] { return true; };
    std::function<bool()> canShowAdvertisements = [] { return true; };

    // The request that is being worked.
    AdRequestQueue queue;
    bool isAttemptingToShowAd = false, isProcessCaching = false;
    std::string locationBeingShown, locationBeingCached, locationPrefix;
    std::string viewLocation; // the screen on which the show was asked for
    float requestedReward = 0.0f;
    std::deque<std::string> listOfAdServices; // still to be asked
    AdService* currentProcessingAdService = nullptr;
    AdConfig::AdType currentAdType = AdConfig::AdType::Interstitial;

    // What has been.
    int adServiceIndex = 0;
    std::string lastServedService, secondaryAdService;
    double lastShownTime = 0.0;
    Engine::OrderedMap<int> locationAttemptCount;
    Engine::OrderedMap<Engine::Callback<>> waitingCacheStatusChecks;
    bool cacheStatusSucceeded = false;

    Engine::Event<> onAdSuccess, onAdFailure, onAdResult, advertisementsReady;
    Engine::Event<bool, const std::string&> onPreloadResult;
    Engine::Event<AdRewardInfo::eRewardResult, const AdRewardInfo&> onAdRewardResult;
};
