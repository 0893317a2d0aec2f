#pragma once
// One finger in one frame. The numbers of the phases are part of the game's data.

#include "engine/base/Math.h"

namespace Engine {

enum class TouchPhase { Began = 0, Moved = 1, Stationary = 2, Ended = 3, Canceled = 4 };

struct Touch {
    int fingerId = 0;       // the lowest number that was free when the finger came down
    Vector2 position;       // pixels from the lower left corner
    Vector2 movement;       // since the last frame
    float deltaTime = 0.0f; // since the last frame, always above 0
    float restTime = 0.0f;  // since it came to where it is, but for a little trembling
    bool hasMoved = false;  // since it came down, but for a little trembling
    int tapCount = 1;       // 2 for the second of two quick taps in the same place
    TouchPhase phase = TouchPhase::Began;
};

} // namespace Engine
