#include "engine/data/Describe.h"
#include "steps/threading/ThreadingStepView.h"

void RegisterStepsThreading() {
    Engine::ClassRegistry registry;
    registry.Add<ThreadingRecipeStep>("ThreadingRecipeStep");
    registry.Add<ThreadingSceneSetup>("ThreadingSceneSetup");
    registry.Add<ThreadingStepView>("ThreadingStepView");
}
