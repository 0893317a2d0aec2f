#pragma once
// The screen on which a bowl is poured into the tank of the slush machine whose turn it is. When it ends, the next tank
// has its turn. In a sweep, all of them get their share.

#include "steps/transfer/BowlTransferStepView.h"

class SlushMachineBowl;
class SlushSweep;

class SlushBowlTransferStepView : public BowlTransferStepView {
public:
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    bool Accepts(const RecipeStep& step) const override;
    void LoadStep() override;
    void RetrieveBowl(std::string_view componentID) override;
    void OnStepStarted() override;
    void OnTransferOver() override;
    void OnStepFinish() override;
    void StartClosingSequence() override;
    void Reset() override;
    void OnDestroyed() override;

private:
    SlushSweep* FindSweep() const;
    Engine::Routine FinishAfter(float seconds);

    Engine::Ref<SlushMachineBowl> m_SlushMachineBowl;
    Engine::Ref<SlushSweep> m_Sweep; // if it is one
    StoppableRoutine m_ExitDelay;
};
