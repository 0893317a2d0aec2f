/*
 * Judges a quick cranking motion around m_CenterPosition by its time and its angle. Moves add up
 * both, and the verdict falls when the finger lifts.
 */
#include "input/gestures/CrankFlickBehaviour.h"

#include "input/gestures/TouchController.h"
#include "input/touch/GameCameras.h"

using Engine::Vector3;
using SuccessEvent = TouchController::eTouchBehaviourSuccessEvent;

bool CrankFlickBehaviour::OnTouchBegan(const TouchEvent& evt) {
    m_TimeLength = 0.0f;
    m_TotalAngleAccumulated = 0.0f;
    m_LastWorldPosition = GameCameras::ToWorld(evt.position).XY();
    m_LastAngle = GetAngle(m_CenterPosition, m_LastWorldPosition);
    return TouchBehaviour::OnTouchBegan(evt);
}

void CrankFlickBehaviour::OnTouchMoved(const TouchEvent& evt) {
    m_TimeLength += evt.deltaTime;
    const Vector3 point = GameCameras::ToWorld(evt.position).XY();
    const float angle = GetAngle(m_CenterPosition, point);
    const bool isCounterClockwise = GetTurn(m_CenterPosition, m_LastWorldPosition, point) > 0.0f;
    // A step counts only if it is long enough and goes the wanted way. Steps back take nothing
    // off: 20 degrees forward, 15 back and 20 forward make 40.
    const bool isCounted = Distance(m_LastWorldPosition, point) >= MOVING_DISTANCE_THRESHOLD &&
                           isCounterClockwise == (m_RotationDirection == eRotationDirection::COUNTER_CLOCKWISE);
    if (isCounted) m_TotalAngleAccumulated += std::abs(Engine::AngleBetween(m_LastAngle, angle));
    // Moves on even after a step that didn't count, so tiny steps don't add up to a long one.
    m_LastWorldPosition = point;
    m_LastAngle = angle;
    if (isCounted) TouchBehaviour::OnTouchMoved(evt);
}

void CrankFlickBehaviour::OnTouchEnded(const TouchEvent& evt) {
    TouchBehaviour::OnTouchEnded(evt);
    // The time up to the lifting counts as well.
    m_TimeLength += evt.deltaTime;
    m_TouchController.Notify(IsCrankFlickSucceded() ? SuccessEvent::SUCCESS : SuccessEvent::FAIL);
}

bool CrankFlickBehaviour::IsCrankFlickSucceded() const {
    // Both limits are inclusive.
    return m_TimeLength <= MAX_FLICK_TIME && m_TotalAngleAccumulated >= m_TotalAngleForCompletion;
}
