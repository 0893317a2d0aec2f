/*
 * Watches its toggle buttons as an observer and, when one fires, switches the whole list to that
 * button's id before passing the id on to its own observers. A call of SetActiveButton from
 * outside does the switching alone.
 */
#include "gameui/buttons/ToggleButtonGroup.h"

#include "engine/data/Describe.h"
#include "gameui/buttons/UIToggleButton.h"

void ToggleButtonGroup::Describe(Engine::Class<ToggleButtonGroup>& type) {
    type.Base<Subject>().Field("toggleBtnList", &ToggleButtonGroup::m_ToggleBtnList);
    type.Field("priority", &ToggleButtonGroup::m_Priority);
}

void ToggleButtonGroup::OnStarted() {
    // Empty entries in the list are skipped here and in both searches below.
    for (const auto& button : m_ToggleBtnList)
        if (button) button->RegisterObserver(*this);
}

void ToggleButtonGroup::OnDestroyed() {
    Subject::OnDestroyed();
    m_ToggleBtnList.clear();
}

void ToggleButtonGroup::SetActiveButton(int buttonId) {
    // An id that no button has turns them all off.
    for (const auto& button : m_ToggleBtnList)
        if (button) button->SetButtonOn(button->GetUIButtonID() == buttonId);
}

UIToggleButton* ToggleButtonGroup::FindButton(int buttonId) const {
    for (const auto& button : m_ToggleBtnList)
        if (button && button->GetUIButtonID() == buttonId) return button.Get();
    return nullptr;
}

void ToggleButtonGroup::OnNotify(ISubject& subject, const Engine::Value& args) {
    using ButtonState = UIToggleButton::ButtonState;
    const auto* button = dynamic_cast<UIToggleButton*>(&subject);
    // A value that holds no state counts as idle and is ignored.
    if (!button || args.Or(ButtonState::ButtonIdle) != ButtonState::ButtonFire) return;
    const int id = button->GetUIButtonID();
    SetActiveButton(id);
    NotifyObservers(id);
}
