#include "engine/data/Describe.h"
#include "steps/blending/FoodProcessingStepListener.h"
#include "steps/blending/FoodProcessingStepView.h"

void RegisterStepsBlending() {
    Engine::ClassRegistry registry;
    registry.Add<BlendRecipeStep>("BlendRecipeStep");
    registry.Add<FoodProcessingRecipeStep>("FoodProcessingRecipeStep");
    registry.Add<BlendSceneSetup>("BlendSceneSetup");
    registry.Add<BlendStepView>("BlendStepView");
    registry.Add<FoodProcessingStepView>("FoodProcessingStepView");
    registry.Add<FoodProcessingStepListener>("FoodProcessingStepListener");
}
