/*
 * Judges an entry and counts the wrong ones; an incomplete entry costs no attempt.
 */
#include "parents/gate/challenges/AgeGateChallenge.h"

AgeGateChallenge::eResponse AgeGateChallenge::Attempt(std::string_view value) {
    if (value.empty() || !IsComplete(value)) return eResponse::NONE;
    if (IsValidResponse(value)) return eResponse::SUCCESS;
    // Counted before the comparison: with the default of 2, the first wrong entry gives RETRY and
    // the second FAIL.
    return ++m_AttemptsCount < MaxRetryCount() ? eResponse::RETRY : eResponse::FAIL;
}
