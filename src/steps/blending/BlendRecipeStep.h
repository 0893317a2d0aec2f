#pragma once
// The step's bowl is a jar, which is put on one of its appliances and blended. The elements are <Blend>, and
// <FoodProcessing> for what needs ice water or a word on how the appliance works.

#include "recipes/run/RecipeStep.h"

class BlendRecipeStep : public RecipeStep {
public:
    bool HasLid() const { return m_HasLid; }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    bool m_HasLid = true;
};

class FoodProcessingRecipeStep : public BlendRecipeStep {
public:
    // When it is done the jar is topped up with ice water.
    bool AutoFill() const { return m_AutoFill; }

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    bool m_AutoFill = false;
};
