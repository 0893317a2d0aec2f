/*
 * Starts clips by name and finds their end by polling. Play keeps the name in m_CurrentAnimation,
 * and OnUpdate reports the end once the player no longer plays that clip. Without a player the
 * calls do nothing.
 */
#include "graphics/animations/EngineAnimation.h"

#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"

void EngineAnimation::Describe(Engine::Class<EngineAnimation>& type) {
    type.Base<BaseAnimation>().Field("animationObject", &EngineAnimation::m_AnimationObject);
}

void EngineAnimation::OnCreated() {
    if (!m_AnimationObject) m_AnimationObject = GetComponentInChildren<Engine::ClipPlayer>(Engine::Inactive::Included);
}

void EngineAnimation::OnUpdate() {
    // An empty name means that there is no end to wait for.
    if (PauseManager::Instance().IsPaused() || !m_AnimationObject || m_CurrentAnimation.empty()) return;
    if (!m_AnimationObject->IsPlaying(m_CurrentAnimation)) OnAnimationEnded(m_CurrentAnimation);
}

void EngineAnimation::Play() {
    if (!m_AnimationObject) return;
    m_AnimationObject->Play();
    if (const Engine::ClipState* state = m_AnimationObject->GetCurrent()) m_CurrentAnimation = state->GetName();
}

void EngineAnimation::Play(const std::string& animationName) {
    if (!m_AnimationObject || animationName.empty()) return;
    // An unknown clip leaves what is playing, and its name, as they are.
    if (!m_AnimationObject->GetState(animationName))
        return Engine::Log::Warning("'{0}' has no clip '{1}' to play.", GetObject().GetPath(), animationName);
    m_AnimationObject->Play(animationName);
    m_CurrentAnimation = animationName;
}

void EngineAnimation::Stop() {
    if (!m_AnimationObject) return;
    m_AnimationObject->Stop();
    // With the name gone, OnUpdate can't take the stop for an end, so a stopped clip reports none.
    m_CurrentAnimation.clear();
}
