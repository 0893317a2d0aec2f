#include "gameui/hints/IdleHintTrigger.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "gameui/hints/HintAnimation.h"

void IdleHintTrigger::Describe(Engine::Class<IdleHintTrigger>& type) {
    type.Field("hint", &IdleHintTrigger::m_Hint).Needed();
}

void IdleHintTrigger::OnDisabled() {
    if (m_Hint) m_Hint->StopAnimation();
}

void IdleHintTrigger::OnUpdate() {
    if (std::exchange(m_IsNew, false) || !Engine::Input::GetTouches().empty()) m_Hint->StartAnimation();
}
