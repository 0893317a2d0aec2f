#pragma once
// A fast turn around a centre.

#include "input/gestures/TouchBehaviour.h"

class CrankFlickBehaviour final : public TouchBehaviour {
public:
    static constexpr float DEFAULT_ANGLE_FOR_COMPLETION = 135.0f; // degrees
    static constexpr float MOVING_DISTANCE_THRESHOLD = 2.0f;      // world units; shorter steps don't count
    static constexpr float MAX_FLICK_TIME = 2.0f;                 // seconds

    using TouchBehaviour::TouchBehaviour;
    void SetTotalAngleForCompletion(float degrees) { m_TotalAngleForCompletion = degrees; }
    void SetCenterPosition(Engine::Vector3 position) { m_CenterPosition = position; }
    void SetRotationDirection(eRotationDirection direction) { m_RotationDirection = direction; }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

private:
    bool IsCrankFlickSucceded() const;

    eRotationDirection m_RotationDirection = eRotationDirection::CLOCKWISE;
    float m_TimeLength = 0.0f;
    Engine::Vector3 m_CenterPosition;
    float m_TotalAngleAccumulated = 0.0f;
    float m_TotalAngleForCompletion = DEFAULT_ANGLE_FOR_COMPLETION;
    Engine::Vector3 m_LastWorldPosition{0, 1, 0};
    float m_LastAngle = 0.0f;
};
