/*
 * Enters the recipe steps, scene setups and views of the anchor steps, and StrawAnchor, in the
 * class registry, each under its own class name. A lookup by such a name needs this to have run
 * first, and a class added to this group needs its own line here.
 */
#include "engine/data/Describe.h"
#include "steps/anchors/AddGlassStepView.h"
#include "steps/anchors/AddStrawStepView.h"
#include "steps/anchors/AddToAnchorsStepView.h"

void RegisterStepsAnchors() {
    Engine::ClassRegistry registry;
    registry.Add<AddToAnchorsRecipeStep>("AddToAnchorsRecipeStep");
    registry.Add<AddToAnchorsSceneSetup>("AddToAnchorsSceneSetup");
    registry.Add<AddToAnchorsStepView>("AddToAnchorsStepView");
    registry.Add<AddGlassRecipeStep>("AddGlassRecipeStep");
    registry.Add<SlushAddGlassRecipeStep>("SlushAddGlassRecipeStep");
    registry.Add<AddGlassSceneSetup>("AddGlassSceneSetup");
    registry.Add<AddGlassStepView>("AddGlassStepView");
    registry.Add<SlushAddGlassStepView>("SlushAddGlassStepView");
    registry.Add<AddStrawRecipeStep>("AddStrawRecipeStep");
    registry.Add<AddStrawStepView>("AddStrawStepView");
    registry.Add<StrawAnchor>("StrawAnchor");
}
