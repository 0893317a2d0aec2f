/*
 * Runs the soaking as a chain of states: SetMovementState stores a state and starts its drag,
 * glide or circle, and the arrival or callback that ends it picks the next one. A glide down and a
 * glide up make one dip, and the dip count decides whether a flip or the drag to the plate
 * follows. In DRAG_TO_PLATE the chain ends, and the controller only reports. SetAnchors must come
 * before Init or Reset, as the first drag reads the anchors.
 */
#include "techniques/frying/DipAndFlipMovementController.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Probes.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchController.h"

using namespace Engine;
using enum DipAndFlipMovementController::eMovementState;
using News = DipAndFlipMovementController::eTouchControllerEvent;

void DipAndFlipMovementController::OnCreated() {
    FlippingMovementController::OnCreated();
    // The names stand in the order of the enum's values, so a new state needs its name at the same
    // place.
    Probes::RegisterPhase(this, m_MovementState, "None OnPlate Sinking Rising Flip ToPlate");
}

void DipAndFlipMovementController::SetAnchors(Transform& bowlAnchor, BoxCollider* plateAnchorCollider,
                                              Transform& dipAndFlipAnchor, BoxCollider& dipAndFlipAnchorCollider) {
    m_BowlAnchor = &bowlAnchor;
    m_PlateAnchorCollider = plateAnchorCollider;
    m_DipAndFlipAnchor = &dipAndFlipAnchor;
    m_DipAndFlipAnchorCollider = &dipAndFlipAnchorCollider;
}

void DipAndFlipMovementController::Init(int numDipsRequired) {
    m_NumDipsRequired = numDipsRequired;
    SetMovementState(DRAG_TO_DIP_AND_FLIP_ANCHOR);
}

// The food must lie on its plate again by now: the drag that starts here takes its present
// position as the plate.
void DipAndFlipMovementController::Reset() {
    StopCurrentAnimation(false);
    m_DipCount = 0;
    SetMovementState(DRAG_TO_DIP_AND_FLIP_ANCHOR);
}

// Without a touch controller the state is only stored, and no movement starts.
void DipAndFlipMovementController::SetMovementState(eMovementState state) {
    m_MovementState = state;
    if (m_TouchController) UpdateMovementState();
}

void DipAndFlipMovementController::UpdateMovementState() {
    switch (m_MovementState) {
    case NONE:
        return SetActive(false);
    case DRAG_TO_DIP_AND_FLIP_ANCHOR:
        return SetDragFromPlate(m_DipAndFlipAnchor->GetPosition(), m_DipAndFlipAnchorCollider.Get());
    case MOVE_TO_DIPPING_BOWL:
        return MoveToAnchor(m_BowlAnchor->GetPosition(), false);
    case MOVE_FROM_DIPPING_BOWL:
        return MoveToAnchor(m_DipAndFlipAnchor->GetPosition(), false);
    case FLIP:
        return SetCircle();
    case DRAG_TO_PLATE:
        return SetDragToPlate(m_PlateAnchorCollider.Get());
    }
}

// --- Dragging and arriving

void DipAndFlipMovementController::OnTouchBegan() {
    FlippingMovementController::OnTouchBegan();
    if (m_MovementState == DRAG_TO_PLATE) NotifyObservers(News::DRAGGING_TO_PLATE);
}

// The next state is set before the observers hear of the arrival, so a state that they set in
// answer is not overwritten.
void DipAndFlipMovementController::OnMovedToAnchor(SceneObject& object) {
    switch (m_MovementState) {
    case DRAG_TO_DIP_AND_FLIP_ANCHOR:
        SetMovementState(MOVE_TO_DIPPING_BOWL);
        NotifyObservers(News::DRAGGED_TO_DIP_AND_FLIP_ANCHOR);
        break;
    case MOVE_TO_DIPPING_BOWL:
        ++m_DipCount;
        SetMovementState(MOVE_FROM_DIPPING_BOWL);
        NotifyObservers(News::MOVED_TO_DIPPING_BOWL);
        break;
    case MOVE_FROM_DIPPING_BOWL:
        // With two dips required, the first rise finds 1 >= 2 false and asks for a flip; the
        // second finds 2 >= 2 and frees the food for the plate. Zero required still gives one dip,
        // since the count is already 1 here.
        SetMovementState(m_DipCount >= m_NumDipsRequired ? DRAG_TO_PLATE : FLIP);
        NotifyObservers(News::MOVED_FROM_DIPPING_BOWL);
        break;
    case DRAG_TO_PLATE:
        NotifyObservers(News::DRAGGED_TO_PLATE);
        break;
    default:
        break;
    }
    FlippingMovementController::OnMovedToAnchor(object);
}

void DipAndFlipMovementController::OnMovedBackToAnchor(SceneObject& object) {
    FlippingMovementController::OnMovedBackToAnchor(object);
    if (m_MovementState == DRAG_TO_PLATE) NotifyObservers(News::DRAGGED_TO_PLATE_FAILED);
}

// --- Flipping

void DipAndFlipMovementController::OnNotify(ISubject& subject, const Value& args) {
    FlippingMovementController::OnNotify(subject, args);
    const auto* outcome = args.Get<TouchController::eTouchBehaviourSuccessEvent>();
    // A circle counts in FLIP alone; elsewhere its outcome is dropped.
    if (!outcome || m_MovementState != FLIP) return;
    *outcome == TouchController::eTouchBehaviourSuccessEvent::SUCCESS ? Flip() : FlipFailed();
}

void DipAndFlipMovementController::Flip() {
    // The state stays FLIP until the turn is over, so touch is switched off first to keep a second
    // circle from starting another turn.
    SetActive(false);
    NotifyObservers(News::START_FLIP);
    TurnFirstHalf();
}

void DipAndFlipMovementController::FlipFailed() {
    Tweens::ShakeRotation(m_TouchController->GetObject(), {.amount = {0.0f, 0.0f, 2.5f}, .time = 0.25f});
}

void DipAndFlipMovementController::OnHalfFlip() {
    NotifyObservers(News::HALF_FLIPPED);
    TurnSecondHalf();
}

void DipAndFlipMovementController::OnFlipCompleted() {
    NotifyObservers(News::FLIPPED);
    SetMovementState(MOVE_TO_DIPPING_BOWL);
}
