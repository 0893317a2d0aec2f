/*
 * Adds steps, views, listeners and scene parts to a class registry, each under its class name as a
 * string. The strings are written out and not taken from the types, so renaming a class leaves its
 * registered name as it was.
 */
#include "engine/data/Describe.h"
#include "recipes/screens/BaseRecipeStepView.h"
#include "recipes/screens/BoothLook.h"
#include "recipes/screens/EmptyRecipeStep.h"
#include "recipes/screens/EmptyStepView.h"
#include "recipes/screens/IntroRecipeStep.h"
#include "recipes/screens/IntroStepListener.h"
#include "recipes/screens/IntroStepView.h"
#include "recipes/screens/PayoffRecipeStep.h"
#include "recipes/screens/PayoffStepView.h"
#include "recipes/screens/RecipeLocalizedFontText.h"
#include "recipes/screens/RecipeStepListener.h"
#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "recipes/screens/Scenery.h"
#include "recipes/screens/TavrinPayoffStepView.h"

void RegisterRecipesScreens() {
    Engine::ClassRegistry registry;
    registry.Add<RecipeLocalizedFontText>("RecipeLocalizedFontText");
    registry.Add<EmptyRecipeStep>("EmptyRecipeStep");
    registry.Add<IntroRecipeStep>("IntroRecipeStep");
    registry.Add<PayoffRecipeStep>("PayoffRecipeStep");
    registry.Add<TavrinPayoffRecipeStep>("TavrinPayoffRecipeStep");
    // EmptyStepView and PayoffStepView name this class as their base in Describe. The template
    // instances between them and it are not added here.
    registry.Add<BaseRecipeStepView>("BaseRecipeStepView");
    // With its default argument the template takes any step: its Accepts casts a RecipeStep to
    // RecipeStep, which always succeeds.
    registry.Add<RecipeStepView<>>("RecipeStepView");
    registry.Add<EmptyStepView>("EmptyStepView");
    registry.Add<IntroStepView>("IntroStepView");
    registry.Add<PayoffStepView>("PayoffStepView");
    registry.Add<TavrinPayoffStepView>("TavrinPayoffStepView");
    registry.Add<RecipeStepListener>("RecipeStepListener");
    registry.Add<IntroStepListener>("IntroStepListener");
    registry.Add<SceneSetup>("SceneSetup");
    registry.Add<BoothFriend>("BoothFriend");
    registry.Add<BoothTint>("BoothTint");
    registry.Add<Scenery>("Scenery");
}
