#pragma once
// Puts the gate before something that a child must not do alone: fill it in, listen, and show it. The builder may be
// gone by then. Listeners are told after the gate has closed, so they may lead on to another screen at once.

#include "parents/gate/AgeGate.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

class AgeGateBuilder {
public:
    // Of the parameters, which are all that the gate's view knows of its builder.
    struct Keys {
        static constexpr const char *STYLE = "STYLE", *CLOSED_ACTION = "CLOSED_ACTION";
        static constexpr const char *MAX_ATTEMPTS = "MAX_ATTEMPTS", *SAVE_BIRTHYEAR = "SAVE_BIRTHYEAR";
        static constexpr const char *SHOW_CHALLENGE_MESSAGE = "SHOW_CHALLENGE_MESSAGE", *SHOW_TITLE = "SHOW_TITLE";
        static constexpr const char* SHOW_CLOSE_MESSAGE = "SHOW_CLOSE_MESSAGE";
        static constexpr const char* SHOW_RESULT_MESSAGE = "SHOW_RESULT_MESSAGE";
        static constexpr const char *SHOW_NOTE_MESSAGE = "SHOW_NOTE_MESSAGE", *NOTE_MESSAGE = "NOTE_MESSAGE";
        static constexpr const char* FULL_SCREEN_CLOSE_BUTTON = "FULL_SCREEN_CLOSE_BUTTON";
        static constexpr const char *CHALLENGE_PARAMETERS = "CHALLENGE_PARAMETERS", *CHALLENGE_TYPE = "CHALLENGE_TYPE";
        // For FlowParameters: the place that asks. The configuration may give it a question of its own.
        static constexpr const char* AGE_GATE_FIRING_LOCATION = "AGE_GATE_FIRING_LOCATION";
    };
    static constexpr const char* DefaultNote = "AGEGATE_LEAVING_APP";

    AgeGate::eChallengeType ChallengeType = AgeGate::eChallengeType::DEFAULT; // leaves it to the configuration
    ZUIStylePointer Style;
    bool SaveBirthYear = false;
    bool ShowCloseButton = true, ShowChallengeMessage = true, ShowTitle = true, ShowResultMessage = true;
    bool ShowLeavingAgeGate = true; // the note
    bool FullScreenCloseButtonEnabled = true;
    int MaxAttempts = 2;
    std::string FlowAction = "GO_TO_AGE_GATE";
    std::string NoteMessage = DefaultNote;
    Engine::Table ChallengeParameters;
    Engine::Table FlowParameters; // take the place of what the gate would be told otherwise

    // One of these three, also for those who began to listen after it was shown; then Closed, for the earlier ones.
    Engine::Event<>& Succeeded() { return m_Events->succeeded; }
    Engine::Event<>& Failed() { return m_Events->failed; }
    Engine::Event<>& Cancelled() { return m_Events->cancelled; }
    Engine::Event<AgeGate::eResult>& Closed() { return m_Closed; }

    void ShowAgeGate() const { ShowAgeGate(CreateFlowParameters()); }
    // With these alone.
    void ShowAgeGate(const Engine::Table& parameters) const { TriggerFlowAction(FlowAction, parameters); }
    Engine::Table CreateFlowParameters() const;
    // Without an action, or without a flow manager, nothing happens.
    static void TriggerFlowAction(std::string_view action, const Engine::Table& parameters = {});

private:
    struct Events : Engine::Object {
        void OnClosed(AgeGate::eResult result) const;
        Engine::Event<> succeeded, failed, cancelled;
    };

    std::shared_ptr<Events> m_Events = std::make_shared<Events>();
    Engine::Event<AgeGate::eResult> m_Closed;
};
