#pragma once
// Tells whether a dragged thing has slowed down, and so means the place below it rather than one on its way. Whoever
// moves the thing owns it.

#include "engine/base/Math.h"

class DragPace {
public:
    // Once in each frame: a finger that lies still tells nothing.
    void Update(Engine::Vector2 place);
    bool IsSlow() const { return m_RestingTime >= SlowTime; }

private:
    static constexpr float SlowWay = 16.0f, SlowTime = 0.12f; // it takes so long for so far

    Engine::Vector2 m_Place;
    float m_RestingTime = 0.0f;
};
