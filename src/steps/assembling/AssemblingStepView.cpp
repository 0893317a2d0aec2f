/*
 * Lets the player close a dish and moves on when its layers are in place. LoadStep collects the
 * dish's controllers of the step's type and observes them; they are switched on when the display
 * is complete. Their events come back through OnNotify: ASSEMBLING hides the hint, ASSEMBLED
 * raises m_AssembledCount, and when that equals the number of controllers LeadOn opens the next
 * step. Going back clears the count and resets the layers.
 */
#include "steps/assembling/AssemblingStepView.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "input/touch/TouchManager.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/dough/assembling/AssembleController.h"

using namespace Engine;

void AssembleSceneSetup::Describe(Class<AssembleSceneSetup>& type) {
    type.Base<SceneSetup>().Field("dessertAnchor", &AssembleSceneSetup::m_DessertAnchor).Needed();
}

void AssemblingStepView::Describe(Class<AssemblingStepView>& type) {
    type.Base<BaseRecipeStepView>()
        .Field("hint", &AssemblingStepView::m_Hint)
        .Field("assembledSFX", &AssemblingStepView::m_AssembledSFX);
}

// --- Setting up

void AssemblingStepView::LoadStep() {
    RecipeStepView::LoadStep();
    m_Dessert = RecipeManager::Instance().GetRecipeItem(GetStep()->RecipeStepDessert(""),
                                                        BakingEnums::eComponentTypes::DESSERT);
    if (!m_Dessert) return;
    // Inactive children are searched too, so a layer that is hidden at this point still counts
    // towards the goal.
    for (auto* controller : m_Dessert->GetComponentsInChildren<AssembleController>(Inactive::Included)) {
        if (controller->AssemblingType() != GetRecipeStep()->AssemblingType()) continue;
        m_AssembleControllers.emplace_back(controller);
        controller->RegisterObserver(*this);
    }
}

void AssemblingStepView::StartOpeningSequence() {
    if (const auto* setup = dynamic_cast<AssembleSceneSetup*>(GetSceneSetup()); setup && m_Dessert)
        RegisterRecipeItem(*m_Dessert, setup->DessertAnchor().GetPosition(), setup->DessertAnchor().GetLocalScale(),
                           true, true);
    RecipeStepView::StartOpeningSequence();
}

void AssemblingStepView::OnDisplayCompleted() {
    RecipeStepView::OnDisplayCompleted();
    if (!GetStep()) return;
    if (m_AssembleControllers.empty()) {
        Log::Error("{0}: '{1}' has no layer of the type '{2}'.", GetStep()->Place(), GetStep()->RecipeStepDessert(""),
                   GetRecipeStep()->AssemblingType());
        // With no controllers no ASSEMBLED event can come, so the button is the way on.
        ShowNextButton();
        return;
    }
    SetAssembleControllersActive(true);
    SetHintActive(true);
}

// --- Closing the dish

// No flick is half made across a pause.
void AssemblingStepView::OnApplicationPause(bool isPaused) {
    RecipeStepView::OnApplicationPause(isPaused);
    if (isPaused) TouchManager::Instance().CancelAllTouches();
}

void AssemblingStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (args == Value(AssembleController::eAssemblingEvent::ASSEMBLING)) OnAssembleControllerAssembling();
    if (args == Value(AssembleController::eAssemblingEvent::ASSEMBLED)) OnAssembleControllerAssembled();
}

void AssemblingStepView::OnAssembleControllerAssembling() {
    SetHintActive(false);
}

void AssemblingStepView::OnAssembleControllerAssembled() {
    if (m_AssembledSFX) AudioManager::Instance().PlaySFX(m_AssembledSFX);
    // With three controllers the first two events stop here at 1 and 2, and the third goes on.
    // This counts on one ASSEMBLED from each controller per round.
    if (++m_AssembledCount != m_AssembleControllers.size()) return;
    SendEvent(EVENT_ASSEMBLE_COMPLETE);
    // Switched off before the wait, so that no layer is flicked again while LeadOn holds the step
    // open.
    SetAssembleControllersActive(false);
    StartRoutine(LeadOn());
}

// A layer glides on behind the pause popup, and may arrive there.
Routine AssemblingStepView::LeadOn() {
    // The pause is tested before the first wait, so without one the loop costs no frame.
    while (PauseManager::Instance().IsPaused())
        co_await NextFrame();
    OnNextStep();
}

void AssemblingStepView::OnPreviousStep() {
    RecipeStepView::OnPreviousStep();
    ResetAssembling();
}

void AssemblingStepView::ResetAssembling() {
    // A count left at 1 of 2 would let the next single layer finish the step.
    m_AssembledCount = 0;
    for (const auto& controller : m_AssembleControllers)
        if (controller) controller->Reset();
    SetAssembleControllersActive(true);
}

void AssemblingStepView::SetAssembleControllersActive(bool isActive) {
    for (const auto& controller : m_AssembleControllers)
        if (controller) controller->SetEnabled(isActive);
}

void AssemblingStepView::SetHintActive(bool isActive) {
    if (!m_Hint) return;
    // The animation is stopped while the object is still active and started after it is active
    // again.
    if (!isActive) m_Hint->StopAnimation();
    m_Hint->GetObject().SetActive(isActive);
    if (isActive) m_Hint->StartAnimation();
}
