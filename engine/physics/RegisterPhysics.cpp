/*
 * Adds the collider classes to the registry, each under the name it has in the code, with the base
 * ahead of the shapes whose Describe refers to it.
 */
#include "engine/physics/RegisterPhysics.h"

#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/FlatColliders.h"
#include "engine/physics/MeshCollider.h"

namespace Engine {

void RegisterPhysics(ClassRegistry& registry) {
    registry.Add<Collider>("Collider");
    registry.Add<BoxCollider>("BoxCollider");
    registry.Add<MeshCollider>("MeshCollider");
    registry.Add<FlatBoxCollider>("FlatBoxCollider");
    registry.Add<FlatCircleCollider>("FlatCircleCollider");
    registry.Add<FlatPolygonCollider>("FlatPolygonCollider");
}

} // namespace Engine
