#pragma once
// Shows a mesh where its object stands. Sprites write their own; without any it is a square of one unit.

#include "engine/graphics/renderers/Renderer.h"

namespace Engine {

class Mesh;

class MeshRenderer : public Renderer {
public:
    static void Describe(Class<MeshRenderer>& type);
    MeshRenderer();

    const std::shared_ptr<Mesh>& GetMesh() const { return m_Mesh; }
    // None shows nothing.
    void SetMesh(std::shared_ptr<Mesh> mesh) { m_Mesh = std::move(mesh); }

    Bounds GetBounds() const override;
    void Draw(Painter& painter, const Camera& camera) override;

private:
    std::shared_ptr<Mesh> m_Mesh;
};

} // namespace Engine
