/*
 * Adds up the angle that the finger covers around its landing point and reports success or failure
 * when it lifts. The first move that gives a direction sets the start; after that, steps that are
 * long enough go to Turn. Once the angle is reached, further moves can't undo it.
 */
#include "input/gestures/CircleAnywhereBehaviour.h"

#include "input/gestures/TouchController.h"
#include "input/touch/GameCameras.h"

using Engine::Vector3;
using SuccessEvent = TouchController::eTouchBehaviourSuccessEvent;

bool CircleAnywhereBehaviour::OnTouchBegan(const TouchEvent& evt) {
    m_CurrentAngle = 0.0f;
    m_StartingCirclePosition = GameCameras::ToWorld(evt.position);
    return TouchBehaviour::OnTouchBegan(evt);
}

void CircleAnywhereBehaviour::OnTouchMoved(const TouchEvent& evt) {
    const Vector3 point = GameCameras::ToWorld(evt.position);
    if (!m_StartDirectionObtained) {
        m_PreviousTouchDirection = (point - m_StartingCirclePosition).Normalized();
        // Without a direction, the next move tries again.
        m_StartDirectionObtained = m_PreviousTouchDirection != Vector3();
        m_PrimaryPosition = m_StartingCirclePosition;
        m_SecondaryPosition = point;
    } else if (!m_RotationComplete && (point - m_SecondaryPosition).SquareLength() >= MOVEMENT_THRESHOLD) {
        Turn(point);
    }
    TouchBehaviour::OnTouchMoved(evt);
}

void CircleAnywhereBehaviour::Turn(Vector3 point) {
    // The point before the last, the last and this one say which way the finger bends.
    float turn = GetTurn(m_SecondaryPosition, m_PrimaryPosition, point);
    m_PrimaryPosition = m_SecondaryPosition;
    m_SecondaryPosition = point;
    // On a straight path the old direction is kept, so the angle covered meanwhile counts with the
    // next bend.
    if (turn == 0.0f) return;
    if (m_RotationDirection == eRotationDirection::COUNTER_CLOCKWISE) turn = -turn;
    const Vector3 direction = (point - m_StartingCirclePosition).Normalized();
    const float angle = GetAngleBetween(m_PreviousTouchDirection.XY(), direction.XY());
    // Bending the wrong way takes angle off, but not below zero: 60 less 15 leaves 45, 10 less 25
    // leaves 0.
    m_CurrentAngle = std::max(m_CurrentAngle + (turn > 0.0f ? angle : -angle), 0.0f);
    m_PreviousTouchDirection = direction;
    m_RotationComplete = m_CurrentAngle >= REQUIRED_DEGREE_FOR_COMPLETION;
}

void CircleAnywhereBehaviour::OnTouchEnded(const TouchEvent& evt) {
    TouchBehaviour::OnTouchEnded(evt);
    const bool isComplete = std::exchange(m_RotationComplete, false);
    m_StartDirectionObtained = false;
    m_TouchController.Notify(isComplete ? SuccessEvent::SUCCESS : SuccessEvent::FAIL);
}
