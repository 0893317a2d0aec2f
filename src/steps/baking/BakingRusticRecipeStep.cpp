#include "steps/baking/BakingRusticRecipeStep.h"

#include "recipes/run/StepCheck.h"

void BakingRusticRecipeStep::Check(StepCheck& check) const {
    check.Speaks({}, {"FAIL"});
    if (Appliances().empty()) check.Fault("it has no oven among its appliances");
    if (RetrieveComponentIDByTag(ITEM_TAG).empty()) check.Fault(std::string("it lists nothing tagged ") + ITEM_TAG);
    check.RunsNoEndActions();
}
