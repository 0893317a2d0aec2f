/*
 * Lets one piece fall for each tap and gives the landed ones to the bowl once none is falling any
 * more. OnTap starts a piece, and OnUpdate polls the animations until it can finish or, when the
 * step is being left, go home. The second class keeps its own list of falling pieces and swaps
 * each for its twin as it lands.
 */
#include "cooking/ingredients/MeltingIngredientObject.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/ingredients/FallingPiece.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Describe.h"

using namespace Engine;
using enum IngredientObject::eIngredientObjectState;

void MeltingIngredientObject::Describe(Class<MeltingIngredientObject>& type) {
    type.Base<TappableIngredientObject>()
        .Field("fallingAnimations", &MeltingIngredientObject::m_FallingAnimations)
        .Field("fallingAnimationName", &MeltingIngredientObject::m_FallingAnimationName)
        .Field("fellIdleAnimationName", &MeltingIngredientObject::m_FellIdleAnimationName)
        .Field("isGreyScale", &MeltingIngredientObject::m_IsGreyScale)
        .Field("sequentialTappedSFX", &MeltingIngredientObject::m_SequentialTappedSFX);
}

void MeltingIngredientObject::OnStarted() {
    TappableIngredientObject::OnStarted();
    for (const auto& piece : m_FallingAnimations) {
        FallingPiece::Hold(*piece, m_FallingAnimationName);
        // The tint depends on the item ID, so InitIngredient must have set it by then.
        if (m_IsGreyScale) FallingPiece::Tint(*piece, ItemID());
    }
}

ClipPlayer* MeltingIngredientObject::GetTappedPiece() const {
    // The count includes the latest tap: tap 1 gives piece 0, and with three pieces tap 4 gives
    // none. Call it after a tap, never at a count of zero.
    return size_t(m_TapCount) <= m_FallingAnimations.size() ? m_FallingAnimations[size_t(m_TapCount) - 1].Get()
                                                            : nullptr;
}

void MeltingIngredientObject::OnTap() {
    TappableIngredientObject::OnTap();
    if (ClipPlayer* piece = GetTappedPiece())
        FallingPiece::LetFall(*piece, m_FallingAnimationName, m_FellIdleAnimationName);
    PlayInTurn(m_SequentialTappedSFX, 0.0f);
    if (m_Bowl) m_Bowl->GetBowlContentController()->PlaySimmeringSFXLoop();
}

void MeltingIngredientObject::OnAllIngredientTapped() {
    // Finishing has to wait for the last piece, so this just leaves word for OnUpdate. The amount
    // itself goes in at once.
    m_CheckForAllPartsFell = true;
    StopUntappedPieces();
    AddRestToContainer();
}

// Those that are held at their first frame would count as falling for ever.
void MeltingIngredientObject::StopUntappedPieces() {
    // The tap count is also the index of the first untouched piece: after 3 taps of 5, pieces 3
    // and 4 are stopped.
    for (size_t i = size_t(m_TapCount); i < m_FallingAnimations.size(); ++i)
        m_FallingAnimations[i]->Stop();
}

void MeltingIngredientObject::OnUpdate() {
    TappableIngredientObject::OnUpdate();
    if (m_CurrentState != ADD_INGREDIENTS || PauseManager::Instance().IsPaused()) return;
    if (!(m_CheckForAllPartsFell || MarkedAsHiding()) || !CheckAllPartsAnimationDone(m_FallingAnimationName)) return;
    // All tapped goes before leaving: Finish itself ends quietly if the prop is hiding.
    if (m_CheckForAllPartsFell)
        OnAllPartsFell();
    else
        ExitOnPrevious();
}

bool MeltingIngredientObject::CheckAllPartsAnimationDone(const std::string& animationName) const {
    // A landed piece plays its idle clip, so the falling name alone is asked for. Missing pieces
    // count as done.
    return std::ranges::none_of(m_FallingAnimations,
                                [&](const auto& piece) { return piece && piece->IsPlaying(animationName); });
}

void MeltingIngredientObject::OnAllPartsFell() {
    m_CheckForAllPartsFell = false;
    AttachAnimationsToSpecialIngredient();
    Finish();
}

void MeltingIngredientObject::AttachAnimationsToSpecialIngredient() {
    // The idle clip tells the landed pieces from those that were never tapped.
    for (const auto& piece : m_FallingAnimations)
        if (piece && piece->IsPlaying(m_FellIdleAnimationName)) FallingPiece::HandOver(*piece, FindPieceInBowl());
}

// What is falling lands first.
void MeltingIngredientObject::OnStepChange() {
    IngredientObject::OnStepChange();
    if (m_CurrentState != ADD_INGREDIENTS || IsAllTapDone()) return;
    SetActive(false);
    StopPulsing();
    StopUntappedPieces();
    // If a piece is still in the air, OnUpdate calls ExitOnPrevious later, by way of
    // MarkedAsHiding.
    if (CheckAllPartsAnimationDone(m_FallingAnimationName)) ExitOnPrevious();
}

void MeltingIngredientObject::ExitOnPrevious() {
    // Untouched, it goes home with its amount intact. After 2 taps of 5 all of it is added, before
    // the bowl is asked for the piece that takes the two.
    if (m_TapCount > 0) {
        AddRestToContainer();
        AttachAnimationsToSpecialIngredient();
    }
    UpdateToNextState(MOVE_BACK_TO_START_ANCHOR);
}

// --- What stays whole

void NonMeltingTappableIngredientObject::OnTap() {
    MeltingIngredientObject::OnTap();
    // Noted after the fall has begun, as OnUpdate drops from the list what isn't playing.
    if (ClipPlayer* piece = GetTappedPiece()) m_CurrentlyFallingAnimation.emplace_back(piece);
    AddRestToContainer();
}

void NonMeltingTappableIngredientObject::OnUpdate() {
    std::erase_if(m_CurrentlyFallingAnimation, [this](const Ref<ClipPlayer>& piece) {
        const bool hasLanded = !piece->IsPlaying();
        if (hasLanded) AttachAnimationToSpecialIngredient(*piece);
        return hasLanded;
    });
    // Comes last, so that the check for falling pieces sees the list without those landed in this
    // frame.
    MeltingIngredientObject::OnUpdate();
}

bool NonMeltingTappableIngredientObject::CheckAllPartsAnimationDone(const std::string&) const {
    return m_CurrentlyFallingAnimation.empty();
}

void NonMeltingTappableIngredientObject::AttachAnimationToSpecialIngredient(ClipPlayer& piece) {
    const SpecialIngredient* inBowl = FindPieceInBowl();
    SceneObject* twin = inBowl ? inBowl->GetObject().FindChild(piece.GetObject().GetName()) : nullptr;
    // Without a twin the fallen piece stays visible where it landed.
    if (!twin) return;
    twin->SetActive(true);
    piece.GetObject().SetActive(false);
}
