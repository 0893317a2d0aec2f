#pragma once
// The step's dessert is cut into portions. Its element is <Slicing>.

#include "recipes/run/RecipeStep.h"

class SlicingRecipeStep : public RecipeStep {
public:
    bool UseFlippedKnifes() const { return m_UseFlippedKnifes; }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    bool m_UseFlippedKnifes = false;
};
