/*
 * Turns released keys into three events: input, OK and reset. All keys report to one handler,
 * which tells them apart by address and type, and GetAllKeys gives the same set for listening, for
 * letting go and for locking. The keypad stores no input; that is left to its listeners.
 */
#include "parents/gate/AgeGateKeypad.h"

#include "engine/base/Text.h"
#include "engine/canvas/EventSystem.h"
#include "engine/data/Describe.h"
#include "parents/gate/AgeGate.h"
#include "toolkit/widgets/ZUIText.h"

void AgeGateKeypadButton::Describe(Engine::Class<AgeGateKeypadButton>& type) {
    type.Base<ZUIButton>().Field("buttonNumber", &AgeGateKeypadButton::m_ButtonNumber);
}

void AgeGateKeypad::Describe(Engine::Class<AgeGateKeypad>& type) {
    type.Field("buttons", &AgeGateKeypad::m_Buttons).Needed();
    type.Field("buttonDigitTexts", &AgeGateKeypad::m_ButtonDigitTexts);
    type.Field("resetInputButton", &AgeGateKeypad::m_ResetInputButton).Field("okButton", &AgeGateKeypad::m_OKButton);
}

std::vector<ZUIButton*> AgeGateKeypad::GetAllKeys() const {
    std::vector<ZUIButton*> keys;
    for (const auto& button : m_Buttons)
        keys.push_back(button.Get());
    keys.insert(keys.end(), {m_OKButton.Get(), m_ResetInputButton.Get()});
    // Empty slots and a missing OK or reset key are dropped, so callers need no null check.
    std::erase(keys, nullptr);
    return keys;
}

void AgeGateKeypad::OnEnabled() {
    for (ZUIButton* key : GetAllKeys())
        key->Released.Add(this, &AgeGateKeypad::OnButtonReleased);
}

void AgeGateKeypad::OnDisabled() {
    for (ZUIButton* key : GetAllKeys())
        key->Released.Remove(this, &AgeGateKeypad::OnButtonReleased);
}

void AgeGateKeypad::OnButtonReleased(IZUIButton& button) {
    // The cast holds because OnEnabled listens to ZUIButtons only.
    const auto& key = static_cast<ZUIButton&>(button);
    const std::string label = key.Text() ? key.Text()->Value() : "";
    // OK and reset are compared first, so their labels never become input. An AgeGateKeypadButton
    // sends its number, with the label as localized text; another button sends its label as the
    // value and no localized text.
    if (&key == m_OKButton.Get())
        OKButtonReleased.Raise();
    else if (&key == m_ResetInputButton.Get())
        ResetInputButtonReleased.Raise();
    else if (const auto* digit = dynamic_cast<const AgeGateKeypadButton*>(&key))
        ButtonReleased.Raise(Engine::Text::From(digit->ButtonNumber()), label);
    else
        ButtonReleased.Raise(label, "");
}

void AgeGateKeypad::LocalizeDigits() {
    // The position is the digit: the text at 7 gets the key "AGEGATE_DIGIT_7", so the order of the
    // list matters. Empty slots are skipped.
    for (size_t digit = 0; digit < m_ButtonDigitTexts.size(); ++digit)
        if (ZUIText* text = m_ButtonDigitTexts[digit].Get())
            text->SetLocalizationKey(AgeGate::KEYPAD_NUMBER_LOCALIZED_KEY + Engine::Text::From(digit));
}

void AgeGateKeypad::PressButton(int index) {
    // The index is a position in m_Buttons, not a digit; one out of range or an empty slot does
    // nothing.
    if (index < 0 || index >= std::ssize(m_Buttons) || !m_Buttons[index]) return;
    ZUIButton& key = *m_Buttons[index];
    const Engine::PointerEvent event;
    // Follows the order of a real pointer: select, enter, down, up.
    key.Select();
    Engine::EventSystem::Send(&key.GetObject(), &Engine::HoverHandler::OnPointerEnter, event);
    key.OnPointerDown(event);
    key.OnPointerUp(event);
}

void AgeGateKeypad::SetInteractable(bool isInteractable) {
    m_IsInteractable = isInteractable;
    // Reaches hidden keys as well, so one that is shown later has the right state.
    for (ZUIButton* key : GetAllKeys())
        key->SetInteractable(isInteractable);
}

void AgeGateKeypad::SetEnableResetInputButton(bool isShown) {
    m_EnableResetInputButton = isShown;
    if (m_ResetInputButton) m_ResetInputButton->GetObject().SetActive(isShown);
}

void AgeGateKeypad::SetEnableOkButton(bool isShown) {
    m_EnableOkButton = isShown;
    if (m_OKButton) m_OKButton->GetObject().SetActive(isShown);
}
