#include "steps/cutting/IngredientCuttingSceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/items/RecipeItem.h"

void IngredientCuttingSceneSetup::Describe(Engine::Class<IngredientCuttingSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("cuttingBoard", &IngredientCuttingSceneSetup::m_CuttingBoard).Needed();
    type.Field("cuttingBoardAnchor", &IngredientCuttingSceneSetup::m_CuttingBoardAnchor).Needed();
    type.Field("bowlAnchor", &IngredientCuttingSceneSetup::m_BowlAnchor).Needed();
    type.Field("toolAnchor", &IngredientCuttingSceneSetup::m_ToolAnchor).Needed();
    type.Field("ingredientAnchor", &IngredientCuttingSceneSetup::m_IngredientAnchor).Needed();
}
