#include "engine/data/Describe.h"
#include "steps/anchors/AddToAnchorsStepView.h"

void RegisterStepsAnchors() {
    Engine::ClassRegistry registry;
    registry.Add<AddToAnchorsRecipeStep>("AddToAnchorsRecipeStep");
    registry.Add<AddToAnchorsSceneSetup>("AddToAnchorsSceneSetup");
    registry.Add<AddToAnchorsStepView>("AddToAnchorsStepView");
}
