/*
 * Enters the classes of the rolling, cutting and crimping steps in the engine's class registry,
 * each under its own class name. Every step brings three: the recipe step, the set-up with its
 * anchors, and the view that casts to that set-up.
 */
#include "engine/data/Describe.h"
#include "steps/dough/CrimpDoughStepView.h"
#include "steps/dough/CutDoughStepView.h"
#include "steps/dough/DoughSceneSetups.h"
#include "steps/dough/RollingDoughStepView.h"

void RegisterStepsDough() {
    Engine::ClassRegistry registry;
    registry.Add<RollingDoughRecipeStep>("RollingDoughRecipeStep");
    registry.Add<RollingDoughSceneSetup>("RollingDoughSceneSetup");
    registry.Add<RollingDoughStepView>("RollingDoughStepView");
    registry.Add<CutDoughRecipeStep>("CutDoughRecipeStep");
    registry.Add<CutDoughSceneSetup>("CutDoughSceneSetup");
    registry.Add<CutDoughStepView>("CutDoughStepView");
    registry.Add<CrimpDoughRecipeStep>("CrimpDoughRecipeStep");
    registry.Add<CrimpDoughSceneSetup>("CrimpDoughSceneSetup");
    registry.Add<CrimpDoughStepView>("CrimpDoughStepView");
}
