/*
 * Runs one question from the key presses to the result. Keys gather in two parallel strings, a
 * plain one that the challenge judges and a localized one that is shown. The challenge's response
 * picks a message and what follows it once the wait timer ends: the result, the question again, or
 * digits in place of shapes. Between response and follow-up the keypad stays locked.
 * SetChallengeType makes a new challenge and then calls InitializeChallenge, which fills the
 * labels and unlocks the keypad; after a bare SetChallenge the caller has to do that.
 */
#include "parents/gate/AgeGate.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "parents/gate/AgeGateInitializer.h"
#include "parents/gate/AgeGateKeypad.h"
#include "parents/gate/AgeGateNavigationLayout.h"
#include "parents/gate/AgeGateUtilities.h"
#include "parents/gate/AgeGateViewUI.h"
#include "parents/gate/challenges/AgeChallenges.h"
#include "parents/gate/challenges/NumberChallenges.h"
#include "parents/gate/challenges/ShapeChallenges.h"
#include "save/SaveManager.h"
#include "toolkit/widgets/ZUIText.h"

using eLabel = IAgeGateLabels::eLabel;

// Somebody has tapped a wrong shape. Saved for good: forgetting it would bring a child another free guess.
static constexpr const char* WRONG_SHAPE_SAVE_KEY = "AGE_GATE_WRONG_SHAPE";

Engine::EnumMembers MembersOf(AgeGate::eResult) {
    return {{"SUCCESS", 0}, {"FAILED", 1}, {"CANCELLED", 2}};
}

Engine::EnumMembers MembersOf(AgeGate::eChallengeType) {
    return {{"DEFAULT", 0},
            {"AGE", 1},
            {"BIRTH_YEAR", 2},
            {"MULTIPLICATION", 3},
            {"SEQUENCE", 4},
            {"SHAPE", 5},
            {"CUSTOM_MIXED_AUDIENCE_GATE", 6},
            {"SHAPE_IMAGE", 7},
            {"ACCESS_CODE", 8}};
}

void AgeGate::Describe(Engine::Class<AgeGate>& type) {
    type.Field("challengeType", &AgeGate::m_ChallengeType).Field("keepsChallengeType", &AgeGate::m_KeepsChallengeType);
    type.Field("messageDisplayDelayDuration", &AgeGate::m_MessageDisplayDelayDuration);
    type.Field("saveBirthYear", &AgeGate::m_SaveBirthYear).Field("showResultMessage", &AgeGate::m_ShowResultMessage);
    type.Field("ageGateViewUI", &AgeGate::m_AgeGateViewUI).Needed();
    type.Field("eventSystemInitializer", &AgeGate::m_EventSystemInitializer);
}

// --- Its life

void AgeGate::OnCreated() {
    // Inactive children count too, so a keypad that starts hidden is found. RegisterDelegates does
    // nothing without a keypad, so this has to come before the first enabling.
    m_Keypad = GetComponentInChildren<IAgeGateKeypad>(Engine::Inactive::Included);
    m_Labels = GetComponentInChildren<IAgeGateLabels>(Engine::Inactive::Included);
    AgeGateInitializer::ConfigurationUpdated().Add(this, &AgeGate::OnConfigurationUpdated);
    m_Configuration = AgeGateInitializer::Configuration();
}

void AgeGate::OnStarted() {
    // A question set before the start survives only on a gate that keeps its kind. Otherwise the
    // configured kind is asked, or the gate's own where there is no configuration.
    if (m_KeepsChallengeType && m_Challenge) return;
    const bool isConfigured = m_Configuration && !m_KeepsChallengeType;
    SetChallengeType(isConfigured ? m_Configuration->AgeGateChallengeType() : m_ChallengeType);
}

void AgeGate::OnDestroyed() {
    AgeGateInitializer::ConfigurationUpdated().Remove(this, &AgeGate::OnConfigurationUpdated);
}

// Mirrors UnregisterDelegates: what is added here must be removed there, or a key would count
// twice after the gate is disabled and enabled again.
void AgeGate::RegisterDelegates() {
    if (!m_Keypad) return;
    m_Keypad->ButtonReleased.Add(this, &AgeGate::OnButtonReleased);
    m_Keypad->OKButtonReleased.Add(this, &AgeGate::OnOkButtonPressed);
    m_Keypad->ResetInputButtonReleased.Add(this, &AgeGate::ClearUserInput);
}

void AgeGate::UnregisterDelegates() {
    if (!m_Keypad) return;
    m_Keypad->ButtonReleased.Remove(this, &AgeGate::OnButtonReleased);
    m_Keypad->OKButtonReleased.Remove(this, &AgeGate::OnOkButtonPressed);
    m_Keypad->ResetInputButtonReleased.Remove(this, &AgeGate::ClearUserInput);
}

// --- The question

AgeGate::eChallengeType AgeGate::GetChallengeType(std::string_view name) {
    using enum eChallengeType;
    // AGE is not in this list, so the name "AGE" gives DEFAULT, which CreateChallenge turns into a
    // sequence.
    for (const eChallengeType type : {BIRTH_YEAR, MULTIPLICATION, SEQUENCE, ACCESS_CODE, SHAPE, SHAPE_IMAGE})
        if (Engine::EnumToText(type) == name) return type;
    return DEFAULT;
}

void AgeGate::SetChallengeType(eChallengeType type) {
    m_ChallengeType = type;
    m_HasFirstShape = false;
    // AsksForShape reads m_ChallengeType, so the kind is stored first. Overwriting it with
    // SEQUENCE also makes later outcomes take the way for digits, not the one for shapes.
    if (AsksForShape() && SaveManager::Instance().Load(WRONG_SHAPE_SAVE_KEY, false))
        m_ChallengeType = eChallengeType::SEQUENCE;
    if (m_AgeGateViewUI) m_AgeGateViewUI->RestoreArrangement();
    SetChallenge(CreateChallenge(m_ChallengeType));
    InitializeChallenge();
}

void AgeGate::CheckOverrideLocation(std::string_view location) {
    if (!m_Configuration) return;
    const eChallengeType type = m_Configuration->GetLocationOverride(location);
    // The same kind is left alone, because setting it again would throw away what has been typed.
    if (type != m_ChallengeType) SetChallengeType(type);
}

std::unique_ptr<AgeGateChallenge> AgeGate::CreateChallenge(eChallengeType type) const {
    // The limits are copied into the question, so a configuration that changes later reaches only
    // the next one.
    AgeLimits limits;
    if (m_Configuration)
        limits = {m_Configuration->MinimumAge(), AgeGateUtilities::GetAdulthoodAge(), m_Configuration->MaximumAge()};
    AgeGateViewUI* screen = m_AgeGateViewUI.Get();
    switch (type) {
    case eChallengeType::AGE:
        return std::make_unique<MixedAudienceChallenge>(limits);
    case eChallengeType::BIRTH_YEAR:
        return std::make_unique<BirthYearChallenge>(screen, limits, m_SaveBirthYear);
    case eChallengeType::MULTIPLICATION:
        return std::make_unique<MultiplicationChallenge>();
    case eChallengeType::ACCESS_CODE:
        return std::make_unique<AccessCodeChallenge>();
    case eChallengeType::SHAPE:
        if (screen) return std::make_unique<ShapeChallenge>(*screen);
        break; // a screen without shapes still asks something
    case eChallengeType::SHAPE_IMAGE:
        if (screen) return std::make_unique<ShapeImageChallenge>(*screen, m_ChallengeParameters);
        break;
    // DEFAULT, SEQUENCE and CUSTOM_MIXED_AUDIENCE_GATE end up here and get a sequence, so the
    // result is never null.
    default:
        break;
    }
    return std::make_unique<SequenceChallenge>();
}

void AgeGate::SetChallenge(std::unique_ptr<AgeGateChallenge> challenge) {
    m_Challenge = std::move(challenge);
    ClearUserInput();
}

void AgeGate::InitializeChallenge() {
    // The reset goes first, so that the buttons and labels below are filled from the state it
    // leaves.
    if (m_Challenge) m_Challenge->Reset();
    if (m_Challenge && m_Keypad) {
        m_Keypad->SetEnableOkButton(m_Challenge->EnableOkButton());
        m_Keypad->SetEnableResetInputButton(m_Challenge->EnableResetInputButton());
        if (auto* keypad = dynamic_cast<AgeGateKeypad*>(m_Keypad.Get())) keypad->LocalizeDigits();
    }
    if (m_Challenge && m_Labels) {
        m_Labels->SetText(eLabel::ChallengePrompt, m_Challenge->Prompt());
        m_Labels->SetText(eLabel::Title, m_Challenge->Title());
        m_Labels->SetText(eLabel::TopTitle, m_Challenge->TopTitle());
        m_Labels->SetText(eLabel::MiddleTitle, m_Challenge->MiddleTitle());
    }
    // Also wipes a result message, which DisplayMessage may have put where the input is shown.
    ClearUserInput();
    UnlockKeypad();
}

void AgeGate::SetMaxRetryCount(int count) {
    if (m_Challenge) m_Challenge->SetMaxRetryCount(count);
}

void AgeGate::AskForDigits() {
    // Read now, because SetChallengeType destroys this challenge; the count is handed to the new
    // one afterwards.
    const int attempts = m_Challenge->AgeGateChallenge::MaxRetryCount(); // the caller's: a shape has one by itself
    SetChallengeType(eChallengeType::SEQUENCE);
    SetMaxRetryCount(attempts);
}

// --- The answer

void AgeGate::OnButtonReleased(const std::string& value, const std::string& localizedValue) {
    // A negative limit means none. With a limit of 4, the fourth key is taken at size 3 and the
    // fifth is dropped at size 4.
    const int limit = m_Challenge ? m_Challenge->MaxInputLength() : -1;
    if (value.empty() || (limit >= 0 && std::ssize(m_UserInput) >= limit)) return;
    m_UserInput += value;
    m_LocalizedUserInput += localizedValue;
    ShowUserInput();
    // Some questions judge after each key, without waiting for OK.
    if (m_Challenge && m_Challenge->ChallengeOnButtonPress()) AttemptChallenge(m_UserInput);
}

void AgeGate::Backspace() {
    if (m_UserInput.empty() && m_LocalizedUserInput.empty()) return;
    // Works on code points, since cutting a byte could split a localized digit. The loop copies
    // all but the last: of three characters, i runs over 1 and 2 and keeps those at 0 and 1. An
    // empty text stays empty.
    for (std::string* text : {&m_UserInput, &m_LocalizedUserInput}) {
        const std::vector<char32_t> characters = Engine::Text::ToCodePoints(*text);
        text->clear();
        for (size_t i = 1; i < characters.size(); ++i)
            Engine::Text::AppendCodePoint(*text, characters[i - 1]);
    }
    ShowUserInput();
}

void AgeGate::ClearUserInput() {
    m_UserInput.clear();
    m_LocalizedUserInput.clear();
    ShowUserInput();
}

void AgeGate::ShowUserInput() {
    // Keys without a localized value leave that string empty, and then the plain input is shown.
    SetUserInputText(m_LocalizedUserInput.empty() ? m_UserInput : m_LocalizedUserInput);
}

void AgeGate::SetUserInputText(std::string_view text) {
    if (m_Labels) m_Labels->SetText(eLabel::UserInput, text);
}

void AgeGate::SetKeypadInteractable(bool isInteractable) {
    if (m_Keypad) m_Keypad->SetInteractable(isInteractable);
}

void AgeGate::AttemptChallenge(std::string value) {
    // OK on an empty field is not judged, so it costs no attempt.
    if (m_Challenge && !value.empty()) OnResponse(m_Challenge->Attempt(value));
}

// --- The outcome

void AgeGate::OnResponse(AgeGateChallenge::eResponse response) {
    using enum AgeGateChallenge::eResponse;
    if (response == FAIL)
        OnChallengeFailed();
    else if (response == SUCCESS)
        OnChallengeSucceeded();
    else if (response == RETRY)
        OnChallengeRetry();
}

void AgeGate::OnChallengeFailed() {
    if (AsksForShape()) {
        // Saved before the message, so leaving during the wait does not undo it. No result is
        // signalled; the gate goes on with digits.
        SaveManager::Instance().Save(WRONG_SHAPE_SAVE_KEY, true);
        return DisplayMessage("AGEGATE_TRY", {this, &AgeGate::AskForDigits});
    }
    m_Result = eResult::FAILED;
    DisplayMessage("AGEGATE_FAIL", {this, &AgeGate::SignalResult});
}

void AgeGate::OnChallengeSucceeded() {
    // The exchange returns the old flag: false for the first right shape, which brings a second
    // question, and true for the next, which falls through to success. InitializeChallenge leaves
    // the flag alone; only SetChallengeType clears it.
    if (AsksForShape() && !std::exchange(m_HasFirstShape, true))
        return DisplayMessage("AGEGATE_SECOND_SHAPE", {this, &AgeGate::InitializeChallenge});
    m_Result = eResult::SUCCESS;
    DisplayMessage("AGEGATE_VALID", {this, &AgeGate::SignalResult});
}

void AgeGate::OnChallengeRetry() {
    // The same challenge object goes on, unlike after SetChallengeType.
    DisplayMessage("AGEGATE_TRY", {this, &AgeGate::InitializeChallenge});
}

void AgeGate::DisplayMessage(std::string_view messageKey, const Engine::Callback<>& afterwards) {
    // No key may come in during the message. InitializeChallenge unlocks again; after a final
    // result the keypad stays locked. A challenge must exist here, which holds for every response
    // of one.
    LockKeypad();
    if (m_ShowResultMessage) {
        // Clearing comes before the message, as both may write to the same label and the reverse
        // order would erase the text.
        ClearUserInput();
        const std::string message = AgeGateUtilities::GetLocalizedText(messageKey);
        AsksForShape() ? ShowInPlaceOfQuestion(message) : SetUserInputText(message);
    }
    const float delay = m_Challenge->MessageDisplayDelayDuration();
    // A negative delay leaves the choice to the gate: -1 becomes m_MessageDisplayDelayDuration,
    // while 0 stays 0.
    StartWaitTimer(delay < 0.0f ? m_MessageDisplayDelayDuration : delay, afterwards);
}

// Where shapes are asked for, there is no field for an answer.
void AgeGate::ShowInPlaceOfQuestion(std::string_view message) {
    if (!m_Labels) return;
    // The message stands alone in the title; InitializeChallenge writes the other two again.
    m_Labels->SetText(eLabel::TopTitle, "");
    m_Labels->SetText(eLabel::MiddleTitle, "");
    m_Labels->SetText(eLabel::Title, message);
}

void AgeGate::StartWaitTimer(float seconds, const Engine::Callback<>& callback) {
    // Without the clearing, earlier callbacks would run again: a retry followed by a success would
    // both restart the question and signal the result.
    m_WaitTimer.m_OnDone.Clear();
    m_WaitTimer.m_OnDone.Add(callback);
    m_WaitTimer.Start(seconds);
}
