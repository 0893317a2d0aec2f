#pragma once
// The friend tells what comes next while food is dipped and grilled, and comforts the player when it has burnt.

#include "recipes/screens/RecipeStepListener.h"

class GrillAndFryStepListener : public RecipeStepListener {
public:
    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                           const Engine::Value& parameter) override;
};

class DipAndFlipStepListener : public RecipeStepListener {
public:
    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                           const Engine::Value& parameter) override;
};
