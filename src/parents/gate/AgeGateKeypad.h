#pragma once
// The gate's keys, made with the toolkit: digits, shapes, and two that only some questions show.
// Owned by their scene objects.

#include "parents/gate/IAgeGateScreen.h"
#include "toolkit/widgets/ZUIButton.h"

// Enters its number, whatever its label shows. Any other key enters its label.
class AgeGateKeypadButton : public ZUIButton {
public:
    static void Describe(Engine::Class<AgeGateKeypadButton>& type);
    int ButtonNumber() const { return m_ButtonNumber; }

private:
    int m_ButtonNumber = 0;
};

class AgeGateKeypad : public Engine::Component, public IAgeGateKeypad {
public:
    static void Describe(Engine::Class<AgeGateKeypad>& type);

    const std::vector<Engine::Ref<ZUIButton>>& Buttons() const { return m_Buttons; }
    const std::vector<Engine::Ref<ZUIText>>& ButtonDigitTexts() const { return m_ButtonDigitTexts; }
    // Writes the digits as the player's language does.
    void LocalizeDigits();
    // As a finger would.
    void PressButton(int index);

    bool IsInteractable() const override { return m_IsInteractable; }
    void SetInteractable(bool isInteractable) override;
    bool EnableResetInputButton() const override { return m_EnableResetInputButton; }
    void SetEnableResetInputButton(bool isShown) override;
    bool EnableOkButton() const override { return m_EnableOkButton; }
    void SetEnableOkButton(bool isShown) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::vector<ZUIButton*> GetAllKeys() const;
    void OnButtonReleased(IZUIButton& button);

    std::vector<Engine::Ref<ZUIButton>> m_Buttons;
    std::vector<Engine::Ref<ZUIText>> m_ButtonDigitTexts; // from 0 on
    Engine::Ref<ZUIButton> m_ResetInputButton, m_OKButton;
    bool m_IsInteractable = true, m_EnableResetInputButton = false, m_EnableOkButton = false;
};
