#pragma once
// Points on quadratic and cubic curves. A ratio outside 0 to 1 goes on beyond the curve's ends.

#include "engine/base/Math.h"

class Bezier {
public:
    template <class V>
    static V Cubic(float t, V p0, V p1, V p2, V p3) {
        const float u = 1.0f - t;
        return p0 * (u * u * u) + p1 * (3 * u * u * t) + p2 * (3 * u * t * t) + p3 * (t * t * t);
    }
    template <class V>
    static V Quadratic(float t, V p0, V p1, V p2) {
        const float u = 1.0f - t;
        return p0 * (u * u) + p1 * (2 * u * t) + p2 * (t * t);
    }
};
