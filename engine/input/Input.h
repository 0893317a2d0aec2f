#pragma once
// What the player's fingers, mouse and keys do. It stands still for the length of a frame.
// News come in through InputFeed; the frame loop takes them over with the system Input, after the window's.

#include "engine/base/FrameSystem.h"
#include "engine/input/Key.h"
#include "engine/input/Touch.h"

#include <string>
#include <vector>

namespace Engine {

class Input final : public FrameSystem {
public:
    Input(); // listens to the window

    // In the order in which the fingers came down. The mouse's left button is a finger too.
    static const std::vector<Touch>& GetTouches();
    // While it is off, a new finger takes the place of the one that is down: a thumb that holds the tablet is in
    // nobody's way.
    static void SetSeveralTouches(bool areAllowed);
    static bool AreSeveralTouchesAllowed();

    static bool IsHeld(Key key);
    static bool WentDown(Key key); // in this frame
    static bool WasReleased(Key key);
    static Vector2 GetMousePosition(); // pixels from the lower left corner

    // Notches in this frame; away from the player and to the right count as more.
    static Vector2 GetWheel();
    // In this frame, as the keyboard's layout means it; '\b' takes a character back.
    static const std::string& GetTypedText();

    // Which way the device is pulled down, in units of gravity: (0, -1, 0) when it is held upright, x is -1 when it
    // lies on its left side. The arrow keys tilt it as well.
    static Vector3 GetAcceleration();

    // While something lies over the game, it alone sees touches and keys. The game's own ones end as canceled.
    static void SetCovered(bool isCovered);
    static const std::vector<Touch>& GetTouchesAbove();
    static bool WentDownAbove(Key key);
    static Vector2 GetWheelAbove();

    void BeginFrame() override;
};

} // namespace Engine
