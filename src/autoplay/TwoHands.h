#pragma once
// Two hands that play at once and don't heed each other: they tap, pull, stir and rest on whatever can be touched, on
// its very rim, where something was a moment ago, or both on the same thing. Owned by who lets them play.

#include "engine/app/Stroke.h"

#include <array>
#include <deque>

namespace Engine {
class Guide;
}

class TwoHands {
public:
    explicit TwoHands(const Engine::Guide& guide) : m_Guide(guide) {}

    // Once a frame, as long as they are to play.
    void Play();
    // But for the thumb that holds the tablet: that may stay.
    void LetGo();

private:
    Engine::Stroke MakeUpStroke();
    Engine::Vector2 PickPlace();
    Engine::Vector2 FindPlace() const;
    void HoldTablet();

    const Engine::Guide& m_Guide;
    std::array<Engine::Finger, 2> m_Hands{Engine::Finger(2100), Engine::Finger(2101)};
    Engine::Finger m_Thumb{2102};
    std::deque<Engine::Vector2> m_Places; // where they were lately
};
