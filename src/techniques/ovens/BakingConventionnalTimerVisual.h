#pragma once
// The dial of an oven: its hand starts at the time that was set and is back at rest when that is over.

#include "core/observers/Observer.h"

class TimerLamps;
class ZuvekSprite;

class BakingConventionnalTimerVisual : public Observer {
public:
    static void Describe(Engine::Class<BakingConventionnalTimerVisual>& type);

    static constexpr float BAKE_OVEN_TIMER_MAX_DURATION = 60.0f; // seconds in a whole turn

    // Where hand and knob stand for a time: clockwise, so below 0.
    static float GetAngleOf(float bakeDuration);

    void Init(float bakeDuration);
    virtual void UpdateRatio(float ratio) { UpdateTimer(ratio); }
    void UpdateTimer(float ratio);

private:
    Engine::Ref<ZuvekSprite> m_TimerHandle;
    Engine::Ref<TimerLamps> m_Lamps;
    float m_InitialAngle = 0.0f;
};
