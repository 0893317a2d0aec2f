#pragma once
// Tells its owner when a finger touches it, moves and goes. The common case: dragged things, gestures, cells, canvases.

#include "input/touch/BaseTouchComponent.h"

#include <optional>

class ITouchable {
public:
    virtual ~ITouchable() = default;
    // True claims the finger.
    virtual bool OnTouchBegan(const TouchEvent& evt) = 0;
    virtual void OnTouchMoved(const TouchEvent& evt) = 0;
    // Also for a finger that was canceled: its phase tells.
    virtual void OnTouchEnded(const TouchEvent& evt) = 0;
};

class TouchableComponent final : public BaseTouchComponent {
public:
    // Also what owners tell their own observers.
    enum class TouchableComponentState { TouchBegan = 0, TouchMoved = 1, TouchEnded = 2, TouchCancel = 3 };

    template <class Owner>
    TouchableComponent(Owner& owner, bool swallowsTouches) : BaseTouchComponent(owner), m_DraggableObj(owner) {
        GetTouchHandler().SetSwallowsTouches(swallowsTouches);
    }

    bool FingerBegin(const TouchEvent& evt) override;
    void FingerMove(const TouchEvent& evt) override;
    void FingerEnd(const TouchEvent& evt) override;
    void FingerCancel(const TouchEvent& evt) override;

private:
    ITouchable& m_DraggableObj;
    std::optional<int> m_EndedFinger; // the last one to lift, until another comes down
};
