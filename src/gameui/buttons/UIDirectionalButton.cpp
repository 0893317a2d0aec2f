/*
 * Follows a finger over one collider and turns its place into left, right or none. Each touch goes
 * through UpdateDirection, which presses one button, cancels the other and tells observers, but
 * only when the direction differs from the last one.
 */
#include "gameui/buttons/UIDirectionalButton.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/physics/Collider.h"
#include "gameui/buttons/UIButton.h"
#include "input/touch/GameCameras.h"

void UIDirectionalButton::Describe(Engine::Class<UIDirectionalButton>& type) {
    using Self = UIDirectionalButton;
    type.Base<BaseTouchable>().Field("touchPriority", &Self::m_TouchPriority);
    type.Field("buttonLeft", &Self::m_ButtonLeft).Needed().Field("buttonRight", &Self::m_ButtonRight).Needed();
    type.Field("swallowsTouches", &Self::m_SwallowsTouches).Field("useMultiTouches", &Self::m_UseMultiTouches);
}

void UIDirectionalButton::OnStarted() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, m_SwallowsTouches);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_UseMultiTouches);
}

void UIDirectionalButton::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    m_TouchableComponent.reset();
}

bool UIDirectionalButton::OnTouchBegan(const TouchEvent& evt) {
    // Handled like a move, so the side goes down at once.
    OnTouchMoved(evt);
    return true;
}

void UIDirectionalButton::OnTouchMoved(const TouchEvent& evt) {
    UpdateDirection(GameCameras::GetInterface()->ScreenToWorld(evt.position).XY());
}

void UIDirectionalButton::OnTouchEnded(const TouchEvent&) {
    // Without a direction no button is held, so none is cancelled; observers are told NONE all the
    // same.
    if (m_CurrentDirection != eDirection::NONE)
        (m_CurrentDirection == eDirection::LEFT ? m_ButtonLeft : m_ButtonRight)->OnButtonCancel();
    NotifyObservers(m_CurrentDirection = eDirection::NONE);
}

void UIDirectionalButton::UpdateDirection(Engine::Vector2 place) {
    const Engine::Bounds box = GetComponent<Engine::Collider>()->GetBounds();
    // The exact middle belongs to the right: with the centre at 5, x 4.9 is left and 5 is right.
    const eDirection side = place.x < box.center.x ? eDirection::LEFT : eDirection::RIGHT;
    // The box's own depth is used, so only x and y decide whether the finger is inside.
    const eDirection direction = box.Contains({place, box.center.z}) ? side : eDirection::NONE;
    // Keeps a finger resting on one half from pressing its button again at every move.
    if (direction == m_CurrentDirection) return;
    // A disabled button refuses the press, but its result is dropped and the direction still
    // changes.
    direction == eDirection::LEFT ? void(m_ButtonLeft->OnButtonDown()) : m_ButtonLeft->OnButtonCancel();
    direction == eDirection::RIGHT ? void(m_ButtonRight->OnButtonDown()) : m_ButtonRight->OnButtonCancel();
    // Assigned before the call, so observers that ask Direction get the new one.
    NotifyObservers(m_CurrentDirection = direction);
}
