#pragma once
// Moves food through its soaking: from the plate to above the bowl, in and out by itself, over, in and out again, and
// back to the plate. It stands in the step's scene, whose screen hears of each arrival.

#include "techniques/frying/FlippingMovementController.h"

class DipAndFlipMovementController : public FlippingMovementController {
public:
    enum class eMovementState {
        NONE = 0,
        DRAG_TO_DIP_AND_FLIP_ANCHOR,
        MOVE_TO_DIPPING_BOWL,
        MOVE_FROM_DIPPING_BOWL,
        FLIP,
        DRAG_TO_PLATE
    };
    enum class eTouchControllerEvent {
        DRAGGED_TO_DIP_AND_FLIP_ANCHOR = 0,
        MOVED_TO_DIPPING_BOWL,
        MOVED_FROM_DIPPING_BOWL,
        HALF_FLIPPED,
        FLIPPED,
        DRAGGING_TO_PLATE,
        DRAGGED_TO_PLATE,
        DRAGGED_TO_PLATE_FAILED,
        START_FLIP
    };

    void SetAnchors(Engine::Transform& bowlAnchor, Engine::BoxCollider* plateAnchorCollider,
                    Engine::Transform& dipAndFlipAnchor, Engine::BoxCollider& dipAndFlipAnchorCollider);
    // It is dipped once at least. Dips that are done still count.
    virtual void Init(int numDipsRequired);
    virtual void Reset();

    eMovementState MovementState() const { return m_MovementState; }
    void SetMovementState(eMovementState state);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    virtual void UpdateMovementState();

    void OnTouchBegan() override;
    void OnMovedToAnchor(Engine::SceneObject& object) override;
    void OnMovedBackToAnchor(Engine::SceneObject& object) override;

    virtual void Flip();
    virtual void FlipFailed();
    void OnHalfFlip() override;
    void OnFlipCompleted() override;

private:
    Engine::Ref<Engine::Transform> m_BowlAnchor, m_DipAndFlipAnchor;
    Engine::Ref<Engine::BoxCollider> m_DipAndFlipAnchorCollider, m_PlateAnchorCollider;
    eMovementState m_MovementState = eMovementState::NONE;
    int m_NumDipsRequired = 0, m_DipCount = 0;
};
