#pragma once
// A question of the gate: it draws itself, says how the keypad must look, and judges what is entered.
// Owned by the gate that asks it.

#include <string>
#include <string_view>

class AgeGateChallenge {
public:
    static constexpr const char* DEBUG_TAG = "AgeGate";
    static constexpr int DEFAULT_MIN_AGE = 0, DEFAULT_MAX_AGE = 114;
    enum class eResponse { NONE = 0, FAIL = 1, SUCCESS = 2, RETRY = 3 };

    virtual ~AgeGateChallenge() = default;

    // Draws a new question. The wrong attempts stay counted.
    virtual void Reset() = 0;
    // NONE while the input isn't complete.
    virtual eResponse Attempt(std::string_view value);
    virtual bool IsValidResponse(std::string_view input) = 0;

    const std::string& Prompt() const { return m_Prompt; }
    const std::string& Title() const { return m_Title; }
    const std::string& TopTitle() const { return m_TopTitle; }
    const std::string& MiddleTitle() const { return m_MiddleTitle; }
    // Below 0 it is left to the gate.
    float MessageDisplayDelayDuration() const { return m_MessageDisplayDelayDuration; }

    // The wrong ones so far, and how many entries there are in all.
    int AttemptsCount() const { return m_AttemptsCount; }
    void SetAttemptsCount(int count) { m_AttemptsCount = count; }
    virtual int MaxRetryCount() const { return m_MaxRetryCount; }
    void SetMaxRetryCount(int count) { m_MaxRetryCount = count; }

    virtual bool EnableResetInputButton() const { return false; }
    virtual bool EnableOkButton() const { return false; }
    virtual bool ChallengeOnButtonPress() const { return true; } // judged after every key
    virtual int MaxInputLength() const { return -1; }            // no limit

protected:
    virtual bool IsComplete(std::string_view input) const = 0;

    std::string m_Prompt, m_Title, m_TopTitle, m_MiddleTitle;
    float m_MessageDisplayDelayDuration = -1.0f;

private:
    int m_AttemptsCount = 0, m_MaxRetryCount = 2;
};
