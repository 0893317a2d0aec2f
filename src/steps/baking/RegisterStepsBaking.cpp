#include "engine/data/Describe.h"
#include "steps/baking/BakingConventionnalRecipeStep.h"
#include "steps/baking/BakingConventionnalSceneSetup.h"
#include "steps/baking/BakingConventionnalStepView.h"
#include "steps/baking/BakingRusticStepView.h"
#include "steps/baking/FreezeStepView.h"

void RegisterStepsBaking() {
    Engine::ClassRegistry registry;
    registry.Add<BakingConventionnalRecipeStep>("BakingConventionnalRecipeStep");
    registry.Add<BakingConventionnalSceneSetup>("BakingConventionnalSceneSetup");
    registry.Add<BakingConventionnalStepView>("BakingConventionnalStepView");
    registry.Add<BakingRusticRecipeStep>("BakingRusticRecipeStep");
    registry.Add<BakingRusticStepView>("BakingRusticStepView");
    registry.Add<ChamberStepView>("ChamberStepView");
    registry.Add<FreezeRecipeStep>("FreezeRecipeStep");
    registry.Add<FreezeStepView>("FreezeStepView");
    registry.Add<FreezeRusticRecipeStep>("FreezeRusticRecipeStep");
    registry.Add<FreezeRusticStepView>("FreezeRusticStepView");
}
