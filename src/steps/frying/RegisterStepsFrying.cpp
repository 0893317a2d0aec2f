/*
 * Adds the classes of two frying steps to the engine's class registry, four for each step, under
 * names given as strings. A renamed class keeps its registered name until its string is changed
 * too.
 */
#include "engine/data/Describe.h"
#include "steps/frying/DipAndFlipSceneSetup.h"
#include "steps/frying/DipAndFlipStepView.h"
#include "steps/frying/FryingStepListeners.h"
#include "steps/frying/GrillAndFrySceneSetup.h"
#include "steps/frying/GrillAndFryStepView.h"

void RegisterStepsFrying() {
    Engine::ClassRegistry registry;
    registry.Add<DipAndFlipRecipeStep>("DipAndFlipRecipeStep");
    registry.Add<DipAndFlipSceneSetup>("DipAndFlipSceneSetup");
    registry.Add<DipAndFlipStepListener>("DipAndFlipStepListener");
    registry.Add<DipAndFlipStepView>("DipAndFlipStepView");
    registry.Add<GrillAndFryRecipeStep>("GrillAndFryRecipeStep");
    registry.Add<GrillAndFrySceneSetup>("GrillAndFrySceneSetup");
    registry.Add<GrillAndFryStepListener>("GrillAndFryStepListener");
    registry.Add<GrillAndFryStepView>("GrillAndFryStepView");
}
