/*
 * Draws the questions whose answer is a row of digits, a product or a fixed code. Each Reset sets
 * the answer together with the texts that belong to it, so the prompt shown always fits the answer
 * expected.
 */
#include "parents/gate/challenges/NumberChallenges.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "parents/gate/AccessCodeAgeGate.h"
#include "parents/gate/AgeGate.h"
#include "parents/gate/AgeGateUtilities.h"

using Engine::Random;
namespace Text = Engine::Text;

void SequenceChallenge::Reset() {
    m_Answer = CreateAnswer();
    m_Prompt = CreatePrompt(m_Answer);
    m_Title = AgeGateUtilities::GetLocalizedText("AGEGATE_NUMBERS");
}

// Built as text, one digit from 0 to 9 at a time, so that zeros at the front count: 047 stays
// three digits long.
std::string SequenceChallenge::CreateAnswer() const {
    std::string answer;
    for (int i = 0; i < m_Length; ++i)
        answer += Text::From(Random::Range(0, 10));
    return answer;
}

std::string SequenceChallenge::CreatePrompt(std::string_view answer) {
    std::string prompt;
    for (const char digit : answer) {
        const std::string word = AgeGateUtilities::GetLocalizedText(std::string("AGEGATE_") + digit);
        if (!word.empty()) LocalizedTextUtility::AddToList(prompt, word, "AGEGATE_LIST");
    }
    return prompt;
}

void MultiplicationChallenge::Reset() {
    const std::string previous = m_Answer;
    int first = 0, second = 0;
    // Draws again while the product equals the previous one, so a new question has a new answer.
    // The limit on draws ends the loop even if the same product keeps coming up.
    for (int draws = 0; draws < MAX_GENERATION_LOOP && m_Answer == previous; ++draws) {
        first = EQUATION_PART1[Random::Range(0, int(std::size(EQUATION_PART1)))];
        second = EQUATION_PART2[Random::Range(0, int(std::size(EQUATION_PART2)))];
        m_Answer = Text::From(first * second);
    }
    // Swaps only how the question reads, as the product stays the same.
    if (Random::Range(0, 2) == 0) std::swap(first, second);
    m_Prompt = Text::Format("{0} x {1} = ?", LocalizeNumber(first), LocalizeNumber(second));
    m_Title = AgeGateUtilities::GetLocalizedText("AGEGATE_MULTIPLICATION");
}

std::string MultiplicationChallenge::LocalizeNumber(int number) {
    std::string written;
    // Translated digit by digit, so 12 looks up the texts for 1 and 2. If none is found, the plain
    // number is shown.
    for (const char digit : Text::From(number))
        written += AgeGateUtilities::GetLocalizedText(std::string(AgeGate::KEYPAD_NUMBER_LOCALIZED_KEY) + digit, "");
    return written.empty() ? Text::From(number) : written;
}

void AccessCodeChallenge::Reset() {
    // Leaves no retry: a wrong code raises the count from 1 to 2, which isn't below 0, so Attempt
    // gives FAIL.
    SetAttemptsCount(1);
    SetMaxRetryCount(0);
    const AccessCodeAgeGate* settings = AccessCodeAgeGate::Instance();
    m_Answer = settings ? settings->AccessCode() : "";
    m_Title = "Please Enter Access Code";
}
