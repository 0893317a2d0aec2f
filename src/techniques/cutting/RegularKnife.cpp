/*
 * Takes only a target from the finger and lets OnUpdate close the gap at m_SlicingVelocity, so the
 * knife falls behind a fast stroke. OnToolMoved swings m_ToolObject from side to side.
 */
#include "techniques/cutting/RegularKnife.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void RegularKnife::Describe(Class<RegularKnife>& type) {
    type.Base<CuttingTool>();
    type.Field("toolObject", &RegularKnife::m_ToolObject).Needed();
    type.Field("slicingVelocity", &RegularKnife::m_SlicingVelocity)
        .Field("displacement", &RegularKnife::m_Displacement)
        .Field("sideSlicingVelocity", &RegularKnife::m_SideSlicingVelocity);
}

void RegularKnife::OnUpdate() {
    CuttingTool::OnUpdate();
    if (m_IsSlicing && !PauseManager::Instance().IsPaused()) Advance(m_SlicingVelocity);
}

void RegularKnife::OnToolTouchMoved() {
    CuttingTool::OnToolTouchMoved();
    if (IsMovingTowardsTarget(GetTouchPosition())) SetTargetRatio(GetTouchPosition());
}

void RegularKnife::OnToolMoved() {
    const Vector2 side = m_Displacement.XY();
    // Without a displacement strokeTime would be 0, and it is a divisor below.
    if (side == Vector2() || m_SideSlicingVelocity <= 0.0f) return;
    const float strokeTime = Distance(-side, side) / m_SideSlicingVelocity;
    m_SideSlicingTime += Time::Delta();
    // Runs from 0 to 1 and back. A side of (10, 0) at 200 units a second gives strokes of 0.1 s;
    // after 0.15 s that is 1 - |1.5 - 1| = 0.5, the middle.
    const float thereAndBack = 1.0f - std::abs(std::fmod(m_SideSlicingTime / strokeTime, 2.0f) - 1.0f);
    m_ToolObject->SetLocalPosition({Lerp(-side, side, thereAndBack), m_ToolObject->GetLocalPosition().z});
}
