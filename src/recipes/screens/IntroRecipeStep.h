#pragma once
// The beginning of a recipe that is cooked for a friend: the friend's order is shown. Its element is <Intro>.

#include "recipes/run/RecipeStep.h"

class IntroRecipeStep : public RecipeStep {
public:
    bool CanShowMoreApps() const override { return false; }
    bool ShowPausePanel() const override { return false; }
};
