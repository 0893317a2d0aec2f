/*
 * Confines paint to one zone of a map by telling the brush shader which green value is current.
 * SetDrawingZones keeps the map both as a texture for the shaders and as an image that can be read
 * here. When a stroke begins, the green under the finger is read from the image and passed to the
 * brush through SelectZone.
 */
#include "graphics/drawing/ZoneCanvas.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"

void ZoneCanvas::Describe(Engine::Class<ZoneCanvas>& type) {
    type.Base<TouchableCanvas>()
        .Field("zones", &ZoneCanvas::m_Zones)
        .Field("zonesRenderer", &ZoneCanvas::m_ZonesRenderer)
        .Field("outlineShader", &ZoneCanvas::m_OutlineShader);
}

// Defined here because the header only declares Image, and deleting one through the unique_ptr
// needs the full type.
ZoneCanvas::ZoneCanvas() = default;
ZoneCanvas::~ZoneCanvas() = default;

void ZoneCanvas::OnCreated() {
    TouchableCanvas::OnCreated();
    if (m_Zones) SetDrawingZones(m_Zones);
}

void ZoneCanvas::SetDrawingZones(std::shared_ptr<Engine::Texture> zones) {
    m_Zones = std::move(zones);
    m_ZoneImage = m_Zones ? std::make_unique<Engine::Image>(m_Zones->ReadImage()) : nullptr;
    if (m_ZonesRenderer) {
        auto outlines = std::make_shared<Engine::Material>(m_OutlineShader);
        outlines->SetTexture(m_Zones);
        m_ZonesRenderer->SetSharedMaterial(std::move(outlines));
    }
    if (Engine::Material* shown = m_Renderer ? m_Renderer->GetMaterial() : nullptr)
        shown->SetTexture(PROPERTY_SOURCE_TEXTURE, m_Zones);
    GiveZonesToBrush();
}

void ZoneCanvas::GiveZonesToBrush() {
    Engine::Material* brush = GetBrushMaterial();
    // Brushes with another shader are left untouched; with them strokes aren't given a zone.
    if (!brush || !m_Zones || brush->GetShaderName() != ZONE_BRUSH_SHADER_NAME) return;
    brush->SetTexture(PROPERTY_SOURCE_TEXTURE, m_Zones);
    brush->SetNumber(ZONE_BRUSH_PROPERTY_WIDTH, float(m_Zones->GetWidth()));
    brush->SetNumber(ZONE_BRUSH_PROPERTY_HEIGHT, float(m_Zones->GetHeight()));
}

void ZoneCanvas::SelectZone(float greenValue) {
    // Remembered whatever the brush is, since ZoneCanvasEvaluation compares its checkpoints with
    // it.
    m_CurrentZoneGreenValue = greenValue;
    Engine::Material* brush = GetBrushMaterial();
    if (brush && brush->GetShaderName() == ZONE_BRUSH_SHADER_NAME)
        brush->SetNumber(ZONE_BRUSH_PROPERTY_CURRENT, greenValue);
}

void ZoneCanvas::OnStrokeBegan(Engine::Vector2 position) {
    // The canvas pixel is used in the map unchanged, which is why both must have the same size.
    if (m_ZoneImage) SelectZone(m_ZoneImage->GetPixel(int(position.x), int(position.y)).g);
}

void ZoneCanvas::ApplyCanvasProperties(const Canvas& originalCanvas) {
    TouchableCanvas::ApplyCanvasProperties(originalCanvas);
    const auto* original = dynamic_cast<const ZoneCanvas*>(&originalCanvas);
    if (!original) return;
    m_Zones = original->m_Zones;
    // Each canvas owns its image, so this one gets a copy and doesn't depend on how long the
    // original lives.
    m_ZoneImage = original->m_ZoneImage ? std::make_unique<Engine::Image>(*original->m_ZoneImage) : nullptr;
    m_ZonesRenderer = original->m_ZonesRenderer;
    m_OutlineShader = original->m_OutlineShader;
    GiveZonesToBrush();
}
