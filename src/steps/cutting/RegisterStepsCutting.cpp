#include "engine/data/Describe.h"
#include "steps/cutting/SlicingRecipeStep.h"
#include "steps/cutting/SlicingStepView.h"

void RegisterStepsCutting() {
    Engine::ClassRegistry registry;
    registry.Add<SlicingRecipeStep>("SlicingRecipeStep");
    registry.Add<SlicingStepView>("SlicingStepView");
}
