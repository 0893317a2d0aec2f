#include "techniques/desserts/BatterTint.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/mixtures/MixtureLayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

void BatterTint::Describe(Class<BatterTint>& type) {
    type.Field("stepNickName", &BatterTint::m_StepNickName).Needed();
    type.Field("plainColor", &BatterTint::m_PlainColor)
        .Field("lightenAmount", &BatterTint::m_LightenAmount)
        .Field("darkenAmount", &BatterTint::m_DarkenAmount);
}

void BatterTint::OnEnabled() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    const RecipeStep* step = recipe ? recipe->GetRecipeStep(m_StepNickName) : nullptr;
    Renderer* renderer = GetComponent<Renderer>();
    Material* material = renderer ? renderer->GetMaterial() : nullptr;
    if (!material) return;
    const Color color = step ? Bowl::AddColoring(m_PlainColor, step->AddedItems()) : m_PlainColor;
    MixtureLayer::Paint(*material, color, m_LightenAmount, m_DarkenAmount);
}
