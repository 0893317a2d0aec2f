/*
 * States what a mixing step needs from its recipe: spoken lines, a bowl and at least one
 * appliance.
 */
#include "steps/mixing/MixingRecipeStep.h"

#include "recipes/run/StepCheck.h"

void MixingRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    check.Speaks({}, {"PRAISE", "MIXING_FAIL"});
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    check.RunsNoEndActions();
    if (Appliances().empty()) check.Fault("it lists no appliance to stir with");
}
