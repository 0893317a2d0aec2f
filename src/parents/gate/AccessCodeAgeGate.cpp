/*
 * Puts up the gate that asks for the stored code; the caller hears of a success alone, since
 * nothing is added for a failure or a cancelled gate.
 */
#include "parents/gate/AccessCodeAgeGate.h"

#include "engine/data/Describe.h"
#include "parents/gate/AgeGateBuilder.h"

void AccessCodeAgeGate::Describe(Engine::Class<AccessCodeAgeGate>& type) {
    type.Base<Engine::Asset>().Field("accessCode", &AccessCodeAgeGate::m_AccessCode);
}

void AccessCodeAgeGate::Show(const Engine::Callback<>& onSucceeded) {
    AgeGateBuilder gate;
    gate.ChallengeType = AgeGate::eChallengeType::ACCESS_CODE;
    gate.ShowLeavingAgeGate = false;
    gate.Succeeded().Add(onSucceeded);
    gate.ShowAgeGate();
}
