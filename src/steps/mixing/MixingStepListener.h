#pragma once
// The friend praises the player when half is mixed, and comforts him when the bowl has blown up.

#include "recipes/screens/RecipeStepListener.h"

class MixingStepListener : public RecipeStepListener {
public:
    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                           const Engine::Value& parameter) override;

private:
    bool m_PraiseVOPlayed = false; // in this attempt
};
