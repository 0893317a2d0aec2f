/*
 * Ties the ingredient steps, their views and their scene setups to the names under which a
 * ClassRegistry knows them, each spelled as its class is.
 */
#include "engine/data/Describe.h"
#include "steps/ingredients/AddDynamicIngredientsRecipeStep.h"
#include "steps/ingredients/AddDynamicIngredientsStepView.h"
#include "steps/ingredients/AddFoodColoringRecipeStep.h"
#include "steps/ingredients/AddFoodColoringStepView.h"
#include "steps/ingredients/AddIngredientsStepView.h"
#include "steps/ingredients/ChooseIngredientRecipeStep.h"
#include "steps/ingredients/ChooseIngredientStepView.h"

// The class goes in as a template argument and its name as plain text, so the compiler does not
// notice when the two differ. Whoever renames a class has to look at its text by hand.
void RegisterStepsIngredients() {
    Engine::ClassRegistry registry;
    registry.Add<AddIngredientsStepView>("AddIngredientsStepView");
    registry.Add<AddIngredientsSceneSetup>("AddIngredientsSceneSetup");
    registry.Add<AddDynamicIngredientsRecipeStep>("AddDynamicIngredientsRecipeStep");
    registry.Add<AddDynamicIngredientsStepView>("AddDynamicIngredientsStepView");
    registry.Add<AddFoodColoringRecipeStep>("AddFoodColoringRecipeStep");
    registry.Add<AddFoodColoringStepView>("AddFoodColoringStepView");
    registry.Add<ChooseIngredientRecipeStep>("ChooseIngredientRecipeStep");
    registry.Add<ChooseIngredientStepView>("ChooseIngredientStepView");
    registry.Add<ChooseIngredientSceneSetup>("ChooseIngredientSceneSetup");
}
