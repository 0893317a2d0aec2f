#pragma once
// The step in which straws from the tray are put into the step's glass, <AddStraw>, and the places that hold them.

#include "recipes/items/RecipeItemAnchor.h"
#include "steps/anchors/AddToAnchorsStepView.h"

class AddStrawRecipeStep : public AddToAnchorsRecipeStep {
public:
    void Check(StepCheck& check) const override;
};

class AddStrawStepView : public AddToAnchorsStepView {
protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const AddStrawRecipeStep*>(&step); }
    void LoadStep() override;
};

// The straw takes the anchor's angle as its own, on top of it: it leans twice as far.
class StrawAnchor : public RecipeItemAnchor {
protected:
    void PlaceItem(Engine::SceneObject* item) override;
};
