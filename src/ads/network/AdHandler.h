#pragma once
// Works one request of one ad network: entry by entry, until an ad is cached or has been shown. A network's subclass
// speaks to its client. It lives on an object of its own, which it destroys when it is done; that tells the result.

#include "ads/network/AdRewardInfo.h"
#include "ads/network/AdStatusListener.h"
#include "ads/network/AdWrapper.h"
#include "engine/scene/Component.h"

#include <optional>

class AdHandler : public Engine::Component {
public:
    static constexpr const char* HANDLER_PREFIX = "AdHandler"; // behind the network's name, in its object's
    using Result = Engine::Callback<bool>;

    // The work begins with the next frame.
    void ManageAd(AdEntries entries, Result callback) { InitHandler(std::move(entries), std::move(callback), false); }
    void ManagePreloadRewardVideo(AdEntries entries, Result callback) {
        InitHandler(std::move(entries), std::move(callback), true);
    }
    // With this a preload goes through all its entries, and tells of each.
    Engine::Callback<const AdConfig::AdEntry&, AdWrapper::eCacheStatus> RefreshCacheCallback;

    // Somebody waits: from now on it has only so much time.
    void StartTimedCleanUp();

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void OnApplicationFocus(bool hasFocus) override;
    void OnApplicationQuit() override { m_Callback = nullptr; }

    // What the subclass asks of its network. The base's CallService comes first.
    virtual void LoadInterstitialAd(const std::string& id) {}
    virtual void LoadVideoAd(const std::string& id) {}
    virtual void LoadRewardedAd(const std::string& id) {}
    virtual void CallService();

    // What the network has answered.
    void CacheSuccess();
    void CacheFailed(std::string_view error);
    void AdShowSuccess();
    void AdShowFailed();
    void SendStatus(AdStatus status) const { m_Listener->SendServiceStatus(status); }

    // For a network that leaves it to the game to ask a parent.
    void TriggerAgeGate(Result callback) const;

    // False between two entries, and when all is over.
    bool IsWorkingOn(std::string_view id) const { return m_IsWaitingForNetwork && m_AdBeingProcessed.Id == id; }
    const std::string& GetName() const;

    AdConfig::AdEntry m_AdBeingProcessed;
    AdConfig::AdType m_AdType = AdConfig::AdType::Interstitial;
    bool m_IsPreloadAction = false;
    bool m_DidDisplayAd = false;
    bool m_RewardGiven = false;
    Engine::Ref<AdStatusListener> m_Listener;

private:
    void InitHandler(AdEntries entries, Result callback, bool isPreloading);
    void StartNextEntry();
    void PreLoadAdService(const std::string& id);

    void OnCallbackReceived(AdStatusListener& listener);
    void OnDisplayed();
    void AttemptNextAdEntry();
    void FinishAdCycle();
    void HandleRewardResult();
    void OnAdHanderTimerDone();
    void CleanUpHandler();

    void LogTelemetry(const std::string& eventName, bool trackPreviousService) const;
    const std::string& GetServiceName() const { return m_Listener->AdInfo().ServiceName; }

    AdEntries m_AdEntryList;
    size_t m_CurrentAdEntryIndex = 0; // of the next one
    Result m_Callback;
    bool m_IsNextEntryDue = false;
    bool m_IsWaitingForNetwork = false;
    bool m_DidSucceed = false; // with the present entry
    Engine::Ref<AdWrapper> m_Wrapper;
    std::optional<Timer> m_AdHandlerTimer;
    std::optional<float> m_AudioListenerVolume; // while it keeps the game silent
    double m_AdTimeAtStart = 0.0, m_AdDuration = 0.0;
};
