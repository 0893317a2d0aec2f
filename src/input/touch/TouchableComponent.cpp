#include "input/touch/TouchableComponent.h"

// The owner may drop this component in any of these calls; nothing follows them.

bool TouchableComponent::FingerBegin(const TouchEvent& evt) {
    return m_DraggableObj.OnTouchBegan(evt);
}

void TouchableComponent::FingerMove(const TouchEvent& evt) {
    m_DraggableObj.OnTouchMoved(evt);
}

void TouchableComponent::FingerEnd(const TouchEvent& evt) {
    TellEnd(evt);
}

void TouchableComponent::FingerCancel(const TouchEvent& evt) {
    TellEnd(evt);
}

// Once for each finger: an owner that switches itself off when it hears of the end cancels that finger once more.
void TouchableComponent::TellEnd(const TouchEvent& evt) {
    if (m_EndingFinger == evt.fingerId) return;
    const Engine::Ref<TouchableComponent> self = this;
    const auto before = std::exchange(m_EndingFinger, evt.fingerId);
    try {
        m_DraggableObj.OnTouchEnded(evt);
    } catch (...) {
        if (self) m_EndingFinger = before;
        throw;
    }
    if (self) m_EndingFinger = before;
}
