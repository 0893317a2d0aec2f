#pragma once
// What was prepared is baked in an oven with a timer. Its element is <BakingConventionnal>.

#include "recipes/run/RecipeStep.h"

class BakingConventionnalRecipeStep : public RecipeStep {
public:
    static constexpr const char* ATTRIBUTE_TIMER = "timer";
    static constexpr const char* ITEM_TAG = "BakingObject";
    static constexpr const char* CLOSEUP_SUFFIX = "CloseUp"; // behind an oven's name
    static constexpr float DEFAULT_BAKE_DURATION = 15.0f;

    // The seconds that the knob is turned to. They pass faster than real ones.
    float BakeDuration() const { return m_BakeDuration; }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    float m_BakeDuration = DEFAULT_BAKE_DURATION;
};
