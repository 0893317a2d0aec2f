#pragma once
// The triangles of a mesh, hit from both sides. Without a mesh of its own it takes that of the renderer beside it.

#include "engine/physics/Collider.h"

#include <memory>

namespace Engine {

class Mesh;

class MeshCollider : public Collider {
public:
    static void Describe(Class<MeshCollider>& type);

    const std::shared_ptr<Mesh>& GetMesh() const;
    void SetMesh(std::shared_ptr<Mesh> mesh) { m_Mesh = std::move(mesh); }

    Bounds GetBounds() const override;
    bool IsHitBy(const Ray& ray, float& distance) const override;

private:
    std::shared_ptr<Mesh> m_Mesh;
};

} // namespace Engine
