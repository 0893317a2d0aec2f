#pragma once
// A countdown that its owner moves on by calling Update once a frame.
// In game time or real time; it can stand still during the pause.

#include "engine/base/Event.h"

class Timer : public Engine::Object {
public:
    explicit Timer(float time, bool useUnscaledTime = false);

    Engine::Event<> m_OnDone;
    Engine::Event<Timer&> m_OnTimerDone; // after m_OnDone
    Engine::Event<> m_OnUpdate;          // in every update that leaves time on the clock

    bool IsStarted() const { return m_IsStarted; }
    bool IsPaused() const { return m_IsPaused; }
    bool IsDone() const { return m_IsDone; }
    float TimeLeft() const { return m_TimeLeft; }
    float TimeSpent() const { return m_StartTime - m_TimeLeft; }
    float DoneTimeOver() const { return m_DoneTimeOver; } // how far the last update went past zero
    float Ratio() const;                                  // 0 at the start, 1 when done

    float GetStartTime() const { return m_StartTime; }
    // For the next start; what is left now stays.
    void SetStartTime(float time) { m_StartTime = time; }
    bool IsHandlingPauseManager() const { return m_IsHandlingPauseManager; }
    void SetHandlingPauseManager(bool isHandling) { m_IsHandlingPauseManager = isHandling; }

    void Start();
    void Start(float time);
    void Restart() { Start(); }
    void Stop(); // stays paused if it is
    void Pause() { m_IsPaused = true; }
    void Resume(); // starts one that isn't running
    void Reset();
    void Update();

    virtual float DeltaTime() const;

private:
    float m_TimeLeft;
    float m_DoneTimeOver = 0.0f;
    float m_StartTime;
    bool m_IsPaused = false;
    bool m_IsStarted = false;
    bool m_IsHandlingPauseManager = false;
    bool m_IsDone = false;
    bool m_UseUnscaledTime;
};
