#include "techniques/desserts/pie/FruitJuice.h"

#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "graphics/colour/HSLColor.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "techniques/desserts/pie/MixedFruits.h"

using namespace Engine;

// Clear and light: apples and pears are nearly grey, and kiwis as dark as moss.
static Color Squeeze(Color fruit) {
    const HSLColor hsl(fruit);
    // In the bowl's shadow pale yellow looks like mud, and gold like juice.
    if (hsl.GetH() > 45.0f && hsl.GetH() < 75.0f) return HSLColor(46.0f, 1.0f, 0.74f);
    return HSLColor(hsl.GetH(), std::max(hsl.GetS(), 0.65f), std::clamp(hsl.GetL(), 0.64f, 0.75f));
}

// Powders colour nothing, and vanilla wouldn't be seen on the dough.
static bool ColorsJuice(const Ingredient& flavor) {
    return flavor.IngredientCategory() == BakingEnums::eIngredientCategory::LIQUID &&
           HSLColor(flavor.Tint()).GetL() < 0.7f;
}

std::optional<Color> FruitJuice::GetJuiceColor() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    if (!recipe) return std::nullopt;
    if (const RecipeStep* flavoring = recipe->GetRecipeStep(FlavorStepNickname))
        for (const auto& [item, quantity] : flavoring->AddedItems())
            if (const Ingredient* flavor = RecipeManager::FindIngredient(item); flavor && ColorsJuice(*flavor))
                return flavor->Tint();
    if (const RecipeStep* cutting = recipe->GetRecipeStep(MixedFruits::FRUIT_CUTTING_STEP_NICKNAME))
        for (const auto& [item, quantity] : cutting->AddedItems())
            if (const Ingredient* fruit = RecipeManager::FindIngredient(item)) return Squeeze(fruit->Tint());
    return std::nullopt;
}

// Some of it is there before the fruit is cut.
void FruitJuice::OnUpdate() {
    if (!m_IsTinted) Tint();
}

void FruitJuice::Tint() {
    const std::optional<Color> juice = GetJuiceColor();
    if (!juice) return;
    m_IsTinted = true;
    if (auto* sprite = GetComponent<ZuvekSprite>())
        sprite->SetColor(juice->WithAlpha(sprite->GetColor().a)); // clips fade it
    else if (auto* renderer = GetComponent<Renderer>())
        renderer->GetMaterial()->SetColor(*juice);
}
