#include "engine/data/Describe.h"
#include "steps/slush/SlushAddIngredientsStepView.h"
#include "steps/slush/SlushBowlTransferStepView.h"
#include "steps/slush/SlushPouringStepView.h"

void RegisterStepsSlush() {
    Engine::ClassRegistry registry;
    registry.Add<SlushBowlTransferRecipeStep>("SlushBowlTransferRecipeStep");
    registry.Add<SlushBowlTransferStepView>("SlushBowlTransferStepView");
    registry.Add<SlushAddIngredientsRecipeStep>("SlushAddIngredientsRecipeStep");
    registry.Add<SlushAddIngredientsStepView>("SlushAddIngredientsStepView");
    registry.Add<SlushPouringRecipeStep>("SlushPouringRecipeStep");
    registry.Add<SlushPouringSceneSetup>("SlushPouringSceneSetup");
    registry.Add<SlushPouringStepListener>("SlushPouringStepListener");
    registry.Add<SlushPouringStepView>("SlushPouringStepView");
}
