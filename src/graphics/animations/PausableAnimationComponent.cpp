/*
 * Holds a clip in place by setting its speed to 0. OnPause saves the name and speed of the current
 * clip, and OnResume finds the clip again by that name.
 */
#include "graphics/animations/PausableAnimationComponent.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"

void PausableAnimationComponent::Describe(Engine::Class<PausableAnimationComponent>& type) {
    type.Field("animation", &PausableAnimationComponent::m_Animation);
}

void PausableAnimationComponent::OnCreated() {
    m_PausableComponent = std::make_unique<PausableComponent>(*this);
    if (!m_Animation) m_Animation = GetComponent<Engine::ClipPlayer>();
}

void PausableAnimationComponent::OnPause() {
    if (!m_Animation) return;
    // Both are reset first, so that a pause with no current clip leaves no older name for OnResume
    // to act on.
    m_PlayableSpeed = 1.0f;
    m_CurrentAnimationName.clear();
    if (Engine::ClipState* playing = m_Animation->GetCurrent()) {
        m_CurrentAnimationName = playing->GetName();
        m_PlayableSpeed = playing->GetSpeed();
        // The speed must be read before this: 1.5 is saved, replaced by 0 and set again on resume.
        playing->SetSpeed(0.0f);
    }
}

void PausableAnimationComponent::OnResume() {
    if (!m_Animation || m_CurrentAnimationName.empty()) return;
    if (Engine::ClipState* frozen = m_Animation->GetState(m_CurrentAnimationName)) frozen->SetSpeed(m_PlayableSpeed);
}

void PausableAnimationComponent::OnDestroyed() {
    m_PausableComponent->Unregister();
    m_PausableComponent = nullptr;
}
