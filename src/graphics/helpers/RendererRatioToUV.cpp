/*
 * Sets a material's texture scale once from the proportions of its object, taken either from the
 * renderer's bounds or from the transform's scale. Without a renderer, a property name or a
 * material it leaves everything as it was.
 */
#include "graphics/helpers/RendererRatioToUV.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using Engine::Renderer;

void RendererRatioToUV::Describe(Engine::Class<RendererRatioToUV>& type) {
    type.Field("texturePropertyName", &RendererRatioToUV::m_TexturePropertyName)
        .Field("useScaleInsteadOfBounds", &RendererRatioToUV::m_UseScaleInsteadOfBounds);
}

void RendererRatioToUV::ApplyTiling() {
    auto* renderer = GetComponent<Renderer>();
    Engine::Material* material = renderer && !m_TexturePropertyName.empty() ? renderer->GetMaterial() : nullptr;
    if (!material) return;
    const Engine::Vector3 size = m_UseScaleInsteadOfBounds ? GetTransform().GetScale() : renderer->GetBounds().Size();
    // Both sides serve as divisors below, so a flat or mirrored size ends here.
    if (size.x <= 0.0f || size.y <= 0.0f) return;
    const bool isWide = size.x > size.y;
    // The longer side gets 1 and the shorter one its share of it: 4 by 2 gives {1, 0.5}, 2 by 4
    // gives {0.5, 1}, a square {1, 1}.
    material->SetTextureScale(m_TexturePropertyName,
                              {isWide ? 1.0f : size.x / size.y, isWide ? size.y / size.x : 1.0f});
}
