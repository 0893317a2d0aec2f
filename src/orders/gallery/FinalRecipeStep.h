#pragma once
// The recipe's sheet, with which it ends. Its element is <Final> or <CustomFinal>.

#include "recipes/run/RecipeStep.h"

class FinalRecipeStep : public RecipeStep {
public:
    bool CanShowMoreApps() const override { return false; }
    bool ShowPausePanel() const override { return false; }
};

class CustomFinalRecipeStep : public FinalRecipeStep {};
