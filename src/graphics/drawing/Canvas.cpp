#include "graphics/drawing/Canvas.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "graphics/drawing/CanvasCamera.h"
#include "graphics/drawing/DrawingHelper.h"
#include "graphics/geometry/Bezier.h"

using Engine::Color;
using Engine::Vector2;

void Canvas::Describe(Engine::Class<Canvas>& type) {
    type.Base<SubjectObserver>()
        .Field("renderer", &Canvas::m_Renderer)
        .Field("createCanvasTexture", &Canvas::m_CreateCanvasTexture)
        .Field("canvasColor", &Canvas::m_CanvasColor)
        .Field("canvasSize", &Canvas::m_CanvasSize)
        .Field("height", &Canvas::m_Height)
        .Field("useSmoothLine", &Canvas::m_UseSmoothLine)
        .Field("texturePropertyName", &Canvas::m_TexturePropertyName)
        .Field("brushMode", &Canvas::m_BrushMode)
        .Field("brushTexture", &Canvas::m_BrushTexture)
        .Field("brushColor", &Canvas::m_BrushColor)
        .Field("brushScale", &Canvas::m_BrushScale)
        .Field("brushPixelStep", &Canvas::m_BrushPixelStep)
        .Field("customBrush", &Canvas::m_CustomBrush)
        .Field("rotateBrush", &Canvas::m_RotateBrush);
}

Canvas::Canvas() = default;
Canvas::~Canvas() = default;

std::shared_ptr<Engine::RenderTexture> Canvas::CreateCanvasTexture(int width, int height) {
    return std::make_shared<Engine::RenderTexture>(std::max(width, 1), std::max(height, 1));
}

void Canvas::OnCreated() {
    if (m_CreateCanvasTexture && !m_RenderTexture)
        m_RenderTexture = CreateCanvasTexture(m_CanvasSize, m_Height ? m_Height : m_CanvasSize);
    m_CanvasCamera = std::make_unique<CanvasCamera>(*this);
    SwitchBrushMode(m_BrushMode);
    EnableBrushRotation(m_RotateBrush);
}

void Canvas::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    m_CanvasCamera = nullptr;
    m_RenderTexture = nullptr;
    m_BrushTexture = nullptr;
    m_Renderer = nullptr;
}

// --- Textures

void Canvas::SetCanvasTexture(std::shared_ptr<Engine::RenderTexture> texture) {
    m_RenderTexture = std::move(texture);
    if (m_CanvasCamera) m_CanvasCamera->UpdateCanvasRenderTexture();
}

std::shared_ptr<Engine::Texture> Canvas::GetTexture2D() const {
    return m_CanvasCamera && m_RenderTexture ? m_RenderTexture->Copy() : nullptr;
}

void Canvas::ApplyCanvasProperties(const Canvas& originalCanvas) {
    m_CanvasSize = originalCanvas.m_CanvasSize;
    m_TexturePropertyName = originalCanvas.m_TexturePropertyName;
    if (const Engine::Renderer* shown = originalCanvas.GetRenderer(); shown && m_Renderer) {
        if (shown->GetSharedMaterial())
            m_Renderer->SetSharedMaterial(std::make_shared<Engine::Material>(*shown->GetSharedMaterial()));
        m_Renderer->GetTransform().SetLocalScale(shown->GetTransform().GetLocalScale());
    }
    if (const auto& texture = originalCanvas.m_RenderTexture)
        SetCanvasTexture(CreateCanvasTexture(texture->GetWidth(), texture->GetHeight()));
}

Vector2 Canvas::WorldPositionToTexturePosition(Engine::Vector3 worldPosition, bool& isInsideTexture) const {
    isInsideTexture = true;
    if (!m_Renderer || !m_RenderTexture) return {};
    return DrawingHelper::WorldPositionToTexturePosition(worldPosition, *m_Renderer, m_RenderTexture->GetSize(),
                                                         GetTextureScale(), isInsideTexture);
}

Vector2 Canvas::GetTextureScale() const {
    const auto material = m_Renderer ? m_Renderer->GetSharedMaterial() : nullptr;
    return material ? material->GetTextureScale(m_TexturePropertyName) : Vector2(1, 1);
}

// --- The brush

void Canvas::SetBrushTexture(std::shared_ptr<Engine::Texture> texture) {
    m_BrushTexture = std::move(texture);
    if (m_CanvasCamera) m_CanvasCamera->UpdateBrushTexture();
}

void Canvas::SetBrushColor(Color color) {
    m_BrushColor = color;
    if (m_CanvasCamera) m_CanvasCamera->SetBrushColor(color);
}

void Canvas::SetBrushColor(Color highlightColor, Color baseColor, Color outlineColor) {
    if (m_CanvasCamera) m_CanvasCamera->SetBrushColor(highlightColor, baseColor, outlineColor);
}

void Canvas::SwitchBrushMode(eBrushMode mode) {
    m_BrushMode = mode;
    if (m_CanvasCamera) m_CanvasCamera->SetBrushMode(mode);
}

void Canvas::EnableBrushRotation(bool isRotated) {
    m_RotateBrush = isRotated;
    if (m_CanvasCamera) m_CanvasCamera->EnableBrushRotation(isRotated);
}

Engine::Material* Canvas::GetBrushMaterial() const {
    return m_CanvasCamera ? &m_CanvasCamera->GetBrushMaterial() : nullptr;
}

// --- Painting

void Canvas::Clear() {
    Clear(m_CanvasColor);
}

void Canvas::Clear(Color color) {
    if (m_CanvasCamera) m_CanvasCamera->Clear(color);
}

int Canvas::CountStamps(Vector2 start, Vector2 end) const {
    return std::max(int(std::ceil(Distance(start, end) / float(std::max(m_BrushPixelStep, 1)))), 1);
}

void Canvas::RenderLine(Vector2 start, Vector2 end) {
    if (m_CanvasCamera) m_CanvasCamera->RenderLine(start, end, CountStamps(start, end));
}

void Canvas::RenderPath(std::span<const Vector2> points) {
    if (!m_CanvasCamera || points.empty()) return;
    for (size_t i = 1; i < points.size(); ++i)
        m_CanvasCamera->AddLine(points[i - 1], points[i], CountStamps(points[i - 1], points[i]));
    m_CanvasCamera->RenderLine(points.back(), points.back(), 1);
}

void Canvas::RenderSmoothLine(Vector2 start, Vector2 end) {
    RenderSmoothLine(start, end, m_BezierLastDirection, m_LastDirection);
}

void Canvas::RenderSmoothLine(Vector2 start, Vector2 end, Vector2& bezierLastDirection, Vector2& lastDirection) {
    const float distance = Distance(start, end);
    const Vector2 direction = (end - start).Normalized();
    if (bezierLastDirection.SquareLength() < 1e-10f) bezierLastDirection = lastDirection = direction;

    const float turn = Dot(lastDirection, direction);
    const bool isArc = distance >= AVERAGE_BEZIER_SEGMENT_LENGTH && turn > -0.3f && turn < 0.985f;
    if (!isArc) {
        RenderLine(start, end);
        if (distance >= MIN_DIRECTION_DISTANCE) bezierLastDirection = lastDirection = direction;
        return;
    }
    // It leaves the start halfway between where the last arc went and where the end lies.
    auto angleOf = [](Vector2 v) { return std::atan2(v.y, v.x) * Engine::RadiansToDegrees; };
    const float ahead = angleOf(direction);
    const float angle = (ahead + Engine::AngleBetween(ahead, angleOf(bezierLastDirection)) * CONTROL_POINT_LERP_RATIO) *
                        Engine::DegreesToRadians;
    const Vector2 control = start + Vector2(std::cos(angle), std::sin(angle)) * (distance * BEZIER_EXTRAPOLATION_RATIO);
    const int count = int(distance / AVERAGE_BEZIER_SEGMENT_LENGTH);
    Vector2 from = start;
    for (int i = 1; i <= count; ++i) {
        const Vector2 to = Bezier::Quadratic(float(i) / float(count), start, control, end);
        RenderLine(from, to);
        from = to;
    }
    bezierLastDirection = (end - control).Normalized();
    lastDirection = direction;
}
