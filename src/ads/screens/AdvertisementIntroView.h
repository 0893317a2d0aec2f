#pragma once
// The screen before the menu on which the ad "IntroVideo" has a few seconds to come. Without one it goes on at once.

#include "core/timing/Timer.h"
#include "shell/flow/View.h"

class AdStatusListener;

class AdvertisementIntroView : public View {
public:
    static void Describe(Engine::Class<AdvertisementIntroView>& type);

    void GoToNextSceneClose() { GoToNextScene(); }
    void StopTimer() { m_TimeoutTimer.Stop(); }

protected:
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnUpdate() override;

    virtual void OnInterstitialClick() { StopTimer(); }
    virtual void GoToNextScene();

private:
    void OnAdstatusReceived(AdStatusListener& listener);
    void OnPreloadResult(bool isCached, const std::string& location);
    Engine::Routine LeaveWhenFree();

    std::string m_ActionKey;
    Timer m_TimeoutTimer{0.0f};
    bool m_HasAskedForAd = false, m_IsLeaving = false;
};
