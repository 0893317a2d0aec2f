#pragma once
// A question or a message to the player: fill it in and show it. The dialog's buttons only report; whoever asked closes
// it by the action "CLOSE". It may be gone by then: what listens to it is kept as long as the dialog needs it.

#include "engine/base/Event.h"
#include "engine/base/Value.h"

namespace Engine {
class Asset;
class RectTransform;
} // namespace Engine

class DialogBuilder {
public:
    // Of the parameters, which are all that the dialog's view knows of its builder.
    struct Keys {
        static constexpr const char *STYLE = "STYLE", *LOOK = "LOOK";
        static constexpr const char *DYNAMIC_BUTTONS = "DYNAMIC_BUTTONS", *DYNAMIC_CONTENT = "DYNAMIC_CONTENT";
        static constexpr const char* IS_BACKGROUND_BUTTON_ENABLED = "IS_BACKGROUND_BUTTON_ENABLED";
        static constexpr const char *IS_OVERLAY_ENABLED = "IS_OVERLAY_ENABLED", *IS_LOCALIZED = "IS_LOCALIZED";
        static constexpr const char* IS_CLOSE_BUTTON_ACTIVE = "IS_CLOSE_BUTTON_ACTIVE";
        static constexpr const char* IS_INTERNET_ENABLED = "IS_INTERNET_ENABLED";
        static constexpr const char* IS_CONFIRM_BUTTON_ENABLED = "IS_CONFIRM_BUTTON_ENABLED";
        static constexpr const char* IS_CANCEL_BUTTON_ENABLED = "IS_CANCEL_BUTTON_ENABLED";
        static constexpr const char *CANCELLED_ACTION = "CANCELLED_ACTION", *CLOSED_ACTION = "CLOSED_ACTION";
        static constexpr const char *CONFIRMED_ACTION = "CONFIRMED_ACTION", *OPENED_ACTION = "OPENED_ACTION";
        static constexpr const char *NO_BUTTON = "NO_BUTTON", *YES_BUTTON = "YES_BUTTON";
        static constexpr const char *MESSAGE = "MESSAGE", *SCROLLABLE_MESSAGE = "SCROLLABLE_MESSAGE", *TITLE = "TITLE";
        static constexpr const char* TEXT_SIZE_OVERRIDE = "TEXT_SIZE_OVERRIDE";
    };
    using Contents = std::vector<Engine::Ref<Engine::RectTransform>>;

    DialogBuilder();

    std::shared_ptr<Engine::Asset> Style; // one of the toolkit's; none: the usual one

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
    // Stands below the message, and goes with the dialog. None is ignored.
    void AddContent(Engine::RectTransform* content);

    void ShowDialog() const;
    // What the dialog's view is told. Callbacks are Engine::Callback<>, buttons a table of them by their texts.
    Engine::Table CreateFlowParameters() const;
    // Without an action, or without a flow manager, nothing happens.
    static void TriggerFlowAction(std::string_view action, const Engine::Table& parameters = {});

private:
    struct Events : Engine::Object {
        Engine::Event<> confirmed, cancelled, opened, closed;
    };
    Engine::Value Relay(Engine::Event<> Events::* event) const;

    std::shared_ptr<Events> m_Events;
    Engine::Table m_DynamicButtons;
    Contents m_DynamicContent;
};
