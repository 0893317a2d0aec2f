#include "steps/slush/SlushAddIngredientsStepView.h"

#include "engine/scene/Transform.h"
#include "recipes/run/RecipeManager.h"
#include "steps/slush/SlushRecipeSteps.h"
#include "techniques/slush/SlushMachineBowl.h"

using namespace Engine;

bool SlushAddIngredientsStepView::Accepts(const RecipeStep& step) const {
    return dynamic_cast<const SlushAddIngredientsRecipeStep*>(&step);
}

void SlushAddIngredientsStepView::FindMachine() {
    m_SlushMachineBowl =
        dynamic_cast<SlushMachineBowl*>(RecipeManager::Instance().GetRecipeItem(GetStep()->RecipeStepBowl("")));
}

void SlushAddIngredientsStepView::LoadStep() {
    FindMachine();
    if (m_SlushMachineBowl) {
        m_SlushMachineBowl->BeginStep(GetStep()->StepIndex());
        m_Bowl = &m_SlushMachineBowl->GetSlushBowl();
    }
    AddIngredientsStepView::LoadStep();
}

// Before the step is loaded, or when it is left: the juice goes out of the tank that it went into.
void SlushAddIngredientsStepView::Reset() {
    if (GetStep()) FindMachine();
    if (m_SlushMachineBowl) {
        m_SlushMachineBowl->ReturnToStep(GetStep()->StepIndex());
        m_Bowl = &m_SlushMachineBowl->GetSlushBowl();
    }
    AddIngredientsStepView::Reset();
}

void SlushAddIngredientsStepView::StartOpeningSequence() {
    if (const AddIngredientsSceneSetup* setup = CustomSceneSetup(); setup && m_SlushMachineBowl) {
        const Vector3 scale = setup->m_BowlAnchor->GetLocalScale();
        const Vector3 place = setup->m_BowlAnchor->GetPosition() + m_SlushMachineBowl->ContainerOffset(scale);
        RegisterRecipeItem(*m_SlushMachineBowl, place, scale, true, setup->m_SlideBowlInOut);
        m_RegisterBowlAsRecipeItem = false;
    }
    AddIngredientsStepView::StartOpeningSequence();
}

void SlushAddIngredientsStepView::OnStepFinish() {
    if (m_SlushMachineBowl && StepState() == eStepState::PLAYING) m_SlushMachineBowl->IncrementBowlIndex();
    AddIngredientsStepView::OnStepFinish();
}
