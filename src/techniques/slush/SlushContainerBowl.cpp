#include "techniques/slush/SlushContainerBowl.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/BakingUtils.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

void SlushContainerBowl::Describe(Class<SlushContainerBowl>& type) {
    type.Base<Bowl>().Field("multiplier", &SlushContainerBowl::m_Multiplier);
}

void SlushContainerBowl::AddIngredientToBowl(std::string_view id, float quantity, BakingEnums::eIngredientUnit unit,
                                             Amounts& amounts, bool isTransfer) {
    Bowl::AddIngredientToBowl(id, quantity * m_Multiplier, unit, amounts, isTransfer);
}

// --- The share of juice

void SlushContainerBowlContentController::OnIngredientAdded(const Ingredient& ingredient, float quantity,
                                                            bool isTransfer) {
    BowlContentController::OnIngredientAdded(ingredient, quantity, isTransfer);
    auto* slush = dynamic_cast<SlushContainerDynamicLiquidMixure*>(CurrentBowlContent());
    if (!slush || Text::Lower(ingredient.IngredientType()).find("juice") == std::string::npos) return;
    const float* held = m_Bowl->CurrentIngredientsInBowl().Find(ingredient.IngredientType());
    const float all = GetInitialQuantityFromIngredient(ingredient);
    slush->SetJuiceInContainerRatio(held && all > 0.0f ? *held / all : 0.0f);
}

float SlushContainerBowlContentController::GetInitialQuantityFromIngredient(const Ingredient& ingredient) {
    const std::string& id = ingredient.IngredientType();
    const RecipeIngredient* total = RecipeManager::Instance().CurrentRecipeIngredients().Find(id);
    return total ? BakingUtils::ConvertToMillimiters(id, total->Quantity(), total->QuantityUnit()) : 0.0f;
}

// --- Its colour

void SlushContainerDynamicLiquidMixure::Describe(Class<SlushContainerDynamicLiquidMixure>& type) {
    type.Base<DynamicLiquidMixture>();
    type.Field("updateLiquidRamps", &SlushContainerDynamicLiquidMixure::m_UpdateLiquidRamps);
}

void SlushContainerDynamicLiquidMixure::UpdateContentAverageTint(float liquidRatio, float solidRatio,
                                                                 Color averageTint) {
    DynamicLiquidMixture::UpdateContentAverageTint(liquidRatio, solidRatio, averageTint);
    if (m_UpdateLiquidRamps) UpdateLiquidRamps(m_JuiceInContainerRatio);
}

void SlushContainerDynamicLiquidMixure::UpdateLiquidRamps(float ratio) {
    for (const ZuvekSprite* sprite :
         {m_LiquidAsset.Get(), m_LiquidTopAsset.Get(), m_BackLiquidAsset.Get(), m_BackLiquidTopAsset.Get()})
        if (sprite) SetRatio(sprite->GetMeshRenderer(), ratio);
}

void SlushContainerDynamicLiquidMixure::SetRatio(Renderer& spriteRenderer, float ratio) {
    if (Material* material = spriteRenderer.GetMaterial()) material->SetNumber("_Ratio", ratio);
}
