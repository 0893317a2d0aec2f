#include "steps/slush/SlushBowlTransferStepView.h"

#include "engine/scene/Transform.h"
#include "input/gestures/Shadow.h"
#include "recipes/run/RecipeManager.h"
#include "steps/slush/SlushRecipeSteps.h"
#include "steps/transfer/TransferSceneSetups.h"
#include "techniques/slush/SlushMachineBowl.h"

using namespace Engine;

bool SlushBowlTransferStepView::Accepts(const RecipeStep& step) const {
    return dynamic_cast<const SlushBowlTransferRecipeStep*>(&step);
}

void SlushBowlTransferStepView::LoadStep() {
    BowlTransferStepView::LoadStep();
    if (m_SlushMachineBowl) m_SlushMachineBowl->BeginStep(GetStep()->StepIndex());
    if (!m_SlushMachineBowl || !CustomSceneSetup()) return;
    const Transform& anchor = *CustomSceneSetup()->m_BowlToAnchor;
    const Vector3 scale = anchor.GetLocalScale();
    RegisterRecipeItem(*m_SlushMachineBowl, anchor.GetPosition() + m_SlushMachineBowl->ContainerOffset(scale), scale,
                       true, true);
}

void SlushBowlTransferStepView::RetrieveBowl(std::string_view componentID) {
    BowlTransferStepView::RetrieveBowl(componentID);
    auto* bowl = RecipeManager::Instance().GetRecipeItem<Bowl>(componentID, BakingEnums::eComponentTypes::BOWL);
    if (auto* machine = dynamic_cast<SlushMachineBowl*>(bowl)) {
        m_SlushMachineBowl = machine;
        m_BowlTo = machine->GetSlushBowl().GetBowlTransferController();
    } else if (bowl && bowl->GetShadow()) { // it hovers from now on
        bowl->GetShadow()->GetObject().SetActive(false);
        bowl->SetShadow(nullptr);
    }
}

void SlushBowlTransferStepView::OnTransferOver() {
    m_BowlFrom->EnableBowlTransfer(false);
    const float delay = static_cast<SlushBowlTransferRecipeStep*>(GetStep())->ExitDelayTime();
    m_ExitDelay = StoppableRoutine(*this, FinishAfter(delay), true);
}

Routine SlushBowlTransferStepView::FinishAfter(float seconds) {
    co_await Seconds(seconds);
    BowlTransferStepView::OnTransferOver();
}

void SlushBowlTransferStepView::OnStepFinish() {
    if (m_SlushMachineBowl && StepState() == eStepState::PLAYING) m_SlushMachineBowl->IncrementBowlIndex();
    BowlTransferStepView::OnStepFinish();
}

// Before the step is loaded.
void SlushBowlTransferStepView::Reset() {
    if (const BowlTransferRecipeStep* step = GetRecipeStep())
        if (auto* machine = RecipeManager::Instance().GetRecipeItem<SlushMachineBowl>(
                step->BowlTo(), BakingEnums::eComponentTypes::BOWL))
            machine->ReturnToStep(step->StepIndex());
    BowlTransferStepView::Reset();
}
