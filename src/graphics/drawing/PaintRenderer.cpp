/*
 * Keeps a filtered copy of the paint material's texture and draws the mesh with that copy.
 * OnLateUpdate renews the copy when the material's version has changed, and Draw only uses what is
 * there.
 */
#include "graphics/drawing/PaintRenderer.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/device/Shader.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void PaintRenderer::Describe(Class<PaintRenderer>& type) {
    type.Base<MeshRenderer>();
    type.Field("size", &PaintRenderer::m_Size);
}

void PaintRenderer::OnLateUpdate() {
    Material* paint = GetMaterial();
    if (!paint || paint->GetVersion() == m_ShownVersion) return;
    // Made when there is first something to show; until then Draw adds nothing.
    if (!m_Picture) {
        m_Picture = std::make_shared<RenderTexture>(m_Size, m_Size);
        m_Shown = std::make_shared<Material>(Shader::Find("Sprite"));
        m_Shown->SetTexture(m_Picture);
    }
    m_Picture->DrawFiltered(paint->GetTexture(), *paint);
    // Noted after drawing, so that the next frames return early.
    m_ShownVersion = paint->GetVersion();
}

void PaintRenderer::OnDestroyed() {
    MeshRenderer::OnDestroyed();
    m_Shown = nullptr;
    m_Picture = nullptr;
}

void PaintRenderer::Draw(Painter& painter, const Camera&) {
    if (m_Shown && GetMesh()) painter.AddMesh(*m_Shown, GetTransform().GetMatrix(), *GetMesh());
}
