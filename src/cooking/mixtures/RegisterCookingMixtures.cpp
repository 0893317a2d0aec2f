/*
 * Enters the component types of the cooking mixtures in the engine's class registry, each under a
 * string that equals its C++ name.
 */
#include "cooking/mixtures/BowlContent.h"
#include "cooking/mixtures/DynamicLiquidMixture.h"
#include "cooking/mixtures/DynamicLiquidSolidMixture.h"
#include "cooking/mixtures/DynamicMixture.h"
#include "cooking/mixtures/DynamicMixtureParticleDeviceController.h"
#include "cooking/mixtures/MixtureLayer.h"
#include "cooking/mixtures/PouringTilt.h"
#include "cooking/mixtures/RisingPowderVolume.h"
#include "cooking/mixtures/ScalableMixture.h"
#include "cooking/mixtures/ScalableMixtureInOven.h"
#include "cooking/mixtures/SweetPieMixture.h"
#include "cooking/mixtures/Volume.h"
#include "engine/data/Describe.h"

// The strings are plain literals: renaming a class in C++ leaves its registered name as it was,
// and the two then differ.
void RegisterCookingMixtures() {
    // A local object: it is destroyed when the function returns.
    Engine::ClassRegistry registry;
    registry.Add<BowlContent>("BowlContent");
    registry.Add<MixtureLayer>("MixtureLayer");
    // Comes with MixtureLayer.h, which declares both layer types.
    registry.Add<SolidMixtureLayer>("SolidMixtureLayer");
    registry.Add<Volume>("Volume");
    registry.Add<VolumeMixingBowl>("VolumeMixingBowl");
    registry.Add<RisingPowderVolume>("RisingPowderVolume");
    registry.Add<ScalableMixture>("ScalableMixture");
    registry.Add<ScalableMixtureInOven>("ScalableMixtureInOven");
    registry.Add<SweetPieMixture>("SweetPieMixture");
    registry.Add<DynamicMixture>("DynamicMixture");
    registry.Add<DynamicSolidMixture>("DynamicSolidMixture");
    registry.Add<DynamicMixtureParticleDeviceController>("DynamicMixtureParticleDeviceController");
    registry.Add<DynamicLiquidMixture>("DynamicLiquidMixture");
    registry.Add<DynamicLiquidSolidMixture>("DynamicLiquidSolidMixture");
    registry.Add<SmoothieLiquidMixture>("SmoothieLiquidMixture");
    registry.Add<PouringTilt>("PouringTilt");
    // Comes with PouringTilt.h, as the button and the tilt point at each other.
    registry.Add<TiltButton>("TiltButton");
}
