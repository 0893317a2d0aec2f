#pragma once
// A straight line through two points, by slope and intercept. A plain value, used by the containers' inner outlines.

#include "engine/base/Math.h"

class Line {
public:
    // Derives slope, intercept and constant; setting a point later changes that point only.
    Line(Engine::Vector2 p1, Engine::Vector2 p2);

    Engine::Vector2 P1, P2;
    float M;        // slope; not a number for a vertical line
    float B;        // y where x is 0; not a number for a vertical line
    float Constant; // x of a vertical line, else not a number

    bool IsVertical() const;
    float GetY(float x) const;
    float GetX(float y) const;

    // Inside the box that the two points span, borders included.
    static bool IsWithinSegment(Engine::Vector2 start, Engine::Vector2 end, Engine::Vector2 point);
    static bool IsWithinSegment(const Line& line, Engine::Vector2 point);
    // The foot of the perpendicular from the point on the line through a and b.
    static Engine::Vector2 GetNormalIntersectOnLine(Engine::Vector2 a, Engine::Vector2 b, Engine::Vector2 point);
    // Not a number for parallel lines.
    static Engine::Vector2 GetIntersection(const Line& line1, const Line& line2);
    static Engine::Vector2 GetIntersection(Engine::Vector2 a, Engine::Vector2 b, Engine::Vector2 c, Engine::Vector2 d);
    // 1 for the same direction, -1 for the opposite one.
    static float Dot(const Line& line1, const Line& line2);
};
