#pragma once
// The game's own sprite buttons and text meshes, as the gate expects its screen. A legacy view adds them to its object
// and hands them their pieces, of which each may be missing.

#include "core/observers/SubjectObserver.h"
#include "parents/gate/IAgeGateScreen.h"

class UIButton;
namespace Engine {
class TextMesh;
}

// Each button enters its id.
class LegacyAgeGateKeypad : public SubjectObserver, public IAgeGateKeypad {
public:
    const std::vector<Engine::Ref<UIButton>>& Buttons() const { return m_Buttons; }
    void SetButtons(std::vector<Engine::Ref<UIButton>> buttons);
    // Shown for the questions that can't tell by themselves when an answer is complete.
    void SetOkButton(UIButton* button);
    // As a finger would, by its place in the list.
    void PressButton(int buttonId);

    bool IsInteractable() const override { return m_IsInteractable; }
    void SetInteractable(bool isInteractable) override;
    bool EnableResetInputButton() const override { return m_EnableResetInputButton; }
    void SetEnableResetInputButton(bool isShown) override { m_EnableResetInputButton = isShown; }
    bool EnableOkButton() const override { return m_EnableOkButton; }
    void SetEnableOkButton(bool isShown) override;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    std::vector<Engine::Ref<UIButton>> m_Buttons;
    Engine::Ref<UIButton> m_OkButton;
    bool m_IsInteractable = true, m_EnableResetInputButton = false, m_EnableOkButton = false;
};

class LegacyAgeGateLabels : public Engine::Component, public IAgeGateLabels {
public:
    Engine::Ref<Engine::TextMesh> ChallengePromptText, TitleText, UserInputText;

    std::string GetText(eLabel label) const override;
    void SetText(eLabel label, std::string_view text) override;

private:
    Engine::TextMesh* Find(eLabel label) const;
};

class LegacyAgeGateViewUI : public Engine::Component, public IObserver, public IAgeGateViewUI {
public:
    Engine::Ref<Engine::SceneObject> LeavingAppDisclaimerText, TitleText, ChallengeMessage;
    void SetCloseButtons(UIButton* closeButton, UIButton* fullScreenCloseButton);

    void SetShowChallengeMessage(bool isShown) override;
    void SetShowCloseButton(bool isShown) override;
    void SetShowLeavingAppDisclaimer(bool isShown) override;
    void SetFullScreenButtonState(bool isEnabled) override;
    void SetShowTitle(bool isShown) override;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    Engine::Ref<UIButton> m_CloseButton, m_FullScreenCloseButton;
};
