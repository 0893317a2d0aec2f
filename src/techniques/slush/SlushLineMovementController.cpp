#include "techniques/slush/SlushLineMovementController.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "graphics/effects/CustomLineRenderer.h"

using namespace Engine;

void SlushLineMovementController::Describe(Class<SlushLineMovementController>& type) {
    type.Base<Subject>();
    type.Field("segmentTemplate", &SlushLineMovementController::m_SegmentTemplate).Needed();
    type.Field("lineMaterial", &SlushLineMovementController::m_LineMaterial).Needed();
}

void SlushLineMovementController::Initialize(std::vector<Vector3> linePositions, Color color, float lineWidth,
                                             float lineTime) {
    m_LinePoints = std::move(linePositions);
    float length = 0.0f;
    for (size_t i = 1; i < m_LinePoints.size(); ++i) {
        auto* segment = m_SegmentTemplate->Make(&GetObject()).GetComponent<CustomLineRenderer>();
        segment->SetSharedMaterial(m_LineMaterial);
        segment->SetUseWorldSpace(true);
        segment->SetWidth(lineWidth, lineWidth);
        segment->SetVertexCount(2);
        segment->SetPosition(Head, m_LinePoints.front());
        segment->SetPosition(Tail, m_LinePoints.front());
        m_LineRenderers.emplace_back(segment);
        length += Distance(m_LinePoints[i - 1], m_LinePoints[i]);
    }
    if (lineTime > 0.0f && length > 0.0f) m_LineSpeed = length / lineTime;
    ChangeColor(color);
}

void SlushLineMovementController::ChangeColor(Color color) {
    m_LineColor = color;
    for (const auto& segment : m_LineRenderers)
        segment->SetColors(color, color);
}

void SlushLineMovementController::OnUpdate() {
    if (m_IsActive && !PauseManager::Instance().IsPaused()) MoveLine();
}

void SlushLineMovementController::MoveLine() {
    if (m_FrontLineIndex < m_LineRenderers.size())
        MoveEnd(m_FrontLineIndex, Head);
    else if (!std::exchange(m_HasReached, true))
        NotifyObservers(eSlushLineMovementEvent::STARTED);

    if (!m_IsReleased) return;
    if (m_BackLineIndex < m_LineRenderers.size()) {
        MoveEnd(m_BackLineIndex, Tail);
        return;
    }
    m_IsReleased = false;
    NotifyObservers(eSlushLineMovementEvent::STOPPED);
    Destroy(&GetObject());
}

void SlushLineMovementController::MoveEnd(size_t& section, int pointIndex) {
    float step = m_LineSpeed * Time::Delta();
    while (section < m_LineRenderers.size() && step > 0.0f)
        SetDisplacement(section, pointIndex, step);
}

void SlushLineMovementController::SetDisplacement(size_t& lineRendererIndex, int pointIndex, float& displacement) {
    CustomLineRenderer& segment = *m_LineRenderers[lineRendererIndex];
    const Vector3 from = m_LinePoints[lineRendererIndex], to = m_LinePoints[lineRendererIndex + 1];
    const float length = Distance(from, to);
    const float reach = Distance(from, segment.GetPosition(pointIndex)) + displacement;
    if (reach <= length) {
        segment.SetPosition(pointIndex, Lerp(from, to, reach / length));
        displacement = 0.0f;
        return;
    }
    segment.SetPosition(pointIndex, to);
    displacement = reach - length;
    if (++lineRendererIndex == m_LineRenderers.size() || pointIndex != Head) return;
    m_LineRenderers[lineRendererIndex]->SetPosition(Head, to);
    m_LineRenderers[lineRendererIndex]->SetPosition(Tail, to);
}
