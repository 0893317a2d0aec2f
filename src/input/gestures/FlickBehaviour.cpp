#include "input/gestures/FlickBehaviour.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "input/gestures/TouchController.h"

using SuccessEvent = TouchController::eTouchBehaviourSuccessEvent;

bool FlickBehaviour::OnTouchBegan(const TouchEvent& evt) {
    m_TimeLength = 0.0f;
    const auto* collider = m_TouchController.GetComponent<Engine::Collider>();
    m_TargetDirection = m_TargetPosition - (collider ? collider->GetBounds().center : GetPlace()).XY();
    return TouchBehaviour::OnTouchBegan(evt);
}

void FlickBehaviour::OnTouchMoved(const TouchEvent& evt) {
    m_TimeLength += evt.deltaTime;
    TouchBehaviour::OnTouchMoved(evt);
}

void FlickBehaviour::OnTouchEnded(const TouchEvent& evt) {
    TouchBehaviour::OnTouchEnded(evt);
    m_TouchController.Notify(IsFlickSucceded() ? SuccessEvent::SUCCESS : SuccessEvent::FAIL);
}

bool FlickBehaviour::IsFlickSucceded() const {
    return m_TimeLength <= MAX_FLICK_TIME &&
           GetAngleBetween((m_EndPosition - m_StartPosition).XY(), m_TargetDirection) <= MAX_ANGLE_DIFFERENCE;
}
