/*
 * Judges a typed year of birth or a typed age against limits in years, and saves the year of birth
 * for a mixed audience.
 */
#include "parents/gate/challenges/AgeChallenges.h"

#include "engine/base/Text.h"
#include "engine/platform/DateTime.h"
#include "engine/scene/SceneObject.h"
#include "parents/gate/AgeGateUtilities.h"
#include "parents/gate/AgeGateViewUI.h"

BirthYearChallenge::BirthYearChallenge(AgeGateViewUI* screen, AgeLimits limits, bool isMixedAudience)
    : m_Limits(limits), m_MixedAudienceChallenge(isMixedAudience) {
    if (screen) screen->HideChallengePrompt();
    Reset();
}

void BirthYearChallenge::Reset() {
    m_Title = AgeGateUtilities::GetLocalizedText("AGEGATE_YOB");
}

bool BirthYearChallenge::IsValidResponse(std::string_view input) {
    const std::optional<int> year = Engine::Text::ToInt(input);
    if (!year) return false;
    // Counts calendar years only: in 2024, the input 2006 gives 18 on any day. A year still to
    // come gives a negative age, which the default minimum of 0 turns down.
    const int age = Engine::DateTime::Local().Year() - *year;
    if (age < (m_MixedAudienceChallenge ? m_Limits.minimum : m_Limits.adult) || age > m_Limits.maximum) return false;
    // Judging has a side effect here: a valid year is saved by the check itself.
    if (m_MixedAudienceChallenge) AgeGateUtilities::SaveBirthYear(*year);
    return true;
}

void MixedAudienceChallenge::Reset() {
    m_Title = AgeGateUtilities::GetLocalizedText("AGEGATE_DISABLE_ADS");
    m_Prompt = AgeGateUtilities::GetLocalizedText("AGEGATE_AGE");
}

AgeGateChallenge::eResponse MixedAudienceChallenge::Attempt(std::string_view value) {
    if (!IsComplete(value)) return eResponse::NONE;
    const std::optional<int> age = Engine::Text::ToInt(value);
    // Fails without a retry and without counting the attempt, unlike the base's Attempt. Within
    // the limits, an age of 30 entered in 2024 is saved as 1994.
    if (!age || *age < m_Limits.minimum || *age > m_Limits.maximum) return eResponse::FAIL;
    AgeGateUtilities::SaveBirthYear(Engine::DateTime::Local().Year() - *age);
    return eResponse::SUCCESS;
}
