#pragma once
// What is seen of the tray: its sliding panels at either edge of the screen, its buttons, and the label that says that
// it advertises. It keeps no rules; the controller beside it says what to do, and hears its buttons.

#include "engine/scene/Component.h"
#include "promo/crosspromo/CrossPromoConfiguration.h"

class LocalizedText;
class ResettableRepositionToResizeCam;
class UIButton;
class UIPanel;
namespace Engine {
class MeshRenderer;
}

class CrossPromoUI : public Engine::Component {
public:
    static void Describe(Engine::Class<CrossPromoUI>& type);
    using eScreenPosition = CrossPromoLocation::eScreenPosition;
    static constexpr float HIDDEN_POS_DIFFERENCE = 160.0f;
    static constexpr const char* TRAY_SHOW_SFX = "Audio/SFX/ZVK_CP_TrayIN";
    static constexpr const char* TRAY_HIDE_SFX = "Audio/SFX/ZVK_CP_TrayOUT";
    static constexpr Engine::Vector2 ADVERTISEMENT_TEXT_BACKGROUND_PADDING{25.0f, 10.0f};

    // Switches off what only an open tray shows. A new tray needs it before its first frame is drawn.
    void PutAway();
    void Show();
    void Hide(bool hideImmediately, bool hideTrayButton, bool trayHasContent);
    bool IsTrayOpen() const { return m_IsTrayOpen; }
    // All of it, whether it is open or not.
    void SetVisible(bool visible, bool instant);
    bool IsVisible() const { return m_IsVisible; }
    // Closed, at that edge.
    void SetToAnchor(eScreenPosition position);
    void SetToTopAnchor() { SetToAnchor(eScreenPosition::TOP); }
    void SetToBottomAnchor() { SetToAnchor(eScreenPosition::BOTTOM); }

    Engine::Event<> TrayOpened, TrayClosed, TrayButtonFired, HideButtonFired;
    Engine::Event<bool> Visible, Invisible; // whether at once
    Engine::Event<float> TrayScaleChange;

protected:
    void OnStarted() override;

private:
    using ObjectRef = Engine::Ref<Engine::SceneObject>;

    void SetupBackground();
    void OnConfigurationUpdated(const CrossPromoConfiguration& config);
    void OnScreenChanged();
    void UpdateTrayScale(const CrossPromoConfiguration& config);
    void UpdateAdvertisementText(const CrossPromoConfiguration& config);
    void SetCloseButtonVisible(bool visible);
    void UpdateTrayButton();
    void OnPanelAnimationComplete(bool isHidden);
    void OnTrayButtonFired() { TrayButtonFired.Raise(); }
    void OnHideButtonFired() { HideButtonFired.Raise(); }

    Engine::Ref<Engine::MeshRenderer> m_Background, m_AdvertisementTextBackground;
    std::vector<Engine::Ref<Engine::MeshRenderer>> m_DarkenedBackgrounds;
    Engine::Ref<LocalizedText> m_AdvertisementText;
    Engine::Vector3 m_AdTextWithButtonPosition{-735.0f, 65.95f, -2.0f},
        m_AdTextNoButtonPosition{-823.5f, 65.95f, -2.0f};

    // Each edge has a panel with an anchor; the root hangs on one of them, and the tray's body slides below the root.
    Engine::Ref<UIPanel> m_TopPanel, m_BottomPanel, m_Panel;
    ObjectRef m_TopScreenAnchor, m_BottomScreenAnchor, m_Root;
    ObjectRef m_TouchBlocker, m_ScrollLimitParent;
    ObjectRef m_HideButtonAnchor;    // holds the buttons that close
    ObjectRef m_HideOffscreenAnchor; // holds what is there only while the tray is open
    Engine::Ref<ResettableRepositionToResizeCam> m_TrayButtonParent, m_AdvertisementTextResize, m_HideButtonResize;

    // Named by the side of the tray on which they sit, and by the state in which they are seen.
    ObjectRef m_TopShowTrayButtonParent, m_TopHideTrayButtonParent, m_BottomShowTrayButtonParent,
        m_BottomHideTrayButtonParent;
    Engine::Ref<UIButton> m_TopShowTrayButton, m_TopHideTrayButton, m_BottomShowTrayButton, m_BottomHideTrayButton;
    Engine::Ref<UIButton> m_HideButtonBottom, m_HideButtonTop;

    eScreenPosition m_CurrentPosition = eScreenPosition::BOTTOM;
    Engine::Vector3 m_InitialTopPanelScale, m_InitialBottomPanelScale, m_InitialScrollLimitsScale;
    float m_InverseTrayScaler = 1.0f;
    bool m_IsVisible = true, m_IsTrayOpen = false;
};
