#pragma once
// The popup with the ribbon for a finished dish: it slides down, stays while it is admired and talked about, and goes
// up again. Who has fulfilled a friend's order gets the blue one.

#include "core/timing/InterpolationAnimation.h"
#include "core/timing/Timer.h"
#include "shell/flow/View.h"

class LocalizedText;
class UIButton;
class ZuvekSprite;

class RibbonView : public View {
public:
    static void Describe(Engine::Class<RibbonView>& type);

    static constexpr const char* BLUE_RIBBON_SPRITE_NAME = "BlueRibbon";
    static constexpr const char* RED_RIBBON_SPRITE_NAME = "RedRibbon";
    static constexpr float SLIDING_DURATION = 0.5f;
    static constexpr const char* CLOSE_ACTION = "CLOSE";
    static constexpr float EXIT_WAITING_TIME = 3.0f;
    static constexpr float Y_OFFSET = 100.0f; // of the hidden panel from the screen
    static constexpr const char* BLUE_ATLAS_PATH = "SpriteCollections/Ribbon/BlueRibbonPopUp/BlueRibbonPopUpData";
    static constexpr const char* ORDER_COMPLETED_KEY = "ORDER_RIBBON_POPUP";

    enum class eViewState { LOADING = 0, OPENING = 1, CLOSING = 2, WAITING = 3 };

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void OnViewOpened() override;

    virtual void SetStartingPosition();
    virtual void SetupButton();
    virtual void SetRibbon();
    virtual void DisplayPopup();
    virtual void OnPanelDisplayed(Engine::SceneObject& panel);
    virtual void OnPanelHidden(Engine::SceneObject& panel);
    virtual void HidePopup();
    virtual void OnExitTimerDone();
    virtual void OnCloseButtonClicked();

private:
    void SlideTo(Engine::Vector3 position, void (RibbonView::*ended)(Engine::SceneObject&));
    Engine::Routine WaitForVOs();

    Engine::Ref<UIButton> m_CloseButton; // live only while the ribbon rests
    Engine::Ref<ZuvekSprite> m_PanelSprite, m_CloseButtonSprite;
    Engine::Ref<LocalizedText> m_TitleText;
    Engine::Ref<Engine::SceneObject> m_Panel;
    Engine::Vector3 m_StartingPanelPosition;
    eViewState m_ViewState = eViewState::LOADING;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
    Timer m_ExitTimer{EXIT_WAITING_TIME};
    bool m_OrderCompleted = false;
    Engine::Color m_BlueRibbonTextColor;
};
