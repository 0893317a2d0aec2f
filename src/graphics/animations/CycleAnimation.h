#pragma once
// An animation in three stages: it begins, goes round until it is stopped, and ends. Its observers get each stage's
// end. A stage that has no clip is passed over.

#include "graphics/animations/BaseAnimation.h"

class CycleAnimation : public BaseAnimation {
public:
    enum class eState { INTRO_COMPLETED, CYCLE_COMPLETED, END_COMPLETED };
    static void Describe(Engine::Class<CycleAnimation>& type);

    using BaseAnimation::Play;
    void Play() override; // all of it
    void OnAnimationEnded(std::string animationName) override;

protected:
    void OnCreated() override;
    // The stages that Stop cuts short.
    bool IsBeforeEnd(const std::string& stage) const { return stage == m_IntroClip || stage == m_CycleClip; }

    std::string m_IntroClip = "start", m_CycleClip = "cycle", m_EndClip = "end";
    bool m_IsHiddingWhenStopped = true;
    Engine::Ref<Engine::SceneObject> m_AnimationObject; // what is shown and hidden; its own object unless set
};
