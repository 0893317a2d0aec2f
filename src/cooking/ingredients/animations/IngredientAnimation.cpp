/*
 * Takes an ingredient's show through its phases: turning in, adding, turning back and idle.
 * UpdateToNextState stores the phase and OnStateChanged plays its clip; OnUpdate watches for the
 * clip's end and OnAnimationClipEnd picks the next phase. Two events tell listeners when adding
 * starts and ends. The remaining functions help with what falls: the height of the surface, the
 * sprites, their fading and the time of the fall.
 */
#include "cooking/ingredients/animations/IngredientAnimation.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/mixtures/DynamicLiquidSolidMixture.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;
using enum IngredientAnimation::eAddIngredientState;

namespace {
constexpr float FadeStepsASecond = 30.0f;
}

void IngredientAnimation::Describe(Class<IngredientAnimation>& type) {
    type.Base<SubjectObserver>()
        .Field("idleAnimationName", &IngredientAnimation::m_IdleAnimationName)
        .Field("inAnimationName", &IngredientAnimation::m_InAnimationName)
        .Field("backToIdleAnimationName", &IngredientAnimation::m_BackToIdleAnimationName)
        .Field("addAnimationName", &IngredientAnimation::m_AddAnimationName);
}

void IngredientAnimation::OnStarted() {
    SubjectObserver::OnStarted();
    GetAnimator();
}

// An owner may start the show before this component's own start.
ClipPlayer* IngredientAnimation::GetAnimator() {
    if (!m_IngredientAnimator) m_IngredientAnimator = GetComponentInChildren<ClipPlayer>(Inactive::LeftOut);
    return m_IngredientAnimator.Get();
}

void IngredientAnimation::InitAnimatedIngredient(Bowl* bowl) {
    m_Bowl = bowl;
}

// --- Phases

void IngredientAnimation::UpdateToNextState(eAddIngredientState nextState) {
    // The new phase is stored before the callback, since a missing clip can move the show on again
    // from inside it. Asking for the current phase does nothing.
    const eAddIngredientState previous = std::exchange(m_CurrentState, nextState);
    if (previous != nextState) OnStateChanged(previous);
}

void IngredientAnimation::OnStateChanged(eAddIngredientState) {
    switch (m_CurrentState) {
    case IDLE:
        if (!m_IdleAnimationName.empty()) PlayAnimationClip(m_IdleAnimationName);
        // Reaching IDLE ends the sequence just when adding is completed; after a mere pause the
        // show rests here and can start again.
        if (m_IsAddingCompleted) OnAnimationSequenceEnded();
        break;
    case PREPARE_ADDING:
        PlayAnimationClip(m_InAnimationName);
        break;
    case ADDING:
        OnAddAnimationStarted();
        break;
    case BACK_TO_IDLE:
        OnAddAnimationEnded();
        break;
    case NONE:
        break;
    }
}

void IngredientAnimation::OnAddAnimationStarted() {
    // Without an add clip the phase has no end of its own and lasts until something else moves it
    // on. The check also avoids the error that PlayAnimationClip logs for an empty name.
    if (!m_AddAnimationName.empty()) PlayAnimationClip(m_AddAnimationName);
    m_OnAddAnimationStarted.Raise();
}

void IngredientAnimation::OnAddAnimationEnded() {
    PlayAnimationClip(m_BackToIdleAnimationName);
    m_OnAddAnimationEnded.Raise();
}

void IngredientAnimation::BreakOffAdding() {
    if (m_CurrentState == PREPARE_ADDING || m_CurrentState == ADDING) UpdateToNextState(BACK_TO_IDLE);
}

// --- Clips

void IngredientAnimation::PlayAnimationClip(const std::string& animationName) {
    ClipPlayer* animator = GetAnimator();
    // After this failure no clip end is reported, so the phase stays where it is.
    if (animationName.empty() || !animator) {
        Log::Error("could not play animation named {0} on object named {1} of type {2}", animationName,
                   GetObject().GetName(), GetClass().GetName());
        return;
    }
    ClipState* clip = animator->GetState(animationName);
    if (!clip) {
        // A clip the player does not know counts as ended at once, so the show goes on without it.
        // Several phases can pass within one call this way.
        OnAnimationClipEnd(animationName);
        return;
    }
    // A looping clip has no end to wait for, so its phase lasts until somebody asks for the next
    // one.
    m_CheckForAnimationClipEnd = !clip->Loops();
    const ClipState* playing = animator->GetCurrent();
    // When one turn interrupts the other, the new clip starts at the mirrored time, so the prop
    // turns back from where it is and does not jump. The lower bound keeps the start time from
    // going negative.
    if (playing && playing != clip && IsTurn(animationName) && IsTurn(playing->GetName()))
        clip->SetTime(std::max(GetMirroredTime(playing->GetTime(), playing->GetLength(), clip->GetLength()), 0.0f));
    m_CurrentAnimationName = animationName;
    animator->Play(animationName);
}

void IngredientAnimation::OnUpdate() {
    if (PauseManager::Instance().IsPaused() || !m_CheckForAnimationClipEnd || m_CurrentAnimationName.empty()) return;
    if (!m_IngredientAnimator || m_IngredientAnimator->IsPlaying(m_CurrentAnimationName)) return;
    const ClipState* ended = m_IngredientAnimator->GetState(m_CurrentAnimationName);
    // Cleared before the end is handled, because the handler can start the next clip and store its
    // name here.
    m_CurrentAnimationName.clear();
    if (ended) OnAnimationClipEnd(ended->GetName());
}

// The first matching name wins, so the turning-in, adding and turning-back clips need different
// names for the phases to follow each other.
void IngredientAnimation::OnAnimationClipEnd(const std::string& animationName) {
    m_CurrentAnimationName.clear();
    if (animationName == m_InAnimationName)
        UpdateToNextState(ADDING);
    else if (animationName == m_AddAnimationName)
        UpdateToNextState(BACK_TO_IDLE);
    else if (animationName == m_BackToIdleAnimationName)
        UpdateToNextState(IDLE);
}

// --- What falls

std::optional<float> IngredientAnimation::FindSurfaceHeight() const {
    // No bowl, no controller or content that is not liquid gives no height, which callers must
    // tell apart from a height of 0.
    const BowlContentController* controller = m_Bowl ? m_Bowl->GetBowlContentController() : nullptr;
    const auto* liquid = controller ? dynamic_cast<DynamicLiquidMixture*>(controller->CurrentBowlContent()) : nullptr;
    if (!liquid) return std::nullopt;
    const auto* powder = dynamic_cast<const DynamicLiquidSolidMixture*>(liquid);
    // Powder may stand above the liquid: with liquid at 1.2 and powder at 1.5 the surface is 1.5.
    return powder ? std::max(liquid->GetTopAssetHeight(), powder->GetSolidTopHeight()) : liquid->GetTopAssetHeight();
}

IngredientAnimation::Sprites IngredientAnimation::FindSprites(const SceneObject& object) {
    const auto found = object.GetComponentsInChildren<ZuvekSprite>(Inactive::LeftOut);
    return {found.begin(), found.end()};
}

void IngredientAnimation::FadeFalling(const Sprites& sprites, float progress, float fadeFrom) {
    // A fadeFrom of 1 or more switches fading off and keeps the division below from meeting zero.
    if (progress < fadeFrom || fadeFrom >= 1.0f) return;
    // From 1 at fadeFrom down to 0 at the end: with fadeFrom 0.5 and progress 0.75, half is kept.
    const float kept = Clamp01(1.0f - (progress - fadeFrom) / (1.0f - fadeFrom));
    // The factor multiplies the current alpha in each frame, so the exponent scales it by frame
    // time. A kept value of 0.5 gives 0.5 for a frame of 1/30 second and about 0.71 for 1/60, and
    // two of those make 0.5 again.
    const float factor = std::pow(kept, Time::Delta() * FadeStepsASecond);
    for (const auto& sprite : sprites)
        if (sprite) sprite->ChangeAlpha(sprite->GetColor().a * factor);
}

float IngredientAnimation::GetFallTime(float height, float speed) {
    // A height of -3 at speed 2 takes 1.5 seconds, as the sign of the height does not matter. A
    // speed of zero or less gives 0 instead of a division by zero or a negative time.
    return speed > 0.0f ? std::abs(height) / speed : 0.0f;
}
