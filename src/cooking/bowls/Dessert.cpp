/*
 * Settles the colour of a finished dish and paints it onto the chosen sprites. Copy fetches the
 * average tint of the bowl named by CopyFromID and gives it to UpdateDessertColor, which picks
 * between that and the default colour, and keeps the result for later readers.
 */
#include "cooking/bowls/Dessert.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/mixtures/MixtureLayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

void Dessert::Describe(Class<Dessert>& type) {
    type.Base<RecipeItem>()
        .Field("defaultColor", &Dessert::m_DefaultColor)
        .Field("useDefaultColor", &Dessert::m_UseDefaultColor)
        .Field("lightenAmount", &Dessert::m_LightenAmount)
        .Field("darkenAmount", &Dessert::m_DarkenAmount)
        .Field("assetsAffectedByAverageColor", &Dessert::m_AssetsAffectedByAverageColor);
}

Color Dessert::DessertMainColor() const {
    return m_DessertColors.empty() ? Color::White : m_DessertColors.front();
}

void Dessert::Copy() {
    // If no bowl has that id, the dish keeps the colours it had.
    if (const auto* bowl =
            RecipeManager::Instance().GetRecipeItem<Bowl>(CopyFromID(), BakingEnums::eComponentTypes::BOWL))
        UpdateDessertColor(bowl->GetAverageTint());
}

void Dessert::UpdateDessertColor(Color averageColor) {
    // A single colouring in the recipe is enough to set the default aside, so that the player's
    // choice shows in the dish.
    const bool isDefault = m_UseDefaultColor && !RecipeManager::Instance().ContainsFoodColoring();
    const Color color = isDefault ? m_DefaultColor : averageColor;
    // The list is replaced, not extended, so repeated updates leave one colour.
    m_DessertColors = {color};
    for (const auto& sprite : m_AssetsAffectedByAverageColor)
        if (Material* material = sprite ? sprite->GetMeshRenderer().GetMaterial() : nullptr)
            MixtureLayer::Paint(*material, color, m_LightenAmount, m_DarkenAmount);
}
