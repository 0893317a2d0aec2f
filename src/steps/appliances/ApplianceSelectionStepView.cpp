/*
 * Ends the step at once and settles what happens to the chosen appliance: InitAppliance either
 * destroys it or, if the recipe is to keep it, has KeepAppliance enter it as a tool and move it to
 * the scene's anchor. The recipe items of the step are shown while it is chosen.
 */
#include "steps/appliances/ApplianceSelectionStepView.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/run/RecipeManager.h"

void ApplianceSelectionSceneSetup::Describe(Engine::Class<ApplianceSelectionSceneSetup>& type) {
    type.Base<SceneSetup>().Field("applianceAnchor", &ApplianceSelectionSceneSetup::m_ApplianceAnchor);
}

void ApplianceSelectionStepView::LoadStep() {
    RecipeStepView::LoadStep();
    // Components without a recipe item are skipped.
    for (const auto& [id, tag] : GetRecipeStep()->StepComponents())
        if (RecipeItem* item = RecipeManager::Instance().GetRecipeItem(id)) ShowWhileChoosing(*item);
}

void ApplianceSelectionStepView::InitAppliance(ApplianceTool* appliance) {
    if (appliance && GetRecipeStep()->AddAsPersistentObject())
        KeepAppliance(*appliance);
    else if (appliance)
        Engine::Destroy(&appliance->GetObject());
    RecipeStepView::InitAppliance(appliance);
}

void ApplianceSelectionStepView::KeepAppliance(ApplianceTool& appliance) {
    RecipeManager::Instance().AddTool(appliance.ItemID(), appliance);
    const auto* setup = dynamic_cast<ApplianceSelectionSceneSetup*>(GetSceneSetup());
    if (const Engine::Transform* anchor = setup ? setup->ApplianceAnchor() : nullptr) {
        appliance.GetTransform().SetPosition(anchor->GetPosition());
        appliance.GetTransform().SetLocalScale(anchor->GetLocalScale());
    }
    // Hiding comes last and switches the object off without removing the tool from the recipe.
    if (GetRecipeStep()->HideApplianceAfterSelection()) appliance.GetObject().SetActive(false);
}

void ApplianceSelectionStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    // Nothing is left to play, so starting and finishing are one.
    OnStepFinish();
}
