#pragma once
// A quick stroke towards a target.

#include "input/gestures/TouchBehaviour.h"

class FlickBehaviour final : public TouchBehaviour {
public:
    static constexpr float MAX_FLICK_TIME = 1.0f;        // seconds
    static constexpr float MAX_ANGLE_DIFFERENCE = 45.0f; // degrees

    using TouchBehaviour::TouchBehaviour;
    void SetTargetPosition(Engine::Vector3 position) { m_TargetPosition = position.XY(); }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

private:
    bool IsFlickSucceded() const;

    float m_TimeLength = 0.0f;
    Engine::Vector2 m_TargetDirection, m_TargetPosition;
};
