/*
 * Starting sets a due time in game time, and the physics step compares the clock with it. Once it
 * has passed, the step starts a named shake or punch tween and sets the next due time. The tween
 * reports its end through OnAnimationCompleted, which hands it on to the callback.
 */
#include "gameui/hints/InactivityObject.h"

#include "core/pause/PauseManager.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"

Engine::EnumMembers MembersOf(InactivityObject::InactivityAnimation) {
    return {{"NONE", 0}, {"SHAKE_ANIMATION", 1}, {"PULSE_ANIMATION", 2}};
}

void InactivityObject::Describe(Engine::Class<InactivityObject>& type) {
    type.Field("inactivityAnimation", &InactivityObject::m_InactivityAnimation);
    // OnPhysicsStep gives the tween this method as a string, so both spellings must stay the same.
    type.Method("OnAnimationCompleted", &InactivityObject::OnAnimationCompleted);
}

void InactivityObject::OnStarted() {
    m_NextInactivityPrompt = Engine::Time::Game() + FIRST_WAIT_DELAY;
}

void InactivityObject::StartInactivityAnimation() {
    m_IsPlaying = true;
    m_NextInactivityPrompt = Engine::Time::Game() + FIRST_WAIT_DELAY;
}

void InactivityObject::InitInactivityObject(InactivityAnimation animation) {
    m_InactivityAnimation = animation;
    StartInactivityAnimation();
}

void InactivityObject::StopAnimation() {
    m_IsPlaying = false;
    m_NextInactivityPrompt = Engine::Time::Game() + FIRST_WAIT_DELAY;
    Engine::Tweens::StopNamed(INACTIVITY_ANIMATION_NAME);
}

void InactivityObject::OnPhysicsStep() {
    if (!m_IsPlaying || m_InactivityAnimation == InactivityAnimation::NONE) return;
    if (PauseManager::Instance().IsPaused()) {
        m_NextInactivityPrompt += Engine::Time::PhysicsStep; // the wait stands still, too
        return;
    }
    if (Engine::Time::Game() <= m_NextInactivityPrompt) return;
    // Counted from the start of a prompt: one that begins at 5.0 ends at 5.8, and the next is due
    // after 8.0, unless a restart sets the full first wait again.
    m_NextInactivityPrompt = Engine::Time::Game() + INACTIVITY_DELAY;

    Engine::TweenArguments arguments;
    arguments.name = INACTIVITY_ANIMATION_NAME;
    arguments.time = ANIMATION_DURATION;
    arguments.onComplete = "OnAnimationCompleted";
    if (m_InactivityAnimation == InactivityAnimation::SHAKE_ANIMATION) {
        arguments.amount = {SHAKE_AMOUNT, SHAKE_AMOUNT, 0.0f};
        Engine::Tweens::ShakePosition(GetObject(), arguments);
    } else {
        arguments.amount = {PUNCH_AMOUNT, PUNCH_AMOUNT, 0.0f};
        Engine::Tweens::PunchScale(GetObject(), arguments);
    }
}

void InactivityObject::OnAnimationCompleted() {
    // InactivityManager does so when it picks this object again, so the callback runs from a copy.
    const auto over = m_OnAnimationOver; // it may set another one
    over();
}
