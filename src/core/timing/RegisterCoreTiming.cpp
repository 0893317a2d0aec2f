/*
 * Enters the timing components in the engine's class registry, each under a string that is the
 * same as its class name.
 */
#include "core/timing/InterpolationAnimation.h"
#include "core/timing/InterpolationAnimationPauseHandler.h"
#include "core/timing/UpdateRunner.h"
#include "engine/data/Describe.h"

void RegisterCoreTiming() {
    Engine::ClassRegistry registry;
    registry.Add<UpdateRunner>("UpdateRunner");
    registry.Add<InterpolationAnimation>("InterpolationAnimation");
    registry.Add<InterpolationAnimationPauseHandler>("InterpolationAnimationPauseHandler");
}
