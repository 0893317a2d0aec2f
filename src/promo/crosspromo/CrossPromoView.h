#pragma once
// The landing page before the title: it fades in from white and shows the tray. Without games to show it moves on by
// itself.

#include "shell/flow/View.h"

class ActionUIButton;
namespace Engine {
class MeshRenderer;
}

class CrossPromoView : public View {
public:
    static constexpr const char* TIMED_EVENT_NAME = "CrossPromo.CrossPromoScene.TimeSpent";
    static constexpr const char* IMPRESSION_EVENT_NAME = "CrossPromo.CrossPromoScene.Impressions";
    static constexpr const char* CLICK_THROUGH_RATE_EVENT_NAME = "CrossPromo.CrossPromoScene.ContinueButtonPressed";
    static constexpr const char *NEXT_SCENE = "NEXT_ACTION", *LOCATION_NAME = "LandingPage";
    static void Describe(Engine::Class<CrossPromoView>& type);

    static bool ShouldSkipLandingPage(); // also when it is empty
    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnViewOpened() override;
    void OnViewClosed() override;
    virtual void TriggerLandingPageNextAction();

private:
    void OnContinueButtonFired();
    void SetCover(float alpha);

    Engine::Ref<ActionUIButton> m_CenterContinueButton;
    Engine::Ref<Engine::MeshRenderer> m_WhiteScreenRenderer;
    float m_FadeTimer = 0.0f, m_FadeDuration = 0.0f;
    bool m_ActivateFade = false, m_IsSkipped = false;
};
