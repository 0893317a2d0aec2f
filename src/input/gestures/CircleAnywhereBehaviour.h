#pragma once
// A circling motion anywhere on the object, around the point where the finger landed.

#include "input/gestures/TouchBehaviour.h"

class CircleAnywhereBehaviour final : public TouchBehaviour {
public:
    static constexpr float REQUIRED_DEGREE_FOR_COMPLETION = 100.0f;
    static constexpr float MOVEMENT_THRESHOLD = 100.0f; // square of the shortest step that counts, in world units

    using TouchBehaviour::TouchBehaviour;
    void SetRotationDirection(eRotationDirection direction) { m_RotationDirection = direction; }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

private:
    void Turn(Engine::Vector3 point);

    eRotationDirection m_RotationDirection = eRotationDirection::CLOCKWISE;
    Engine::Vector3 m_StartingCirclePosition, m_PrimaryPosition, m_SecondaryPosition, m_PreviousTouchDirection;
    bool m_RotationComplete = false;
    bool m_StartDirectionObtained = false;
    float m_CurrentAngle = 0.0f;
};
