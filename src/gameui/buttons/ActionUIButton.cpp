/*
 * Runs the whole base fire first, listeners and sound included; an empty key then triggers no
 * action.
 */
#include "gameui/buttons/ActionUIButton.h"

#include "engine/data/Describe.h"
#include "shell/flow/FlowManager.h"

void ActionUIButton::Describe(Engine::Class<ActionUIButton>& type) {
    type.Base<UIButton>();
}

void ActionUIButton::OnButtonFire() {
    UIButton::OnButtonFire();
    if (!GetActionKey().empty()) FlowManager::Instance().TriggerAction(GetActionKey());
}
