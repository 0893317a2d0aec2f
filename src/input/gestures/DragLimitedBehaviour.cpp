#include "input/gestures/DragLimitedBehaviour.h"

#include "engine/graphics/renderers/Camera.h"
#include "input/gestures/TouchController.h"
#include "input/touch/GameCameras.h"

using Engine::Vector2;
using Engine::Vector3;

DragLimitedBehaviour::DragLimitedBehaviour(TouchController& controller)
    : TouchBehaviour(controller), m_IsDraggable(controller.IsDraggable()) {}

void DragLimitedBehaviour::SetTargetPosition(Vector3 position) {
    m_TargetPosition = position;
    m_InitialPosition = GetPlace();
    m_PositionSet = false;
    m_HitTarget = false;
    m_HasMoved = false;
    m_TotalDistanceToTarget = Distance(m_InitialPosition.XY(), position.XY()); // the finger may stay down
    m_CompletionPercentage = 0.0f;
}

float DragLimitedBehaviour::GetAngleOff(Vector3 point) const {
    const Vector2 place = GetPlace().XY();
    return GetAngleBetween(place - m_TargetPosition.XY(), place - point.XY());
}

bool DragLimitedBehaviour::IsPointInBounds(Vector3 point) const {
    return GetAngleOff(point) < m_HalfAngle;
}

bool DragLimitedBehaviour::OnTouchBegan(const TouchEvent& evt) {
    if (!m_IsDraggable) return false;
    m_HasMoved = false;
    if (!std::exchange(m_PositionSet, true)) {
        m_TotalDistanceToTarget = Distance(GetPlace().XY(), m_TargetPosition.XY());
        m_CompletionPercentage = 0.0f;
    }
    return TouchBehaviour::OnTouchBegan(evt);
}

void DragLimitedBehaviour::OnTouchMoved(const TouchEvent& evt) {
    if (evt.deltaTime <= 0.0f || m_HitTarget || !m_IsDraggable) return;
    const Vector3 place = GetPlace();
    const float left = Distance(place.XY(), m_TargetPosition.XY());
    // One that stands on its target from the start has no way to go: it is there.
    m_CompletionPercentage = m_TotalDistanceToTarget > 0.0f ? 1.0f - left / m_TotalDistanceToTarget : 1.0f;
    if (m_CompletionPercentage >= m_HitTargetThreshold) {
        m_HitTarget = true;
        m_TouchController.NotifyObservers(eDragEvent::HitTarget);
        return;
    }
    const Engine::Camera* camera = GameCameras::GetMain();
    const Vector3 point = camera ? camera->ScreenToWorld({evt.position, place.z}) : place;
    const float way = Distance(place.XY(), point.XY()) * std::cos(GetAngleOff(point) * Engine::DegreesToRadians);
    const Vector2 next = place.XY() + (m_TargetPosition - place).Normalized().XY() * way;
    // A finger that is already past the target brings the object onto it.
    const Vector3 reached = way > 0.0f ? ClampToTargetPosition({next, place.z}) : Vector3(next, place.z);
    if (!(Distance(reached.XY(), m_TargetPosition.XY()) < left)) {
        if (m_HasMoved && way < -TurnBackDistance) m_TouchController.NotifyObservers(eDragEvent::TurnBack);
        return;
    }
    SetPlace(reached);
    m_HasMoved = true;
    m_TouchController.NotifyObservers(eDragEvent::MoveTowardTarget);
    TouchBehaviour::OnTouchMoved(evt);
}

void DragLimitedBehaviour::OnTouchEnded(const TouchEvent& evt) {
    if (!m_IsDraggable || m_HitTarget) return;
    m_TouchController.NotifyObservers(eDragEvent::Pause);
    TouchBehaviour::OnTouchEnded(evt);
}

Vector3 DragLimitedBehaviour::ClampToTargetPosition(Vector3 position) const {
    auto clamped = [](float wanted, float initial, float target) {
        return initial < target ? std::min(wanted, target) : initial > target ? std::max(wanted, target) : target;
    };
    return {clamped(position.x, m_InitialPosition.x, m_TargetPosition.x),
            clamped(position.y, m_InitialPosition.y, m_TargetPosition.y), position.z};
}
