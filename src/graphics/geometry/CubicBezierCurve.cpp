/*
 * Samples a cubic curve between four scene objects into a list of flat points, hands the same line
 * to a line renderer and adds up the chords. Places and nearest points are then found in that
 * list, so they show the objects as they stood at the last build. An update samples again only
 * when the segment count has changed; objects that moved need a call of `BuildBezier`.
 */
#include "graphics/geometry/CubicBezierCurve.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/LineRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/geometry/Bezier.h"

using Engine::Vector2;
using Engine::Vector3;

void CubicBezierCurve::Describe(Engine::Class<CubicBezierCurve>& type) {
    type.Field("startPoint", &CubicBezierCurve::m_StartPoint)
        .Needed()
        .Field("endPoint", &CubicBezierCurve::m_EndPoint)
        .Needed()
        .Field("startControlPoint", &CubicBezierCurve::m_StartControlPoint)
        .Needed()
        .Field("endControlPoint", &CubicBezierCurve::m_EndControlPoint)
        .Needed()
        .Field("showPreview", &CubicBezierCurve::m_ShowPreview)
        .Field("segmentsCount", &CubicBezierCurve::m_SegmentsCount);
}

void CubicBezierCurve::BuildBezier() {
    m_LineRenderer = GetComponent<Engine::LineRenderer>();
    // The samples come from world positions, so the renderer must not apply its own transform to
    // them.
    if (m_LineRenderer) m_LineRenderer->SetUsesWorldSpace(true);
    DrawBezier();
}

void CubicBezierCurve::OnUpdate() {
    if (m_SegmentsCount != m_LastSegmentsCount) DrawBezier();
}

void CubicBezierCurve::DrawBezier() {
    if (m_StartPoint && m_StartControlPoint && m_EndControlPoint && m_EndPoint) {
        m_LastSegmentsCount = m_SegmentsCount;
        // At least one segment, since the ratio below divides by the count. A count of 100 gives
        // 101 points, both ends included.
        const int count = std::max(m_SegmentsCount, 1);
        std::vector<Vector3> line(count + 1);
        m_Points.resize(count + 1);
        for (int i = 0; i <= count; ++i) {
            line[i] =
                Bezier::Cubic(float(i) / float(count), m_StartPoint->GetPosition(), m_StartControlPoint->GetPosition(),
                              m_EndControlPoint->GetPosition(), m_EndPoint->GetPosition());
            m_Points[i] = line[i].XY();
        }
        if (m_LineRenderer) m_LineRenderer->SetPoints(line);
    }
    // Hiding the preview empties only the renderer; the sampled points stay and can still be
    // measured.
    if (!m_ShowPreview && m_LineRenderer) m_LineRenderer->SetPointCount(0);
    // Measured even when an object is missing, from the points that were there before.
    m_BezierLength = 0.0f;
    for (size_t i = 1; i < m_Points.size(); ++i)
        m_BezierLength += Distance(m_Points[i - 1], m_Points[i]);
}

void CubicBezierCurve::SetPosition(Vector3 offset) {
    // The shift lasts only if one of the four objects is missing; otherwise the build below
    // samples all points anew.
    for (Vector2& point : m_Points)
        point += offset.XY();
    if (m_LineRenderer) m_LineRenderer->SetPointCount(0);
    BuildBezier();
}

Vector3 CubicBezierCurve::PositionOnBezier(float ratio) const {
    const float target = m_BezierLength * ratio;
    float passed = 0.0f;
    for (size_t i = 1; i < m_Points.size(); ++i) {
        const float chord = Distance(m_Points[i - 1], m_Points[i]);
        passed += chord;
        // The sum has already gone past the target, so the way leads back from the chord's end.
        // With chords of 4 and 6 and ratio 0.5, the target is 5 and the sum 10: 5/6 back along the
        // second chord.
        if (passed >= target)
            return Lerp(m_Points[i], m_Points[i - 1], chord > 0.0f ? (passed - target) / chord : 0.0f);
    }
    return {};
}

// Of equally near points the first wins. An empty list gives 0 as well, so both callers check for
// that first.
size_t CubicBezierCurve::FindClosest(Vector2 point) const {
    size_t closest = 0;
    for (size_t i = 1; i < m_Points.size(); ++i)
        if ((m_Points[i] - point).SquareLength() < (m_Points[closest] - point).SquareLength()) closest = i;
    return closest;
}

float CubicBezierCurve::ClosestRatioOnBezier(Vector2 point) const {
    return m_Points.empty() ? 0.0f : float(FindClosest(point)) / float(m_Points.size());
}

Vector2 CubicBezierCurve::ClosestPointOnBezier(Vector2 point) const {
    if (m_Points.empty()) return {};
    const Vector2 closest = m_Points[FindClosest(point)];
    const Vector2* other = nullptr;
    for (const Vector2& one : m_Points)
        if (one != closest && (!other || (one - point).SquareLength() < (*other - point).SquareLength())) other = &one;
    if (!other) return closest;
    const Vector2 chord = *other - closest;
    // Drops the point onto the line through the two nearest ones: for (0, 0) and (2, 0), the point
    // (0.5, 1) has the share 1/4 and gives (0.5, 0).
    return Lerp(closest, *other, Dot(point - closest, chord) / chord.SquareLength());
}
