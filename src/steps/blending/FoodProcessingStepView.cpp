#include "steps/blending/FoodProcessingStepView.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/tools/blenders/BlenderBase.h"
#include "cooking/tools/blenders/IceBlenderContentController.h"
#include "recipes/run/RecipeManager.h"

namespace {
constexpr const char* IceWater = IceBlenderContentController::IceWater;
}

bool FoodProcessingStepView::Accepts(const RecipeStep& step) const {
    return dynamic_cast<const FoodProcessingRecipeStep*>(&step);
}

void FoodProcessingStepView::OnStepViewLoaded(const Parameters& parameters) {
    BlendStepView::OnStepViewLoaded(parameters);
    // A drop of it, so that the recipe knows it in millilitres.
    if (GetStep()) RecipeManager::Instance().AddIngredientToRecipe(IceWater, 0.1f, BakingEnums::eIngredientUnit::ML);
}

void FoodProcessingStepView::InitAppliance(ApplianceTool* appliance) {
    BlendStepView::InitAppliance(appliance);
    SendEvent(ReadyEvent, m_CurrentBlenderBase.Get());
}

void FoodProcessingStepView::OnSuccess() {
    if (static_cast<FoodProcessingRecipeStep*>(GetStep())->AutoFill()) {
        const float all =
            RecipeManager::Instance().GetRecipeCategoryMaxQuantity(BakingEnums::eIngredientCategory::LIQUID);
        m_Blender->AddIngredient(IceWater, all, false);
    }
    BlendStepView::OnSuccess();
}
