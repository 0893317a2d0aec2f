#pragma once
// How long an ad network may take to answer, in real seconds and also during the pause. Owned by the listener to which
// it reports.

#include "core/timing/Timer.h"

class AdStatusListener;

class AdvertisementTimerTracker : public Engine::Object {
public:
    enum class eTimerType { NONE, AD_CACHING, AD_DISPLAY };

    explicit AdvertisementTimerTracker(AdStatusListener& listener) : m_Listener(listener) {}

    // Nothing while it runs.
    void StartTimer(eTimerType type, float time);
    void StopTimer();
    // The next frame isn't counted: it holds the time that the game was away.
    void Resume() { m_ResumeTimer = true; }

private:
    void OnUpdate();
    void OnTimerDone();
    const char* GetTypeName() const { return m_TimerType == eTimerType::AD_CACHING ? "AD_CACHING" : "AD_DISPLAY"; }

    AdStatusListener& m_Listener;
    Timer m_AdTimer{0.0f, true};
    eTimerType m_TimerType = eTimerType::NONE; // while it stands
    bool m_ResumeTimer = false;
};
