#pragma once
// What grilling and dipping share: food is dragged from its plate and back, and a circle turns it over in two halves.
// It stands in the step's scene.

#include "input/gestures/MovementController.h"

class FlippingMovementController : public MovementController {
public:
    static void Describe(Engine::Class<FlippingMovementController>& type);

protected:
    static constexpr const char* ON_FLIP_ROTATION_COMPLETE_CALLBACK = "OnHalfFlip";
    static constexpr const char* ON_HALF_FLIP_ROTATION_COMPLETE_CALLBACK = "OnFlipCompleted";

    // Where the food lies now is its plate.
    void SetDragFromPlate(Engine::Vector3 target, Engine::BoxCollider* zone);
    void SetDragToPlate(Engine::BoxCollider* zone);
    void SetCircle();

    void TurnFirstHalf();
    void TurnSecondHalf();
    virtual void OnHalfFlip() {}
    virtual void OnFlipCompleted() {}

private:
    void SetDrag(Engine::Vector3 target, Engine::BoxCollider* zone);
    void TurnQuarter(const char* callback, Engine::Ease ease);

    Engine::Vector3 m_InitialTouchControllerOnPlatePosition;
};
