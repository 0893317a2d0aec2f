/*
 * Pours from a prop for as long as the device is tilted. Creation ties the prop to m_Tilt, and
 * AddIngredients switches the tilt and its hint on. BeginPouring and PausePouring then flip
 * m_IsPouring and move animation, hint, sound and observers along with it. Leaving ADD_INGREDIENTS
 * switches the tilt off and ends the pouring, whichever way the state was left.
 */
#include "cooking/ingredients/TiltableIngredientObject.h"

#include "audio/sound/AudioManager.h"
#include "cooking/ingredients/animations/IngredientAnimation.h"
#include "engine/data/Describe.h"

using namespace Engine;
using enum IngredientObject::eIngredientObjectState;

namespace {
// Names both the delayed start routine and the loop itself, so StopSound can end whichever of the
// two exists.
constexpr std::string_view SoundTag = "TiltableIngredientPouring";
} // namespace

void TiltableIngredientObject::Describe(Class<TiltableIngredientObject>& type) {
    // Marked as needed because the code uses m_Tilt without a check from OnCreated on.
    type.Base<IngredientObject>().Field("tilt", &TiltableIngredientObject::m_Tilt).Needed();
    type.Field("pouringAddIngredientDuration", &TiltableIngredientObject::m_PouringAddIngredientDuration)
        .Field("pausable", &TiltableIngredientObject::m_Pausable)
        .Field("pourStartSFX", &TiltableIngredientObject::m_PourStartSFX)
        .Field("pourLoopSFX", &TiltableIngredientObject::m_PourLoopSFX)
        .Field("pourStopSFX", &TiltableIngredientObject::m_PourStopSFX)
        .Field("pourStartOffset", &TiltableIngredientObject::m_PourStartOffset);
}

void TiltableIngredientObject::OnCreated() {
    IngredientObject::OnCreated();
    m_Tilt->SetPouringItem(this);
    m_CurrentAddIngredientDuration = m_PouringAddIngredientDuration;
}

void TiltableIngredientObject::OnDestroyed() {
    IngredientObject::OnDestroyed();
    if (m_IsPouring) StopSound();
}

void TiltableIngredientObject::OnStateChanged(eIngredientObjectState previousState) {
    if (previousState == ADD_INGREDIENTS) {
        m_Tilt->SetActive(false);
        // The exchange clears the flag and stops the sound just when a pour was running.
        if (std::exchange(m_IsPouring, false)) StopSound();
    }
    IngredientObject::OnStateChanged(previousState);
}

void TiltableIngredientObject::AddIngredients() {
    // When this returns false, the tilt stays off and observers get no DRAG_SUCCESSFUL.
    if (!ListenToAnimation()) return;
    WaitForTilt();
    NotifyObservers(eIngredientObjectEvent::DRAG_SUCCESSFUL);
}

void TiltableIngredientObject::WaitForTilt() {
    m_Tilt->ActivateHint();
    m_Tilt->SetActive(true);
}

void TiltableIngredientObject::BeginPouring() {
    // A repeated call while pouring would otherwise restart the animation and queue a second
    // sound.
    if (m_CurrentState != ADD_INGREDIENTS || m_IsPouring) return;
    m_IsPouring = true;
    m_Tilt->DisableHint();
    if (m_IngredientAnimation) m_IngredientAnimation->StartAnimation();
    if (m_PourLoopSFX) StartRoutine(StartSound(), SoundTag);
    NotifyObservers(eIngredientObjectEvent::POUR_INGREDIENT_START);
}

void TiltableIngredientObject::PausePouring() {
    if (!m_Pausable || m_CurrentState != ADD_INGREDIENTS || !m_IsPouring) return;
    // Dropped before the animation moves on: that can end the adding phase at once, and
    // OnAddIngredientsAnimationEnded reads this flag to tell a pause from a real end.
    m_IsPouring = false;
    if (m_IngredientAnimation) m_IngredientAnimation->StartNextAnimation();
    m_Tilt->ActivateHint();
    StopSound();
    NotifyObservers(eIngredientObjectEvent::POUR_INGREDIENT_PAUSED);
}

// In a pause the rest stays in the jug.
void TiltableIngredientObject::OnAddIngredientsAnimationEnded() {
    if (m_IsPouring)
        IngredientObject::OnAddIngredientsAnimationEnded();
    else
        m_IsAddingIngredients = false;
}

void TiltableIngredientObject::OnIngredientsAdded() {
    IngredientObject::OnIngredientsAdded();
    m_Tilt->SetActive(false);
    StopSound();
}

void TiltableIngredientObject::OnStepChange() {
    using Phase = IngredientAnimation::eAddIngredientState;
    IngredientObject::OnStepChange();
    if (m_CurrentState != ADD_INGREDIENTS) return;
    // The phase decides what a prop caught by the step change still gives. Turning in or pouring,
    // it counts as added; turning back, it is just marked as completed; idle or without an
    // animation, it gives up its state.
    const Phase phase = m_IngredientAnimation ? m_IngredientAnimation->AddIngredientState() : Phase::NONE;
    if (phase == Phase::PREPARE_ADDING || phase == Phase::ADDING)
        OnIngredientsAdded();
    else if (phase == Phase::BACK_TO_IDLE)
        m_IngredientAnimation->SetAddingCompleted(true);
    else
        UpdateToNextState(NONE);
    // Needed for the branches that leave the state unchanged, since OnStateChanged does not switch
    // the tilt off for them.
    m_Tilt->SetActive(false);
}

// With an offset of 0.5 seconds, a pour that is paused after 0.3 is never heard, because StopSound
// cancels the routine during its wait.
Routine TiltableIngredientObject::StartSound() {
    co_await Seconds(m_PourStartOffset);
    AudioManager::Instance().PlayLoopingSFX(SoundTag, m_PourStartSFX, m_PourLoopSFX, m_PourStopSFX, 1.0f, false);
}

void TiltableIngredientObject::StopSound() {
    StopRoutines(SoundTag);
    // OnDestroyed can come here when the audio manager is already gone.
    if (!AudioManager::IsInstanceNull() && AudioManager::Instance().IsLoopingSFXPlaying(SoundTag))
        AudioManager::Instance().StopLoopingSFX(SoundTag, false);
}

// --- In units

void UnitTiltableIngredientObject::OnAddIngredientsAnimationStarted() {
    TiltableIngredientObject::OnAddIngredientsAnimationStarted();
    // Adds at the start of the adding phase, so levelling the dish later cannot hold this back.
    AddIngredientToContainer(false);
}

void UnitTiltableIngredientObject::OnAddIngredientsAnimationEnded() {
    m_IngredientAnimation->StartNextAnimation();
    TiltableIngredientObject::OnAddIngredientsAnimationEnded();
}

// Does not call the base, so tilt and sound are not cut off here; they end at the latest when the
// prop leaves ADD_INGREDIENTS.
void UnitTiltableIngredientObject::OnIngredientsAdded() {
    if (m_IngredientAnimation) m_IngredientAnimation->SetAddingCompleted(true);
}
