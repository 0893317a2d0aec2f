#pragma once
// A squash that swings out: what to multiply a thing's own scale by while it answers a touch.

#include "engine/base/Math.h"
#include "engine/base/Time.h"

class Wobble {
public:
    void Start() { m_Passed = 0.0f; }
    bool IsRunning() const { return m_Passed < DURATION; }
    // One frame further. The amount is by how much the first swing changes each side.
    Engine::Vector3 Advance(Engine::Vector3 amount) {
        m_Passed = std::min(m_Passed + Engine::Time::Delta(), DURATION);
        const float share = m_Passed / DURATION;
        const float swing = share < 1.0f ? std::exp2(-7.0f * share) * std::sin(share * 6.0f * Engine::Pi) : 0.0f;
        return Engine::Vector3(1, 1, 1) + amount * swing;
    }

private:
    static constexpr float DURATION = 0.8f; // seconds
    float m_Passed = DURATION;
};
