/*
 * Keeps the chosen tab in front by its local depth and lets a remembered tab pulse while another
 * one is chosen. A choice runs the base group first, then sets the depths and last the pulsing,
 * which reads the selected id that the depth step has just stored. The hints are collected once at
 * creation and matched to the buttons by id.
 */
#include "gameui/panels/TabButtonGroup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIToggleButton.h"
#include "gameui/hints/PulseHint.h"

void TabButtonGroup::Describe(Engine::Class<TabButtonGroup>& type) {
    type.Base<ToggleButtonGroup>();
}

void TabButtonGroup::OnCreated() {
    // Inactive hints are included, so a hint that is switched off at creation can still be started
    // later.
    for (const auto& button : m_ToggleBtnList)
        if (auto* hint = button ? button->GetComponentInChildren<PulseHint>(Engine::Inactive::Included) : nullptr)
            m_PulseHintByButtonId.emplace_back(button->GetUIButtonID(), hint);
}

void TabButtonGroup::OnDestroyed() {
    ToggleButtonGroup::OnDestroyed();
    m_PulseHintByButtonId.clear();
}

void TabButtonGroup::SetActiveButton(int buttonId) {
    ToggleButtonGroup::SetActiveButton(buttonId);
    BringCategoryToFront(buttonId);
    // Runs again with the remembered id: if tab 2 pulses, choosing 2 stops it, and choosing 1
    // afterwards lets 2 pulse again.
    StartPulsing(m_PulsingButtonId);
}

void TabButtonGroup::BringCategoryToFront(int buttonId) {
    m_SelectedButtonId = buttonId;
    for (const auto& button : m_ToggleBtnList) {
        if (!button) continue;
        Engine::Vector3 place = button->GetTransform().GetLocalPosition();
        // Only z changes, so the tabs keep their layout. An id that no button has puts them all at
        // the back.
        place.z = button->GetUIButtonID() == buttonId ? IN_FRONT_TAB_DEPTH : BACK_TAB_DEPTH;
        button->GetTransform().SetLocalPosition(place);
    }
}

void TabButtonGroup::StartPulsing(int buttonId) {
    m_PulsingButtonId = buttonId;
    for (const auto& [id, hint] : m_PulseHintByButtonId) {
        if (!hint) continue;
        if (id == buttonId && id != m_SelectedButtonId)
            hint->StartPulsing(false, false);
        else
            hint->StopPulsing(false, false, nullptr);
    }
}

void TabButtonGroup::StopPulsing() {
    // Forgets the tab as well, or the next choice of a tab would start it again.
    m_PulsingButtonId = -1;
    for (const auto& [id, hint] : m_PulseHintByButtonId)
        if (hint) hint->StopPulsing(false, false, nullptr);
}

void TabButtonGroup::StopPulsing(int buttonId) {
    for (const auto& [id, hint] : m_PulseHintByButtonId)
        if (hint && id == buttonId) hint->StopPulsing(false, false, nullptr);
}
