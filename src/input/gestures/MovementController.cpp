#include "input/gestures/MovementController.h"

#include "core/timing/InterpolationAnimation.h"
#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchController.h"
#include "input/touch/TouchManager.h"

using Engine::Vector3;
using State = TouchableComponent::TouchableComponentState;

void MovementController::Describe(Engine::Class<MovementController>& type) {
    type.Base<SubjectObserver>().Field("touchController", &MovementController::m_TouchController);
    type.Field("dragTarget", &MovementController::m_DragTarget);
    type.Field("dragTargetCollider", &MovementController::m_DragTargetCollider);
    type.Field("animationTime", &MovementController::m_AnimationTime);
    type.Method("OnRotationCompleted", &MovementController::OnRotationCompleted);
}

void MovementController::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    StopCurrentAnimation(false);
}

void MovementController::SetTouchController(TouchController& controller) {
    if (m_TouchController) m_TouchController->UnregisterObserver(*this);
    m_TouchController = &controller;
    controller.RegisterObserver(*this);
}

void MovementController::SetActive(bool isActive) {
    if (m_TouchController) m_TouchController->SetActive(isActive);
}

void MovementController::OnNotify(ISubject& subject, const Engine::Value& args) {
    SubjectObserver::OnNotify(subject, args);
    const State* state = args.Get<State>();
    if (!state || !dynamic_cast<TouchController*>(&subject) || !m_TouchController ||
        m_TouchController->GetTouchBehaviourType() != TouchController::eTouchBehaviour::Drag)
        return;
    if (*state == State::TouchBegan) OnTouchBegan();
    if (*state == State::TouchMoved) OnTouchMoved();
    if (*state == State::TouchEnded) OnTouchEnded();
}

void MovementController::OnTouchBegan() {
    Engine::Transform& transform = m_TouchController->GetTransform();
    m_InitialTouchControllerPosition = transform.GetPosition();
    transform.SetPosition(m_InitialTouchControllerPosition + Vector3(0, 0, DRAG_Z_OFFSET));
}

void MovementController::OnTouchMoved() {
    if (IsInDraggingZone()) OnDraggedInsideZone(true);
}

void MovementController::OnTouchEnded() {
    if (IsInDraggingZone())
        OnDraggedInsideZone(false);
    else
        OnDraggedOutsideZone();
}

bool MovementController::IsInDraggingZone() const {
    if (!m_DragTargetCollider) return false;
    const Vector3 place = m_TouchController->GetTransform().GetPosition();
    const float depth = m_DragTargetCollider->GetTransform().GetPosition().z;
    return m_DragTargetCollider->Contains({place.x, place.y, depth});
}

void MovementController::OnDraggedInsideZone(bool cancelTouches) {
    m_DraggedToZone = true;
    MoveToAnchor(m_DragTarget, cancelTouches);
}

void MovementController::OnDraggedOutsideZone() {
    if (!m_DraggedToZone) MoveBackToAnchor(m_InitialTouchControllerPosition);
}

void MovementController::MoveToAnchor(Vector3 position, bool cancelTouches) {
    SetActive(false);
    if (cancelTouches) TouchManager::Instance().CancelAllTouches();
    Animate(position, &MovementController::OnMovedToAnchor);
}

void MovementController::MoveBackToAnchor(Vector3 position) {
    SetActive(false);
    Animate(position, &MovementController::OnMovedBackToAnchor);
}

void MovementController::StopCurrentAnimation(bool callOnComplete) {
    if (m_CurrentAnimation) std::exchange(m_CurrentAnimation, nullptr)->StopAnimation(callOnComplete);
}

void MovementController::Animate(Vector3 position, void (MovementController::*completed)(Engine::SceneObject&)) {
    StopCurrentAnimation(false);
    Engine::SceneObject& object = m_TouchController->GetObject();
    const Engine::Transform& transform = object.GetTransform();
    const float distance = Distance(transform.GetPosition(), position);
    m_CurrentAnimation =
        &InterpolationAnimation::InterpolateObject(object, position, transform.GetAngles(), transform.GetLocalScale(),
                                                   distance * m_AnimationTime / ANIMATION_DISTANCE,
                                                   InterpolationAnimation::EaseInOutType::Quad, {this, completed});
    m_CurrentAnimation->SetLocal(false);
    m_CurrentAnimation->StartAnimation();
}

void MovementController::Rotate(Vector3 angles, const std::string& callBack, Engine::Ease easeType) {
    if (!m_TouchController) return;
    Engine::Tweens::Rotate(m_TouchController->GetObject(),
                           {.rotation = angles,
                            .speed = ROTATION_VELOCITY,
                            .easeType = easeType,
                            .onComplete = callBack.empty() ? "OnRotationCompleted" : callBack,
                            .onCompleteTarget = &GetObject()});
}
