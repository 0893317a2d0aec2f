/*
 * Drives the grilling by states, of which some follow by themselves and others wait for the
 * screen. The food arrives above the grill and rests in PRESS_TO_START_GRILLING; the screen then
 * sends it down, and on arrival it rests in RELEASE_TO_STOP_GRILLING. Lifting it, flipping it and
 * freeing it for the plate are again states that the screen sets, while a finished flip returns to
 * PRESS_TO_START_GRILLING by itself. SetAnchors must come before Reset and before any state that
 * moves the food.
 */
#include "techniques/frying/GrillAndFryMovementController.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchController.h"

using namespace Engine;
using enum GrillAndFryMovementController::eMovementState;
using News = GrillAndFryMovementController::eTouchControllerEvent;

void GrillAndFryMovementController::SetAnchors(BoxCollider* grillAnchor, BoxCollider* plateAnchor,
                                               BoxCollider* flipAnchor) {
    m_GrillAnchor = grillAnchor;
    m_PlateAnchor = plateAnchor;
    m_FlipAnchor = flipAnchor;
}

void GrillAndFryMovementController::Init() {
    m_HasBeenFlipped = false;
    SetMovementState(NONE);
}

void GrillAndFryMovementController::Reset() {
    StopCurrentAnimation(false);
    // A flip that was cut short may never reach OnFlipCompleted, and a flag left set would block
    // the next flip.
    m_HasBeenFlipped = false;
    SetMovementState(DRAG_TO_ANCHOR_ABOVE_GRILL);
}

void GrillAndFryMovementController::SetMovementState(eMovementState state) {
    // Switched on for every state first; the idle ones switch it off again through
    // SetIdleBehaviour.
    SetActive(true);
    switch (m_MovementState = state) {
    case NONE:
    case PRESS_TO_START_GRILLING:
    case RELEASE_TO_STOP_GRILLING:
        return SetIdleBehaviour();
    case DRAG_TO_ANCHOR_ABOVE_GRILL:
        return SetDragAboveGrillBehaviour();
    case FLIP:
        return SetFlipBehaviour();
    case DRAG_TO_PLATE:
        return SetDragToPlateBehaviour();
    case MOVE_TO_GRILL_ANCHOR:
    case MOVE_TO_FLIP_ANCHOR:
        return MoveToAnchor(m_GrillAnchor->GetTransform().GetPosition(), false);
    case MOVE_BACK_TO_FLIP_ANCHOR:
    case MOVE_BACK_TO_FLIP_ANCHOR_FOR_FLIPPING:
        return MoveToAnchor(m_FlipAnchor->GetTransform().GetPosition(), false);
    // These start nothing: the touch behaviour and target of the state before stay in force.
    case DRAG_UP_BEFORE_FLIP:
    case DRAG_DOWN_AFTER_FLIP:
    case STOPPED_PRESSING:
        return;
    }
}

void GrillAndFryMovementController::SetDragAboveGrillBehaviour() {
    SetDragFromPlate(m_FlipAnchor->GetTransform().GetPosition(), m_FlipAnchor.Get());
}

// --- Dragging and arriving

void GrillAndFryMovementController::OnTouchBegan() {
    FlippingMovementController::OnTouchBegan();
    if (m_MovementState == DRAG_TO_ANCHOR_ABOVE_GRILL) NotifyObservers(News::PLACING_ABOVE_GRILL);
    if (m_MovementState == DRAG_TO_PLATE) NotifyObservers(News::DRAGGING_TO_PLATE);
}

// The state decides, not the place: once the food has arrived above the grill, the state has moved
// on and a release reports nothing.
void GrillAndFryMovementController::OnTouchEnded() {
    FlippingMovementController::OnTouchEnded();
    if (m_MovementState == DRAG_TO_ANCHOR_ABOVE_GRILL) NotifyObservers(News::PLACED_ABOVE_GRILL_FAILED);
    if (m_MovementState == DRAG_TO_PLATE) NotifyObservers(News::DRAGGED_TO_PLATE_FAILED);
}

// Where a new state follows, it is set before the event, so the screen can answer
// PLACED_ABOVE_GRILL with MOVE_TO_GRILL_ANCHOR and have it hold. REMOVED_FROM_GRILL changes no
// state: the food waits until the screen sets one.
void GrillAndFryMovementController::OnMovedToAnchor(SceneObject& object) {
    switch (m_MovementState) {
    case DRAG_TO_ANCHOR_ABOVE_GRILL:
    case MOVE_BACK_TO_FLIP_ANCHOR:
        SetMovementState(PRESS_TO_START_GRILLING);
        NotifyObservers(News::PLACED_ABOVE_GRILL);
        break;
    case MOVE_TO_GRILL_ANCHOR:
    case PRESS_TO_START_GRILLING:
        SetMovementState(RELEASE_TO_STOP_GRILLING);
        NotifyObservers(News::PLACED_ON_GRILL);
        break;
    case MOVE_TO_FLIP_ANCHOR:
    case RELEASE_TO_STOP_GRILLING:
        NotifyObservers(News::REMOVED_FROM_GRILL);
        break;
    case MOVE_BACK_TO_FLIP_ANCHOR_FOR_FLIPPING:
        SetMovementState(FLIP);
        NotifyObservers(News::WAITING_TO_FLIP);
        break;
    case DRAG_TO_PLATE:
        NotifyObservers(News::DRAGGED_TO_PLATE);
        break;
    default:
        break;
    }
    FlippingMovementController::OnMovedToAnchor(object);
}

// --- Flipping

void GrillAndFryMovementController::OnNotify(ISubject& subject, const Value& args) {
    FlippingMovementController::OnNotify(subject, args);
    // Only a successful circle counts; a failed one has no effect here.
    if (m_MovementState == FLIP && args == Value(TouchController::eTouchBehaviourSuccessEvent::SUCCESS))
        OnCrankFlickSuccess();
}

void GrillAndFryMovementController::OnCrankFlickSuccess() {
    NotifyObservers(News::STARTED_FLIPPING);
    FlipGrilledItem();
}

void GrillAndFryMovementController::FlipGrilledItem() {
    // The state is still FLIP while the food turns, so another circle can come in. The exchange
    // lets only the first one through; a second would add a further quarter and leave the food
    // askew.
    if (!std::exchange(m_HasBeenFlipped, true)) TurnFirstHalf();
}

void GrillAndFryMovementController::OnHalfFlip() {
    TurnSecondHalf();
    NotifyObservers(News::FLIPPED);
}

void GrillAndFryMovementController::OnFlipCompleted() {
    // Cleared so that the food can be flipped again after its next time on the grill.
    m_HasBeenFlipped = false;
    SetMovementState(PRESS_TO_START_GRILLING);
}
