#pragma once
// Leads single numbers from one value to another, and hands each to whoever wants to use it.
// All of them belong to somebody, who can stop them, and stand still together during the game's pause.

#include "engine/animation/Easing.h"
#include "engine/base/Callback.h"

namespace Engine {

class FloatTweens {
public:
    // The last step has exactly the end value; completed comes right after it. Without seconds that is in this frame
    // or the next. Ends silently with its owner.
    static void Start(Object& owner, float from, float to, float seconds, Ease ease, Callback<float> step,
                      Callback<> completed = {});
    // Completes none.
    static void Stop(const Object& owner);

    static void PauseAll();
    static void ResumeAll();

    // For the frame loop.
    static void AdvanceAll(float seconds);
};

} // namespace Engine
