/*
 * Enters the types of the cutting steps in the engine's class registry, each under a string equal
 * to its class name. The strings are separate literals, so renaming a class leaves its registered
 * name as it was until the string is changed too.
 */
#include "engine/data/Describe.h"
#include "steps/cutting/IngredientCuttingSceneSetup.h"
#include "steps/cutting/IngredientCuttingStepListener.h"
#include "steps/cutting/IngredientCuttingStepView.h"
#include "steps/cutting/SlicingRecipeStep.h"
#include "steps/cutting/SlicingStepView.h"

void RegisterStepsCutting() {
    Engine::ClassRegistry registry;
    registry.Add<IngredientCuttingRecipeStep>("IngredientCuttingRecipeStep");
    registry.Add<IngredientCuttingSceneSetup>("IngredientCuttingSceneSetup");
    registry.Add<IngredientCuttingStepListener>("IngredientCuttingStepListener");
    registry.Add<IngredientCuttingStepView>("IngredientCuttingStepView");
    registry.Add<TavrinIngredientCuttingStepView>("TavrinIngredientCuttingStepView");
    registry.Add<SlicingRecipeStep>("SlicingRecipeStep");
    registry.Add<SlicingStepView>("SlicingStepView");
}
