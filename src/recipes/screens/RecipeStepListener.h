#pragma once
// Turns what happens in a step into spoken lines. It stands in the step's scene; each family of steps has its own.

#include "engine/scene/Component.h"

class BaseRecipeStepView;

class RecipeStepListener : public Engine::Component {
public:
    virtual void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                                   const Engine::Value& parameter) {}
};
