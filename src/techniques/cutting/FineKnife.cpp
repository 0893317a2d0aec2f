/*
 * Moves the knife to the finger's place within the touch event itself, and leaves OnUpdate to
 * glide it only while m_IsSlicing holds.
 */
#include "techniques/cutting/FineKnife.h"

#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"

void FineKnife::Describe(Engine::Class<FineKnife>& type) {
    type.Base<CuttingTool>();
}

void FineKnife::OnUpdate() {
    CuttingTool::OnUpdate();
    if (m_IsSlicing && !PauseManager::Instance().IsPaused()) Advance(AutoCompleteSlicingVelocity());
}

void FineKnife::OnToolTouchMoved() {
    CuttingTool::OnToolTouchMoved();
    if (!IsMovingTowardsTarget(GetTouchPosition())) return;
    // Has to be read before SetTargetRatio: a knife that is already gliding only gets a new
    // target, and OnUpdate takes it there.
    const bool isComingAfter = m_IsSlicing;
    SetTargetRatio(GetTouchPosition());
    if (isComingAfter) return;
    m_IsSlicing = false;
    MoveTowardsTarget(m_CurrentTargetRatio);
}

void FineKnife::OnToolTouchEnded() {
    CuttingTool::OnToolTouchEnded();
    NotifyObservers(eCuttingEvents::CuttingStopped);
}
