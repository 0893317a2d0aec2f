/*
 * Gives a scalable mixture a further volume for the oven and passes copying, rising and colouring
 * straight on to it.
 */
#include "cooking/mixtures/ScalableMixtureInOven.h"

#include "cooking/mixtures/RisingPowderVolume.h"
#include "engine/data/Describe.h"

void ScalableMixtureInOven::Describe(Engine::Class<ScalableMixtureInOven>& type) {
    // Needed, because the methods below use the volume without asking whether it is set.
    type.Base<ScalableMixture>().Field("risingPowderVolume", &ScalableMixtureInOven::m_RisingPowderVolume).Needed();
}

void ScalableMixtureInOven::CopyPowderVolumeToRisingVolume() {
    m_RisingPowderVolume->CopyFrom(PowderVolume());
}

void ScalableMixtureInOven::UpdateRising(float ratio) {
    m_RisingPowderVolume->UpdateRising(ratio);
}

void ScalableMixtureInOven::SetColor(Engine::Color color, float changeTime) {
    m_RisingPowderVolume->SetColor(color, changeTime);
}

void ScalableMixtureInOven::ResetColor() {
    m_RisingPowderVolume->ResetColor();
}
