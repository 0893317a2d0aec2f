/*
 * Writes shades of one colour to the renderer's material. The start and SetMainColor both go
 * through UpdateRendererColors, which hands the renderer to SetColor; both methods are virtual, so
 * a derived class can change either step.
 */
#include "graphics/colour/GrayScaleColorSetter.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "graphics/colour/ColorExtensions.h"

void GrayScaleColorSetter::Describe(Engine::Class<GrayScaleColorSetter>& type) {
    type.Field("intensity", &GrayScaleColorSetter::m_Intensity).Field("mainColor", &GrayScaleColorSetter::m_MainColor);
}

void GrayScaleColorSetter::SetMainColor(Engine::Color color) {
    m_MainColor = color;
    UpdateRendererColors();
}

void GrayScaleColorSetter::UpdateRendererColors() {
    if (auto* renderer = GetComponent<Engine::Renderer>()) SetColor(*renderer, m_MainColor);
}

void GrayScaleColorSetter::SetColor(Engine::Renderer& renderer, Engine::Color color) {
    Engine::Material* material = renderer.GetMaterial();
    if (!material) return;
    // This property tells a material with separate shades from one that takes a single colour.
    if (!material->HasProperty("_BaseColor")) {
        material->SetColor(color);
        return;
    }
    material->SetColor("_BaseColor", color);
    // At an intensity of 0.3, lightness 0.5 gives 0.65 here and 0.35 for the outline.
    material->SetColor("_HighlightColor", ColorExtensions::Lighten(color, m_Intensity));
    material->SetColor("_OutlineColor", ColorExtensions::Darken(color, m_Intensity));
}
