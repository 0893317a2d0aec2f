#pragma once
// The knob that sets an oven's timer: it turns after the finger, clockwise up to the recipe's time and no further.
// Its close-up owns and observes it. Its angles go from 0, at rest, down towards -360.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class HintAnimation;
class TimerLamps;
class ZuvekSprite;
namespace Engine {
class AudioClip;
}

class BakingConventionnalTimerHandle : public Subject, public ITouchable {
public:
    static void Describe(Engine::Class<BakingConventionnalTimerHandle>& type);

    // It is set when it is let go on its mark, or arrives there after a quick finger; released anywhere else.
    enum class events { TIMER_SET = 0, TIMER_TOUCHED = 1, TIMER_RELEASED = 2 };
    static constexpr float ROTATION_SPEED = 200.0f;          // degrees a second
    static constexpr float HANDLE_ANGLE_ADJUSTMENT = -90.0f; // at rest it points up

    void Init(float bakeDuration);
    void End() { m_NewAngle = m_BakeAngle; }
    // In whole degrees, above -360 and up to 0.
    static float GetStandardAngle(float angle);

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    // At which the knob points at the finger; near the mark it catches there.
    float GetFingerAngle(const TouchEvent& evt) const;
    bool IsOnKnob(const TouchEvent& evt) const;
    void TurnTowards(float angle);
    void StopCrankSFX();
    // Whether the first is nearer to the rest than to the second.
    static bool IsAngleCloserToLeft(float left, float right);

    Engine::Ref<ZuvekSprite> m_TimerHandleAsset; // what turns
    Engine::Ref<HintAnimation> m_HintAnimation;
    Engine::Ref<TimerLamps> m_Lamps;
    std::shared_ptr<Engine::AudioClip> m_SFXCrank;
    bool m_UseMultiTouches = true;
    float m_CatchAngle = 12.0f; // to either side of the mark

    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    float m_Angle = 0.0f; // never rounded, or short frames would not move it
    float m_NewAngle = 0.0f;
    float m_BakeAngle = 0.0f;
    Engine::Vector2 m_TouchBeginPlace;
    bool m_HasFingerTurned = false; // one that only taps doesn't set the timer
    bool m_RunsToMark = false;      // by itself
    bool m_IsPlayingCrankSFX = false;
};
