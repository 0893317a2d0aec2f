#pragma once
// Says what a friend wants, when the order's card has opened.

#include "audio/voice/VOController.h"
#include "recipes/screens/RecipeStepListener.h"

class ISpecialOrder;

class IntroStepListener : public RecipeStepListener {
public:
    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                           const Engine::Value& parameter) override;
    // No line for a friend whom nobody knows.
    static VOController::sVOInfo ChooseIntroVO(const ISpecialOrder& specialOrder);
};
