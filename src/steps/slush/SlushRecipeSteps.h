#pragma once
// The steps at the slush machine, as a recipe's file describes them: <SlushBowlTransfer> and <SlushAddIngredients> fill
// its tanks in turn, <SlushPouring> fills the glass. Their recipe owns them.

#include "cooking/ingredients/AddIngredientsRecipeStep.h"
#include "cooking/transfer/BowlTransferRecipeStep.h"

class SlushBowlTransferRecipeStep : public BowlTransferRecipeStep {
public:
    float ExitDelayTime() const { return m_ExitDelayTime; } // seconds after the last drop

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    float m_ExitDelayTime = 0.0f;
};

class SlushAddIngredientsRecipeStep : public AddIngredientsRecipeStep {};

// Its first bowl is the glass.
class SlushPouringRecipeStep : public RecipeStep {
public:
    void Check(StepCheck& check) const override;
};
