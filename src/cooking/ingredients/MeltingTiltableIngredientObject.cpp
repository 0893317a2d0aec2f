/*
 * Runs a tilted prop whose content comes off in one clip and cannot be stopped halfway.
 * BeginPouring starts the fall and raises m_CheckForAllPartsFell, OnUpdate then polls the clip,
 * and OnAllPartsFell adds the content, hands the piece over and finishes. While the flag is up,
 * step changes are held back so that the landing can do its work.
 */
#include "cooking/ingredients/MeltingTiltableIngredientObject.h"

#include "audio/sound/AudioManager.h"
#include "cooking/ingredients/FallingPiece.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"

using namespace Engine;

namespace {
// Differs from the pouring tag of the base class, so stopping one loop leaves the other alone.
constexpr std::string_view SoundTag = "MeltingTiltable";
}

void MeltingTiltableIngredientObject::Describe(Class<MeltingTiltableIngredientObject>& type) {
    type.Base<TiltableIngredientObject>();
    type.Field("fallingAnimation", &MeltingTiltableIngredientObject::m_FallingAnimation).Needed();
    type.Field("fallingAnimationName", &MeltingTiltableIngredientObject::m_FallingAnimationName)
        .Field("fellIdleAnimationName", &MeltingTiltableIngredientObject::m_FellIdleAnimationName)
        .Field("isGreyScale", &MeltingTiltableIngredientObject::m_IsGreyScale)
        .Field("loopSFXStart", &MeltingTiltableIngredientObject::m_LoopSFXStart)
        .Field("loopSFXLoop", &MeltingTiltableIngredientObject::m_LoopSFXLoop)
        .Field("loopSFXEnd", &MeltingTiltableIngredientObject::m_LoopSFXEnd);
}

void MeltingTiltableIngredientObject::OnStarted() {
    TiltableIngredientObject::OnStarted();
    // PausePouring returns at once while this is false, so levelling the device neither clears the
    // pouring flag nor lets a second fall begin.
    m_Pausable = false;
    FallingPiece::Hold(*m_FallingAnimation, m_FallingAnimationName);
    if (m_IsGreyScale) FallingPiece::Tint(*m_FallingAnimation, ItemID());
}

void MeltingTiltableIngredientObject::OnDestroyed() {
    TiltableIngredientObject::OnDestroyed();
    // At shutdown the audio manager may be gone before this prop, hence the check before
    // Instance().
    if (m_LoopSFXLoop && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(SoundTag);
}

void MeltingTiltableIngredientObject::AddIngredients() {
    DisableInactivityAnimation();
    WaitForTilt();
}

void MeltingTiltableIngredientObject::BeginPouring() {
    // The base makes the same check but returns silently, so without this one a repeated call
    // would start the fall and its sound again.
    if (m_CurrentState != eIngredientObjectState::ADD_INGREDIENTS || IsPouring()) return;
    TiltableIngredientObject::BeginPouring();
    FallingPiece::LetFall(*m_FallingAnimation, m_FallingAnimationName, m_FellIdleAnimationName);
    m_CheckForAllPartsFell = true;
    if (m_LoopSFXLoop)
        AudioManager::Instance().PlayLoopingSFX(SoundTag, m_LoopSFXStart, m_LoopSFXLoop, m_LoopSFXEnd, 1.0f, false);
}

// A block that is on its way lands first.
void MeltingTiltableIngredientObject::OnStepChange() {
    if (!m_CheckForAllPartsFell) TiltableIngredientObject::OnStepChange();
}

void MeltingTiltableIngredientObject::OnUpdate() {
    TiltableIngredientObject::OnUpdate();
    if (m_CheckForAllPartsFell && !PauseManager::Instance().IsPaused() &&
        CheckAllPartsAnimationDone(m_FallingAnimationName))
        OnAllPartsFell();
}

bool MeltingTiltableIngredientObject::CheckAllPartsAnimationDone(const std::string& animationName) const {
    // A clip player that is gone counts as done, so the landing is not awaited for ever.
    return !m_FallingAnimation || !m_FallingAnimation->IsPlaying(animationName);
}

void MeltingTiltableIngredientObject::OnAllPartsFell() {
    // Lowered first, so the landing runs once and later step changes reach the base again.
    m_CheckForAllPartsFell = false;
    if (m_LoopSFXLoop) AudioManager::Instance().StopLoopingSFX(SoundTag, false);
    AddRestToContainer();
    AttachAnimationsToSpecialIngredient();
    Finish();
}

void MeltingTiltableIngredientObject::AttachAnimationsToSpecialIngredient() {
    if (m_FallingAnimation) FallingPiece::HandOver(*m_FallingAnimation, FindPieceInBowl());
}
