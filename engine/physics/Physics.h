#pragma once
// Asks all colliders that are switched on. A hit belongs to the collider's own object, never to its parents.

#include "engine/base/Math.h"
#include "engine/scene/Layers.h"

#include <vector>

namespace Engine {

class Collider;

struct RayHit {
    Collider* collider;
    float distance; // from the ray's origin; 0 if that lies inside
};

class Physics {
public:
    // Every shape with room that the ray meets, in no special order. Put behind what the list holds already.
    static void FindOnRay(const Ray& ray, uint32_t layers, std::vector<RayHit>& hits);
    // Every flat shape that covers the point.
    static void FindAtPoint(Vector2 point, uint32_t layers, std::vector<Collider*>& found);
};

} // namespace Engine
