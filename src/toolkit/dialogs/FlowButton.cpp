/*
 * On creation it looks for a canvas button on its own scene object and subscribes to its clicks;
 * without one, nothing here triggers the action.
 */
#include "toolkit/dialogs/FlowButton.h"

#include "engine/canvas/Button.h"
#include "engine/data/Describe.h"
#include "shell/flow/FlowManager.h"

void FlowButton::Describe(Engine::Class<FlowButton>& type) {
    type.Field("action", &FlowButton::m_Action);
}

void FlowButton::OnCreated() {
    if (auto* button = GetComponent<Engine::Button>()) button->Clicked.Add(this, &FlowButton::OnClicked);
}

void FlowButton::OnClicked() {
    FlowManager::Instance().TriggerAction(m_Action);
}
