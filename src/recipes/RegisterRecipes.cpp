#include "recipes/RegisterRecipes.h"

#include "engine/data/Describe.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/items/BakingCommonFunctions.h"
#include "recipes/items/Context.h"
#include "recipes/screens/EmptyStepView.h"
#include "recipes/items/GenericBowl.h"
#include "recipes/items/IngredientPositioner.h"
#include "recipes/screens/IntroStepListener.h"
#include "recipes/screens/IntroStepView.h"
#include "recipes/screens/PayoffStepView.h"
#include "recipes/items/RecipeItemAnchor.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/screens/SceneSetup.h"
#include "recipes/items/State.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/screens/TavrinPayoffStepView.h"

void RegisterRecipes() {
    Engine::ClassRegistry registry;
    registry.Add<RecipeManager>("RecipeManager");
    registry.Add<BakingCommonFunctions>("BakingCommonFunctions");

    // Steps, by the names that their elements give with "RecipeStep" behind them
    registry.Add<EmptyRecipeStep>("EmptyRecipeStep");
    registry.Add<IntroRecipeStep>("IntroRecipeStep");
    registry.Add<PayoffRecipeStep>("PayoffRecipeStep");
    registry.Add<TavrinPayoffRecipeStep>("TavrinPayoffRecipeStep");

    // Their screens
    registry.Add<BaseRecipeStepView>("BaseRecipeStepView");
    registry.Add<RecipeStepView<>>("RecipeStepView");
    registry.Add<EmptyStepView>("EmptyStepView");
    registry.Add<IntroStepView>("IntroStepView");
    registry.Add<PayoffStepView>("PayoffStepView");
    registry.Add<TavrinPayoffStepView>("TavrinPayoffStepView");
    registry.Add<RecipeStepListener>("RecipeStepListener");
    registry.Add<IntroStepListener>("IntroStepListener");
    registry.Add<SceneSetup>("SceneSetup");
    registry.Add<StepItemPositionner>("StepItemPositionner");

    // What stands in them
    registry.Add<RecipeItem>("RecipeItem");
    registry.Add<ApplianceTool>("ApplianceTool");
    registry.Add<GenericBowl>("GenericBowl");
    registry.Add<IngredientPositioner>("IngredientPositioner");
    registry.Add<RecipeItemAnchor>("RecipeItemAnchor");
    registry.Add<State>("State");
    registry.Add<Context>("Context");
}
