/*
 * Keeps the one list of colliders that are switched on, which Physics walks, and clamps points to
 * a collider's bounds.
 */
#include "engine/physics/Collider.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"

namespace Engine {

namespace {
Static<std::vector<Collider*>> s_Colliders;
}

void Collider::Describe(Class<Collider>& type) {
    type.Base<Component>();
}

const std::vector<Collider*>& Collider::GetAll() {
    return *s_Colliders;
}

Vector3 Collider::GetClosestPoint(Vector3 point) const {
    const Bounds bounds = GetBounds();
    // A point inside the bounds comes back unchanged.
    return Vector3::Max(bounds.Min(), Vector3::Min(bounds.Max(), point));
}

void Collider::OnEnabled() {
    s_Colliders->push_back(this);
}

void Collider::OnDisabled() {
    // The rest keep their order, as GetAll promises.
    std::erase(*s_Colliders, this);
}

} // namespace Engine
