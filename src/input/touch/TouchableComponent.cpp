#include "input/touch/TouchableComponent.h"

// The owner may drop this component in any of these calls; nothing follows them.

bool TouchableComponent::FingerBegin(const TouchEvent& evt) {
    m_TouchComponentState = TouchableComponentState::TouchBegan;
    return m_DraggableObj.OnTouchBegan(evt);
}

void TouchableComponent::FingerMove(const TouchEvent& evt) {
    m_TouchComponentState = TouchableComponentState::TouchMoved;
    m_DraggableObj.OnTouchMoved(evt);
}

void TouchableComponent::FingerEnd(const TouchEvent& evt) {
    if (m_TouchComponentState == TouchableComponentState::TouchCancel) return;
    m_TouchComponentState = TouchableComponentState::TouchEnded;
    m_DraggableObj.OnTouchEnded(evt);
}

void TouchableComponent::FingerCancel(const TouchEvent& evt) {
    if (m_TouchComponentState == TouchableComponentState::TouchEnded) return;
    m_TouchComponentState = TouchableComponentState::TouchCancel;
    m_DraggableObj.OnTouchEnded(evt);
}
