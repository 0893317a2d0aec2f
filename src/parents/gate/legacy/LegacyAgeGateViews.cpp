/*
 * Builds a working gate on the view's own object from the pieces that its described fields name.
 * NumberAgeGateView adds the keypad and labels first, then the base adds the gate and the
 * controls, lets the subclass set up its challenge through ConfigureChallenge, and only then runs
 * the general view's OnCreated. While the view is enabled, the gate's result comes back through
 * OnResultReceived to one of three hooks.
 */
#include "parents/gate/legacy/LegacyAgeGateViews.h"

#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"
#include "gameui/buttons/UIButton.h"
#include "parents/gate/challenges/AgeChallenges.h"
#include "parents/gate/challenges/NumberChallenges.h"
#include "parents/gate/legacy/LegacyAgeGateParts.h"

namespace Legacy::Views {

void AgeGateView::Describe(Engine::Class<AgeGateView>& type) {
    // The leading colons are needed: within this class the plain name means the class itself.
    type.Base<::AgeGateView>().Field("closeButton", &AgeGateView::m_CloseButton);
    type.Field("fullScreenCloseButton", &AgeGateView::m_FullScreenCloseButton);
    type.Field("leavingNote", &AgeGateView::m_LeavingNote).Field("nbFailsAllowed", &AgeGateView::m_NbFailsAllowed);
}

void AgeGateView::OnCreated() {
    m_AgeGate = &GetObject().AddComponent<AgeGate>();
    m_AgeGate->KeepChallengeType();
    m_AgeGate->SetChallengeType(GetChallengeType());
    m_AgeGate->SetMaxRetryCount(m_NbFailsAllowed);
    auto& controls = GetObject().AddComponent<LegacyAgeGateViewUI>();
    controls.SetCloseButtons(m_CloseButton.Get(), m_FullScreenCloseButton.Get());
    controls.LeavingAppDisclaimerText = m_LeavingNote;
    // The gate has its challenge type by now, so an override can look for its challenge. The
    // general view's OnCreated comes last, when all the parts are on the object.
    ConfigureChallenge();
    ::AgeGateView::OnCreated();
}

void AgeGateView::OnEnabled() {
    // Paired with the removal in OnDisabled, so that a view that is enabled again isn't told
    // twice.
    if (m_AgeGate) m_AgeGate->ResultReceived.Add(this, &AgeGateView::OnResultReceived);
}

void AgeGateView::OnDisabled() {
    if (m_AgeGate) m_AgeGate->ResultReceived.Remove(this, &AgeGateView::OnResultReceived);
}

void AgeGateView::OnResultReceived(AgeGate::eResult result) {
    if (result == AgeGate::eResult::SUCCESS)
        OnSuccess();
    else if (result == AgeGate::eResult::FAILED)
        OnFailed();
    else
        OnCancelled();
}

} // namespace Legacy::Views

void NumberAgeGateView::Describe(Engine::Class<NumberAgeGateView>& type) {
    using Self = NumberAgeGateView;
    type.Base<Legacy::Views::AgeGateView>().Field("codeText", &Self::m_CodeText).Field("inputText", &Self::m_InputText);
    type.Field("numberPadButtons", &Self::m_NumberPadButtons).Field("okButton", &Self::m_OkButton);
}

void NumberAgeGateView::OnCreated() {
    auto& keypad = GetObject().AddComponent<LegacyAgeGateKeypad>();
    keypad.SetButtons(m_NumberPadButtons);
    keypad.SetOkButton(m_OkButton.Get());
    auto& labels = GetObject().AddComponent<LegacyAgeGateLabels>();
    labels.ChallengePromptText = m_CodeText;
    labels.UserInputText = m_InputText;
    // Must stay last, as the base's OnCreated expects the keypad and labels on the object.
    Legacy::Views::AgeGateView::OnCreated();
}

void SequenceAgeGateView::Describe(Engine::Class<SequenceAgeGateView>& type) {
    type.Base<NumberAgeGateView>().Field("inputLength", &SequenceAgeGateView::m_InputLength);
}

void SequenceAgeGateView::ConfigureChallenge() {
    auto* sequence = dynamic_cast<SequenceChallenge*>(m_AgeGate->Challenge());
    if (!sequence) return;
    sequence->SetLength(m_InputLength);
    // A new length counts only from the next question, and the present one was made with the
    // challenge's default of 4.
    m_AgeGate->InitializeChallenge();
}

void YearsAgeOldGateView::Describe(Engine::Class<YearsAgeOldGateView>& type) {
    type.Base<NumberAgeGateView>().Field("minimumAge", &YearsAgeOldGateView::m_MinimumAge);
}

void YearsAgeOldGateView::ConfigureChallenge() {
    // Where the challenge is no BirthYearChallenge, m_MinimumAge has no effect.
    if (auto* year = dynamic_cast<BirthYearChallenge*>(m_AgeGate->Challenge())) year->SetMinAge(m_MinimumAge);
}
