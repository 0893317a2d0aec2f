#pragma once
// Moves food through its grilling: from the plate to above the grill, down and up again, over, and back to the plate.
// It stands in the step's scene. The screen says when the food goes down or up, and hears of each arrival.

#include "techniques/frying/FlippingMovementController.h"

class GrillAndFryMovementController : public FlippingMovementController {
public:
    enum class eMovementState {
        NONE = 0,
        DRAG_TO_ANCHOR_ABOVE_GRILL,
        DRAG_UP_BEFORE_FLIP,
        FLIP,
        DRAG_DOWN_AFTER_FLIP,
        DRAG_TO_PLATE,
        MOVE_TO_GRILL_ANCHOR,
        MOVE_TO_FLIP_ANCHOR, // it stays on the grill, and is reported as removed; the screen then sends it on
        PRESS_TO_START_GRILLING,
        RELEASE_TO_STOP_GRILLING,
        STOPPED_PRESSING,
        MOVE_BACK_TO_FLIP_ANCHOR,
        MOVE_BACK_TO_FLIP_ANCHOR_FOR_FLIPPING
    };
    enum class eTouchControllerEvent {
        PLACING_ABOVE_GRILL = 0,
        PLACED_ABOVE_GRILL,
        PLACED_ABOVE_GRILL_FAILED, // any finger that lets go: the food may still arrive
        FLIPPED,                   // half way
        DRAGGING_TO_PLATE,
        DRAGGED_TO_PLATE,
        DRAGGED_TO_PLATE_FAILED,
        STARTED_PRESSING,
        STOPPED_PRESSING,
        PLACED_ON_GRILL,
        REMOVED_FROM_GRILL,
        WAITING_TO_FLIP,
        STARTED_FLIPPING
    };

    void SetAnchors(Engine::BoxCollider* grillAnchor, Engine::BoxCollider* plateAnchor,
                    Engine::BoxCollider* flipAnchor);
    // Nothing can be touched yet.
    virtual void Init();
    // The food lies on its plate, and can be dragged to the grill.
    virtual void Reset();

    eMovementState MovementState() const { return m_MovementState; }
    void SetMovementState(eMovementState state);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    virtual void SetIdleBehaviour() { SetActive(false); }
    virtual void SetDragAboveGrillBehaviour();
    virtual void SetFlipBehaviour() { SetCircle(); }
    virtual void SetDragToPlateBehaviour() { SetDragToPlate(m_PlateAnchor.Get()); }

    void OnTouchBegan() override;
    void OnTouchEnded() override;
    void OnMovedToAnchor(Engine::SceneObject& object) override;

    virtual void OnCrankFlickSuccess();
    virtual void FlipGrilledItem();
    void OnHalfFlip() override;
    void OnFlipCompleted() override;

private:
    Engine::Ref<Engine::BoxCollider> m_FlipAnchor, m_GrillAnchor, m_PlateAnchor;
    eMovementState m_MovementState = eMovementState::NONE;
    bool m_HasBeenFlipped = false; // while a flip turns
};
