#include "input/touch/TouchableComponent.h"

// The owner may drop this component in any of these calls; nothing follows them.

bool TouchableComponent::FingerBegin(const TouchEvent& evt) {
    m_EndedFinger.reset();
    return m_DraggableObj.OnTouchBegan(evt);
}

void TouchableComponent::FingerMove(const TouchEvent& evt) {
    m_DraggableObj.OnTouchMoved(evt);
}

void TouchableComponent::FingerEnd(const TouchEvent& evt) {
    m_EndedFinger = evt.fingerId;
    m_DraggableObj.OnTouchEnded(evt);
}

// An owner that switches itself off when it hears of a finger's end cancels that very finger, too.
void TouchableComponent::FingerCancel(const TouchEvent& evt) {
    if (m_EndedFinger != evt.fingerId) m_DraggableObj.OnTouchEnded(evt);
}
