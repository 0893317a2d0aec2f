#include "input/gestures/CrankingBehaviour.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/touch/GameCameras.h"

using Engine::Vector3;

void CrankingBehaviour::Describe(Engine::Class<CrankingBehaviour>& type) {
    type.Base<Subject>().Field("handle", &CrankingBehaviour::m_Handle);
    type.Field("numRevolutionsToComplete", &CrankingBehaviour::m_NumRevolutionsToComplete);
    type.Field("centerPositionAnchor", &CrankingBehaviour::m_CenterPositionAnchor).Needed();
    type.Field("rotationDirection", &CrankingBehaviour::m_RotationDirection);
    type.Field("useMultiTouches", &CrankingBehaviour::m_UseMultiTouches);
}

void CrankingBehaviour::OnStarted() {
    RegisterTouchComponent();
    UpdateCenter();
    if (m_Handle) m_CenterToHandleDistance = Distance(m_CenterPosition, m_Handle->GetTransform().GetPosition());
    Reset();
}

void CrankingBehaviour::OnDestroyed() {
    Subject::OnDestroyed();
    UnregisterTouchComponent();
}

void CrankingBehaviour::RegisterTouchComponent() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, true);
    m_TouchableComponent->RegisterTouchComponent(TouchHandler::Priority::Medium);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
    m_TouchableComponent->GetTouchHandler().SetCancelPreviousTouches(true); // one turns it at a time
    m_TouchableComponent->GetTouchHandler().SetKeepsBusyTouches(true);
    m_TouchableComponent->GetTouchHandler().SetTakesPassingTouches(true); // the palm may have come first
}

// The anchor may move, but the handle keeps its depth. Without an anchor the centre stays where it is.
void CrankingBehaviour::UpdateCenter() {
    if (m_CenterPositionAnchor) m_CenterPosition = m_CenterPositionAnchor->GetTransform().GetPosition();
    if (m_Handle) m_CenterPosition.z = m_Handle->GetTransform().GetPosition().z;
}

float CrankingBehaviour::CompletionRatio() const {
    const float turns = float(m_NumRevolutionsToComplete);
    const float done = turns - float(m_RemainingRevolutionsToComplete);
    return (m_TotalAngleAccumulated + done * COMPLETE_REVOLUTION_ANGLE_IN_DEGREES) /
           (turns * COMPLETE_REVOLUTION_ANGLE_IN_DEGREES);
}

void CrankingBehaviour::Reset() {
    m_NumRevolutionsToComplete = std::max(m_NumRevolutionsToComplete, 1);
    m_TotalAngleAccumulated = 0.0f;
    m_RemainingRevolutionsToComplete = m_NumRevolutionsToComplete;
}

bool CrankingBehaviour::OnTouchBegan(const TouchEvent& evt) {
    if (!m_IsEnabled) return false;
    m_LastWorldPosition = GameCameras::ToWorld(evt.position).XY();
    m_LastAngle = GetAngle(m_CenterPosition, m_LastWorldPosition);
    NotifyObservers(eStates::STARTED);
    return true;
}

void CrankingBehaviour::OnTouchMoved(const TouchEvent& evt) {
    UpdateCenter();
    const Vector3 point = GameCameras::ToWorld(evt.position).XY();
    const float angle = GetAngle(m_CenterPosition, point);
    const float step = Engine::AngleBetween(m_LastAngle, angle);
    const bool isWantedCounterClockwise = m_RotationDirection == eRotationDirection::COUNTER_CLOCKWISE;
    const bool isCounterClockwise = GetTurn(m_CenterPosition, m_LastWorldPosition, point) > 0.0f;
    const bool isCounted = Distance(m_LastWorldPosition, point) >= MOVING_DISTANCE_THRESHOLD &&
                           isCounterClockwise == isWantedCounterClockwise;
    m_LastWorldPosition = point;
    m_LastAngle = angle;
    if (!isCounted) return NotifyObservers(eStates::STOPPED);
    m_LastDeltaAngle = step;
    UpdateRevolutionsCompleted(step);
    UpdateHandlePosition(step);
    if (step != 0.0f)
        NotifyObservers(isWantedCounterClockwise ? eStates::MOVING_COUNTER_CLOCKWISE : eStates::MOVING_CLOCKWISE);
}

void CrankingBehaviour::OnTouchEnded(const TouchEvent& evt) {
    NotifyObservers(eStates::STOPPED);
}

void CrankingBehaviour::UpdateRevolutionsCompleted(float deltaAngle) {
    if (m_RemainingRevolutionsToComplete < 1) return;
    m_TotalAngleAccumulated += std::abs(deltaAngle);
    if (m_TotalAngleAccumulated < COMPLETE_REVOLUTION_ANGLE_IN_DEGREES) return;
    m_TotalAngleAccumulated -= COMPLETE_REVOLUTION_ANGLE_IN_DEGREES;
    if (--m_RemainingRevolutionsToComplete == 0) NotifyObservers(eStates::COMPLETED_REQUIRED_REVOLUTIONS);
}

void CrankingBehaviour::UpdateHandlePosition(float deltaAngle) {
    if (!m_Handle) return;
    Engine::Transform& handle = m_Handle->GetTransform();
    const float angle = (GetAngle(m_CenterPosition, handle.GetPosition()) + deltaAngle) * Engine::DegreesToRadians;
    handle.SetPosition(m_CenterPosition + Vector3(std::cos(angle), std::sin(angle)) * m_CenterToHandleDistance);
}
