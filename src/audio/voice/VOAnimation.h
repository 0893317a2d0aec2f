#pragma once
// The window with the friend who talks: slides in and out, and moves as the spoken line asks.
// Made from its template by the VOController, which also decides when it is shown.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {
class ClipPlayer;
class Template;
class Transform;
} // namespace Engine
class UIButton;

class VOAnimation : public SubjectObserver {
public:
    static constexpr float DISPLAY_AND_HIDE_DURATION = 0.6f;
    static constexpr const char* DEFAULT_ANIMATION_NAME_IDLE = "Idle";
    static constexpr const char* DEFAULT_ANIMATION_NAME = "Instruction";

    static void Describe(Engine::Class<VOAnimation>& type);

    virtual void Display();
    virtual void Hide(bool useTransition);

    // Empty for plain speaking.
    void PlayAnimation(std::string_view animationName);
    // Back to standing idle.
    void StopAnimation();
    void TransitionEnded() { PlayTransitionAnimation(m_ToAnimationName); }
    bool IsTransiting() const { return m_ToAnimationName != m_CurrentAnimationName; }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

    virtual std::string GetIdleAnimationName() const { return DEFAULT_ANIMATION_NAME_IDLE; }
    virtual std::string GetDefaultAnimationName() const { return DEFAULT_ANIMATION_NAME; }

    Engine::Event<> m_OnDisplayingEnded;
    Engine::Event<> m_OnHidingEnded;
    Engine::Event<> m_OnTransitionEnded; // another movement has begun

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

    virtual void PlayTransitionAnimation(const std::string& toAnimationName);
    virtual void PlayAssetAnimation(const std::string& animationName, bool loop);
    virtual void OnRepeatButtonClicked() { PlayRepeatableVO(); }
    // What the present recipe step said at its beginning, once more. Nothing while something is being said.
    virtual void PlayRepeatableVO();
    virtual void DisplayEnded();
    virtual void HideEnded();

    Engine::Ref<Engine::ClipPlayer> m_AssetAnimation; // the friend

private:
    using OnSlideEnded = void (VOAnimation::*)();

    void StopSliding();
    void SlideTo(Engine::Transform& anchor, OnSlideEnded ended);

    Engine::Ref<Engine::Transform> m_DisplayedAnchor, m_HiddenAnchor;
    std::shared_ptr<Engine::Template> m_AssetAnimationTemplate;
    Engine::Vector3 m_AssetAnimationOffset;
    std::string m_LayerMaskName = "GUI";
    bool m_IsPausable = true;
    Engine::Ref<UIButton> m_RepeatButton; // there may be none

    std::string m_CurrentAnimationName, m_ToAnimationName;
    std::string m_CurrentAssetAnimationName;
    Engine::Ref<Engine::Transform> m_Anchor; // where he is, or slides to
    OnSlideEnded m_OnSlideEnded = nullptr;   // only while he slides
    Engine::Vector3 m_SlideStart;
    float m_SlideTime = 0.0f;
};
