/*
 * Sets up the drags and the circle for its subclasses, and turns the food in two quarters. Each
 * quarter ends in a callback found by name: the first reaches OnHalfFlip, where the subclass must
 * call TurnSecondHalf, and the second reaches OnFlipCompleted.
 */
#include "techniques/frying/FlippingMovementController.h"

#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchController.h"

using namespace Engine;

void FlippingMovementController::Describe(Class<FlippingMovementController>& type) {
    type.Base<MovementController>()
        .Method(ON_FLIP_ROTATION_COMPLETE_CALLBACK, &FlippingMovementController::OnHalfFlip)
        .Method(ON_HALF_FLIP_ROTATION_COMPLETE_CALLBACK, &FlippingMovementController::OnFlipCompleted);
}

// Call it only while the food lies on its plate, for SetDragToPlate later leads back to the
// position stored here.
void FlippingMovementController::SetDragFromPlate(Vector3 target, BoxCollider* zone) {
    m_InitialTouchControllerOnPlatePosition = m_TouchController->GetTransform().GetPosition();
    SetDrag(target, zone);
}

void FlippingMovementController::SetDragToPlate(BoxCollider* zone) {
    SetDrag(m_InitialTouchControllerOnPlatePosition, zone);
}

void FlippingMovementController::SetDrag(Vector3 target, BoxCollider* zone) {
    m_TouchController->SetTouchBehaviourType(TouchController::eTouchBehaviour::Drag);
    m_DragTarget = target;
    m_DragTargetCollider = zone;
    // Each drag starts afresh, so an arrival in the zone of the last one does not carry over.
    m_DraggedToZone = false;
    SetActive(true);
}

void FlippingMovementController::SetCircle() {
    m_TouchController->SetTouchBehaviourType(TouchController::eTouchBehaviour::CircleAnywhere);
    SetActive(true);
}

void FlippingMovementController::TurnFirstHalf() {
    TurnQuarter(ON_FLIP_ROTATION_COMPLETE_CALLBACK, Ease::ExpoIn);
}

void FlippingMovementController::TurnSecondHalf() {
    TurnQuarter(ON_HALF_FLIP_ROTATION_COMPLETE_CALLBACK, Ease::ExpoOut);
}

// It turns on from the present angle: 0 goes to -90, and the second quarter to -180. Without a
// touch controller nothing turns and no callback follows.
void FlippingMovementController::TurnQuarter(const char* callback, Ease ease) {
    if (!m_TouchController) return;
    Tweens::Stop(m_TouchController->GetObject()); // a shake that is still on it would leave it askew
    Rotate(m_TouchController->GetTransform().GetAngles() + Vector3(0.0f, 0.0f, -90.0f), callback, ease);
}
