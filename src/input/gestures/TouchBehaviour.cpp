#include "input/gestures/TouchBehaviour.h"

#include "engine/scene/Transform.h"
#include "input/gestures/TouchController.h"
#include "input/touch/GameCameras.h"

using Engine::Vector2;
using Engine::Vector3;

Engine::EnumMembers MembersOf(TouchBehaviour::eAxis) {
    using enum TouchBehaviour::eAxis;
    return {{"X_AND_Y", int(X_AND_Y)}, {"X_ONLY", int(X_ONLY)}, {"Y_ONLY", int(Y_ONLY)}};
}

Engine::EnumMembers MembersOf(eRotationDirection) {
    return {{"CLOCKWISE", int(eRotationDirection::CLOCKWISE)},
            {"COUNTER_CLOCKWISE", int(eRotationDirection::COUNTER_CLOCKWISE)}};
}

float GetTurn(Vector3 a, Vector3 b, Vector3 c) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

float GetAngle(Vector3 from, Vector3 to) {
    return std::atan2(to.y - from.y, to.x - from.x) * Engine::RadiansToDegrees;
}

float GetAngleBetween(Vector2 a, Vector2 b) {
    if (a == Vector2() || b == Vector2()) return 180.0f;
    const float cosine = Engine::Dot(a.Normalized(), b.Normalized());
    return std::acos(std::clamp(cosine, -1.0f, 1.0f)) * Engine::RadiansToDegrees;
}

bool TouchBehaviour::OnTouchBegan(const TouchEvent& evt) {
    m_StartPosition = GameCameras::ToWorld(evt.position);
    m_LastTouchWorldPosition = m_StartPosition; // the first movement is measured from here
    m_DeltaPosition = {};
    m_DeltaTime = 0.0f;
    return true;
}

void TouchBehaviour::OnTouchMoved(const TouchEvent& evt) {
    const Vector3 point = GameCameras::ToWorld(evt.position);
    m_DeltaTime = evt.deltaTime;
    m_DeltaPosition = (point - m_LastTouchWorldPosition).XY();
    m_LastTouchWorldPosition = point;
}

void TouchBehaviour::OnTouchEnded(const TouchEvent& evt) {
    m_DeltaTime = evt.deltaTime;
    m_EndPosition = GameCameras::ToWorld(evt.position);
}

Vector3 TouchBehaviour::GetPlace() const {
    return m_TouchController.GetTransform().GetPosition();
}

void TouchBehaviour::SetPlace(Vector3 place) {
    m_TouchController.GetTransform().SetPosition(place);
}
