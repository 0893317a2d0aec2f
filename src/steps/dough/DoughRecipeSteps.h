#pragma once
// The three steps that work dough: <RollingDough>, <CutDough> and <CrimpDough>. None has attributes of its own; each
// finds its dough among its components by a tag.

#include "recipes/run/RecipeStep.h"

// Its appliance is the pin.
class RollingDoughRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "RollingObject";
    void Check(StepCheck& check) const override;
};

// The tools among its components are the cutters.
class CutDoughRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "CuttingObject";
    void Check(StepCheck& check) const override;
};

class CrimpDoughRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "CrimpObject";
    void Check(StepCheck& check) const override;
};
