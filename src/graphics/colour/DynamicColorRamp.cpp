/*
 * Swaps the renderer's shared material for a copy that carries the ramp texture, so that others
 * who use the source material keep their look. OnCreated does this first, later UpdateMaterial
 * calls refresh the texture, and OnDisabled puts the source back.
 */
#include "graphics/colour/DynamicColorRamp.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "graphics/colour/ColorRampResource.h"

void DynamicColorRamp::Describe(Engine::Class<DynamicColorRamp>& type) {
    type.Field("resource", &DynamicColorRamp::m_Resource)
        .Field("texturePropertyName", &DynamicColorRamp::m_TexturePropertyName)
        .Field("renderer", &DynamicColorRamp::m_Renderer);
}

void DynamicColorRamp::OnCreated() {
    if (!m_Renderer) m_Renderer = GetComponent<Engine::Renderer>();
    UpdateMaterial();
}

std::shared_ptr<Engine::Texture> DynamicColorRamp::GetTexture() const {
    return m_Resource ? m_Resource->GetTexture() : nullptr;
}

void DynamicColorRamp::UpdateMaterial() {
    if (!IsEnabled() || !m_Renderer || m_TexturePropertyName.empty()) return;
    // Copied once. A second round would take the copy for the source, and OnDisabled could no
    // longer restore the real one.
    if (!m_NewMaterial) {
        m_SourceMaterial = m_Renderer->GetSharedMaterial();
        if (!m_SourceMaterial) return;
        m_NewMaterial = std::make_shared<Engine::Material>(*m_SourceMaterial);
        m_Renderer->SetSharedMaterial(m_NewMaterial);
    }
    m_NewMaterial->SetTexture(m_TexturePropertyName, GetTexture());
}

void DynamicColorRamp::OnDisabled() {
    if (!m_Renderer || !m_SourceMaterial || m_Renderer->GetSharedMaterial() == m_SourceMaterial) return;
    m_Renderer->SetSharedMaterial(m_SourceMaterial);
    // Both are dropped, so the next UpdateMaterial copies whatever the renderer has by then.
    m_NewMaterial = m_SourceMaterial = nullptr;
}
