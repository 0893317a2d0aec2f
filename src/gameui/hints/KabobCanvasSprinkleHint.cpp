/*
 * Adds a sideways offset to the texture that the base class sets, and can put the main texture
 * back to plain scale and offset.
 */
#include "gameui/hints/KabobCanvasSprinkleHint.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"

using namespace Engine;

void KabobCanvasSprinkleHint::Describe(Class<KabobCanvasSprinkleHint>& type) {
    type.Base<RevealCanvasHint>();
}

void KabobCanvasSprinkleHint::SetTexture(std::shared_ptr<Texture> mainTexture, Vector2 tiling) {
    RevealCanvasHint::SetTexture(std::move(mainTexture), tiling);
    // The offset is the tiling's width without its sign: a tiling of (-0.5, 1) gives (0.5, 0).
    if (Material* material = FindDynamicMaterial())
        material->SetTextureOffset(m_DynamicTextureName, {std::abs(tiling.x), 0.0f});
}

void KabobCanvasSprinkleHint::ResetMainTextureProperties() {
    Material* material = FindMaterial();
    if (!material) return;
    material->SetTextureScale(Material::MainTexture, {1.0f, 1.0f});
    material->SetTextureOffset(Material::MainTexture, {0.0f, 0.0f});
}
