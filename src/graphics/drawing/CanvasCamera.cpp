#include "graphics/drawing/CanvasCamera.h"

#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Renderer.h"

using Engine::Color;
using Engine::Material;
using Engine::Shader;
using Engine::Vector2;

static Color Premultiply(Color color) {
    return {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
}

CanvasCamera::CanvasCamera(Canvas& canvas) : m_Canvas(canvas) {
    if (canvas.m_CustomBrush) {
        m_BrushMaterial = std::make_shared<Material>(*canvas.m_CustomBrush);
    } else {
        m_BrushMaterial = std::make_shared<Material>(Shader::Find(DRAWING_BRUSH_SHADER));
        m_BrushMaterial->SetTexture(canvas.m_BrushTexture);
        m_BrushMaterial->SetColor(canvas.m_BrushColor);
    }
    UpdateCanvasRenderTexture();
    PrepareBrush();
}

void CanvasCamera::PrepareBrush() {
    constexpr size_t UsualLine = 64; // stamps; a longer one makes room for itself
    m_Corners.reserve(UsualLine * 4);
    constexpr float Outside = -10'000.0f;
    RenderLine({Outside, Outside}, {Outside, Outside}, 1);
}

void CanvasCamera::UpdateCanvasRenderTexture() {
    Material* shown = m_Canvas.m_Renderer ? m_Canvas.m_Renderer->GetMaterial() : nullptr;
    if (shown) shown->SetTexture(m_Canvas.m_TexturePropertyName, m_Canvas.m_RenderTexture);
    Clear(m_Canvas.m_CanvasColor);
}

void CanvasCamera::Clear(Color color) {
    if (m_Canvas.m_RenderTexture) m_Canvas.m_RenderTexture->Clear(Premultiply(color));
}

// --- The brush

void CanvasCamera::UpdateBrushTexture() {
    m_BrushMaterial->SetTexture(m_Canvas.m_BrushTexture);
}

void CanvasCamera::SwitchShader(const char* from, const char* to) {
    if (m_Canvas.m_CustomBrush || m_BrushMaterial->GetShaderName() != from) return;
    m_BrushMaterial->SetShader(Shader::Find(to));
    PrepareBrush();
}

void CanvasCamera::SetBrushColor(Color color) {
    SwitchShader(GLITTER_BRUSH_SHADER, DRAWING_BRUSH_SHADER);
    m_BrushMaterial->SetColor(color);
    m_RotateBrush = false;
}

void CanvasCamera::SetBrushColor(Color highlightColor, Color baseColor, Color outlineColor) {
    SwitchShader(DRAWING_BRUSH_SHADER, GLITTER_BRUSH_SHADER);
    m_BrushMaterial->SetColor("_HighlightColor", Premultiply(highlightColor));
    m_BrushMaterial->SetColor("_BaseColor", Premultiply(baseColor));
    m_BrushMaterial->SetColor("_OutlineColor", Premultiply(outlineColor));
    m_RotateBrush = true;
}

void CanvasCamera::SetBrushMode(Canvas::eBrushMode mode) {
    // The brush's own colour counts fully or not at all; what lies under it always gives way.
    m_BrushMaterial->SetNumber("_SrcBlend", mode == Canvas::eBrushMode::BLEND ? 1.0f : 0.0f);
}

Vector2 CanvasCamera::GetSize() const {
    const auto texture = m_BrushMaterial->GetTexture();
    return texture ? texture->GetSize() * m_Canvas.m_BrushScale : Vector2();
}

// --- Stamps

void CanvasCamera::AddLine(Vector2 start, Vector2 end, int stampCount) {
    const Vector2 size = GetSize();
    for (int i = 0; i < stampCount; ++i)
        AddStamp(start + (end - start) * (float(i) / float(stampCount)), size);
}

void CanvasCamera::RenderLine(Vector2 start, Vector2 end, int stampCount) {
    AddLine(start, end, stampCount);
    if (m_Canvas.m_RenderTexture) m_Canvas.m_RenderTexture->DrawQuads(*m_BrushMaterial, m_Corners);
    m_Corners.clear();
}

void CanvasCamera::AddStamp(Vector2 position, Vector2 size) {
    // Half a turn, unless they are turned every way. The angle comes from the place, so painting it again changes
    // nothing.
    float cosine = -1.0f, sine = 0.0f;
    if (m_RotateBrush) {
        const float chance = std::sin(Dot(position, Vector2(12.9898f, 78.233f))) * 0.5f + 0.5f;
        cosine = std::cos(chance * 2.0f * Engine::Pi);
        sine = std::sin(chance * 2.0f * Engine::Pi);
    }
    for (const Vector2 corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
        const float x = (corner.x - 0.5f) * size.x, y = (corner.y - 0.5f) * size.y;
        m_Corners.push_back({position + Vector2(x * cosine - y * sine, x * sine + y * cosine), corner, Color::White});
    }
}
