/*
 * Swings the scale along a sine around its initial size, and separately counts down to
 * PlayCustomVO. Both stand still during a pause.
 */
#include "gameui/hints/PulseNextButtonAnimation.h"

#include "audio/voice/VOController.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/scene/Transform.h"

void PulseNextButtonAnimation::OnStarted() {
    m_InitialScale = GetTransform().GetLocalScale();
    ResumePrompt();
    StartPulsing();
}

void PulseNextButtonAnimation::OnDestroyed() {
    StopPulsing();
    PausePrompt();
}

void PulseNextButtonAnimation::StartPulsing() {
    m_CurrentPulseVelocity = 0.0f;
    m_IsPulsing = true;
}

void PulseNextButtonAnimation::StopPulsing() {
    m_IsPulsing = false;
    GetTransform().SetLocalScale(m_InitialScale);
}

void PulseNextButtonAnimation::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (m_IsPulsing) {
        m_CurrentPulseVelocity += Engine::Time::Delta();
        // The swing is added, not multiplied: a size of 1 moves between 0.95 and 1.05, about once
        // in 1.26 seconds.
        GetTransform().SetLocalScale(m_InitialScale +
                                     PULSE_SCALE * std::sin(PULSE_SIN_VELOCITY * m_CurrentPulseVelocity));
    }
    UpdatePrompt();
}

void PulseNextButtonAnimation::UpdatePrompt() {
    if (m_CurrentTimeRemainingToPlayVO <= 0.0f) return;
    // While no voice may play the countdown is refilled, so the full delay has to pass afterwards.
    if (!VOController::Instance().CanPlayVO()) return ResumePrompt();
    m_CurrentTimeRemainingToPlayVO -= Engine::Time::Delta();
    if (m_CurrentTimeRemainingToPlayVO > 0.0f) return;
    // Refilled first, so that a subclass can call PausePrompt from PlayCustomVO and end the
    // repeats.
    ResumePrompt();
    PlayCustomVO();
}
