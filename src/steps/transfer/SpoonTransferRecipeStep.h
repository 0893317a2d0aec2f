#pragma once
// A plate or mould is filled spoonful by spoonful. Its element is <SpoonTransfer>.

#include "recipes/run/RecipeStep.h"

class SpoonTransferRecipeStep : public RecipeStep {
public:
    // Of its two components.
    static constexpr const char* ReceiverTag = "ReceiverObject";
    static constexpr const char* GiverTag = "GiverObject";

    void Check(StepCheck& check) const override;
};
