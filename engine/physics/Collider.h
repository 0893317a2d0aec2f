#pragma once
// A region of the world that belongs to its object: the base of all shapes that can be touched or lain in.
// While it is switched off it is never hit and contains nothing, but its bounds still read right.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {

template <class T>
class Class;

class Collider : public Component {
public:
    static void Describe(Class<Collider>& type);

    // As things stand now, right after a move too.
    virtual Bounds GetBounds() const = 0;
    // Goes by the bounds; their borders count, and so does the depth.
    bool Contains(Vector3 point) const { return IsActiveAndEnabled() && GetBounds().Contains(point); }
    // The point of the bounds that is nearest to this one.
    Vector3 GetClosestPoint(Vector3 point) const;

    // For Physics: where a ray meets it, if it has room; whether it covers a point of the plane, if it is flat.
    virtual bool IsHitBy(const Ray& ray, float& distance) const { return false; }
    virtual bool Covers(Vector2 point) const { return false; }

    // Those that are switched on, in the order in which they were.
    static const std::vector<Collider*>& GetAll();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Engine
