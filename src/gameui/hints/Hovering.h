#pragma once
// The swing of hints that hover or rock: what to add in this frame to a place or an angle, there and back.

#include "engine/base/Math.h"
#include "engine/base/Time.h"

struct Hovering {
    static constexpr float SIN_SCALE = 0.8f; // a frame of 1/60 s, at most
    static constexpr float SIN_SPEED = 3.0f;

    float GetStep() {
        const float passed = Engine::Time::Delta();
        m_HoveringValue = std::fmod(m_HoveringValue + SIN_SPEED * passed, 2.0f);
        return SIN_SCALE * std::sin(Engine::Pi * m_HoveringValue) * passed * 60.0f;
    }

private:
    float m_HoveringValue = 0.0f;
};
