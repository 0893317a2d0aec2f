#pragma once
// A group of interface objects that slides in and out of view.

#include "core/observers/Observer.h"
#include "core/timing/InterpolationAnimation.h"

#include <memory>

namespace Engine {
class AudioClip;
}

class UIPanel : public Observer {
public:
    static void Describe(Engine::Class<UIPanel>& type);
    using PanelAnimationCompleteDelegate = Engine::Callback<bool>;

    bool IsHidden() const { return m_IsHidden; } // or on its way there
    // Whether it hides itself before anybody sees it.
    bool HidesOnStart() const { return m_HideOnStart || m_HiddenAtStart; }

    // Both count from the next slide on.
    Engine::Vector3 GetHiddenPositionDiff() const { return m_HiddenPositionDiff; }
    void SetHiddenPositionDiff(Engine::Vector3 way) { m_HiddenPositionDiff = way; }
    void SetAnimationDuration(float seconds) { m_AnimationDuration = seconds; }

    virtual void Show(bool playSFX, bool canPause, bool useUnscaledTime);
    virtual void Hide(bool playSFX, bool canPause, bool useUnscaledTime);
    virtual void Hide(float duration, bool playSFX, bool canPause, bool useUnscaledTime);
    virtual void HideImmediate(bool stopAnimation);
    void Toggle(bool display);

    // Told at the end of each slide whether the panel is hidden, also of one that another slide replaces.
    void SetPanelAnimationComplete(PanelAnimationCompleteDelegate callback) {
        m_PanelAnimationCompleteDelegate = std::move(callback);
    }

protected:
    void OnStarted() override;
    void OnDestroyed() override;
    virtual void InterpolationCompleteDelegate(Engine::SceneObject& animatedObj);

private:
    void Initialize();
    void Animate(Engine::Vector3 position, float duration, bool canPause, bool useUnscaledTime);
    Engine::Vector3 GetPlace() const;
    void SetPlace(Engine::Vector3 place);

    Engine::Vector3 m_HiddenPositionDiff;
    float m_AnimationDuration = 0.3f;
    bool m_IsLocal = true;
    bool m_HideOnStart = false;
    bool m_HiddenAtStart = false; // the scene has it where it is hidden
    std::shared_ptr<Engine::AudioClip> m_SFXShow, m_SFXHide;
    InterpolationAnimation::EaseInOutType m_EaseType = InterpolationAnimation::EaseInOutType::Quad;
    PanelAnimationCompleteDelegate m_PanelAnimationCompleteDelegate;
    Engine::Vector3 m_DisplayedPosition;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
    bool m_IsInitialized = false;
    bool m_IsHidden = false;
};
