#pragma once
// The order's card in the scene of a step: it slides in when the screen opens, and goes at its button, at the back key
// or by itself. Its observers are told each ePanelAction; without an order only Closed.

#include "core/timing/Timer.h"
#include "recipes/run/ISpecialOrders.h"
#include "shell/flow/ViewComponent.h"

class CustomSpecialOrderItem;
class SidePanel;
class SpecialOrder;
class UIButton;
namespace Engine {
class AudioClip;
class ClipPlayer;
} // namespace Engine

class SpecialOrderScenePopup : public ViewComponent {
public:
    static constexpr float AUTO_CLOSE_TIME = 3.0f;
    using ePanelAction = eOrderPanelAction;

    static void Describe(Engine::Class<SpecialOrderScenePopup>& type);

    void OnViewOpened() override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void OnAndroidBackButtonPressed();
    virtual void CloseOrderPanel();

protected:
    void OnCreated() override;
    void OnUpdate() override { m_AutoCloseTimer.Update(); }
    void OnDestroyed() override;

    virtual void ShowOrderPanel();
    virtual void OnPanelOpened();
    virtual void OnButtonPressed() { CloseOrderPanel(); }
    virtual void OnTimerDone();
    virtual void OnPanelClosed() { NotifyObservers(ePanelAction::Closed); }
    virtual void SetButtonVisbility(bool visible);

    Engine::Ref<CustomSpecialOrderItem> m_SpecialOrderItem;
    Engine::Ref<SpecialOrder> m_CurrentOrder;
    bool m_AutoClose = false;

private:
    Engine::Routine CloseWhenSilent();

    Engine::Ref<SidePanel> m_Panel;
    Engine::Ref<UIButton> m_OKButton;
    std::shared_ptr<Engine::AudioClip> m_OpeningSFX;
    Timer m_AutoCloseTimer{AUTO_CLOSE_TIME};
    float m_AutoCloseTime = AUTO_CLOSE_TIME;
    bool m_WaitForVOsBeforeClosing = true;
};

// The same at the booth, after cooking. A completed order is celebrated and goes by itself; of another one the missing
// wishes pulse, and its button leads on.
class StallSpecialOrderScenePopup : public SpecialOrderScenePopup {
public:
    enum class eStallPopupAction { Done = 0 };

    static void Describe(Engine::Class<StallSpecialOrderScenePopup>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnPanelOpened() override;
    void OnButtonPressed() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_FriendAnimation; // has a clip "Cheer"
};
