/*
 * Restarts the hint on the first update after enabling and on each update that finds the player
 * busy, and stops it on disabling.
 */
#include "gameui/hints/IdleHintTrigger.h"

#include "engine/data/Describe.h"
#include "gameui/hints/HintAnimation.h"
#include "input/touch/TouchManager.h"

void IdleHintTrigger::Describe(Engine::Class<IdleHintTrigger>& type) {
    type.Field("hint", &IdleHintTrigger::m_Hint).Needed();
}

void IdleHintTrigger::OnDisabled() {
    if (m_Hint) m_Hint->StopAnimation();
}

void IdleHintTrigger::OnUpdate() {
    if (std::exchange(m_IsNew, false) || TouchManager::Instance().IsPlayerBusy()) m_Hint->StartAnimation();
}
