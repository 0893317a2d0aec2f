#include "steps/serving/EatRecipeStep.h"

#include "recipes/run/StepCheck.h"

void EatRecipeStep::Check(StepCheck& check) const {
    if (RetrieveComponentIDByTag(ITEM_TAG).empty())
        check.Fault("has nothing to eat: no component has the tag 'EatableObject'");
}
