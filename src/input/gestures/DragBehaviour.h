#pragma once
// The object follows the finger, on both axes or on one.

#include "input/gestures/TouchBehaviour.h"

class DragBehaviour final : public TouchBehaviour {
public:
    using TouchBehaviour::TouchBehaviour;

    bool IsDraggable() const { return m_IsDraggable; }
    void SetDraggable(bool isDraggable) { m_IsDraggable = isDraggable; }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;

private:
    bool m_IsDraggable = true;
};
