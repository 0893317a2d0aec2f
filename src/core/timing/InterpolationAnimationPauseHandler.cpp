/*
 * Passes pause and resume on to the animation beside it; the flag makes a resume without a pause
 * before it leave the animation alone.
 */
#include "core/timing/InterpolationAnimationPauseHandler.h"

#include "core/timing/InterpolationAnimation.h"
#include "engine/scene/SceneObject.h"

void InterpolationAnimationPauseHandler::OnPaused() {
    m_IsPaused = true;
    if (auto* animation = GetComponent<InterpolationAnimation>()) animation->Pause(true);
}

void InterpolationAnimationPauseHandler::OnResumed() {
    if (!std::exchange(m_IsPaused, false)) return;
    if (auto* animation = GetComponent<InterpolationAnimation>()) animation->Pause(false);
}
