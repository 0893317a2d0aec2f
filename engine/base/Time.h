#pragma once
// The frame's clock. Moved on by the frame loop only; everything in the game that takes time reads it here.

#include <cstdint>

namespace Engine {

class Time {
public:
    static float Delta();         // seconds since the last frame, scaled, at most 0.33
    static float UnscaledDelta(); // the same by the machine's clock, without a limit
    static double Game();         // sum of the scaled frames
    static double Real();         // seconds since the start, by a clock that never jumps
    static int64_t Frame();
    static float Scale();
    static void SetScale(float scale);
    static constexpr float PhysicsStep = 1.0f / 50.0f;

    // For the frame loop: a new frame begins after this many real seconds.
    static void Advance(double seconds);
};

} // namespace Engine
