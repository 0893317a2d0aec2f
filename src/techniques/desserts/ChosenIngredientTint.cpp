/*
 * Looks up the items added in one recipe step and gives the sprite the tint of the ingredient
 * found. It tries at each enabling, then at each update until a tint has been applied once.
 */
#include "techniques/desserts/ChosenIngredientTint.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

void ChosenIngredientTint::Describe(Engine::Class<ChosenIngredientTint>& type) {
    type.Field("stepNickName", &ChosenIngredientTint::m_StepNickName).Needed();
}

void ChosenIngredientTint::OnEnabled() {
    Tint();
}

// A bowl is there before the choice is made.
void ChosenIngredientTint::OnUpdate() {
    if (!m_IsTinted) Tint();
}

void ChosenIngredientTint::Tint() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    const RecipeStep* step = recipe ? recipe->GetRecipeStep(m_StepNickName) : nullptr;
    auto* sprite = GetComponent<ZuvekSprite>();
    if (!step || !sprite) return;
    // There is no break, so with several known ingredients the last one decides the colour.
    for (const auto& [id, quantity] : step->AddedItems()) {
        const Ingredient* ingredient = RecipeManager::FindIngredient(id);
        if (!ingredient) continue;
        Engine::Color color = ingredient->Tint();
        color.a = sprite->GetColor().a; // clips fade it
        sprite->SetColor(color);
        // Set only here: a missing step, or ids without an ingredient, leave the next update to
        // try again.
        m_IsTinted = true;
    }
}
