/*
 * Tints a picture by way of its renderer's material, in one of two manners that Paint picks by
 * whether the material has _BaseColor. SetTint and SetTintAlpha both end in Paint, so the shades
 * are worked out anew with the colour. A layer without renderer or material ignores these calls,
 * and Tint answers white.
 */
#include "cooking/mixtures/MixtureLayer.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "graphics/colour/ColorExtensions.h"

using namespace Engine;

namespace {
constexpr std::string_view BaseColor = "_BaseColor";
}

void MixtureLayer::Describe(Class<MixtureLayer>& type) {
    type.Field("canTintChange", &MixtureLayer::m_CanTintChange)
        .Field("lightnessAmount", &MixtureLayer::m_LightnessAmount)
        .Field("rotationScale", &MixtureLayer::m_RotationScale)
        .Field("id", &MixtureLayer::m_ID);
}

void SolidMixtureLayer::Describe(Class<SolidMixtureLayer>& type) {
    type.Base<MixtureLayer>()
        .Field("mixingCollider", &SolidMixtureLayer::m_MixingCollider)
        .Field("pivot", &SolidMixtureLayer::m_Pivot);
}

void MixtureLayer::Paint(Material& material, Color color, float lighten, float darken) {
    if (!material.HasProperty(BaseColor)) {
        material.SetColor(color);
        return;
    }
    material.SetColor(BaseColor, color);
    material.SetColor("_HighlightColor", ColorExtensions::Lighten(color, lighten));
    material.SetColor("_OutlineColor", ColorExtensions::Darken(color, darken));
}

Renderer* MixtureLayer::GetRenderer() const {
    return GetComponent<Renderer>();
}

void MixtureLayer::SetShown(bool isShown) {
    if (Renderer* renderer = GetRenderer()) renderer->SetEnabled(isShown);
}

Color MixtureLayer::Tint() const {
    const Renderer* renderer = GetRenderer();
    return renderer && renderer->GetSharedMaterial() ? renderer->GetSharedMaterial()->GetColor(BaseColor)
                                                     : Color::White;
}

void MixtureLayer::SetTint(Color color) {
    Renderer* renderer = GetRenderer();
    Material* material = renderer ? renderer->GetMaterial() : nullptr;
    if (!material) return;
    // On grey art the plain colour carries nothing but the opacity. It has to come before Paint,
    // which on other art overwrites it with the real colour; afterwards it would wipe that tint to
    // white.
    material->SetColor(Color::White.WithAlpha(color.a));
    Paint(*material, color);
}

void MixtureLayer::SetTintAlpha(float alpha) {
    const Renderer* renderer = GetRenderer();
    const Material* material = renderer ? renderer->GetSharedMaterial().get() : nullptr;
    // Other art has no _BaseColor for Tint to read, so its plain colour is taken instead.
    if (material) SetTint((material->HasProperty(BaseColor) ? Tint() : material->GetColor()).WithAlpha(alpha));
}
