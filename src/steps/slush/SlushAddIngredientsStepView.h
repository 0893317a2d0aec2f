#pragma once
// The screen on which the step's ingredients go into the tank of the slush machine whose turn it is. When it ends, the
// next tank has its turn.

#include "steps/ingredients/AddIngredientsStepView.h"

class SlushMachineBowl;

class SlushAddIngredientsStepView : public AddIngredientsStepView {
protected:
    bool Accepts(const RecipeStep& step) const override;
    void LoadStep() override;
    void Reset() override;
    void StartOpeningSequence() override;
    void OnStepFinish() override;

private:
    void FindMachine();

    Engine::Ref<SlushMachineBowl> m_SlushMachineBowl;
};
