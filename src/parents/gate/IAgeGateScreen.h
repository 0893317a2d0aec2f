#pragma once
// All that the gate knows of its screen: keys, words and controls. Implemented by components of the gate's scene, once
// with the toolkit and once with the game's own sprites.

#include "engine/base/Event.h"

#include <string>
#include <string_view>

class IAgeGateKeypad {
public:
    virtual ~IAgeGateKeypad() = default;

    // What the key enters, and how the player's language writes that; the latter may be empty.
    Engine::Event<const std::string&, const std::string&> ButtonReleased;
    Engine::Event<> OKButtonReleased, ResetInputButtonReleased;

    virtual bool IsInteractable() const = 0;
    virtual void SetInteractable(bool isInteractable) = 0;
    virtual bool EnableResetInputButton() const = 0;
    virtual void SetEnableResetInputButton(bool isShown) = 0;
    virtual bool EnableOkButton() const = 0;
    virtual void SetEnableOkButton(bool isShown) = 0;
};

// An empty text hides its line.
class IAgeGateLabels {
public:
    virtual ~IAgeGateLabels() = default;
    enum class eLabel { ChallengePrompt, Title, TopTitle, MiddleTitle, BottomTitle, UserInput };

    // Empty for a line that the screen lacks.
    virtual std::string GetText(eLabel label) const = 0;
    virtual void SetText(eLabel label, std::string_view text) = 0;
};

// The screen begins as it was authored; nothing changes until a setter runs.
class IAgeGateViewUI {
public:
    virtual ~IAgeGateViewUI() = default;

    Engine::Event<> CloseButtonAction;

    bool ShowChallengeMessage() const { return m_ShowChallengeMessage; }
    virtual void SetShowChallengeMessage(bool isShown) = 0;
    bool ShowCloseButton() const { return m_ShowCloseButton; }
    virtual void SetShowCloseButton(bool isShown) = 0;
    bool ShowLeavingAppDisclaimer() const { return m_ShowLeavingAppDisclaimer; }
    virtual void SetShowLeavingAppDisclaimer(bool isShown) = 0;
    bool FullScreenCloseButtonEnabled() const { return m_FullScreenCloseButtonEnabled; }
    virtual void SetFullScreenButtonState(bool isEnabled) = 0;
    bool ShowTitle() const { return m_ShowTitle; }
    virtual void SetShowTitle(bool isShown) = 0;

protected:
    bool m_ShowChallengeMessage = true, m_ShowCloseButton = true, m_ShowLeavingAppDisclaimer = true;
    bool m_FullScreenCloseButtonEnabled = true, m_ShowTitle = true;
};
