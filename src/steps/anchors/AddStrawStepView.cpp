/*
 * Shows the step's glass at the scene's container anchor and tilts straws to match their anchors;
 * finding anchors and placing things are left to AddToAnchorsStepView.
 */
#include "steps/anchors/AddStrawStepView.h"

#include "engine/base/Log.h"
#include "engine/scene/Transform.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/StepCheck.h"

using namespace Engine;

void AddStrawRecipeStep::Check(StepCheck& check) const {
    AddToAnchorsRecipeStep::Check(check);
    // LoadStep fetches the glass as a BOWL, so the recipe must name one.
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
}

void AddStrawStepView::LoadStep() {
    AddToAnchorsStepView::LoadStep();
    RecipeItem* glass =
        RecipeManager::Instance().GetRecipeItem(GetStep()->RecipeStepBowl(""), BakingEnums::eComponentTypes::BOWL);
    const auto* setup = dynamic_cast<AddToAnchorsSceneSetup*>(GetSceneSetup());
    if (!setup || !glass)
        Log::Error("CustomSceneSetup or m_Bowl is null.");
    else if (const Transform* place = setup->GetAnchorContainerAnchor())
        RegisterRecipeItem(*glass, place->GetPosition(), place->GetLocalScale(), true, true);
    else
        Log::Error("m_DessertAnchor is null.");
}

void StrawAnchor::PlaceItem(SceneObject* item) {
    RecipeItemAnchor::PlaceItem(item);
    // With the anchor at 10 degrees the straw's local angle is 10 as well, whatever it was when
    // loaded.
    if (item) item->GetTransform().SetLocalAngles(GetTransform().GetLocalAngles());
}
