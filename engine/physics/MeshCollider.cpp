/*
 * Tests a ray against each triangle of a mesh, moved into the world first, and keeps the nearest
 * hit. The mesh is looked up anew for each question, so a change of the renderer's mesh counts at
 * once.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

// Solves for the point a + u * first + v * second on the ray; it is in the triangle if u and v are
// at least 0 and together at most 1. The sign of slant isn't asked, so both sides are hit. Writes
// distance even on a miss.
bool IsTriangleHit(const Ray& ray, Vector3 a, Vector3 b, Vector3 c, float& distance) {
    const Vector3 first = b - a, second = c - a;
    const Vector3 across = Cross(ray.direction, second);
    const float slant = Dot(first, across);
    // The ray runs along the triangle's plane, or the triangle has no area.
    if (slant == 0.0f) return false;
    const Vector3 toOrigin = ray.origin - a;
    const float u = Dot(toOrigin, across) / slant;
    const Vector3 turned = Cross(toOrigin, first);
    const float v = Dot(ray.direction, turned) / slant;
    distance = Dot(second, turned) / slant;
    return u >= 0.0f && v >= 0.0f && u + v <= 1.0f && distance >= 0.0f;
}

} // namespace

void MeshCollider::Describe(Class<MeshCollider>& type) {
    type.Base<Collider>();
}

const std::shared_ptr<Mesh>& MeshCollider::GetMesh() const {
    // Static because a reference to it is returned.
    static const std::shared_ptr<Mesh> none;
    if (m_Mesh) return m_Mesh;
    const auto* shown = GetComponent<MeshRenderer>();
    return shown ? shown->GetMesh() : none;
}

Bounds MeshCollider::GetBounds() const {
    const auto& mesh = GetMesh();
    return MoveBounds(mesh ? mesh->GetBounds() : Bounds(), GetTransform().GetMatrix());
}

bool MeshCollider::IsHitBy(const Ray& ray, float& distance) const {
    const auto& mesh = GetMesh();
    if (!mesh || !mesh->IsWhole()) return false;
    const Matrix& matrix = GetTransform().GetMatrix();
    const auto& vertices = mesh->GetVertices();
    const auto& triangles = mesh->GetTriangles();
    bool isHit = false;
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        float one = 0.0f;
        if (!IsTriangleHit(ray, matrix.Point(vertices[triangles[i]]), matrix.Point(vertices[triangles[i + 1]]),
                           matrix.Point(vertices[triangles[i + 2]]), one))
            continue;
        // The first hit replaces whatever the caller passed in; only later ones are compared.
        distance = isHit ? std::min(distance, one) : one;
        isHit = true;
    }
    return isHit;
}

} // namespace Engine
