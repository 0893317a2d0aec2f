#include "recipes/RegisterRecipes.h"

#include "engine/data/Describe.h"
#include "recipes/ApplianceTool.h"
#include "recipes/BakingCommonFunctions.h"
#include "recipes/Context.h"
#include "recipes/EmptyStepView.h"
#include "recipes/GenericBowl.h"
#include "recipes/IngredientPositioner.h"
#include "recipes/IntroStepListener.h"
#include "recipes/IntroStepView.h"
#include "recipes/PayoffStepView.h"
#include "recipes/RecipeItemAnchor.h"
#include "recipes/RecipeManager.h"
#include "recipes/SceneSetup.h"
#include "recipes/State.h"
#include "recipes/StepItemPositionner.h"
#include "recipes/TavrinPayoffStepView.h"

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
