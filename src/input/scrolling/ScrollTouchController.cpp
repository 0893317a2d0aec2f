#include "input/scrolling/ScrollTouchController.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/BaseItemController.h"
#include "input/touch/GameCameras.h"

using Engine::Vector3;

void ScrollTouchController::Describe(Engine::Class<ScrollTouchController>& type) {
    using Self = ScrollTouchController;
    type.Base<BaseTouchable>().Field("scrollItemController", &Self::m_ScrollItemController).Needed();
    type.Field("draggingOutsideCancels", &Self::m_DraggingOutsideCancels);
    type.Field("assignedCamera", &Self::m_AssignedCamera).Field("handleMutipleTouch", &Self::m_HandleMutipleTouch);
    type.Field("cancelPreviousTouches", &Self::m_CancelPreviousTouches);
    type.Field("dragDeltaTolerance", &Self::m_DragDeltaTolerance).Field("touchFactor", &Self::m_TouchFactor);
}

void ScrollTouchController::OnCreated() {
    if (m_ScrollItemController) RegisterObserver(*m_ScrollItemController);
}

void ScrollTouchController::OnStarted() {
    if (!m_AssignedCamera) m_AssignedCamera = GameCameras::GetInterface();
    m_TouchComponent = std::make_unique<TouchableComponent>(*this, false);
    m_TouchComponent->RegisterTouchComponent(m_ScrollItemController ? m_ScrollItemController->GetTouchPriority()
                                                                    : TouchHandler::Priority::Interface6);
    m_TouchComponent->GetTouchHandler().SetHandleMultipleTouch(m_HandleMutipleTouch);
    m_TouchComponent->GetTouchHandler().SetCancelPreviousTouches(m_CancelPreviousTouches);
}

void ScrollTouchController::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    m_TouchComponent.reset();
}

void ScrollTouchController::CancelTouches() {
    if (m_TouchComponent) m_TouchComponent->GetTouchHandler().CancelAllTouches();
}

bool ScrollTouchController::IsItemContainerDragged() const {
    return m_ScrollItemController && m_ScrollItemController->IsItemContainerDragged();
}

bool ScrollTouchController::OnTouchBegan(const TouchEvent& evt) {
    if (!m_ScrollItemController || !m_AssignedCamera || IsItemContainerDragged() ||
        m_ScrollItemController->GetItemContainers().empty())
        return false;
    m_TouchState = TouchStates::TouchStart;
    m_TouchSubState = TouchSubStates::TouchFail;
    const Vector3 place = GetTransform().GetPosition();
    m_LastTouchedPosition = m_AssignedCamera->ScreenToWorld(evt.position);
    m_DragPositionOffset = place;
    m_ScreenPoint = m_AssignedCamera->WorldToScreen(place);
    m_OffSet = place - m_AssignedCamera->ScreenToWorld({evt.position, m_ScreenPoint.z});
    return m_ScrollItemController->OnTouchStart(*this);
}

void ScrollTouchController::OnTouchMoved(const TouchEvent& evt) {
    if (IsItemContainerDragged()) {
        m_TouchSubState = TouchSubStates::TouchFail;
        return m_ScrollItemController->OnTouchMoved(*this);
    }
    if (!m_AssignedCamera) return;
    const Vector3 point = m_AssignedCamera->ScreenToWorld({evt.position, m_ScreenPoint.z});
    m_DragPositionOffset = m_LastTouchedPosition + (point - m_LastTouchedPosition) * m_TouchFactor + m_OffSet;
    m_DragPositionOffset.z = GetTransform().GetPosition().z;
    if (!m_ScrollItemController || m_TouchSubState == TouchSubStates::TouchOutside) return;
    if (m_DraggingOutsideCancels && !IsTouchInsideCollider(evt)) {
        m_TouchSubState = TouchSubStates::TouchOutside;
        m_ScrollItemController->OnTouchMoved(*this);
    } else if (IsScroll(evt)) {
        m_TouchState = TouchStates::TouchMove;
        m_TouchSubState = TouchSubStates::TouchScroll;
        m_ScrollItemController->OnTouchMoved(*this);
    }
}

void ScrollTouchController::OnTouchEnded(const TouchEvent& evt) {
    m_TouchState = TouchStates::TouchEnd;
    if (m_ScrollItemController) m_ScrollItemController->OnTouchEnd(*this);
    m_TouchState = TouchStates::TouchFail;
    m_TouchSubState = TouchSubStates::TouchFail;
}

bool ScrollTouchController::IsScroll(const TouchEvent& evt) const {
    const Engine::Vector2 way = (m_AssignedCamera->ScreenToWorld(evt.position) - m_LastTouchedPosition).XY();
    const bool isVertical = m_ScrollItemController->IsVertical();
    const float along = isVertical ? way.y : way.x;
    return along != 0.0f && way.Length() > (isVertical ? m_DragDeltaTolerance.y : m_DragDeltaTolerance.x);
}

// Only across the tray: along it a finger may go as far as it likes.
bool ScrollTouchController::IsTouchInsideCollider(const TouchEvent& evt) const {
    const auto* collider = GetComponent<Engine::Collider>();
    if (!collider) return true;
    const Engine::Bounds bounds = collider->GetBounds();
    const Vector3 low = m_AssignedCamera->WorldToScreen(bounds.Min()),
                  high = m_AssignedCamera->WorldToScreen(bounds.Max());
    if (m_ScrollItemController->IsVertical()) return evt.position.x >= low.x && evt.position.x <= high.x;
    return evt.position.y >= low.y && evt.position.y <= high.y;
}
