/*
 * Leads an animation from intro to cycle to end. Play starts the intro, and each OnAnimationEnded
 * tells the observers and starts the next stage by its clip name. How a clip is played, and how
 * its end is noticed, is left to derived classes.
 */
#include "graphics/animations/CycleAnimation.h"

#include "engine/base/Value.h"
#include "engine/data/Describe.h"

void CycleAnimation::Describe(Engine::Class<CycleAnimation>& type) {
    type.Base<BaseAnimation>()
        .Field("introClip", &CycleAnimation::m_IntroClip)
        .Field("cycleClip", &CycleAnimation::m_CycleClip)
        .Field("endClip", &CycleAnimation::m_EndClip)
        .Field("isHiddingWhenStopped", &CycleAnimation::m_IsHiddingWhenStopped)
        .Field("animationObject", &CycleAnimation::m_AnimationObject);
}

void CycleAnimation::OnCreated() {
    if (!m_AnimationObject) m_AnimationObject = &GetObject();
}

void CycleAnimation::Play() {
    if (!m_AnimationObject) m_AnimationObject = &GetObject(); // hidden until now, it wasn't even created
    m_AnimationObject->SetActive(true);
    Play(m_IntroClip);
}

void CycleAnimation::OnAnimationEnded(std::string animationName) {
    // Those who are told of an end may destroy this component, so self is checked before the next
    // stage starts.
    const Engine::Ref<CycleAnimation> self = this;
    BaseAnimation::OnAnimationEnded(animationName);
    if (!self) return;
    if (animationName == m_IntroClip) {
        NotifyObservers(eState::INTRO_COMPLETED);
        if (self) Play(m_CycleClip);
    } else if (animationName == m_CycleClip) {
        NotifyObservers(eState::CYCLE_COMPLETED);
        if (self) Play(m_EndClip);
    } else if (animationName == m_EndClip) {
        // Hidden before the observers hear of it, so that one that starts the animation again from
        // there doesn't see it hidden afterwards.
        if (m_IsHiddingWhenStopped && m_AnimationObject) m_AnimationObject->SetActive(false);
        NotifyObservers(eState::END_COMPLETED);
    }
}
