#pragma once
// The screen on which a bowl is poured into the tank of the slush machine whose turn it is. When it ends, the next tank
// has its turn.

#include "steps/transfer/BowlTransferStepView.h"

class SlushMachineBowl;

class SlushBowlTransferStepView : public BowlTransferStepView {
public:
    SlushBowlTransferStepView() { m_RegisterBowlToAsRecipeItem = false; } // the whole machine is staged

protected:
    bool Accepts(const RecipeStep& step) const override;
    void LoadStep() override;
    void RetrieveBowl(std::string_view componentID) override;
    void OnTransferOver() override;
    void OnStepFinish() override;
    void Reset() override;

private:
    Engine::Routine FinishAfter(float seconds);

    Engine::Ref<SlushMachineBowl> m_SlushMachineBowl;
    StoppableRoutine m_ExitDelay;
};
