/*
 * Brings a dessert and a knife together and waits until the cutting is done. LoadStep stages the
 * dessert, OnDisplayCompleted finds its slicing sequence, and InitAppliance keeps the knife.
 * OnStepStarted needs both of these, so they must be in place before it runs. The sequence's
 * finished notice then ends the step.
 */
#include "steps/cutting/SlicingStepView.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/cutting/CuttingTool.h"
#include "techniques/cutting/SlicingSequence.h"

using namespace Engine;

void SlicingStepView::Describe(Class<SlicingStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("dessertAnchor", &SlicingStepView::m_DessertAnchor).Needed();
}

void SlicingStepView::LoadStep() {
    RecipeStepView::LoadStep();
    m_Sliceable = RecipeManager::Instance().GetRecipeItem(GetStep()->RecipeStepDessert(""));
    if (m_Sliceable)
        RegisterRecipeItem(*m_Sliceable, m_DessertAnchor->GetPosition(), m_DessertAnchor->GetLocalScale(), true, true);
}

// Before the base, which starts the step at once if there is no knife to choose.
void SlicingStepView::OnDisplayCompleted() {
    if (m_Sliceable) m_SlicingSequence = m_Sliceable->GetComponentInChildren<SlicingSequence>(Inactive::LeftOut);
    if (m_SlicingSequence) m_SlicingSequence->RegisterObserver(*this);
    RecipeStepView::OnDisplayCompleted();
}

void SlicingStepView::InitAppliance(ApplianceTool* appliance) {
    m_CuttingTool = dynamic_cast<CuttingTool*>(appliance);
    if (m_CuttingTool) m_CuttingTool->SetTouchable(false);
    RecipeStepView::InitAppliance(appliance);
}

void SlicingStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    // If either is missing the sequence can't run and would never report its end, so Next is shown
    // instead.
    if (m_SlicingSequence && m_CuttingTool) {
        m_SlicingSequence->SetTool(*m_CuttingTool);
    } else if (GetStep()) {
        Log::Error(
            Text::Format("{0}: slicing needs a knife, and a dessert with a SlicingSequence.", GetStep()->Place()));
        ShowNextButton();
    }
}

void SlicingStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (args == Value(SlicingSequence::eSlicingEvent::SEQUENCE_FINISHED)) OnSequenceFinished();
}

void SlicingStepView::OnSequenceFinished() {
    TakeKnifeBack();
    const Transform& knife = m_CuttingTool->GetTransform();
    // Registered at the place and scale it has now, so that it leaves from where the cutting
    // ended.
    RegisterRecipeItem(*m_CuttingTool, knife.GetPosition(), knife.GetLocalScale(), false, true);
    GetItemPositionner()->HideSingleItem(*m_CuttingTool);
    OnStepFinish();
}

void SlicingStepView::OnStepChanged() {
    RecipeStepView::OnStepChanged();
    TakeKnifeBack();
}

void SlicingStepView::OnQuit() {
    // Done before the base quits, so that the knife is out of the dessert's hierarchy by then.
    TakeKnifeBack();
    RecipeStepView::OnQuit();
}

void SlicingStepView::TakeKnifeBack() {
    // Keep::World stops the knife from jumping as its parent changes. Several endings call this,
    // and a repeat merely sets the same parent again.
    if (m_CuttingTool) m_CuttingTool->GetObject().SetParent(&GetObject(), Keep::World);
}

void SlicingStepView::OnDestroyed() {
    RecipeStepView::OnDestroyed();
    if (m_SlicingSequence) m_SlicingSequence->UnregisterObserver(*this);
}
