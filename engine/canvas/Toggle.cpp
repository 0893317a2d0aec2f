/*
 * Keeps an on/off state, fades a mark to match it, and lets a group hold its members to one
 * choice. Clicks and submits reach SetOn through Flip, which asks that the toggle be enabled and
 * interactable; SetOn itself doesn't ask.
 */
#include "engine/canvas/Toggle.h"

#include "engine/canvas/Graphic.h"
#include "engine/data/Describe.h"

namespace Engine {

void Toggle::Describe(Class<Toggle>& type) {
    type.Base<Selectable>();
    type.Field("on", &Toggle::m_IsOn).Field("mark", &Toggle::m_Mark).Field("group", &Toggle::m_Group);
}

void Toggle::OnCreated() {
    Selectable::OnCreated();
    // A group read from a file sets just the field; this call enters the toggle in the group's
    // member list.
    SetGroup(m_Group.Get());
}

void Toggle::OnEnabled() {
    Selectable::OnEnabled();
    ShowMark(0.0f);
}

ToggleGroup* Toggle::GetGroup() const {
    return m_Group.Get();
}

void Toggle::SetGroup(ToggleGroup* group) {
    if (m_Group && m_Group != group) std::erase(m_Group->m_Members, this);
    m_Group = group;
    if (group && std::ranges::count(group->m_Members, Ref<Toggle>(this)) == 0) group->m_Members.push_back(this);
}

void Toggle::Flip() {
    if (IsActiveAndEnabled() && IsInteractable()) SetOn(!m_IsOn);
}

void Toggle::SetOn(bool isOn) {
    if (m_IsOn == isOn) return;
    m_IsOn = isOn;
    if (m_Group && m_Group->IsEnabled()) {
        // m_IsOn is already false here, so FindActive looks at the others. A member pushed out by
        // a new choice finds that one on and goes off; switching off the sole active member is
        // undone without an event.
        if (!isOn && !m_Group->AllowsSwitchOff() && !m_Group->FindActive()) {
            m_IsOn = true;
            return;
        }
        if (isOn)
            for (const Ref<Toggle>& other : std::vector(m_Group->m_Members)) // a listener may change the group
                if (other && other != this && m_IsOn) other->SetOn(false);
    }
    if (m_IsOn != isOn) return; // a listener has chosen another one
    ShowMark(GetColors().fadeDuration);
    Toggled.Raise(isOn);
}

void Toggle::ShowMark(float seconds) {
    if (m_Mark) m_Mark->FadeTint(Color::White.WithAlpha(m_IsOn ? 1.0f : 0.0f), seconds, true, true);
}

void ToggleGroup::Describe(Class<ToggleGroup>& type) {
    type.Field("allowSwitchOff", &ToggleGroup::m_AllowsSwitchOff);
}

Toggle* ToggleGroup::FindActive() const {
    for (const Ref<Toggle>& member : m_Members)
        if (member && member->IsOn()) return member.Get();
    return nullptr;
}

} // namespace Engine
