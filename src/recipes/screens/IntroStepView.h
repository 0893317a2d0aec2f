#pragma once
// The screen on which a friend orders a dish. It observes the order's card, and leads on when that has closed.

#include "recipes/screens/IntroRecipeStep.h"
#include "recipes/screens/RecipeStepView.h"

class IntroStepView : public RecipeStepView<IntroRecipeStep> {
public:
    static constexpr const char* EVENT_PANEL_OPENED = "PANEL_OPENED";
    static constexpr const char* TELEMETRY_SPECIAL_ORDER_SERVED_KEY = "SPECIAL_ORDER_SERVED";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepStarted() override;
    void OnNextStep() override;
};
