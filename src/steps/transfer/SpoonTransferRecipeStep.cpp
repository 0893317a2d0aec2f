#include "steps/transfer/SpoonTransferRecipeStep.h"

#include "recipes/run/StepCheck.h"

void SpoonTransferRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    check.Speaks({"Drag"});
    for (const std::string tag : {ReceiverTag, GiverTag})
        if (RetrieveComponentIDByTag(tag).empty()) check.Fault("it lists no component with the tag " + tag);
}
