#pragma once
// What one finger does in one frame, as the game's touch handlers get it.

#include "engine/input/Touch.h"

struct TouchEvent {
    int fingerId = 0;
    Engine::Vector2 position; // pixels from the lower left corner
    Engine::Vector2 deltaPosition;
    float deltaTime = 0.0f;
    int tapCount = 1;
    Engine::TouchPhase phase = Engine::TouchPhase::Began;
};
