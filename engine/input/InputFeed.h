#pragma once
// The one road into Input, for the window as for scripts and tests. What comes here counts from the next frame on.
// Nothing gets lost: a tap that comes in one go is seen as two frames.

#include "engine/input/Key.h"

#include "engine/base/Math.h"

#include <cstdint>
#include <string_view>

namespace Engine {

class InputFeed {
public:
    // Whoever feeds names its fingers as it likes. Positions are pixels from the lower left corner.
    static void PressFinger(int64_t finger, Vector2 position);
    static void MoveFinger(int64_t finger, Vector2 position);
    static void LiftFinger(int64_t finger);

    // While Key::SecondFinger is held, the left button puts down a second finger opposite to the mouse, seen from
    // where the mouse stood when that key went down.
    static void MoveMouse(Vector2 position);
    static void PressMouse(Key button);
    static void ReleaseMouse(Key button);
    static void TurnWheel(Vector2 notches);

    static void PressKey(Key key);
    static void ReleaseKey(Key key);
    static void Type(std::string_view text);

    // Sideways, from -1 to 1.
    static void Tilt(float tilt);

    // The window lost the player: fingers end as canceled, keys are no longer held but weren't released either.
    static void CancelAll();
    // True while something waits for a later frame. For scripts.
    static bool HasNews();
};

} // namespace Engine
