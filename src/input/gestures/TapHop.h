#pragma once
// For a child who doesn't know yet that things are carried: what is only tapped hops, and the third tap does what a
// drag would have done. Whoever moves the thing owns one.

#include "engine/base/Math.h"

class TapHop {
public:
    static constexpr float Height = 36.0f, Seconds = 0.12f;

    // Whether the thing was only tapped, if it is let go so near to where it was taken.
    static bool IsTap(Engine::Vector2 place, Engine::Vector2 start) { return Distance(place, start) < MostWay; }
    // One more tap. True if it is time for the deed; else the thing hops.
    bool CountTap() { return ++m_Taps >= TapsToTheDeed; }
    void Forget() { m_Taps = 0; }

private:
    static constexpr float MostWay = 25.0f;
    static constexpr int TapsToTheDeed = 3;

    int m_Taps = 0;
};
