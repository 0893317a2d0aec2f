#pragma once
// Tells its owner once for each finger, as soon as it lands.

#include "input/touch/BaseTouchComponent.h"

class ITappable {
public:
    virtual ~ITappable() = default;
    // True claims the finger.
    virtual bool OnTapped(const TouchEvent& evt) = 0;
};

class TappableComponent final : public BaseTouchComponent {
public:
    template <class Owner>
    explicit TappableComponent(Owner& owner) : BaseTouchComponent(owner), m_TappableObj(owner) {
        GetTouchHandler().SetSwallowsTouches(true);
    }

    bool FingerBegin(const TouchEvent& evt) override { return m_TappableObj.OnTapped(evt); }
    void FingerMove(const TouchEvent& evt) override {}
    void FingerEnd(const TouchEvent& evt) override {}
    void FingerCancel(const TouchEvent& evt) override {}

private:
    ITappable& m_TappableObj;
};
