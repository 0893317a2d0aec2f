/*
 * Runs the dipping part of a recipe by answering the movement controller's news. LoadStep stages
 * the food and the bowl, OnStepStarted hands their anchors to the controller and begins to observe
 * it, and from then on OnNotify passes each report to OnMovement, which picks the handler. The
 * handlers share m_DipCount, which decides whether the next hint asks for a flip or for the plate.
 * News that the food is on the plate ends the step, and OnStepFinish cuts the tie to the
 * controller.
 */
#include "steps/frying/DipAndFlipStepView.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "input/gestures/TouchController.h"
#include "steps/frying/DipAndFlipSceneSetup.h"
#include "techniques/frying/DipAndFlipBowl.h"
#include "techniques/frying/IGrillingItem.h"

using namespace Engine;
using News = DipAndFlipMovementController::eTouchControllerEvent;

void DipAndFlipStepView::Describe(Class<DipAndFlipStepView>& type) {
    type.Base<BaseRecipeStepView>();
    type.Field("dipAndFlipMovementController", &DipAndFlipStepView::m_DipAndFlipMovementController).Needed();
    // The sounds may be left out of the data: PlayOnce passes over an empty clip.
    type.Field("dipSFX", &DipAndFlipStepView::m_DipSFX).Field("flipSFX", &DipAndFlipStepView::m_FlipSFX);
    type.Field("putDownSFX", &DipAndFlipStepView::m_PutDownSFX);
}

DipAndFlipSceneSetup& DipAndFlipStepView::CustomSceneSetup() const {
    auto* setup = dynamic_cast<DipAndFlipSceneSetup*>(GetSceneSetup());
    // A scene without any set-up ends here too, since the cast of null gives null.
    if (!setup) throw std::logic_error(GetStep()->Place() + ": the dipping scene has no such set-up.");
    return *setup;
}

IDipAndFlipItem* DipAndFlipStepView::GetFood() const {
    // Null for an empty reference as well as for an item of another kind, so one check covers
    // both.
    return dynamic_cast<IDipAndFlipItem*>(m_DippingItem.Get());
}

// --- Setting up

void DipAndFlipStepView::LoadStep() {
    FlippingStepView::LoadStep();
    const DipAndFlipSceneSetup& setup = CustomSceneSetup();
    // The bowl gets the opposite side: if the food enters from the left, the bowl enters from the
    // right.
    const bool isFromLeft = GetRecipeStep()->DippedItemEntersFromLeft();
    m_DippingBowl =
        dynamic_cast<DipAndFlipBowl*>(StageItem(DipAndFlipRecipeStep::BOWL_TAG, setup.BowlAnchor(), !isFromLeft, true));
    m_DippingItem = StageItem(DipAndFlipRecipeStep::ITEM_TAG, setup.DippedItemAnchor(), isFromLeft, true);
}

void DipAndFlipStepView::OnStepStarted() {
    FlippingStepView::OnStepStarted();
    if (!GetStep()) return;
    // Both checks come before the screen observes the controller. The movement handlers rely on
    // that when they use the bowl without a check.
    if (!GetFood()) return GiveUp(DipAndFlipRecipeStep::ITEM_TAG, "a dish that can be dipped");
    if (!m_DippingBowl) return GiveUp(DipAndFlipRecipeStep::BOWL_TAG, "a bowl to dip in");

    DipAndFlipMovementController& controller = *m_DipAndFlipMovementController;
    controller.SetAnchors(m_DippingBowl->DippedItemAnchor(), GetFood()->GetDraggingZone(),
                          m_DippingBowl->DipAndFlipAnchor(), m_DippingBowl->DipAndFlipAnchorCollider());
    controller.RegisterObserver(*this);
    controller.SetTouchController(*GetFood()->GetTouchController());
    controller.Init(GetRecipeStep()->NumberOfDipsRequired());
    controller.Reset();
    EnableDragToAnchorHint(true);
}

// --- What the food does

void DipAndFlipStepView::OnNotify(ISubject& subject, const Value& args) {
    FlippingStepView::OnNotify(subject, args);
    if (const News* event = args.Get<News>(); event && GetFood()) OnMovement(*event);
}

void DipAndFlipStepView::OnMovement(News event) {
    switch (event) {
    case News::DRAGGED_TO_DIP_AND_FLIP_ANCHOR:
        return EnableDragToAnchorHint(false);
    case News::MOVED_TO_DIPPING_BOWL:
        return OnMovedToDippingBowl();
    case News::MOVED_FROM_DIPPING_BOWL:
        return OnMovedFromDippingBowl();
    case News::START_FLIP:
        return OnStartFlip();
    case News::HALF_FLIPPED:
        return GetFood()->OnFlipping();
    case News::FLIPPED:
        return OnFlipped();
    case News::DRAGGED_TO_PLATE:
        PlayOnce(m_PutDownSFX);
        StopAllHints();
        return OnStepFinish();
    default:
        return;
    }
}

void DipAndFlipStepView::OnMovedToDippingBowl() {
    GetFood()->OnDipped();
    ++m_DipCount;
    ClipPlayer& splash = m_DippingBowl->DippingSplashAnimation();
    splash.GetObject().SetActive(true);
    // A splash still running from the dip before is stopped, so that this one starts over. The
    // object must be active again by now, because OnFlipped switches it off.
    splash.Stop();
    splash.Play();
    PlayOnce(m_DipSFX);
}

void DipAndFlipStepView::OnMovedFromDippingBowl() {
    // The dip was counted on the way in. With two dips required, the first gives 1 >= 2, so a flip
    // follows; the second gives 2 >= 2, and the food may go to the plate.
    const bool isSoaked = m_DipCount >= GetRecipeStep()->NumberOfDipsRequired();
    // Resized only if a flip follows, because OnFlipped is what sets the collider back.
    if (!isSoaked) GetFood()->ResizeBoxCollider();
    EnableDragToPlateHint(isSoaked);
    EnableFlipHint(!isSoaked);
    if (ParticleSystem* drips = GetFood()->GetDrippingParticleSystem()) drips->Play();
    SendEvent(EVENT_READY_TO_FLIP);
}

void DipAndFlipStepView::OnStartFlip() {
    EnableFlipHint(false);
    PlayOnce(m_FlipSFX);
}

void DipAndFlipStepView::OnFlipped() {
    GetFood()->ResetBoxCollider();
    m_DippingBowl->DippingSplashAnimation().GetObject().SetActive(false);
}

// --- Going on

void DipAndFlipStepView::OnStepFinish() {
    FlippingStepView::OnStepFinish();
    // Unregistered before the controller is reset and switched off, so that nothing it reports on
    // the way comes back to OnMovement. When the food reaches the plate, this runs within the
    // controller's own notification.
    m_DipAndFlipMovementController->UnregisterObserver(*this);
    m_DipAndFlipMovementController->Reset();
    m_DipAndFlipMovementController->SetActive(false);
}

void DipAndFlipStepView::Reset() {
    FlippingStepView::Reset();
    if (GetFood()) GetFood()->OnReset();
    m_DipAndFlipMovementController->Reset();
}

// --- Hints and prompts

void DipAndFlipStepView::EnableDragToAnchorHint(bool enable) {
    EnableHintAnimation(CustomSceneSetup().DragToAnchorHint(), enable);
    EnablePrompt("ADDING", enable);
}

void DipAndFlipStepView::EnableDragToPlateHint(bool enable) {
    // It has no prompt of its own; after the last dip, EnableFlipHint(false) leaves the prompt
    // paused.
    EnableHintAnimation(CustomSceneSetup().DragToPlateHint(), enable);
}

void DipAndFlipStepView::EnableFlipHint(bool enable) {
    EnableHintAnimation(CustomSceneSetup().FlipHint(), enable);
    EnablePrompt("FLIP", enable);
}

void DipAndFlipStepView::StopAllHints() {
    EnableDragToAnchorHint(false);
    EnableDragToPlateHint(false);
    EnableFlipHint(false);
}
