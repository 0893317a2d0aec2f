#include "engine/data/Describe.h"
#include "steps/baking/BakingConventionnalRecipeStep.h"
#include "steps/baking/BakingConventionnalSceneSetup.h"
#include "steps/baking/BakingConventionnalStepView.h"

void RegisterStepsBaking() {
    Engine::ClassRegistry registry;
    registry.Add<BakingConventionnalRecipeStep>("BakingConventionnalRecipeStep");
    registry.Add<BakingConventionnalSceneSetup>("BakingConventionnalSceneSetup");
    registry.Add<BakingConventionnalStepView>("BakingConventionnalStepView");
}
