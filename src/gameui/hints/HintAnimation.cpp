/*
 * Runs a cycle of waiting, showing and hiding. m_StartAnimation means that a showing is due,
 * m_Animating that one is running, and OnUpdate leads from the first to the second. Reset closes
 * the cycle by setting the next due time, and StopAnimation breaks it.
 */
#include "gameui/hints/HintAnimation.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"

namespace {

// Shared by all hints; empty when none has precedence.
Engine::Static<Engine::Ref<HintAnimation>> s_Foremost;

} // namespace

void HintAnimation::Describe(Engine::Class<HintAnimation>& type) {
    type.Field("animationDuration", &HintAnimation::m_AnimationDuration);
    type.Field("inactivityDelay", &HintAnimation::m_InactivityDelay);
    type.Field("firstInactivityDelay", &HintAnimation::m_FirstInactivityDelay);
}

void HintAnimation::ShowAt(double gameTime) {
    m_StartAnimation = true;
    m_NextInactivityPrompt = gameTime;
}

void HintAnimation::Reset() {
    m_AnimTimer = 0.0f;
    m_Animating = false;
    HideItems();
    ShowAt(Engine::Time::Game() + m_InactivityDelay);
}

void HintAnimation::StartAnimation() {
    Reset();
    // Replaces the longer delay that Reset has just set.
    ShowAt(Engine::Time::Game() + m_FirstInactivityDelay);
}

void HintAnimation::StopAnimation() {
    Reset();
    // Must follow Reset, which makes a showing due again.
    m_StartAnimation = false;
}

void HintAnimation::SetForemost(bool isForemost) {
    if (isForemost)
        *s_Foremost = this;
    else if (*s_Foremost == this)
        *s_Foremost = nullptr;
}

void HintAnimation::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return Postpone(Engine::Time::Delta()); // the wait stands still, too
    // A foremost hint that is inactive or disabled holds nobody back.
    if (*s_Foremost && *s_Foremost != this && (*s_Foremost)->IsActiveAndEnabled()) {
        if (m_Animating) Reset();
        return;
    }
    if (m_StartAnimation && !m_Animating && Engine::Time::Game() > m_NextInactivityPrompt) {
        m_StartAnimation = false;
        ShowItems();
    }
    if (m_Animating) UpdateAnimation();
}

void HintAnimation::UpdateAnimation() {
    m_AnimTimer += Engine::Time::Delta();
    if (m_AnimTimer > m_AnimationDuration) OnAnimationComplete();
}
