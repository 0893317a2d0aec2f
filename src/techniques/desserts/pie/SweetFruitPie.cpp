/*
 * Fits the finished pie with the decoration anchor of its shape and gathers the colours of its
 * crumbs. Both start from what Dessert does, then add what comes from the shape loader or from the
 * steps of the current recipe.
 */
#include "techniques/desserts/pie/SweetFruitPie.h"

#include "engine/scene/SceneObject.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/desserts/pie/MixedFruits.h"
#include "techniques/desserts/pie/SweetFruitPieShapeLoader.h"

using namespace Engine;

void SweetFruitPie::SetupRecipeItem(Vector3 displayPosition, Vector3 displayScale, bool displayFromLeftSide,
                                    bool shouldHideOnPrevious, bool shouldHideOnNext, bool shouldMove) {
    Dessert::SetupRecipeItem(displayPosition, displayScale, displayFromLeftSide, shouldHideOnPrevious, shouldHideOnNext,
                             shouldMove);
    // Asking for the anchor also loads the shape if there is none yet; without a chosen shape the
    // anchor passed on is null.
    if (auto* loader = GetComponent<SweetFruitPieShapeLoader>()) SetDecorativeAnchor(loader->DecorationAnchor());
}

std::vector<Color> SweetFruitPie::DessertColors() {
    UpdateDessertColor(m_DefaultColor);
    if (const Recipe* recipe = RecipeManager::Instance().CurrentRecipe()) {
        // Icings come before fruit. Without a current recipe, neither is added.
        std::ranges::copy(recipe->GetIcingColors(ICING_STEP_NICKNAME, "IcingScrollData"),
                          std::back_inserter(m_DessertColors));
        std::ranges::copy(recipe->GetFruitsColors(MixedFruits::FRUIT_CUTTING_STEP_NICKNAME),
                          std::back_inserter(m_DessertColors));
    }
    return m_DessertColors;
}
