#pragma once
// The questions about the player's age.

#include "parents/gate/challenges/AgeGateChallenge.h"
#include "shell/services/IAdvertisements.h"

class AgeGateViewUI;

// In years; each counts as inside.
struct AgeLimits {
    int minimum = AgeGateChallenge::DEFAULT_MIN_AGE;
    int adult = IAdvertisements::DefaultAdulthoodAge;
    int maximum = AgeGateChallenge::DEFAULT_MAX_AGE;
};

// Lets adults pass. For a mixed audience it lets everybody pass, and saves the year.
class BirthYearChallenge final : public AgeGateChallenge {
public:
    static constexpr const char* NAME = "BIRTH_YEAR";
    static constexpr int YEAR_STRING_LENGTH = 4;

    BirthYearChallenge(AgeGateViewUI* screen, AgeLimits limits, bool isMixedAudience);
    void Reset() override;
    bool IsValidResponse(std::string_view input) override;
    int MaxInputLength() const override { return YEAR_STRING_LENGTH; }
    void SetMinAge(int age) { m_Limits.minimum = age; }

protected:
    bool IsComplete(std::string_view input) const override { return input.size() == YEAR_STRING_LENGTH; }

private:
    AgeLimits m_Limits;
    bool m_MixedAudienceChallenge;
};

// Any age within the limits passes and is saved as a year of birth; another one fails at once.
class MixedAudienceChallenge final : public AgeGateChallenge {
public:
    static constexpr int MAX_AGE_STRING_LENGTH = 3;

    explicit MixedAudienceChallenge(AgeLimits limits) : m_Limits(limits) { Reset(); }
    void Reset() override;
    eResponse Attempt(std::string_view value) override;
    bool IsValidResponse(std::string_view input) override { return IsComplete(input); }

    bool EnableResetInputButton() const override { return true; }
    bool EnableOkButton() const override { return true; }
    bool ChallengeOnButtonPress() const override { return false; }
    int MaxInputLength() const override { return MAX_AGE_STRING_LENGTH; }

protected:
    bool IsComplete(std::string_view input) const override {
        return !input.empty() && input.size() <= MAX_AGE_STRING_LENGTH;
    }

private:
    AgeLimits m_Limits;
};
