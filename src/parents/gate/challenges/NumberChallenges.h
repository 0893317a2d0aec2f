#pragma once
// The questions whose answer is one row of digits, judged as soon as it has as many.

#include "parents/gate/challenges/AgeGateChallenge.h"

class NumberChallenge : public AgeGateChallenge {
public:
    bool IsValidResponse(std::string_view input) override { return !input.empty() && input == m_Answer; }

protected:
    bool IsComplete(std::string_view input) const override { return input.size() == m_Answer.size(); }

    std::string m_Answer;
};

// Digits that are written out as words.
class SequenceChallenge final : public NumberChallenge {
public:
    static constexpr const char* NAME = "SEQUENCE";

    SequenceChallenge() { Reset(); }
    void Reset() override;
    // From the next question on.
    int Length() const { return m_Length; }
    void SetLength(int length) { m_Length = length; }

private:
    std::string CreateAnswer() const;
    static std::string CreatePrompt(std::string_view answer);

    int m_Length = 4;
};

class MultiplicationChallenge final : public NumberChallenge {
public:
    static constexpr const char* NAME = "MULTIPLICATION";
    static constexpr int EQUATION_PART1[] = {2, 3, 4, 6, 7, 8, 9}, EQUATION_PART2[] = {2, 10};
    static constexpr int MAX_GENERATION_LOOP = 200;

    MultiplicationChallenge() { Reset(); }
    void Reset() override;

private:
    static std::string LocalizeNumber(int number);
};

// The code of AccessCodeAgeGate's settings. Without one, every entry is wrong.
class AccessCodeChallenge final : public NumberChallenge {
public:
    static constexpr const char* NAME = "ACCESS_CODE";

    AccessCodeChallenge() { Reset(); }
    void Reset() override;
    int Length() const { return m_Answer.empty() ? m_Length : int(m_Answer.size()); }

protected:
    bool IsComplete(std::string_view input) const override { return std::ssize(input) == Length(); }

private:
    int m_Length = 5;
};
