/*
 * Counts down by one delta per Update, then stops itself and raises the done events. Both ways to
 * start go through Reset and Stop, so they bring back the full time and lift a pause.
 */
#include "core/timing/Timer.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Math.h"
#include "engine/base/Time.h"

Timer::Timer(float time, bool useUnscaledTime)
    : m_TimeLeft(time), m_StartTime(time), m_UseUnscaledTime(useUnscaledTime) {}

float Timer::Ratio() const {
    // A start time of zero counts as done, which also avoids dividing by it.
    return m_StartTime == 0.0f ? 1.0f : Engine::Clamp01(1.0f - m_TimeLeft / m_StartTime);
}

void Timer::Start() {
    Reset();
    m_IsStarted = true;
}

void Timer::Start(float time) {
    m_StartTime = time;
    Start();
}

void Timer::Stop() {
    m_IsStarted = false;
    m_IsDone = false;
    m_TimeLeft = m_StartTime;
}

void Timer::Resume() {
    m_IsPaused = false;
    if (!m_IsStarted) Start();
}

void Timer::Reset() {
    Stop();
    m_IsPaused = false;
    m_DoneTimeOver = 0.0f;
}

void Timer::Update() {
    if (!m_IsStarted || m_IsPaused) return;
    if (m_IsHandlingPauseManager && PauseManager::Instance().IsPaused()) return;

    const float timeLeft = m_TimeLeft - DeltaTime();
    if (timeLeft > 0.0f) {
        m_TimeLeft = timeLeft;
        m_OnUpdate.Raise();
        return;
    }
    m_DoneTimeOver = -timeLeft;
    m_TimeLeft = 0.0f;
    // The state is settled before the events, so a handler of m_OnDone may call Restart.
    m_IsStarted = false;
    m_IsDone = true;
    // A handler may destroy the timer, so this tells whether it is still there.
    Engine::Ref<Timer> self = this;
    m_OnDone.Raise();
    if (self) m_OnTimerDone.Raise(*this);
}

float Timer::DeltaTime() const {
    return m_UseUnscaledTime ? Engine::Time::UnscaledDelta() : Engine::Time::Delta();
}
