#pragma once
// The player eats the dish, the component with the tag "EatableObject". Its element is <Eat>.

#include "recipes/run/RecipeStep.h"

class EatRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "EatableObject";

    void Check(StepCheck& check) const override;
};
