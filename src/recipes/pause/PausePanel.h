#pragma once
// The panel of the pause: the friend's order, voices on and off, the way home. While it is open the whole game stands
// still. It lies in the popup's scene; the popup opens and closes it.

#include "gameui/panels/SidePanel.h"

#include <memory>

class ISpecialOrder;
class ISpecialOrderItem;
namespace Engine {
class AudioClip;
}

class PausePanel : public SidePanel {
public:
    static void Describe(Engine::Class<PausePanel>& type);

    static constexpr const char* ORDER_INTRO_VO_PATH = "FriendsOrders/Orders01";
    static constexpr const char* ORDER_HINT_VO_PATH = "FriendsOrders/Order_hint";
    static constexpr const char* MORE_APPS_LOCATION = "InGame";
    enum class ePanelEvent { START_CLOSING = 0 }; // the player wants to go home

    bool IsHomeButtonPressed() const { return m_IsHomeButtonPressed; }

    void Open() override;
    void Close() override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

    void OnPreOpen() override;
    void OnPostClose() override;
    void OnPreHide() override { OnPostClose(); }
    virtual void OnNavigationButtonClicked();

private:
    void MakeOrderCard();
    void UpdateOrderCard();
    void ShowOverlay(bool isShown);
    static bool CanShowMoreApps();

    Engine::Ref<Engine::SceneObject> m_Overlay;
    Engine::Ref<SidePanel> m_OpenButtonPanel;
    Engine::Ref<UIButton> m_HomeButton;
    std::shared_ptr<Engine::AudioClip> m_OpenClip, m_CloseClip;
    Engine::Ref<Engine::SceneObject> m_SpecialOrderParent; // the panel itself, if the scene names none

    Engine::Ref<Engine::SceneObject> m_SpecialOrderItem; // the card
    Engine::Ref<ISpecialOrder> m_SpecialOrder;
    bool m_IsHomeButtonPressed = false;
};
