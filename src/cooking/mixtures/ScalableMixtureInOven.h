#pragma once
// Batter in a mould that goes into the oven. The mould tells it how far it has risen and browned.

#include "cooking/mixtures/ScalableMixture.h"

class RisingPowderVolume;

class ScalableMixtureInOven : public ScalableMixture {
public:
    static void Describe(Engine::Class<ScalableMixtureInOven>& type);

    // What rises takes the powder's colours and its place.
    virtual void CopyPowderVolumeToRisingVolume();
    virtual void UpdateRising(float ratio);
    virtual void SetColor(Engine::Color color, float changeTime);
    virtual void ResetColor();

private:
    Engine::Ref<RisingPowderVolume> m_RisingPowderVolume;
};
