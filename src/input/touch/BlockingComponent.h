#pragma once
// Takes every finger and does nothing with it, so that what lies behind gets none.

#include "input/touch/BaseTouchComponent.h"

class BlockingComponent final : public BaseTouchComponent {
public:
    explicit BlockingComponent(const Engine::Component& owner) : BaseTouchComponent(owner) {
        GetTouchHandler().SetSwallowsTouches(true);
        GetTouchHandler().SetOnlyBlocks(true);
        GetTouchHandler().SetHandleMultipleTouch(true);
    }

    bool FingerBegin(const TouchEvent& evt) override { return true; }
    void FingerMove(const TouchEvent& evt) override {}
    void FingerEnd(const TouchEvent& evt) override {}
    void FingerCancel(const TouchEvent& evt) override {}
};
