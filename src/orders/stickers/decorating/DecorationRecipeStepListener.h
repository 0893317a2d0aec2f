#pragma once
// What is said while a dish is decorated. One of the two stands in the step's scene.

#include "audio/voice/VOController.h"
#include "recipes/screens/BaseRecipeStepView.h"
#include "recipes/screens/RecipeStepListener.h"

// It keeps silent.
class DecorationRecipeStepListener : public RecipeStepListener {};

// It says the step's custom line that bears the event's name, unless the friend is speaking.
class SpokenDecorationListener : public RecipeStepListener {
public:
    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName, const Engine::Value&) override {
        if (VOController::Instance().CanPlayVO()) stepView.PlayCustomVO(eventName);
    }
};
