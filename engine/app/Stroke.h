#pragma once
// The movements of a finger that isn't real, and the finger that makes them one after another, frame by frame.
// Scripts and toddlers own their fingers. All places are pixels from the lower left.

#include "engine/base/Math.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <vector>

namespace Engine {

struct Stroke {
    std::function<Vector2(float share)> way; // from 0 to 1
    float seconds = 0.0f;
    // How much of the way one frame covers, whatever that does to the time.
    float leastShare = 0.0f, greatestShare = 1.0f;
    bool lifts = true; // at its end

    static Stroke Rest(Vector2 place, float seconds);
    static Stroke Tap(Vector2 place) { return Rest(place, 0.05f); }
    // At an even speed. No frame goes further than the longest step, if there is one.
    static Stroke Along(std::vector<Vector2> points, float seconds, float longestStep = 0.0f);
    // Clockwise for turns above 0. From a start that isn't on the circle it swings onto it.
    static Stroke Circle(Vector2 center, float radius, Vector2 start, float turns, float seconds, float shortestStep);
};

class Finger {
public:
    // Its name for the input, apart from the fingers of a real screen.
    explicit Finger(int64_t name) : m_Name(name) {}

    // It comes down at the stroke's beginning, unless it is down already.
    void Add(Stroke stroke) { m_Strokes.push_back(std::move(stroke)); }
    // Once a frame.
    void Move();
    // Forgets what it had to do; it stays where it is.
    void Stop();
    void Lift();

    bool IsBusy() const { return !m_Strokes.empty(); }
    bool IsDown() const { return m_IsDown; }
    Vector2 GetPosition() const { return m_Position; }

private:
    int64_t m_Name;
    std::deque<Stroke> m_Strokes;
    float m_Share = 0.0f; // of the first one
    Vector2 m_Position;
    bool m_IsDown = false;
};

} // namespace Engine
