#pragma once
// The task that only parents can solve, before what is meant for them. Whoever sets it makes itself a service (see
// CoreServices); until then nothing leads to the parents' section.

#include "engine/base/Callback.h"

class IAgeGate {
public:
    virtual ~IAgeGate() = default;
    virtual void ShowAgeGate(Engine::Callback<> onSucceeded) = 0;
};
