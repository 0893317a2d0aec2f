#pragma once
// The last screen before the menu. When it is due, it tells that there are ads, or asks the player's age, or both, in
// the order that the configuration wants; then it goes on, exactly once.

#include "ads/AdvertisementHelperConfiguration.h"
#include "engine/scene/Scene.h"
#include "shell/flow/View.h"

class AdvertisementWarningView : public View {
public:
    static constexpr const char* PASSED_AGEGATE_KEY = "PASSED_ADVERTISEMENT_AGEGATE";

    static void Describe(Engine::Class<AdvertisementWarningView>& type);
    static Engine::Event<>& OnDidPassAdWarningView();

protected:
    void OnViewOpened() override;
    void OnUpdate() override;

    virtual void ShowAdvertisementMessageBox(AdvertisementAdConfig::eWarningViewAction viewAction);
    virtual void TriggerNextSceneFlowAction();

private:
    // What comes when this screen is on top again, and the flow is free.
    enum class Next { Nothing, Message, Gate, Leave };

    static Next FindFirstStep();
    void ShowAdvertisementAgeGate();
    void OnAgeGateClosed(AgeGate::eResult result);

    std::string m_NextSceneActionKey = "GO_TO_MAIN_MENU";
    bool m_IsLoadedSingly = false;
    std::string m_DialogMessageKey = "AGEGATE_DISABLE_ADS";
    Next m_Next = Next::Nothing;
};
