#include "engine/data/Describe.h"
#include "steps/mixing/MixingStepListener.h"
#include "steps/mixing/MixingStepView.h"

void RegisterStepsMixing() {
    Engine::ClassRegistry registry;
    registry.Add<MixingRecipeStep>("MixingRecipeStep");
    registry.Add<MixingStepView>("MixingStepView");
    registry.Add<MixingStepListener>("MixingStepListener");
}
