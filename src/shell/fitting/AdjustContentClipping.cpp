/*
 * On each update, passes the height of m_MixtureTop to the materials of the listed renderers,
 * whose shaders do the cutting.
 */
#include "shell/fitting/AdjustContentClipping.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"

void AdjustContentClipping::Describe(Engine::Class<AdjustContentClipping>& type) {
    type.Field("updatableRenderers", &AdjustContentClipping::m_UpdatableRenderers);
    type.Field("mixtureTop", &AdjustContentClipping::m_MixtureTop).Needed();
}

void AdjustContentClipping::OnUpdate() {
    if (!m_MixtureTop) return;
    const float height = m_MixtureTop->GetPosition().y;
    for (const auto& renderer : m_UpdatableRenderers) {
        // The shared material is only asked which property it has; the height is written through
        // GetMaterial().
        const auto shown = renderer ? renderer->GetSharedMaterial() : nullptr;
        if (!shown) continue;
        for (const char* property : {"_PositionMax", "_PositionTop"}) {
            if (!shown->HasProperty(property)) continue;
            renderer->GetMaterial()->SetNumber(property, height);
            // One property is enough: a shader that has both gets only "_PositionMax".
            break;
        }
    }
}
