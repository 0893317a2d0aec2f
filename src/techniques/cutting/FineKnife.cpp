#include "techniques/cutting/FineKnife.h"

#include "engine/data/Describe.h"

void FineKnife::Describe(Engine::Class<FineKnife>& type) {
    type.Base<CuttingTool>();
}

void FineKnife::OnToolTouchMoved() {
    CuttingTool::OnToolTouchMoved();
    if (!IsMovingTowardsTarget(GetTouchPosition())) return;
    SetTargetRatio(GetTouchPosition());
    MoveTowardsTarget(m_CurrentTargetRatio);
}

void FineKnife::OnToolTouchEnded() {
    CuttingTool::OnToolTouchEnded();
    NotifyObservers(eCuttingEvents::CuttingStopped);
}
