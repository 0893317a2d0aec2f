/*
 * Enters the recipe step, scene set-up and view of dipping in the engine's class registry.
 */
#include "engine/data/Describe.h"
#include "steps/dipping/DippingStepView.h"

void RegisterStepsDipping() {
    Engine::ClassRegistry registry;
    registry.Add<DippingRecipeStep>("DippingRecipeStep");
    registry.Add<DippingSceneSetup>("DippingSceneSetup");
    registry.Add<DippingStepView>("DippingStepView");
}
