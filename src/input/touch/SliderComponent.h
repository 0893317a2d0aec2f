#pragma once
// Hands one finger at a time to its owner.

#include "input/touch/TouchableComponent.h"

class SliderComponent final : public BaseTouchComponent {
public:
    template <class Owner>
    explicit SliderComponent(Owner& owner) : BaseTouchComponent(owner), m_DraggableObj(owner) {
        GetTouchHandler().SetSwallowsTouches(true);
    }

    bool FingerBegin(const TouchEvent& evt) override {
        return GetTouchHandler().GetClaimedTouches().empty() && m_DraggableObj.OnTouchBegan(evt);
    }
    void FingerMove(const TouchEvent& evt) override { m_DraggableObj.OnTouchMoved(evt); }
    void FingerEnd(const TouchEvent& evt) override { m_DraggableObj.OnTouchEnded(evt); }
    void FingerCancel(const TouchEvent& evt) override { m_DraggableObj.OnTouchEnded(evt); }

private:
    ITouchable& m_DraggableObj;
};
