/*
 * Turns a row of points into a flat band of triangles. For each point Draw takes its world place
 * and a sideways vector from GetSide, and writes four vertices across the line; the indices that
 * join them depend only on the number of points, so they are kept and reused. GetBounds tells the
 * camera where the line lies.
 */
#include "engine/graphics/renderers/LineRenderer.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"

namespace Engine {

void LineRenderer::Describe(Class<LineRenderer>& type) {
    type.Base<Renderer>()
        .Field("points", &LineRenderer::m_Points)
        .Field("worldSpace", &LineRenderer::m_UsesWorldSpace)
        .Field("startWidth", &LineRenderer::m_StartWidth)
        .Field("endWidth", &LineRenderer::m_EndWidth)
        .Field("startColor", &LineRenderer::m_StartColor)
        .Field("endColor", &LineRenderer::m_EndColor);
}

void LineRenderer::SetPoint(int index, Vector3 point) {
    if (index >= 0 && index < CountPoints()) m_Points[index] = point;
}

void LineRenderer::SetWidth(float start, float end) {
    m_StartWidth = start;
    m_EndWidth = end;
}

void LineRenderer::SetColors(Color start, Color end) {
    m_StartColor = start;
    m_EndColor = end;
}

Vector3 LineRenderer::GetWorldPoint(size_t index) const {
    // The object's matrix moves the points only; the widths stay in world units whatever its
    // scale.
    return m_UsesWorldSpace ? m_Points[index] : GetTransform().GetMatrix().Point(m_Points[index]);
}

Vector3 LineRenderer::GetSide(size_t index) const {
    auto direction = [&](size_t from) { return (GetWorldPoint(from + 1) - GetWorldPoint(from)).XY().Normalized(); };
    // The first and last point have one segment and use it for both sides. There must be two
    // points or more, which Draw makes sure of.
    Vector2 before = index > 0 ? direction(index - 1) : direction(index);
    Vector2 after = index + 1 < m_Points.size() ? direction(index) : before;
    // Two points at the same place give no direction, so the other segment's is taken.
    if (before == Vector2()) before = after;
    if (after == Vector2()) after = before;
    // Halfway between both directions. At a right angle its dot product with either is 0.71, so
    // the side becomes 1.41 long; the limit of 0.5 keeps it at 2 or less for sharper turns.
    Vector2 along = (before + after).Normalized();
    if (along == Vector2()) along = after; // it turns back on itself
    // The edge of a corner stands out, but never far.
    return Vector3(Vector2(-along.y, along.x) / std::max(Dot(along, after), 0.5f));
}

Bounds LineRenderer::GetBounds() const {
    if (m_Points.empty()) return {GetTransform().GetPosition(), {}};
    Vector3 low = GetWorldPoint(0), high = low;
    for (size_t i = 1; i < m_Points.size(); ++i) {
        low = Vector3::Min(low, GetWorldPoint(i));
        high = Vector3::Max(high, GetWorldPoint(i));
    }
    // Half the wider end, in x and y only, since the band has no thickness along z.
    float reach = std::max(m_StartWidth, m_EndWidth) * 0.5f;
    return Bounds::FromCorners(low - Vector3(reach, reach), high + Vector3(reach, reach));
}

void LineRenderer::Draw(Painter& painter, const Camera& camera) {
    // One point makes no segment, and the ratio below divides by steps.
    if (m_Points.size() < 2) return;
    // Across the line lie a clear edge, the two sides, and another clear edge, one pixel apart: the edges look smooth.
    constexpr uint32_t across = 4;
    uint32_t steps = m_Points.size() - 1;
    // Only missing steps are added, 18 indices each. A line that got shorter uses the first part
    // of the list. Step 1, strip 2 starts at vertex 6 and gives 6, 7, 11 and 6, 11, 10.
    for (uint32_t step = m_Triangles.size() / (6 * (across - 1)); step < steps; ++step)
        for (uint32_t strip = 0; strip + 1 < across; ++strip)
            for (uint32_t corner : {0u, 1u, across + 1, 0u, across + 1, across})
                m_Triangles.push_back(step * across + strip + corner);
    Painter::Vertex* vertex = painter.Add(*GetSharedMaterial(), m_Points.size() * across,
                                          std::span(m_Triangles).first(steps * 6 * (across - 1)));
    Color tint = GetSharedMaterial()->GetTint();
    // Half a pixel in world units. At 1 pixel a unit, a width of 10 puts the vertices at 5.5, 4.5,
    // -4.5 and -5.5; a line thinner than a pixel has its inner two meet at 0 instead of crossing.
    float soft = 0.5f / camera.GetPixelsPerUnit();
    for (size_t i = 0; i < m_Points.size(); ++i) {
        // Counts points, not length: the middle one of three is at 0.5 wherever it lies.
        float ratio = float(i) / steps;
        float half = Lerp(m_StartWidth, m_EndWidth, ratio) * 0.5f;
        Vector3 point = GetWorldPoint(i), side = GetSide(i);
        Color color = Lerp(m_StartColor, m_EndColor, ratio) * tint, clear = color.WithAlpha(0.0f);
        *vertex++ = {point + side * (half + soft), {ratio, 1.0f}, clear};
        *vertex++ = {point + side * std::max(half - soft, 0.0f), {ratio, 1.0f}, color};
        *vertex++ = {point - side * std::max(half - soft, 0.0f), {ratio, 0.0f}, color};
        *vertex++ = {point - side * (half + soft), {ratio, 0.0f}, clear};
    }
}

} // namespace Engine
