#pragma once
// What was prepared is baked in an oven with bellows. Its element is <BakingRustic>.

#include "recipes/run/RecipeStep.h"

class BakingRusticRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "BakingObject";

    void Check(StepCheck& check) const override;
};
