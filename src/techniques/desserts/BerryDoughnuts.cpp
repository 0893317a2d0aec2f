/*
 * Lists the colours of the crumbs: the dessert's main colour first, then the icings that the
 * current recipe reports for its icing step.
 */
#include "techniques/desserts/BerryDoughnuts.h"

#include "engine/data/Describe.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"

void BerryDoughnuts::Describe(Engine::Class<BerryDoughnuts>& type) {
    type.Base<Dessert>();
}

std::vector<Engine::Color> BerryDoughnuts::DessertColors() {
    // An empty list has no main colour to ask for, so the default stands in.
    UpdateDessertColor(m_DessertColors.empty() ? m_DefaultColor : DessertMainColor());
    AddIcingColors();
    return m_DessertColors;
}

void BerryDoughnuts::AddIcingColors() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    if (!recipe) return;
    for (const Engine::Color color : recipe->GetIcingColors(ICING_STEP_NICKNAME, "IcingScrollData"))
        m_DessertColors.push_back(color);
}
