#pragma once
// Leads single numbers from one value to another, and hands each to whoever wants to use it.
// All of them belong to somebody, who can stop them. Those that run when the game's pause begins stand still until it
// ends; a later one belongs to the pause's own screens, and runs.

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
