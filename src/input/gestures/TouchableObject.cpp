#include "input/gestures/TouchableObject.h"

#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "input/touch/GameCameras.h"

using State = TouchableComponent::TouchableComponentState;

static Engine::EnumMembers MembersOf(TouchableObject::eAxis) {
    using enum TouchableObject::eAxis;
    return {{"X_AND_Y", int(X_AND_Y)}, {"X_ONLY", int(X_ONLY)}, {"Y_ONLY", int(Y_ONLY)}};
}

void TouchableObject::Describe(Engine::Class<TouchableObject>& type) {
    type.Base<Subject>().Field("isActive", &TouchableObject::m_IsActive);
    type.Field("touchPriority", &TouchableObject::m_TouchPriority);
    type.Field("swallowTouches", &TouchableObject::m_SwallowTouches);
    type.Field("useMultiTouches", &TouchableObject::m_UseMultiTouches);
    type.Field("cancelPreviousTouches", &TouchableObject::m_CancelPreviousTouches);
    type.Field("isUniqueSelectableObject", &TouchableObject::m_IsUniqueSelectableObject);
    type.Field("isDraggable", &TouchableObject::m_IsDraggable).Field("lockToAxis", &TouchableObject::m_LockToAxis);
}

void TouchableObject::SetActive(bool isActive) {
    m_IsActive = isActive;
    if (auto* collider = GetComponent<Engine::Collider>()) collider->SetEnabled(isActive);
}

void TouchableObject::RegisterTouchableComponent() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, true);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetSwallowsTouches(m_SwallowTouches);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
    m_TouchableComponent->GetTouchHandler().SetCancelPreviousTouches(m_CancelPreviousTouches);
}

void TouchableObject::OnDestroyed() {
    Subject::OnDestroyed();
    UnregisterTouchableComponent();
}

bool TouchableObject::OnTouchBegan(const TouchEvent& evt) {
    if (!m_IsActive) return false;
    const Engine::Vector3 point = GameCameras::ToWorld(evt.position);
    m_DraggingOffset = (GetTransform().GetPosition() - point).XY();
    m_DeltaTime = 0.0f;
    m_LastTouchWorldPosition = point;
    NotifyObservers(State::TouchBegan);
    return true;
}

void TouchableObject::OnTouchMoved(const TouchEvent& evt) {
    const Engine::Vector3 point = GameCameras::ToWorld(evt.position);
    if (m_IsDraggable) {
        Engine::Vector3 place = GetTransform().GetPosition();
        if (m_LockToAxis != eAxis::Y_ONLY) place.x = point.x + m_DraggingOffset.x;
        if (m_LockToAxis != eAxis::X_ONLY) place.y = point.y + m_DraggingOffset.y;
        GetTransform().SetPosition(place);
    }
    m_LastTouchWorldPosition = point;
    m_DeltaTime = evt.deltaTime;
    NotifyObservers(State::TouchMoved);
}

void TouchableObject::OnTouchEnded(const TouchEvent& evt) {
    m_DeltaTime = evt.deltaTime;
    NotifyObservers(State::TouchEnded);
}
