/*
 * Watches the toggles added to it and raises an event when the active one becomes another, or
 * none.
 */
#include "toolkit/widgets/ZUIToggleGroup.h"

void ZUIToggleGroup::AddToggle(Engine::Toggle* toggle) {
    if (!toggle || std::ranges::count(m_Toggles, Engine::Ref(toggle)) > 0) return;
    toggle->SetGroup(this);
    toggle->Toggled.Add(this, &ZUIToggleGroup::OnToggleValueChanged);
    m_Toggles.push_back(toggle);
}

void ZUIToggleGroup::RemoveToggle(Engine::Toggle* toggle) {
    if (!toggle || std::erase(m_Toggles, toggle) == 0) return;
    toggle->SetGroup(nullptr);
    toggle->Toggled.Remove(this, &ZUIToggleGroup::OnToggleValueChanged);
}

void ZUIToggleGroup::OnToggleValueChanged(bool) {
    Engine::Toggle* active = FindActive();
    // Going from one toggle to another can call this for both; only a real change gets through.
    if (m_SelectedToggle == active) return;
    // Stored before the event, so that a listener that flips a toggle is compared with the new
    // state.
    m_SelectedToggle = active;
    ActiveToggleChanged.Raise(active);
}
