/*
 * Describes a straight line by slope and intercept, or by a constant x if it is upright, and finds
 * crossings, feet and directions from that. Whatever doesn't apply is kept as NaN, and the same
 * value is returned where there is no answer, so callers test with `isnan` and not by comparing.
 */
#include "graphics/geometry/Line.h"

#include <limits>

using Engine::Vector2;

namespace {
constexpr float None = std::numeric_limits<float>::quiet_NaN();
}

Line::Line(Vector2 p1, Vector2 p2) : P1(p1), P2(p2), M(None), B(None), Constant(None) {
    // Two equal points count as an upright line too. Otherwise (1, 3) and (3, 7) give slope 2 and
    // intercept 1.
    if (p2.x - p1.x == 0.0f) {
        Constant = p1.x;
    } else {
        M = (p2.y - p1.y) / (p2.x - p1.x);
        B = -(p1.x * M - p1.y);
    }
}

bool Line::IsVertical() const {
    return std::isnan(M) && std::isnan(B) && !std::isnan(Constant);
}

float Line::GetY(float x) const {
    // An upright line has no single height: infinity stands for its own x, NaN for any other.
    if (IsVertical()) return x == Constant ? std::numeric_limits<float>::infinity() : None;
    return M * x + B;
}

float Line::GetX(float y) const {
    return IsVertical() ? Constant : (y - B) / M;
}

bool Line::IsWithinSegment(Vector2 start, Vector2 end, Vector2 point) {
    // Tests the rectangle around the two ends, not whether the point is on the line. A NaN point
    // fails it.
    return point.x >= std::min(start.x, end.x) && point.x <= std::max(start.x, end.x) &&
           point.y >= std::min(start.y, end.y) && point.y <= std::max(start.y, end.y);
}

bool Line::IsWithinSegment(const Line& line, Vector2 point) {
    return IsWithinSegment(line.P1, line.P2, point);
}

Vector2 Line::GetNormalIntersectOnLine(Vector2 a, Vector2 b, Vector2 point) {
    // Dividing by the line's length only, so that level and upright lines have their foot as well.
    const Vector2 along = b - a;
    return a + along * (Engine::Dot(point - a, along) / along.SquareLength());
}

Vector2 Line::GetIntersection(const Line& line1, const Line& line2) {
    const bool isVertical1 = line1.IsVertical(), isVertical2 = line2.IsVertical();
    // The lines are endless here. Slope 1 with intercept 0 and slope -1 with intercept 4 meet at x
    // = 4 / 2 = 2. Parallel lines, even identical ones, end up at NaN.
    if (!isVertical1 && !isVertical2 && line1.M != line2.M) {
        const float x = (line2.B - line1.B) / (line1.M - line2.M);
        return {x, line2.B + line2.M * x};
    }
    if (isVertical1 && !isVertical2) return {line1.Constant, line2.GetY(line1.Constant)};
    if (!isVertical1 && isVertical2) return {line2.Constant, line1.GetY(line2.Constant)};
    return {None, None};
}

Vector2 Line::GetIntersection(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
    return GetIntersection(Line(a, b), Line(c, d));
}

float Line::Dot(const Line& line1, const Line& line2) {
    // The cosine of the angle between the directions from P1 to P2: 1 for the same, 0 for a right
    // angle, -1 for opposite ones.
    return Engine::Dot((line1.P2 - line1.P1).Normalized(), (line2.P2 - line2.P1).Normalized());
}
