#pragma once
// A tool, or the dish itself, is dipped into the step's bowl once. Its element is <Dipping>.

#include "recipes/run/RecipeStep.h"

class DippingRecipeStep : public RecipeStep {
public:
    bool UseApplianceForDipping() const { return m_UseApplianceForDipping; }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    bool m_UseApplianceForDipping = false;
};
