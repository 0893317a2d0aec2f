#include "engine/data/Describe.h"
#include "steps/canvases/GreaseStepView.h"
#include "steps/canvases/IcingStepView.h"
#include "steps/canvases/RevealingSceneSetup.h"
#include "steps/canvases/SprinklesStepView.h"

void RegisterStepsCanvases() {
    Engine::ClassRegistry registry;
    registry.Add<CanvasStepView>("CanvasStepView");

    registry.Add<RevealingRecipeStep>("RevealingRecipeStep");
    registry.Add<RevealingSceneSetup>("RevealingSceneSetup");
    registry.Add<RevealingStepView>("RevealingStepView");

    registry.Add<GreaseRecipeStep>("GreaseRecipeStep");
    registry.Add<GreaseSceneSetup>("GreaseSceneSetup");
    registry.Add<GreaseStepView>("GreaseStepView");

    registry.Add<FryGreaseRecipeStep>("FryGreaseRecipeStep");
    registry.Add<FryGreaseSceneSetup>("FryGreaseSceneSetup");
    registry.Add<FryGreaseRecipeStepView>("FryGreaseRecipeStepView");

    registry.Add<IcingRecipeStep>("IcingRecipeStep");
    registry.Add<IcingSceneSetup>("IcingSceneSetup");
    registry.Add<IcingStepView>("IcingStepView");
    registry.Add<IcingRecipeStepListener>("IcingRecipeStepListener");

    registry.Add<SprinklesRecipeStep>("SprinklesRecipeStep");
    registry.Add<SprinklesSceneSetup>("SprinklesSceneSetup");
    registry.Add<SprinklesStepView>("SprinklesStepView");
    registry.Add<SprinkleRecipeStepListener>("SprinkleRecipeStepListener");
}
