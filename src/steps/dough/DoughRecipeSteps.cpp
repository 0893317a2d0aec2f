/*
 * Checks that the three dough steps list the components and prompts their views look up.
 */
#include "steps/dough/DoughRecipeSteps.h"

#include "recipes/run/StepCheck.h"

using enum BakingEnums::eComponentTypes;

void RollingDoughRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    check.NeedsComponent(RECIPE_ITEM, ITEM_TAG);
    check.RunsNoEndActions();
    if (Appliances().empty()) check.Fault("it lists no appliance to roll with");
}

void CutDoughRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    // This is the prompt key CutDoughStepView sets once the cutter is raised.
    check.Speaks({"Push"});
    check.NeedsComponent(RECIPE_ITEM, ITEM_TAG);
    check.NeedsComponent(APPLIANCE_TOOL);
}

void CrimpDoughRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    // A component found by the tag passes whatever its type; the typed demand is made only when
    // none is found.
    if (RetrieveComponentIDByTag(ITEM_TAG).empty()) check.NeedsComponent(RECIPE_ITEM, ITEM_TAG);
}
