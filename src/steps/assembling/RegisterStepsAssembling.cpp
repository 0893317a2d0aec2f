/*
 * Enters the assembling step, its scene setup and its view in the class registry by name.
 */
#include "engine/data/Describe.h"
#include "steps/assembling/AssemblingStepView.h"

void RegisterStepsAssembling() {
    Engine::ClassRegistry registry;
    registry.Add<AssemblingRecipeStep>("AssemblingRecipeStep");
    registry.Add<AssembleSceneSetup>("AssembleSceneSetup");
    registry.Add<AssemblingStepView>("AssemblingStepView");
}
