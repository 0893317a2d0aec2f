#include "techniques/cutting/CutZone.h"

#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"

void CutZone::Describe(Engine::Class<CutZone>& type) {
    type.Field("draggingZone", &CutZone::m_DraggingZone).Needed();
    type.Field("anchor", &CutZone::m_Anchor).Needed();
    type.Field("downAnchor", &CutZone::m_DownAnchor).Needed();
    type.Field("actionHintAnimation", &CutZone::m_ActionHintAnimation);
    type.Field("positionHintAnimation", &CutZone::m_PositionHintAnimation);
}

void CutZone::OnCreated() {
    StopHints();
}

void CutZone::StopHints() {
    if (m_ActionHintAnimation) m_ActionHintAnimation->StopAnimation();
    if (m_PositionHintAnimation) m_PositionHintAnimation->StopAnimation();
}

void CutZone::SetState(eStates state) {
    switch (state) {
    case eStates::IDLE:
        if (m_PositionHintAnimation) m_PositionHintAnimation->StartAnimation();
        break;
    case eStates::BELOW_CUTTER:
        if (m_PositionHintAnimation) m_PositionHintAnimation->StopAnimation();
        if (m_ActionHintAnimation) m_ActionHintAnimation->StartAnimation();
        break;
    case eStates::CUT:
        if (m_ActionHintAnimation) m_ActionHintAnimation->StopAnimation();
        break;
    }
}

Engine::Vector3 CutZone::UpPosition() const {
    return m_Anchor->GetPosition();
}

Engine::Vector3 CutZone::DownPosition() const {
    return m_DownAnchor->GetPosition();
}
