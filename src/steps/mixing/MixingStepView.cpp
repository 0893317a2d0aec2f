/*
 * Runs the stirring screen by joining the bowl's MixingToolController, the MixingTool and the
 * ScalableMixture. LoadStep finds the controller, InitAppliance brings in the tool, and once the
 * tool reports that it is displayed, InitMixing puts the two together. From there the controller's
 * events drive the prompts, the checkmark and the end of the step. Closing may have to wait until
 * the tool has left the bowl, so it is split between StartClosingSequence and OnToolRemoved.
 */
#include "steps/mixing/MixingStepView.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/mixtures/ScalableMixture.h"
#include "cooking/tools/MixingSceneSetup.h"
#include "cooking/tools/MixingTool.h"
#include "cooking/tools/MixingToolController.h"
#include "engine/base/Log.h"
#include "engine/scene/Transform.h"
#include "input/touch/TouchManager.h"
#include "recipes/items/BakingCommonFunctions.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

MixingSceneSetup* MixingStepView::CustomSceneSetup() const {
    return dynamic_cast<MixingSceneSetup*>(GetSceneSetup());
}

// --- Opening

void MixingStepView::LoadStep() {
    RecipeStepView::LoadStep();
    m_Bowl = RecipeManager::Instance().GetRecipeItem<Bowl>(GetStep()->RecipeStepBowl(""),
                                                           BakingEnums::eComponentTypes::BOWL);
    auto* controller = m_Bowl ? m_Bowl->GetComponent<MixingToolController>() : nullptr;
    // m_MixingToolController is set only if the bowl has both a controller and a mixture. The
    // methods below therefore test the controller alone before they use the mixture.
    if (!controller || !controller->GetScalableMixture()) return;
    m_MixingToolController = controller;
    controller->RegisterObserver(*this);
}

void MixingStepView::StartOpeningSequence() {
    if (const MixingSceneSetup* setup = CustomSceneSetup(); setup && m_Bowl)
        RegisterRecipeItem(*m_Bowl, setup->m_BowlAnchor->GetPosition(), setup->m_BowlAnchor->GetLocalScale(), true,
                           setup->m_MoveBowlIntoScene);
    RecipeStepView::StartOpeningSequence();
}

void MixingStepView::OnDisplayCompleted() {
    RecipeStepView::OnDisplayCompleted();
    if (!m_MixingToolController) return;
    ShowEggs();
    m_MixingToolController->GetScalableMixture()->SetContainsMeltingIngredientUnmelt(
        m_Bowl->GetBowlContentController()->ContainsMeltingIngredientUnmelt());
}

// The bowl's special ingredients decide whether the layer shows. ResetMixing calls this after it
// has reset the mixture, so that the layer is set anew.
void MixingStepView::ShowEggs() {
    m_MixingToolController->GetScalableMixture()->SetEggLayerEnabled(
        m_Bowl->GetBowlContentController()->SpecialIngredients().Has(ScalableMixture::EGG_INGREDIENT_NAME));
}

// A null appliance, or one that is not a MixingTool, leads to the error and a next button, so the
// player is not stuck on a step that cannot be played.
void MixingStepView::InitAppliance(ApplianceTool* appliance) {
    if (appliance) appliance->GetObject().SetActive(false);
    auto* tool = dynamic_cast<MixingTool*>(appliance);
    const MixingSceneSetup* setup = CustomSceneSetup();
    if (tool && setup && m_MixingToolController) {
        m_MixingTool = tool;
        tool->GetObject().SetParent(&GetObject(), Keep::World);
        const Transform& anchor = *setup->m_MixToolStartAnchor;
        RegisterRecipeItem(*tool, anchor.GetPosition(), anchor.GetLocalScale(), false, true);
        // Observing starts before the tool is displayed, because its DISPLAYED notification is
        // what starts the mixing in OnNotify.
        tool->RegisterObserver(*this);
        GetItemPositionner()->DisplaySingleItem(*tool);
    } else {
        Log::Error("{0}: mixing needs a MixingTool, a MixingSceneSetup, and a bowl with a MixingToolController and a "
                   "ScalableMixture.",
                   GetStep()->Place());
        ShowNextButton();
    }
    RecipeStepView::InitAppliance(appliance);
}

// Called only for m_MixingTool, which InitAppliance sets only after it has found both a scene
// setup and a controller.
void MixingStepView::InitMixing(MixingTool& tool) {
    m_MixingToolController->Init(&tool);
    m_MixingToolController->MoveToolToBowl(*CustomSceneSetup());
}

// --- Stirring

void MixingStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (&subject == m_MixingToolController.Get()) {
        if (const auto* event = args.Get<eMixingEvent>()) OnMixingEvent(*event);
    } else if (&subject == m_MixingTool.Get() && args == Value(RecipeItem::eItemState::DISPLAYED)) {
        // A tool that arrives when the step is not playing is not sent to the bowl.
        if (StepState() == eStepState::PLAYING) InitMixing(*m_MixingTool);
    }
}

void MixingStepView::OnMixingEvent(eMixingEvent event) {
    // Sent for each event, even those the switch passes over: MixingStepListener needs
    // MixingExplosion, which has no case here.
    SendEvent(MIXING_EVENT, event);
    switch (event) {
    case eMixingEvent::Reset:
        ResetMixing();
        m_HasShownCheckmark = false;
        ResumePrompt();
        break;
    case eMixingEvent::MixingToolReady:
    case eMixingEvent::MixingStopped:
        ResumePrompt();
        break;
    case eMixingEvent::Mixing:
        PausePrompt();
        SendEvent(MIXING_RATIO_CHANGED_EVENT, m_MixingToolController->MixingRatio());
        break;
    case eMixingEvent::MixingFinished:
        // The exchange runs first, so the first MixingFinished uses up the checkmark even when
        // ExplodesOnFail keeps it from showing. Reset allows it again.
        if (!std::exchange(m_HasShownCheckmark, true) && !m_MixingToolController->ExplodesOnFail())
            BakingCommonFunctions::Instance().ShowCheckmark({}, {});
        break;
    case eMixingEvent::MixingToolReadyToExit:
        OnNextStep();
        break;
    case eMixingEvent::MixingToolRemoved:
        OnToolRemoved();
        break;
    default:
        break;
    }
}

void MixingStepView::ResetMixing() {
    if (!m_MixingToolController) return;
    m_MixingToolController->GetScalableMixture()->Reset();
    ShowEggs();
}

void MixingStepView::OnApplicationPause(bool isPaused) {
    RecipeStepView::OnApplicationPause(isPaused);
    // A finger that was stirring may be gone when the player comes back, so no touch is carried
    // over the pause.
    if (isPaused) TouchManager::Instance().CancelAllTouches();
}

// --- Closing

void MixingStepView::OnPreviousStep() {
    RecipeStepView::OnPreviousStep();
    ResetMixing();
}

// While the tool is in the bowl, closing is put off: the controller takes it out, and
// MixingToolRemoved then leads through OnMixingEvent to OnToolRemoved, which runs the base
// closing. Otherwise the tool's movement is stopped and OnToolRemoved follows at once.
void MixingStepView::StartClosingSequence() {
    if (m_MixingTool && m_MixingTool->IsInsideBowl()) {
        m_MixingToolController->RemoveToolFromBowl();
        return;
    }
    if (m_MixingToolController) m_MixingToolController->StopToolTween();
    OnToolRemoved();
}

void MixingStepView::OnToolRemoved() {
    RecipeStepView::StartClosingSequence();
    // If the base call has already closed the view, the tool is unloaded here. If not, the mixture
    // comes slowly to rest while the screen hides, and OnHideCompleted unloads the tool.
    if (State() == eStateId::CLOSED)
        UnloadMixingTool();
    else if (m_MixingToolController)
        m_MixingToolController->GetScalableMixture()->StopMixingSlowly();
}

void MixingStepView::OnHideCompleted() {
    RecipeStepView::OnHideCompleted();
    UnloadMixingTool();
}

void MixingStepView::UnloadMixingTool() {
    if (m_MixingToolController) m_MixingToolController->UnloadMixingTool();
}

void MixingStepView::OnDestroyed() {
    // The controller sits on the bowl, which comes from RecipeManager and can outlast this view,
    // so it must not keep an observer that is gone.
    if (m_MixingToolController) m_MixingToolController->UnregisterObserver(*this);
    if (m_MixingTool) Destroy(&m_MixingTool->GetObject()); // in the bowl it is no longer part of this scene
    RecipeStepView::OnDestroyed();
}
