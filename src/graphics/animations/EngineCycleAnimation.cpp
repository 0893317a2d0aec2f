/*
 * Plays the stages of CycleAnimation on a clip player. OnUpdate sees when the current clip no
 * longer plays and reports its end, upon which the base starts the next stage through Play.
 */
#include "graphics/animations/EngineCycleAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"

void EngineCycleAnimation::Describe(Engine::Class<EngineCycleAnimation>& type) {
    type.Base<CycleAnimation>().Field("animation", &EngineCycleAnimation::m_Animation);
}

void EngineCycleAnimation::OnCreated() {
    CycleAnimation::OnCreated();
    if (!m_Animation && m_AnimationObject) m_Animation = m_AnimationObject->GetComponent<Engine::ClipPlayer>();
}

void EngineCycleAnimation::OnUpdate() {
    if (m_Animation && !m_CurrentAnimation.empty() && !m_Animation->IsPlaying(m_CurrentAnimation))
        OnAnimationEnded(m_CurrentAnimation);
}

void EngineCycleAnimation::Play(const std::string& animationName) {
    // A stage without a clip ends at once, and the base goes on to the next one.
    if (!m_Animation || !m_Animation->GetState(animationName)) {
        OnAnimationEnded(animationName);
        return;
    }
    m_CurrentAnimation = animationName;
    m_Animation->Play(animationName);
}

void EngineCycleAnimation::Stop() {
    if (!m_Animation || m_CurrentAnimation.empty()) return;
    // Reporting the cycle as ended makes the base play the end clip, even out of the intro, whose
    // own end is then not told. The end clip matches neither name and plays on.
    if (IsPlaying(m_IntroClip) || IsPlaying(m_CycleClip)) OnAnimationEnded(m_CycleClip);
}

bool EngineCycleAnimation::IsPlaying() const {
    return m_Animation && m_Animation->IsPlaying();
}

bool EngineCycleAnimation::IsPlaying(const std::string& animationName) const {
    return m_Animation && m_Animation->IsPlaying(animationName);
}
