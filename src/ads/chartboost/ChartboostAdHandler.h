#pragma once
// Works a request with the network's client, and holds the game still for as long as its ad is seen.
// Of all that the client tells it hears only what is about the placement that it works on.

#include "ads/chartboost/client/Chartboost.h"
#include "ads/network/AdHandler.h"
#include "telemetry/TelemetryParameters.h"

class ChartboostAdHandler : public AdHandler {
public:
    // Each time an ad lets the game go on.
    static Engine::Event<>& CustomUnPauseAction();
    // One that isn't rewarded is on the screen, or waits behind the gate.
    static bool HasDisplayedNonRewardedAd();

protected:
    void OnCreated() override;
    void OnLateUpdate() override;
    void OnDestroyed() override;

    void LoadInterstitialAd(const std::string& id) override;
    void LoadRewardedAd(const std::string& id) override;
    void CallService() override;

private:
    bool IsRewarded() const { return m_AdType == AdConfig::AdType::Reward; }
    void Listen(Chartboost::AdEvents& events, bool isRewarded);
    void LogResponse(std::string_view what) const;
    void LogAnnouncement(const char* eventName, TelemetryParameters more = {}) const;

    void OnDidCache();
    void OnDidFailToLoad(CBImpressionError error);
    bool OnShouldDisplay();
    void OnDidCompleteRewardedVideo(const CBLocation& location, int reward);
    void OnDidClick();
    void OnDidPauseClickForConfirmation();
    void OnDidDismiss();
    void OnDidClose();

    void OnEnginePause();
    void OnEngineUnpause();

    bool m_IsAskingParent = false;
    bool m_IsHoldingGame = false;
    bool m_DidPauseGame = false; // else it was paused already, and is to stay so
    bool m_WasBackButtonEnabled = true;
};
