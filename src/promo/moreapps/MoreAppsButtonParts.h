#pragma once
// The small components of the more-apps button's template: what is tapped, what slides, what flips, and what keeps it
// in its corner.

#include "engine/physics/BoxCollider.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/panels/UIPanel.h"
#include "shell/fitting/ScaleByDeviceScreenSize.h"

class MoreAppsButton;

class MoreAppsUIButton : public UIButton {
public:
    static void Describe(Engine::Class<MoreAppsUIButton>& type);
    void OnButtonFire() override;
};

// Tells the button how far it has come.
class MoreAppsButtonUIPanel : public UIPanel {
public:
    static void Describe(Engine::Class<MoreAppsButtonUIPanel>& type);
    enum class eSlideAxis { HORIZONTAL = 0, VERTICAL = 1 };

    // Out of sight along its axis alone, farther by as much as the button was moved.
    void PrepareSlide(Engine::Vector2 offset);

    void Show(bool playSFX, bool canPause, bool useUnscaledTime) override;
    using UIPanel::Hide;
    void Hide(bool playSFX, bool canPause, bool useUnscaledTime) override;
    void HideImmediate(bool stopAnimation) override;

protected:
    void InterpolationCompleteDelegate(Engine::SceneObject& animatedObj) override;

private:
    eSlideAxis m_CustomSlideAxis = eSlideAxis::HORIZONTAL;
    Engine::Ref<MoreAppsButton> m_MoreAppsButton;
};

// Squeezes the button beside it to a line and lets it out again; in between its picture changes. A finger finds it as
// wide as ever.
class MoreAppsUISpinner : public Engine::Component {
public:
    static void Describe(Engine::Class<MoreAppsUISpinner>& type);

    void StartSpin();
    void StopSpin();

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    void ScaleTo(Engine::Vector3 scale, InterpolationAnimation::InterpolationCompleteDelegate done);
    void OnSqueezed(Engine::SceneObject&);

    float m_SpinScaleThreshold = 0.15f, m_Duration = 0.1f;
    InterpolationAnimation::EaseInOutType m_EaseType = InterpolationAnimation::EaseInOutType::Linear;
    bool m_CanPause = true;

    Engine::Ref<MoreAppsButton> m_MoreAppsButton;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
    Engine::Vector3 m_OriginalScale;
    Engine::Ref<Engine::BoxCollider> m_Collider;
    Engine::Vector3 m_ColliderSize;
};

// Puts the button's corner or edge on this object, from where it grows and shrinks with the device.
class MoreAppsUIAnchorScale : public ScaleByDeviceScreenSize {
public:
    static void Describe(Engine::Class<MoreAppsUIAnchorScale>& type);
    enum class eScreenPosition {
        TOP_LEFT,
        TOP_RIGHT,
        BOTTOM_RIGHT,
        BOTTOM_LEFT,
        RIGHT_EDGE,
        LEFT_EDGE,
        TOP_EDGE,
        BOTTOM_EDGE
    };

protected:
    void UpdateScale() override;

private:
    void SetAnchorPoint();

    eScreenPosition m_ScreenPosition = eScreenPosition::BOTTOM_LEFT;
    Engine::Ref<Engine::SceneObject> m_MoreAppsButtonContainer, m_MoreAppsButtonTransform;
};
