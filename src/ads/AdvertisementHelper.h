#pragma once
// The one door to advertisements. Requests wait in a queue; for each, the networks are asked in turn until one has
// shown or cached an ad. Static. Nothing happens before the configuration server has answered in this run.

#include "ads/AdRequest.h"
#include "ads/AdvertisementConsole.h"
#include "ads/network/AdConfig.h"
#include "ads/network/AdRewardInfo.h"
#include "ads/network/AdService.h"
#include "engine/base/Event.h"

#include <functional>
#include <memory>

class AdvertisementHelperConfiguration;
class DynamicConfiguration;

class AdvertisementHelper {
public:
    static constexpr const char* WARNING_FREQUENCY = "AdvertisementWarningFrequency";

    // --- The start (AdvertisementHelperStart.cpp)
    static void Initialize();
    static bool Initialized(); // the server has answered
    static AdvertisementHelperConfiguration& Configuration();
    static bool IsAdvertisementEnabled();
    static Engine::Event<>& AdvertisementsReady(); // all networks have started
    // Back to before the start. The networks stay; what they still answer is no longer heard.
    static void ResetAll();

    // Questions that the game can put in the way of every ad.
    static std::function<bool()>& IsFreeLoopCompleted();
    static std::function<bool()>& CanShowAdvertisements();

    // --- Requests. A show ends with OnAdSuccess or OnAdFailure, and then OnAdResult.
    static void ShowAdvertisement(std::string_view location, float reward = 0.0f, std::string_view locationPrefix = "");
    static void ShowInterstitial(std::string_view location, float reward = 0.0f, std::string_view locationPrefix = "") {
        ShowAdvertisement(location, reward, locationPrefix);
    }
    // No show that was asked for up to now begins any more. Each still ends, as a failure.
    static void WithdrawAdvertisement();
    static void ShowTelemetryInterstitial(std::string_view eventName, std::string_view locationPrefix);
    static bool CanShowAdvertisement(const std::string& location);
    static void PreloadAdvertisement(std::string_view location);
    static void PreLoadInterstitial(std::string_view location) { PreloadAdvertisement(location); }
    static void OnAdPromptShown(std::string_view location);

    static Engine::Event<>& OnAdSuccess();
    static Engine::Event<>& OnAdFailure();
    static Engine::Event<>& OnAdResult();
    static Engine::Event<bool, const std::string&>& OnPreloadResult(); // of each network, with the location
    static Engine::Event<AdRewardInfo::eRewardResult, const AdRewardInfo&>& OnAdRewardResult();

    // Past the queue.
    static void PreloadAllServices();
    static void PreloadService(std::string_view serviceName);
    static void RefreshCache();
    static bool IsCacheRefreshing();

    // --- How things stand
    static bool IsAttemptingToShowAd();
    static const std::string& LocationBeingShown(); // empty outside a show
    static const std::string& LocationPrefix();
    static AdService* CurrentProcessingAdService();
    static AdConfig::AdType CurrentAdType();
    static const std::string& LastServedService();
    static AdService* LastSuccessfullAdService();
    static double LastShownTime();
    static int GetAdServiceIndex();
    // The network behind the one that was asked; the next plain event tells it.
    static const std::string& SecondaryAdService();
    static void SetSecondaryAdService(std::string name);
    static double LastCacheStatusCheck(); // the last that succeeded; 0 for none
    static bool HasSuccessfullyCachedAnAd();

    // --- Who plays (AdvertisementHelperAudience.cpp)
    static int AdulthoodAge();
    static bool IsUnderage(); // so is whoever hasn't told a year of birth
    static void UpdateUnderageStatus();
    static bool IsUnknownCountryCode(std::string_view countryCode);
    static void CheckCountryChange(const std::string& newCountry);
    // Each call counts as an occasion.
    static bool ShouldShowAdvertisementWarning();
    static bool ShouldShowMessageBox();
    static bool ShouldShowAgeGateAfterMessageBox();
    static bool ShouldShowMessageBoxAfterAgeGate();
    static bool ShouldExitOnAgeGateFailure();
    static bool ShouldRemoveAdvertisementOnAgeGateFail();
    static const char* GetFlowAction(); // to the warning's gate
    static bool FullScreenCloseButtonEnabled();
    static std::vector<std::string> CountriesFilteredByAction(std::string_view action);
    static bool IsAdvertisementMixedAudienceGateEnabledByCountry();
    static bool IsUsing3rdPartySDK();
    static bool CanToggleAdvertisement();

    // --- The networks
    static bool CanRegisterService(std::string_view serviceName) { return !GetAdServiceFromName(serviceName); }
    static void RegisterAdvertisement(std::shared_ptr<AdWrapper> advertisement, const std::string& serviceName);
    static std::vector<AdService*> RegisteredServices(); // in the order in which they came
    static bool HasAdServicesInRegistry() { return !RegisteredServices().empty(); }
    static AdService* GetAdServiceFromName(std::string_view serviceName);
    // The first of this class, which names itself: static constexpr const char* TypeName.
    template <class T>
    static T* GetAdWrapper() {
        for (AdService* service : RegisteredServices())
            if (auto* wrapper = dynamic_cast<T*>(&service->Advertisement())) return wrapper;
        AdvertisementConsole::LogError("The AdWrapper {0} attempting to be obtainned is null", T::TypeName);
        return nullptr;
    }

    // --- For wrappers and handlers
    // An ad that comes only when the player has gone on would break into something else.
    static bool IsOnScreenOfRequest();
    static void InitializeServices();
    static void UpdateReadyStatus();
    // The check ends with UpdateCacheStatus. The first network that can cache an ad ends them all for this run.
    static void AddServiceToCacheStatusCheck(const std::string& service, Engine::Callback<> check);
    static void UpdateCacheStatus(bool success);
    static void MoveToNextService();
    static void SetCurrentAdType(AdConfig::AdType type);
    static void AdRewardResult(AdRewardInfo::eRewardResult result);
    // A callback that does nothing after ResetAll.
    static Engine::Callback<bool> UntilReset(void (*function)(bool));

private:
    struct State;
    static State& GetState();
    static bool IsConfigured(const AdService& service);

    static void OnInternetStatusChanged(bool isReachable);
    static void OnResponseReceivedFromServer(DynamicConfiguration* configuration);
    static void CacheStatusCheck();

    static void ProcessQueue();
    static void FillServiceList();
    static AdService* TakeNextService();
    static void DisplayAd(const Advertisement& ad);
    static void ShowAd();
    static void AdResultCallback(bool success);
    static void FailShow(std::string_view reason);
    static void ShowInterstitialFinished();
    static void PreloadAd(const Advertisement& ad);
    static void CacheRewardAd();
    static void AdResultPreloadCallback(bool success);
    static void FinishedCaching();

    static int IncreaseAttempt(const std::string& key);
    static void ResetAttemptCount();
};
