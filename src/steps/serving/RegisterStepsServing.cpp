#include "engine/data/Describe.h"
#include "steps/serving/CustomDrinkStepView.h"
#include "steps/serving/EatSceneSetup.h"
#include "steps/serving/EatStepView.h"

void RegisterStepsServing() {
    Engine::ClassRegistry registry;
    registry.Add<EatRecipeStep>("EatRecipeStep");
    registry.Add<EatSceneSetup>("EatSceneSetup");
    registry.Add<EatStepView>("EatStepView");
    registry.Add<DrinkRecipeStep>("DrinkRecipeStep");
    registry.Add<DrinkStepView>("DrinkStepView");
    registry.Add<CustomDrinkStepView>("CustomDrinkStepView");
}
