#pragma once
// An oven whose fan spins while it bakes.

#include "techniques/ovens/OvenConventionnal.h"

class OvenConvectionFan;

class OvenConvectionConventionnal : public OvenConventionnal {
public:
    static void Describe(Engine::Class<OvenConvectionConventionnal>& type);

    void Init(float bakeDuration) override;
    void End() override;

private:
    Engine::Ref<OvenConvectionFan> m_Fan;
};
