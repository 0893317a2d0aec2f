#pragma once
// A question or a message to the player: fill it in and show it. The dialog's buttons only report; whoever asked closes
// it by the action "CLOSE". It may be gone by then: what listens to it is kept as long as the dialog needs it.

#include "engine/base/Event.h"
#include "engine/base/Value.h"

class DialogBuilder {
public:
    DialogBuilder();

    bool IsLocalized = false; // the texts are keys
    std::string TitleText, MessageText, ScrollMessageText, ConfirmButtonText, CancelButtonText;
    int TextSizeOverride = -1; // below 0: the usual size
    bool IsBackgroundButtonEnabled = true;
    bool IsOverlayEnabled = true;
    bool IsCloseButtonActive = true;
    bool IsInternetEnabled = false; // the dialog watches the connection
    std::string FlowAction = "GO_TO_DIALOG_PROMPT";
    Engine::Table FlowParameters; // take the place of what the dialog would be told otherwise

    Engine::Event<>& Confirmed() { return m_Events->confirmed; }
    Engine::Event<>& Cancelled() { return m_Events->cancelled; }
    Engine::Event<>& Opened() { return m_Events->opened; }
    Engine::Event<>& Closed() { return m_Events->closed; }

    // The first button of a text stays.
    void AddButton(std::string_view text, Engine::Callback<> action);

    void ShowDialog() const;
    // What the dialog's view is told. Callbacks are Engine::Callback<>, buttons a table of them by their texts.
    Engine::Table CreateFlowParameters() const;

private:
    struct Events : Engine::Object {
        Engine::Event<> confirmed, cancelled, opened, closed;
    };
    Engine::Value Relay(Engine::Event<> Events::*event) const;

    std::shared_ptr<Events> m_Events;
    Engine::Table m_DynamicButtons;
};
