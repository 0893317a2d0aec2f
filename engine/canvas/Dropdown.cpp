/*
 * Shows one chosen text and builds a list of buttons anew at each opening. Submitting toggles the
 * list: Show copies the template item once per option, and a click on a copy runs Choose, which
 * closes the list, takes the selection back and sets the value. A filled m_Items means that the
 * list is open.
 */
#include "engine/canvas/Dropdown.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/data/Describe.h"

namespace Engine {

void Dropdown::Describe(Class<Dropdown>& type) {
    type.Base<Selectable>();
    type.Field("caption", &Dropdown::m_Caption).Needed();
    type.Field("list", &Dropdown::m_List).Needed();
    type.Field("item", &Dropdown::m_Item).Needed();
    type.Field("options", &Dropdown::m_Options).Field("value", &Dropdown::m_Value);
}

void Dropdown::OnEnabled() {
    Selectable::OnEnabled();
    ShowCaption();
}

void Dropdown::OnDisabled() {
    Selectable::OnDisabled();
    Hide();
}

void Dropdown::SetOptions(std::vector<std::string> options) {
    // Items of an open list hold places in the old options, so they go first.
    Hide();
    m_Options = std::move(options);
    // Falls back to the first option without raising ValueChanged.
    if (m_Value >= int(m_Options.size())) m_Value = 0;
    ShowCaption();
}

void Dropdown::SetValue(int value) {
    if (value == m_Value || value < 0 || value >= int(m_Options.size())) return;
    m_Value = value;
    ShowCaption();
    ValueChanged.Raise(value);
}

std::string Dropdown::GetCaption() const {
    // As size_t a negative value becomes huge, so one comparison guards both ends.
    return size_t(m_Value) < m_Options.size() ? m_Options[m_Value] : "";
}

void Dropdown::ShowCaption() {
    m_Caption->SetText(GetCaption());
}

void Dropdown::OnSubmitted() {
    if (!m_Items.empty())
        Hide();
    else if (IsInteractable())
        Show();
}

void Dropdown::Show() {
    if (!m_Items.empty() || m_Options.empty()) return;
    if (const auto* canvas = GetComponentInParents<Canvas>(Inactive::Included))
        m_List->SetLayer(canvas->GetObject().GetLayer());
    m_Item->GetObject().SetActive(false);
    const int count = int(m_Options.size());
    for (int i = 0; i < count; ++i)
        m_Items.push_back(&AddItem(i));
    // The ends point to themselves: of three items, item 0 has itself above and item 1 below.
    for (int i = 0; i < count; ++i) // the keys stay inside the list
        m_Items[i]->SetNavigation(
            {NavigationMode::Explicit, m_Items[std::max(i - 1, 0)], m_Items[std::min(i + 1, count - 1)], {}, {}});
    m_List->SetActive(true);
    m_Items[std::clamp(m_Value, 0, count - 1)]->Select();
}

Button& Dropdown::AddItem(int place) {
    SceneObject& object = m_Item->GetObject().Copy(m_Item->GetObject().GetParent());
    object.SetName(m_Options[place]);
    object.SetActive(true);
    if (auto* label = object.GetComponentInChildren<TextGraphic>(Inactive::Included)) label->SetText(m_Options[place]);
    Button& button = *object.GetComponent<Button>();
    button.Clicked.Add({this, [this, place] { Choose(place); }});
    return button;
}

void Dropdown::Choose(int place) {
    // The list is closed before ValueChanged is raised, so a listener may set new options or open
    // it again.
    Hide();
    Select();
    SetValue(place);
}

void Dropdown::Hide() {
    // The member is emptied before the first Destroy, so a nested Hide finds no items.
    for (const Ref<Button>& item : std::exchange(m_Items, {}))
        if (item) Destroy(&item->GetObject());
    if (m_List) m_List->SetActive(false);
}

} // namespace Engine
