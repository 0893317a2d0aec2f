#include "engine/data/Describe.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/items/BakingCommonFunctions.h"
#include "recipes/items/Context.h"
#include "recipes/items/IngredientPositioner.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/items/RecipeItemAnchor.h"
#include "recipes/items/State.h"
#include "recipes/items/StepItemPositionner.h"

void RegisterRecipesItems() {
    Engine::ClassRegistry registry;
    registry.Add<BakingCommonFunctions>("BakingCommonFunctions");
    registry.Add<StepItemPositionner>("StepItemPositionner");
    registry.Add<RecipeItem>("RecipeItem");
    registry.Add<ApplianceTool>("ApplianceTool");
    registry.Add<IngredientPositioner>("IngredientPositioner");
    registry.Add<RecipeItemAnchor>("RecipeItemAnchor");
    registry.Add<State>("State");
    registry.Add<Context>("Context");
}
