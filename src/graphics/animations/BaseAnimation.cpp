/*
 * Ends an animation: the current name is cleared first, so listeners to the end find it empty.
 */
#include "graphics/animations/BaseAnimation.h"

#include "engine/data/Describe.h"

void BaseAnimation::Describe(Engine::Class<BaseAnimation>& type) {
    type.Base<Subject>();
}

// Taken by value, so the name survives the clearing even if m_CurrentAnimation itself is passed.
void BaseAnimation::OnAnimationEnded(std::string animationName) {
    m_CurrentAnimation.clear();
    m_OnAnimationEnd.Raise(animationName);
}
