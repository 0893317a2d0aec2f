/*
 * Walks the colliders that are switched on and adds those that a ray or a point meets to the
 * caller's list, after a check of their layer.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {
// Bit n stands for layer n: a mask of 8 lets through layer 3 alone.
bool IsOn(const Collider& collider, uint32_t layers) {
    return layers & (1u << collider.GetObject().GetLayer());
}
} // namespace

void Physics::FindOnRay(const Ray& ray, uint32_t layers, std::vector<RayHit>& hits) {
    for (Collider* collider : Collider::GetAll()) {
        float distance = 0.0f;
        if (IsOn(*collider, layers) && collider->IsHitBy(ray, distance)) hits.push_back({collider, distance});
    }
}

void Physics::FindAtPoint(Vector2 point, uint32_t layers, std::vector<Collider*>& found) {
    for (Collider* collider : Collider::GetAll())
        if (IsOn(*collider, layers) && collider->Covers(point)) found.push_back(collider);
}

} // namespace Engine
