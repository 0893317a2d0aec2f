/*
 * Takes an egg from the player's drag to its content lying in the bowl. Once dragged into the zone
 * it glides to the bowl's edge, cracks there and moves above the bowl, where a tap opens it. The
 * tween, the cracking routine and the touches each check m_CurrentState or a flag before they go
 * on, because the step may have changed in the meantime. At the end the content is handed to the
 * piece in the bowl.
 */
#include "cooking/ingredients/IngredientEgg.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "core/pause/BehaviourExtensions.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "input/gestures/TouchableObject.h"

using namespace Engine;
using enum IngredientObject::eIngredientObjectState;

// OnReadyToCrack is registered under its name because the tween in MoveEggToBowlEdge calls it by
// that text. The two have to match, or the egg would stay at the rim.
void IngredientEgg::Describe(Class<IngredientEgg>& type) {
    type.Base<IngredientObject>()
        .Field("eggContent", &IngredientEgg::m_EggContent)
        .Field("eggShellCrackingAnimation", &IngredientEgg::m_EggShellCrackingAnimation)
        .Field("crackingAnimationName", &IngredientEgg::m_CrackingAnimationName)
        .Field("hint", &IngredientEgg::m_Hint)
        .Field("crackingSFX", &IngredientEgg::m_CrackingSFX)
        .Method("OnReadyToCrack", &IngredientEgg::OnReadyToCrack);
}

void IngredientEgg::OnStepChange() {
    IngredientObject::OnStepChange();
    if (m_Hint) m_Hint->StopAnimation();
}

// --- To the rim

void IngredientEgg::OnTouchMoved() {
    // Once the egg heads for the rim, the finger must no longer pull it away from the tween.
    if (!m_IsCracking) IngredientObject::OnTouchMoved();
}

void IngredientEgg::OnTouchEnd() {
    if (!m_IsCracking) IngredientObject::OnTouchEnd();
}

void IngredientEgg::OnDraggedInsideZone() {
    DisableInactivityAnimation();
    m_IsCracking = true;
    MoveEggToBowlEdge();
}

void IngredientEgg::MoveEggToBowlEdge() {
    const Vector3 place = GetTransform().GetPosition();
    // The top edge is preferred, then the whole dragging zone; with neither, the egg stays where
    // it is. Its own depth is kept in each case.
    const BoxCollider* edge = m_Bowl->TopEdgeDraggingZone() ? m_Bowl->TopEdgeDraggingZone() : m_Bowl->DraggingZone();
    Tweens::Move(GetObject(), {.position = {(edge ? edge->GetClosestPoint(place) : place).XY(), place.z},
                               .speed = MOVE_TO_START_VELOCITY,
                               .easeType = Ease::QuadInOut,
                               .onComplete = "OnReadyToCrack"});
}

void IngredientEgg::OnReadyToCrack() {
    // If the egg has left the dragged state while gliding, the late callback does nothing.
    if (m_CurrentState == DRAGGED) CrackEgg();
}

void IngredientEgg::CrackEgg() {
    const ClipState* cracking =
        m_EggShellCrackingAnimation ? m_EggShellCrackingAnimation->GetState(m_CrackingAnimationName) : nullptr;
    // Without the clip there is no length to wait for, so the egg skips the cracking and goes
    // straight above the bowl.
    if (!cracking) {
        UpdateToNextState(MOVE_TO_CONTAINER_ANCHOR);
        return;
    }
    if (m_CrackingSFX) AudioManager::Instance().PlaySFX(m_CrackingSFX);
    m_EggShellCrackingAnimation->Play(m_CrackingAnimationName);
    BehaviourExtensions::StartStoppableRoutine(*this, OnCrackingAnimationEnded(cracking->GetLength()));
}

Routine IngredientEgg::OnCrackingAnimationEnded(float time) {
    co_await Seconds(time);
    // The state is checked again after the wait, since it may have changed while the clip played.
    if (m_CurrentState == DRAGGED) UpdateToNextState(MOVE_TO_CONTAINER_ANCHOR);
}

// --- Above the bowl

void IngredientEgg::OnMovedToContainerAnchor() {
    TakeAnchorDepth();
    // From here on the egg is to be tapped, not dragged, so dragging is turned off before touches
    // are let in again.
    m_TouchableObject->SetDraggable(false);
    m_TouchableObject->SetActive(true);
    m_TapEnabled = true;
    if (m_Hint) m_Hint->StartAnimation();
    NotifyObservers(eEggState::WAITING);
}

void IngredientEgg::OnValidTouchBegan() {
    // Touches before the egg waits above the bowl are the ordinary start of a drag and go to the
    // base.
    if (!m_TapEnabled || m_CurrentState != MOVE_TO_CONTAINER_ANCHOR) {
        IngredientObject::OnValidTouchBegan();
        return;
    }
    // Switched off first, so that a second tap can't open the egg again.
    m_TouchableObject->SetActive(false);
    NotifyObservers(eEggState::CRACKED);
    if (m_Hint) m_Hint->StopAnimation();
    UpdateToNextState();
}

void IngredientEgg::OnAddIngredientsAnimationEnded() {
    m_IsAddingIngredients = false;
    AttachEggContentToSpecialIngredient();
}

void IngredientEgg::AttachEggContentToSpecialIngredient() {
    // The remaining amount goes in before the visual is attached. If no piece is found in the
    // bowl, the content isn't handed on.
    AddRestToContainer();
    if (SpecialIngredient* piece = FindPieceInBowl()) piece->AddIngredientVisual(m_EggContent.Get());
}
