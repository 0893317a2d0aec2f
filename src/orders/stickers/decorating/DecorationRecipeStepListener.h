#pragma once
// What is said while a dish is decorated. One of the two stands in the step's scene.

#include "engine/base/Time.h"
#include "recipes/screens/BaseRecipeStepView.h"
#include "recipes/screens/RecipeStepListener.h"

// It keeps silent.
class DecorationRecipeStepListener : public RecipeStepListener {};

// It says the step's custom line that bears the event's name, but doesn't begin anew with each of a child's quick taps.
class SpokenDecorationListener : public RecipeStepListener {
public:
    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName, const Engine::Value&) override {
        if (Engine::Time::Game() >= m_SilentUntil && stepView.PlayCustomVO(eventName))
            m_SilentUntil = Engine::Time::Game() + SecondsBetweenLines;
    }

private:
    static constexpr double SecondsBetweenLines = 5.0;

    double m_SilentUntil = 0.0;
};
