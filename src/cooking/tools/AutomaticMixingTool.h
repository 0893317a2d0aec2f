#pragma once
// An electric mixer: every turn counts one and a half, it stays upright, and its motor is all its sound.

#include "cooking/tools/MixingTool.h"

class AutomaticMixingTool : public MixingTool {
public:
    static constexpr float SPEED_MULTIPLIER = 1.5f;

protected:
    // It keeps the circle that it was given on its way in.
    void OnToolTouchMoved() override { FollowHandle(); }
    void OnMixing(float deltaAngle, float deltaTime) override {
        if (deltaTime > 0.0f) Stir(deltaAngle * SPEED_MULTIPLIER, deltaTime);
    }
    void TiltHandle() override {}
};
