#pragma once
// The player stirs the step's bowl with one of its appliances. Its element is <Mixing>.

#include "recipes/run/RecipeStep.h"

class MixingRecipeStep : public RecipeStep {
public:
    bool ShouldSkipStepOnPrevious() const override { return true; }
    void Check(StepCheck& check) const override;
};
