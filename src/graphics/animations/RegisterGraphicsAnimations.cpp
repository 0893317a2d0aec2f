/*
 * Adds the animation classes to the class registry, each under its own class name. Bases stand
 * ahead of the classes that name them in Describe: BaseAnimation comes first, and CycleAnimation
 * comes before ZuvekCycleAnimation and EngineCycleAnimation.
 */
#include "engine/data/Describe.h"
#include "graphics/animations/AnimationEventListener.h"
#include "graphics/animations/BaseAnimation.h"
#include "graphics/animations/CycleAnimation.h"
#include "graphics/animations/EngineAnimation.h"
#include "graphics/animations/EngineCycleAnimation.h"
#include "graphics/animations/PausableAnimationComponent.h"
#include "graphics/animations/ZuvekAnimation.h"
#include "graphics/animations/ZuvekCycleAnimation.h"

void RegisterGraphicsAnimations() {
    Engine::ClassRegistry registry;
    registry.Add<BaseAnimation>("BaseAnimation");
    registry.Add<ZuvekAnimation>("ZuvekAnimation");
    registry.Add<EngineAnimation>("EngineAnimation");
    registry.Add<CycleAnimation>("CycleAnimation");
    registry.Add<ZuvekCycleAnimation>("ZuvekCycleAnimation");
    registry.Add<EngineCycleAnimation>("EngineCycleAnimation");
    registry.Add<PausableAnimationComponent>("PausableAnimationComponent");
    registry.Add<AnimationEventListener>("AnimationEventListener");
}
