/*
 * Enters the appliance step, its scene setup and its view in the class registry under their class
 * names.
 */
#include "engine/data/Describe.h"
#include "steps/appliances/ApplianceSelectionStepView.h"

void RegisterStepsAppliances() {
    Engine::ClassRegistry registry;
    registry.Add<ApplianceSelectionRecipeStep>("ApplianceSelectionRecipeStep");
    registry.Add<ApplianceSelectionSceneSetup>("ApplianceSelectionSceneSetup");
    registry.Add<ApplianceSelectionStepView>("ApplianceSelectionStepView");
}
