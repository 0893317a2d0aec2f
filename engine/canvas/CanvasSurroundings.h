#pragma once
// What the groups and masks above a graphic make of it. Worked out by the canvas, once for all that stand in the same.

#include "engine/base/Math.h"

#include <span>
#include <vector>

namespace Engine {

class Graphic;

struct CanvasSurroundings {
    // What lies behind one of these is cut off.
    struct Plane {
        Vector3 normal;
        float distance;
        float GetDepth(Vector3 point) const { return Dot(normal, point) - distance; }
    };
    float alpha = 1.0f;
    bool receivesHits = true;
    std::vector<Plane> planes;
    const Graphic* shape = nullptr; // of the nearest mask that has one

    bool Contains(Vector3 point) const {
        for (const Plane& plane : planes)
            if (plane.GetDepth(point) < 0.0f) return false;
        return true;
    }
};

} // namespace Engine
