/*
 * Packs the builder's settings into the table that goes with the flow action, and leads the gate's
 * result back to the listeners.
 */
#include "parents/gate/AgeGateBuilder.h"

#include "shell/flow/DialogBuilder.h"

using eResult = AgeGate::eResult;

Engine::Table AgeGateBuilder::CreateFlowParameters() const {
    // The events are captured as a shared pointer, which keeps them alive and lets later listeners
    // in; m_Closed is captured as a copy of this moment.
    const Engine::Callback<eResult> onClosed(m_Events.get(), [events = m_Events, closed = m_Closed](eResult result) {
        events->OnClosed(result);
        closed.Raise(result);
    });
    Engine::Table parameters = {
        {Keys::STYLE, Style},
        {Keys::CLOSED_ACTION, onClosed},
        {Keys::MAX_ATTEMPTS, MaxAttempts},
        {Keys::SAVE_BIRTHYEAR, SaveBirthYear},
        {Keys::SHOW_CHALLENGE_MESSAGE, ShowChallengeMessage},
        {Keys::SHOW_TITLE, ShowTitle},
        {Keys::SHOW_CLOSE_MESSAGE, ShowCloseButton},
        {Keys::SHOW_RESULT_MESSAGE, ShowResultMessage},
        {Keys::SHOW_NOTE_MESSAGE, ShowLeavingAgeGate},
        {Keys::FULL_SCREEN_CLOSE_BUTTON, FullScreenCloseButtonEnabled},
        {Keys::CHALLENGE_PARAMETERS, ChallengeParameters},
        {Keys::NOTE_MESSAGE, NoteMessage},
    };
    // A missing key stands for DEFAULT.
    if (ChallengeType != AgeGate::eChallengeType::DEFAULT) parameters.Set(Keys::CHALLENGE_TYPE, ChallengeType);
    // Set last, so these win over an equal key above.
    for (const auto& [key, value] : FlowParameters)
        parameters.Set(key, value);
    return parameters;
}

// Whatever is neither SUCCESS nor FAILED counts as cancelled.
void AgeGateBuilder::Events::OnClosed(eResult result) const {
    (result == eResult::SUCCESS ? succeeded : result == eResult::FAILED ? failed : cancelled).Raise();
}

void AgeGateBuilder::TriggerFlowAction(std::string_view action, const Engine::Table& parameters) {
    DialogBuilder::TriggerFlowAction(action, parameters);
}
