#pragma once
// Asks the question that only an adult can answer: it takes the keys, has each attempt judged, shows the outcome for a
// moment and tells the result. Owned by its scene object; whoever wants a gate uses an AgeGateBuilder.

#include "core/timing/Timer.h"
#include "engine/base/Value.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"
#include "parents/gate/IAgeGateScreen.h"
#include "parents/gate/challenges/AgeGateChallenge.h"

class AgeGateConfiguration;
class AgeGateEventSystemInitializer;
class AgeGateViewUI;

class AgeGate : public Engine::Component {
public:
    static void Describe(Engine::Class<AgeGate>& type);

    enum class eResult { SUCCESS = 0, FAILED = 1, CANCELLED = 2 };
    enum class eChallengeType {
        DEFAULT = 0,
        AGE = 1,
        BIRTH_YEAR = 2,
        MULTIPLICATION = 3,
        SEQUENCE = 4,
        SHAPE = 5,
        CUSTOM_MIXED_AUDIENCE_GATE = 6,
        SHAPE_IMAGE = 7,
        ACCESS_CODE = 8
    };
    static constexpr const char* BIRTHYEAR_SAVE_KEY = "BIRTHYEAR";
    static constexpr const char* UNDERAGE_SAVE_KEY = "UNDERAGE";
    static constexpr const char* KEYPAD_NUMBER_LOCALIZED_KEY = "AGEGATE_DIGIT_";
    static constexpr eChallengeType DEFAULT_CHALLENGE_TYPE = eChallengeType::SEQUENCE;

    // DEFAULT for every name of a question that any age can answer, and for unknown ones.
    static eChallengeType GetChallengeType(std::string_view name);

    // Once the last message has been shown.
    Engine::Event<eResult> ResultReceived;
    eResult Result() const { return m_Result; }

    // --- The question
    eChallengeType ChallengeType() const { return m_ChallengeType; }
    // Asks a new question of this kind, also if it is the present one. Shapes can be guessed: two in a row must be
    // right, and after a wrong one digits are asked for instead, also in all later runs.
    void SetChallengeType(eChallengeType type);
    // For a screen that is made for one kind: neither the configured one nor the caller's takes its place.
    void KeepChallengeType() { m_KeepsChallengeType = true; }
    bool KeepsChallengeType() const { return m_KeepsChallengeType; }
    // Changes to the kind that the configuration names for this place.
    void CheckOverrideLocation(std::string_view location);
    AgeGateChallenge* Challenge() const { return m_Challenge.get(); }
    void SetChallenge(std::unique_ptr<AgeGateChallenge> challenge);
    void InitializeChallenge();
    int GetMaxRetryCount() const { return m_Challenge ? m_Challenge->MaxRetryCount() : 0; }
    void SetMaxRetryCount(int count);

    // These two reach only the questions that are made later.
    bool SaveBirthYear() const { return m_SaveBirthYear; }
    void SetSaveBirthYear(bool isSaved) { m_SaveBirthYear = isSaved; }
    const Engine::Table& ChallengeParameters() const { return m_ChallengeParameters; }
    void SetChallengeParameters(Engine::Table parameters) { m_ChallengeParameters = std::move(parameters); }
    bool ShowResultMessage() const { return m_ShowResultMessage; }
    void SetShowResultMessage(bool isShown) { m_ShowResultMessage = isShown; }

    // --- The answer
    const std::string& GetUserInput() const { return m_UserInput; }
    const std::string& GetLocalizedUserInput() const { return m_LocalizedUserInput; }
    void ClearUserInput();
    virtual void Backspace();
    void AttemptChallenge(std::string value);

    // --- Its screen; each part may be missing
    IAgeGateKeypad* Keypad() const { return m_Keypad.Get(); }
    IAgeGateLabels* Labels() const { return m_Labels.Get(); }
    void SetUserInputText(std::string_view text);
    void SetKeypadInteractable(bool isInteractable);
    void LockKeypad() { SetKeypadInteractable(false); }
    void UnlockKeypad() { SetKeypadInteractable(true); }

protected:
    void OnCreated() override;
    void OnEnabled() override { RegisterDelegates(); }
    void OnStarted() override;
    void OnUpdate() override { UpdateTimers(); }
    void OnDisabled() override { UnregisterDelegates(); }
    void OnDestroyed() override;

    virtual void RegisterDelegates();
    virtual void UnregisterDelegates();
    virtual void UpdateTimers() { m_WaitTimer.Update(); }
    virtual void OnButtonReleased(const std::string& value, const std::string& localizedValue);
    virtual void OnChallengeFailed();
    virtual void OnChallengeRetry();
    virtual void OnChallengeSucceeded();

    const AgeGateConfiguration* m_Configuration = nullptr; // lives for the whole run
    std::string m_UserInput, m_LocalizedUserInput;

private:
    std::unique_ptr<AgeGateChallenge> CreateChallenge(eChallengeType type) const;
    void OnConfigurationUpdated(const AgeGateConfiguration& configuration) { m_Configuration = &configuration; }
    void OnOkButtonPressed() { AttemptChallenge(m_UserInput); }
    void OnResponse(AgeGateChallenge::eResponse response);
    bool AsksForShape() const {
        return m_ChallengeType == eChallengeType::SHAPE || m_ChallengeType == eChallengeType::SHAPE_IMAGE;
    }
    void AskForDigits();
    void ShowUserInput();
    void DisplayMessage(std::string_view messageKey, const Engine::Callback<>& afterwards);
    void ShowInPlaceOfQuestion(std::string_view message);
    void StartWaitTimer(float seconds, const Engine::Callback<>& callback);
    void SignalResult() { ResultReceived.Raise(m_Result); }

    eChallengeType m_ChallengeType = DEFAULT_CHALLENGE_TYPE;
    bool m_KeepsChallengeType = false, m_HasFirstShape = false;
    float m_MessageDisplayDelayDuration = 1.0f;
    bool m_SaveBirthYear = false, m_ShowResultMessage = true;
    Engine::Ref<AgeGateViewUI> m_AgeGateViewUI;
    Engine::Ref<AgeGateEventSystemInitializer> m_EventSystemInitializer;

    Engine::Ref<IAgeGateLabels> m_Labels;
    Engine::Ref<IAgeGateKeypad> m_Keypad;
    std::unique_ptr<AgeGateChallenge> m_Challenge;
    Engine::Table m_ChallengeParameters;
    eResult m_Result = eResult::CANCELLED;
    Timer m_WaitTimer{0.0f, true};
};

Engine::EnumMembers MembersOf(AgeGate::eResult);
Engine::EnumMembers MembersOf(AgeGate::eChallengeType);
