/*
 * Connects the game's own buttons, text meshes and scene objects to the interfaces of the gate.
 * Presses come in through OnNotify, where FindFired lets only a fired UIButton pass, and go out as
 * the events of the keypad or the screen. In the other direction the setters store a state and
 * apply it to the piece, if there is one. Buttons are exchanged through Observe, which keeps each
 * registration in step with the slot that holds the button.
 */
#include "parents/gate/legacy/LegacyAgeGateParts.h"

#include "engine/base/Text.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/SceneObject.h"
#include "gameui/buttons/UIButton.h"

// Null for a subject that is no UIButton, and for any notice of a button other than its firing.
static const UIButton* FindFired(const ISubject& subject, const Engine::Value& args) {
    const auto* button = dynamic_cast<const UIButton*>(&subject);
    return button && button->IsFired(subject, args) ? button : nullptr;
}

// The slot must be the member itself: it is what remembers whom to unregister from next time. A
// null button only detaches the old one.
static void Observe(IObserver& observer, Engine::Ref<UIButton>& slot, UIButton* button) {
    if (slot) slot->UnregisterObserver(observer);
    slot = button;
    if (slot) slot->RegisterObserver(observer);
}

// --- Keys

void LegacyAgeGateKeypad::SetButtons(std::vector<Engine::Ref<UIButton>> buttons) {
    // The old buttons are detached before the resize, which could otherwise drop slots that are
    // still registered. Null entries keep their place, so that the indices of PressButton match
    // the list that was given.
    for (auto& button : m_Buttons)
        Observe(*this, button, nullptr);
    m_Buttons.resize(buttons.size());
    for (size_t i = 0; i < buttons.size(); ++i)
        Observe(*this, m_Buttons[i], buttons[i].Get());
}

void LegacyAgeGateKeypad::SetOkButton(UIButton* button) {
    Observe(*this, m_OkButton, button);
}

void LegacyAgeGateKeypad::PressButton(int buttonId) {
    // The number is an index into m_Buttons, not the id that the button enters. Out of range or at
    // an empty place, nothing is pressed.
    if (buttonId < 0 || buttonId >= std::ssize(m_Buttons) || !m_Buttons[buttonId]) return;
    UIButton& button = *m_Buttons[buttonId];
    button.OnButtonDown();
    button.OnButtonUp();
    button.OnButtonFire();
}

void LegacyAgeGateKeypad::SetInteractable(bool isInteractable) {
    // Only a change reaches the buttons. The flag begins as true, so a first call with true
    // touches none of them.
    if (std::exchange(m_IsInteractable, isInteractable) == isInteractable) return;
    for (const auto& button : m_Buttons)
        if (button) button->SetButtonEnabled(isInteractable);
    if (m_OkButton) m_OkButton->SetButtonEnabled(isInteractable);
}

void LegacyAgeGateKeypad::SetEnableOkButton(bool isShown) {
    // The state is kept even without a button, but it is applied only to the one that is set at
    // the time of the call.
    m_EnableOkButton = isShown;
    if (m_OkButton) m_OkButton->GetObject().SetActive(isShown);
}

void LegacyAgeGateKeypad::OnNotify(ISubject& subject, const Engine::Value& args) {
    const UIButton* button = FindFired(subject, args);
    // The registration lasts while this component is disabled, so presses have to be dropped here.
    if (!button || !IsActiveAndEnabled()) return;
    if (button == m_OkButton.Get())
        OKButtonReleased.Raise();
    else
        ButtonReleased.Raise(Engine::Text::From(button->GetUIButtonID()), "");
}

// --- Words

Engine::TextMesh* LegacyAgeGateLabels::Find(eLabel label) const {
    if (label == eLabel::ChallengePrompt) return ChallengePromptText.Get();
    if (label == eLabel::Title) return TitleText.Get();
    return label == eLabel::UserInput ? UserInputText.Get() : nullptr;
}

std::string LegacyAgeGateLabels::GetText(eLabel label) const {
    const Engine::TextMesh* line = Find(label);
    return line ? line->GetText() : "";
}

void LegacyAgeGateLabels::SetText(eLabel label, std::string_view text) {
    Engine::TextMesh* line = Find(label);
    if (!line) return;
    line->SetText(text);
    // An empty text hides the line's whole object, and the next text that isn't empty shows it
    // again.
    line->GetObject().SetActive(!text.empty());
}

// --- Controls

void LegacyAgeGateViewUI::SetCloseButtons(UIButton* closeButton, UIButton* fullScreenCloseButton) {
    Observe(*this, m_CloseButton, closeButton);
    Observe(*this, m_FullScreenCloseButton, fullScreenCloseButton);
}

void LegacyAgeGateViewUI::SetShowChallengeMessage(bool isShown) {
    m_ShowChallengeMessage = isShown;
    if (ChallengeMessage) ChallengeMessage->SetActive(isShown);
}

void LegacyAgeGateViewUI::SetShowCloseButton(bool isShown) {
    m_ShowCloseButton = isShown;
    if (m_CloseButton) m_CloseButton->GetObject().SetActive(isShown);
}

void LegacyAgeGateViewUI::SetShowLeavingAppDisclaimer(bool isShown) {
    m_ShowLeavingAppDisclaimer = isShown;
    if (LeavingAppDisclaimerText) LeavingAppDisclaimerText->SetActive(isShown);
}

void LegacyAgeGateViewUI::SetFullScreenButtonState(bool isEnabled) {
    m_FullScreenCloseButtonEnabled = isEnabled;
    // The button isn't hidden, it just stops or starts accepting presses.
    if (m_FullScreenCloseButton) m_FullScreenCloseButton->SetAcceptsPresses(isEnabled);
}

void LegacyAgeGateViewUI::SetShowTitle(bool isShown) {
    m_ShowTitle = isShown;
    if (TitleText) TitleText->SetActive(isShown);
}

void LegacyAgeGateViewUI::OnNotify(ISubject& subject, const Engine::Value& args) {
    // Both close buttons end here and raise the same action.
    if (FindFired(subject, args) && IsActiveAndEnabled()) CloseButtonAction.Raise();
}
