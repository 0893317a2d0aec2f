/*
 * Runs the grilling of one dish as a state machine held in m_GrillState. LoadStep stages the food,
 * tongs and grease, and InitAppliance brings in the grill, without which OnUpdate does nothing. In
 * each frame UpdateCompletionRatio moves the time on, then UpdateTongs asks the movement
 * controller to lower or lift the food. The controller's reports return through OnNotify and
 * OnMovement, and they make most of the state changes. Too long on the grill leads to OnFailure,
 * and the end of the grill's failure animation to Reset.
 */
#include "steps/frying/GrillAndFryStepView.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/panels/Meter.h"
#include "graphics/effects/Afterimage.h"
#include "input/gestures/TouchController.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "steps/frying/GrillAndFrySceneSetup.h"
#include "techniques/frying/GrillAndFryTongs.h"
#include "techniques/frying/GrillAppliance.h"
#include "techniques/frying/IGrillingItem.h"
#include "techniques/ovens/OvenSmokeRustic.h"

using namespace Engine;
using enum GrillAndFryStepView::eGrillState;
using News = GrillAndFryMovementController::eTouchControllerEvent;

void GrillAndFryStepView::Describe(Class<GrillAndFryStepView>& type) {
    type.Base<BaseRecipeStepView>();
    type.Field("grillAndFryMovementController", &GrillAndFryStepView::m_GrillAndFryMovementController).Needed();
    type.Field("sfxGrill", &GrillAndFryStepView::m_SFXGrill)
        .Field("sfxCooked", &GrillAndFryStepView::m_SFXCooked)
        .Field("sfxOverCook", &GrillAndFryStepView::m_SFXOverCook)
        .Field("sfxFlip", &GrillAndFryStepView::m_SFXFlip)
        .Field("sfxPutDown", &GrillAndFryStepView::m_SFXPutDown);
}

GrillAndFrySceneSetup& GrillAndFryStepView::CustomSceneSetup() const {
    auto* setup = dynamic_cast<GrillAndFrySceneSetup*>(GetSceneSetup());
    if (!setup) throw std::logic_error(GetStep()->Place() + ": the grill's scene has no such set-up.");
    return *setup;
}

IGrillingItem* GrillAndFryStepView::GetFood() const {
    return dynamic_cast<IGrillingItem*>(m_GrilledItem.Get());
}

// --- Setting up

void GrillAndFryStepView::OnCreated() {
    FlippingStepView::OnCreated();
    // The names follow the order of eGrillState, so a new state needs its name at the same place:
    // FAILING is 6, and "Failing" is the seventh.
    Probes::RegisterPhase(this, m_GrillState, "OnPlate Grilling Cooked Flipping Flipped ToPlate Failing Above Lifted");
}

void GrillAndFryStepView::LoadStep() {
    FlippingStepView::LoadStep();
    const GrillAndFrySceneSetup& setup = CustomSceneSetup();
    const bool isFromLeft = GetRecipeStep()->GrilledItemPanFromLeft();
    m_GrilledItem = StageItem(GrillAndFryRecipeStep::ITEM_TAG, setup.GrilledItemAnchor(), isFromLeft, true);
    if (IGrillingItem* food = GetFood()) {
        food->OnReset();
        // Only food that can be grilled ties the screen to the controller; for anything else
        // OnStepStarted gives up.
        m_GrillAndFryMovementController->RegisterObserver(*this);
        m_GrillAndFryMovementController->SetTouchController(*food->GetTouchController());
        m_GrillAndFryMovementController->Init();
    }
    // The grease may be missing. Nothing here depends on it, so OnStepStarted doesn't check it.
    m_GreaseItem = StageItem(GrillAndFryRecipeStep::GREASE_TAG, setup.GreaseAnchor(), false, false);
    m_GrillingTongs = dynamic_cast<GrillAndFryTongs*>(
        StageItem(GrillAndFryRecipeStep::TONGS_TAG, setup.TongsAnchor(), isFromLeft, true));
    StageGrill();
}

// One that the recipe doesn't keep is made when the screen has opened.
void GrillAndFryStepView::StageGrill() {
    RecipeManager& manager = RecipeManager::Instance();
    const std::string* chosen =
        manager.CurrentRecipe()->SelectedAppliances().Find(GetRecipeStep()->ApplianceComponentType());
    // Nothing is staged if no appliance of this type was chosen.
    if (!chosen || !manager.IsPersistentTool(*chosen)) return;
    const Transform& anchor = *CustomSceneSetup().ToolAnchor();
    RegisterRecipeItem(*manager.GetTool(*chosen), anchor.GetPosition(), anchor.GetLocalScale(), true, false);
}

void GrillAndFryStepView::InitAppliance(ApplianceTool* appliance) {
    auto* grill = dynamic_cast<GrillAppliance*>(appliance);
    if (grill && GetFood()) {
        // Set before the calls below: SetSelectedTool uses it, and Reset stops halfway while it is
        // empty. The food must have been staged by LoadStep, or the grill is passed over.
        m_SelectedTool = grill;
        grill->RegisterObserver(*this);
        SendEvent(EVENT_APPLIANCE_CHOOSEN);
        SetSelectedTool();
        // The anchors belong to the grill, so the controller can get them only now, and gets them
        // before Reset starts it afresh.
        m_GrillAndFryMovementController->SetAnchors(&grill->GrilledItemAnchor(), GetFood()->GetDraggingZone(),
                                                    &grill->FlipAnchor());
        Reset();
        if (grill->Smoke()) grill->Smoke()->InitSmoke();
    }
    FlippingStepView::InitAppliance(appliance);
}

void GrillAndFryStepView::SetSelectedTool() {
    const GrillAndFrySceneSetup& setup = CustomSceneSetup();
    m_SelectedTool->GetObject().SetParent(&setup.ToolAnchor()->GetObject(), Keep::Nothing);
    m_SelectedTool->GetObject().SetActive(true);
    Meter& meter = m_SelectedTool->GetMeter();
    meter.GetTransform().SetPosition(setup.MeterAnchor()->GetPosition());
    meter.GetTransform().SetLocalScale(setup.MeterAnchor()->GetLocalScale());
    meter.GetObject().SetActive(true);
    GetFood()->SetCookThreshold(OVERGRILL_THRESHOLD);
}

void GrillAndFryStepView::OnStepStarted() {
    FlippingStepView::OnStepStarted();
    if (!GetStep()) return;
    // Only the first thing lacking is reported. The grill comes last, and must have arrived
    // through InitAppliance by now.
    if (!GetFood()) {
        GiveUp(GrillAndFryRecipeStep::ITEM_TAG, "a dish that can be grilled");
    } else if (!m_GrillingTongs) {
        GiveUp(GrillAndFryRecipeStep::TONGS_TAG, "a pair of tongs");
    } else if (!m_SelectedTool) {
        Log::Error("{0}: none of its appliances is a grill.", GetStep()->Place());
        ShowNextButton();
    }
}

void GrillAndFryStepView::Reset() {
    FlippingStepView::Reset();
    m_GrillState = DRAG_ITEM_ON_GRILL;
    ResetElapsedGrillingTime();
    // The state and the times are reset even without a grill or food; the rest needs both.
    if (!m_SelectedTool || !GetFood()) return;
    GetFood()->OnReset();
    m_SelectedTool->Reset();
    m_GrillAndFryMovementController->Reset();
    // All hints go off first, since switching one off also pauses the prompt that the next line
    // starts.
    StopAllHints();
    EnableDragToGrillHintAndPrompt(true);
}

// --- The time on the grill

void GrillAndFryStepView::OnUpdate() {
    FlippingStepView::OnUpdate();
    if (StepState() != eStepState::PLAYING || !m_SelectedTool || !GetFood() || PauseManager::Instance().IsPaused())
        return;
    // Time comes before the tongs: if the food burns in this frame, the state is FAILING and
    // UpdateTongs moves nothing.
    UpdateCompletionRatio();
    if (m_GrillingTongs) UpdateTongs();
}

bool GrillAndFryStepView::IsSideCooked() const {
    // A faster grill brings this moment forward: 5 seconds at speed 2 give 2.5. The time until the
    // food burns isn't divided by the speed.
    return m_GrillingTimeElapsed > GetRecipeStep()->FlippingTime() / m_SelectedTool->GrillSpeed();
}

bool GrillAndFryStepView::HasFlipsLeft() const {
    // With one flip in total, the first side gives 0 < 1 and is flipped; the second gives 1 < 1
    // and goes to the plate.
    return GetFood()->GetCurrentNumberOfFlipDone() < GetFood()->GetTotalNumberOfFlip();
}

void GrillAndFryStepView::UpdateCompletionRatio() {
    // Tested before the time is added and in whatever state, so food that crosses the limit in
    // this frame burns in the next one.
    if (m_GrillingTimeElapsed >= GetRecipeStep()->GrillDuration()) {
        OnFailure();
    } else if (m_GrillState == GRILLING || m_GrillState == COOKED) {
        m_GrillingTimeElapsed += Time::Delta();
        m_SelectedTool->UpdateRatio(GetCompletionRatio());
        // The food hears only of new peaks. If it had 3 seconds, cooled to 2 above the grill and
        // is pressed again, OnGrilling stays silent until 3 is passed, while the meter follows the
        // actual time.
        if (m_GrillingTimeElapsed > m_PreviousGrillingTimeElapsed) {
            m_PreviousGrillingTimeElapsed = m_GrillingTimeElapsed;
            GetFood()->OnGrilling(GetCompletionRatio());
        }
        // What follows happens once for each side, on the frame in which it turns from GRILLING to
        // COOKED.
        if (m_GrillState == COOKED || !IsSideCooked()) return;
        m_GrillState = COOKED;
        PlayOnce(m_SFXCooked);
        SendEvent(EVENT_SIDE_COOKED);
        GetFood()->OnSideCooked();
        // The last side asks for the plate instead of a flip, though both show the same hint.
        HasFlipsLeft() ? EnableReleaseToFlipHintAndPrompt(true) : EnableReleaseToDragToPlateHintAndPrompt(true);
    } else if (m_GrillState == IDLE_ABOVE_GRILL) {
        // Above the grill the time runs back at the speed at which it grew, but not below zero.
        m_GrillingTimeElapsed = std::max(m_GrillingTimeElapsed - Time::Delta(), 0.0f);
        m_SelectedTool->UpdateRatio(GetCompletionRatio());
    }
}

bool GrillAndFryStepView::AreTongsPressing() const {
    const Bounds zone = m_SelectedTool->GrilledItemAnchor().GetBounds();
    // The tongs take the zone's own depth, so only their place across the screen counts: with the
    // zone's centre at z 5, tongs at z 0 are tested at 5.
    return m_GrillingTongs->IsTouched() &&
           zone.Contains({m_GrillingTongs->ActiveAnchor().GetPosition().XY(), zone.center.z});
}

void GrillAndFryStepView::UpdateTongs() {
    if (m_GrillState == IDLE_ABOVE_GRILL || m_GrillState == FLIPPED) {
        // Food that went down in the midst of its flip would stay askew.
        const bool isTurning = m_GrillAndFryMovementController->MovementState() == eMovementState::FLIP;
        if (AreTongsPressing() && !isTurning) Move(eMovementState::MOVE_TO_GRILL_ANCHOR);
    } else if (m_GrillState == GRILLING || m_GrillState == COOKED) {
        // The state stays as it is until the controller reports REMOVED_FROM_GRILL; only then does
        // OnRemovedFromGrill decide what comes next.
        if (!AreTongsPressing()) Move(eMovementState::MOVE_TO_FLIP_ANCHOR);
    } else if (m_GrillState == DRAG_ITEM_ON_PLATE) {
        m_GrillingTongs->GetObject().SetActive(false);
    }
}

void GrillAndFryStepView::Move(eMovementState state) {
    // UpdateTongs asks again in every frame while the tongs stay as they are; without this check
    // the same movement would be set each time.
    if (m_GrillAndFryMovementController->MovementState() != state)
        m_GrillAndFryMovementController->SetMovementState(state);
}

// --- What the food does

void GrillAndFryStepView::OnNotify(ISubject& subject, const Value& args) {
    FlippingStepView::OnNotify(subject, args);
    // While the food is FAILING the controller's news is dropped, and this report from the grill
    // is the way out, as Reset leaves that state.
    if (args == Value(GrillAppliance::eGrillApplianceEvent::FAILURE_ANIMATION_ENDED))
        Reset();
    else if (const News* event = args.Get<News>(); event && m_GrillState != FAILING)
        OnMovement(*event);
}

void GrillAndFryStepView::OnMovement(News event) {
    switch (event) {
    case News::PLACING_ABOVE_GRILL:
        return EnableDragToGrillHintAndPrompt(false);
    case News::PLACED_ABOVE_GRILL_FAILED:
        return EnableDragToGrillHintAndPrompt(true);
    case News::PLACED_ABOVE_GRILL:
        return OnPlacedAboveGrill();
    case News::PLACED_ON_GRILL:
        return OnPlacedOnGrill();
    case News::REMOVED_FROM_GRILL:
        return OnRemovedFromGrill();
    case News::STARTED_FLIPPING:
        return OnFlipStarted();
    case News::FLIPPED:
        return OnFlipped();
    case News::DRAGGING_TO_PLATE:
        return OnDraggingToPlate();
    case News::DRAGGED_TO_PLATE_FAILED:
        return EnableDragToPlateHintAndPrompt(true);
    case News::DRAGGED_TO_PLATE:
        PlayOnce(m_SFXPutDown);
        m_GrillAndFryMovementController->SetActive(false);
        StopAllHints();
        return OnStepFinish();
    default:
        return;
    }
}

void GrillAndFryStepView::OnPlacedAboveGrill() {
    // Only the first arrival from the plate makes the sound; food lifted off the grill comes here
    // in another state.
    if (m_GrillState == DRAG_ITEM_ON_GRILL) PlayOnce(m_SFXPutDown);
    m_GrillState = IDLE_ABOVE_GRILL;
    SendEvent(EVENT_ITEM_PLACED_ABOVE_GRILL);
    EnableDragToGrillHintAndPrompt(false);
    EnablePressDownHintAndPrompt(true);
}

void GrillAndFryStepView::OnPlacedOnGrill() {
    m_GrillState = GRILLING;
    EnablePressDownHintAndPrompt(false);
    SendEvent(EVENT_ITEM_PLACED_ON_GRILL);
    PlayGrillSFX();
}

void GrillAndFryStepView::OnRemovedFromGrill() {
    m_SelectedTool->StopSmoke();
    StopGrillSFX();
    // Lifted too early, the side keeps its time: STOPPED_GRILLING neither adds to it nor cools it.
    // Cooling begins once the food is reported above the grill.
    if (!IsSideCooked()) {
        m_GrillState = STOPPED_GRILLING;
        Move(eMovementState::MOVE_BACK_TO_FLIP_ANCHOR);
    } else if (HasFlipsLeft()) {
        m_GrillState = FLIPPING;
        // The old hint goes off before the crank hint comes on, because both work on the one
        // prompt.
        EnableReleaseToFlipHintAndPrompt(false);
        // Undone by OnFlipped when the turn is over.
        GetFood()->ResizeBoxCollider();
        Move(eMovementState::MOVE_BACK_TO_FLIP_ANCHOR_FOR_FLIPPING);
        EnableCrankHintAndPrompt(true);
    } else {
        m_GrillState = DRAG_ITEM_ON_PLATE;
        EnableReleaseToDragToPlateHintAndPrompt(false);
        Move(eMovementState::DRAG_TO_PLATE);
        EnableDragToPlateHintAndPrompt(true);
    }
}

void GrillAndFryStepView::OnFlipStarted() {
    EnableCrankHintAndPrompt(false);
    PlayOnce(m_SFXFlip);
}

void GrillAndFryStepView::OnFlipped() {
    GetFood()->ResetBoxCollider();
    m_GrillState = FLIPPED;
    SendEvent(EVENT_ITEM_FLIPPED);
    GetFood()->OnFlipping();
    EnablePressDownHintAndPrompt(true);
    // The new side starts from nothing. With 6 seconds left over from the last one and 5 needed,
    // it would count as cooked at once.
    ResetElapsedGrillingTime();
    // Set by hand, as no frame updates the meter while the state is FLIPPED.
    m_SelectedTool->UpdateRatio(0.0f);
}

void GrillAndFryStepView::OnDraggingToPlate() {
    EnableDragToPlateHintAndPrompt(false);
    m_SelectedTool->StopSmoke();
}

void GrillAndFryStepView::OnFailure() {
    SendEvent(EVENT_GRILLING_FAILED);
    // Without this the limit would still be passed in the next frame, and the food would fail
    // again and again.
    ResetElapsedGrillingTime();
    m_GrillState = FAILING;
    StopAllHints();
    StopGrillSFX();
    PlayOnce(m_SFXOverCook);
    Afterimage::LeaveOf(m_SelectedTool->GetObject());
    GetFood()->OnFailing();
    m_SelectedTool->PlayFailureAnimation();
}

// --- Going on

void GrillAndFryStepView::StartClosingSequence() {
    StopGrillSFX();
    // Done before the base class starts the closing. Registered anew where they are shown now, but
    // this time as things that move.
    if (StepState() == eStepState::GOING_TO_NEXT) // they were there at once, but slide off
        for (RecipeItem* item : {static_cast<RecipeItem*>(m_SelectedTool.Get()), m_GreaseItem.Get()})
            if (item) RegisterRecipeItem(*item, item->DisplayPosition(), item->DisplayScale(), false, true);
    FlippingStepView::StartClosingSequence();
    // Needs an active object to run the routine on.
    if (GetFood() && GetObject().IsActive()) StartRoutine(PutFoodBack());
}

Routine GrillAndFryStepView::PutFoodBack() {
    co_await EndOfFrame();
    // The running movement is stopped before the food is put back, so that it can't carry it off
    // again.
    m_GrillAndFryMovementController->StopCurrentAnimation(false);
    m_GrillAndFryMovementController->SetActive(false);
    // Checked again, because the food or the step may have gone during the wait.
    if (!GetFood() || !GetStep()) co_return;
    GetFood()->ForceBackToPlate();
    StopAllHints();
}

void GrillAndFryStepView::OnDestroyed() {
    FlippingStepView::OnDestroyed();
    // When the program closes, the audio manager may be gone before this screen.
    if (!AudioManager::IsInstanceNull()) StopGrillSFX();
}

// --- Hints, prompts and sounds

bool GrillAndFryStepView::PlayPromptVO(std::string_view promptVOKey) {
    // While the food is to be dragged to the grill or to the plate, the prompt isn't spoken. The
    // key DRAG_TO_PLATE can still be heard in COOKED, when the last side is done.
    return m_GrillState != DRAG_ITEM_ON_GRILL && m_GrillState != DRAG_ITEM_ON_PLATE &&
           FlippingStepView::PlayPromptVO(promptVOKey);
}

void GrillAndFryStepView::EnableCrankHintAndPrompt(bool enable) {
    EnableHintAnimation(CustomSceneSetup().HintCrank(), enable);
    enable ? ResumePrompt() : PausePrompt(); // the prompt to let go is the same, and may just have been heard
}

void GrillAndFryStepView::EnableDragToGrillHintAndPrompt(bool enable) {
    EnableHintAnimation(CustomSceneSetup().HintDragToGrill(), enable);
    EnablePrompt("DRAG_TO_GRILL", enable);
}

void GrillAndFryStepView::EnableDragToPlateHintAndPrompt(bool enable) {
    EnableHintAnimation(CustomSceneSetup().HintDragToPlate(), enable);
    EnablePrompt("DRAG_TO_PLATE", enable);
}

void GrillAndFryStepView::EnablePressDownHintAndPrompt(bool enable) {
    EnableHintAnimation(CustomSceneSetup().PressDownHint(), enable);
    EnablePrompt("PRESS_DOWN", enable);
}

void GrillAndFryStepView::EnableReleaseToFlipHintAndPrompt(bool enable) {
    EnableHintAnimation(CustomSceneSetup().HintReleaseToFlip(), enable);
    EnablePrompt("FLIP", enable);
}

void GrillAndFryStepView::EnableReleaseToDragToPlateHintAndPrompt(bool enable) {
    // Shares its hint with the release before a flip; only the prompt differs. That is why
    // StopAllHints has no call for this one.
    EnableHintAnimation(CustomSceneSetup().HintReleaseToFlip(), enable);
    EnablePrompt("DRAG_TO_PLATE", enable);
}

void GrillAndFryStepView::StopAllHints() {
    EnableCrankHintAndPrompt(false);
    EnableDragToGrillHintAndPrompt(false);
    EnableDragToPlateHintAndPrompt(false);
    EnablePressDownHintAndPrompt(false);
    EnableReleaseToFlipHintAndPrompt(false);
}

void GrillAndFryStepView::PlayGrillSFX() {
    // The flag lets one loop run at a time. Without a clip it stays false, so StopGrillSFX has
    // nothing to stop.
    if (m_SFXGrill && !std::exchange(m_IsSizzling, true))
        AudioManager::Instance().PlayLoopingSFX(GRILL_SFX_TAG, m_SFXGrill, 1.0f, false);
}

void GrillAndFryStepView::StopGrillSFX() {
    // Can be called at any time and more than once: only the first call after a start reaches the
    // audio manager.
    if (std::exchange(m_IsSizzling, false)) AudioManager::Instance().StopLoopingSFX(GRILL_SFX_TAG, false);
}
