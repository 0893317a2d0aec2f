/*
 * Gives the painter its mesh with the object's matrix, and moves the mesh's own box by the same
 * matrix for its bounds.
 */
#include "engine/graphics/renderers/MeshRenderer.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/device/Painter.h"
#include "engine/scene/Transform.h"

namespace Engine {

void MeshRenderer::Describe(Class<MeshRenderer>& type) {
    type.Base<Renderer>();
}

MeshRenderer::MeshRenderer() : m_Mesh(Mesh::UnitQuad()) {}

Bounds MeshRenderer::GetBounds() const {
    const Matrix& matrix = GetTransform().GetMatrix();
    // Without a mesh this is a box of no size at the object's place.
    return m_Mesh ? MoveBounds(m_Mesh->GetBounds(), matrix) : Bounds{matrix.translation, {}};
}

void MeshRenderer::Draw(Painter& painter, const Camera& camera) {
    if (m_Mesh) painter.AddMesh(*GetSharedMaterial(), GetTransform().GetMatrix(), *m_Mesh);
}

} // namespace Engine
