/*
 * Counts taps on a prop above the bowl and adds its content with the last one. Reaching the anchor
 * starts the call for a tap, a touch silences it, and the end of the touch counts. While taps are
 * still missing, each one arms a timer that OnUpdate runs down until the call starts again.
 * Observers hear of each counted tap, then of the last.
 */
#include "cooking/ingredients/TappableIngredientObject.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "gameui/hints/HintAnimation.h"
#include "gameui/hints/PulseHint.h"
#include "input/gestures/TouchableObject.h"

using namespace Engine;
using enum IngredientObject::eIngredientObjectState;

void TappableIngredientObject::Describe(Class<TappableIngredientObject>& type) {
    type.Base<IngredientObject>()
        .Field("numberOfTap", &TappableIngredientObject::m_NumberOfTap)
        .Field("pulseAnimation", &TappableIngredientObject::m_PulseAnimation)
        .Field("pulseHint", &TappableIngredientObject::m_PulseHint)
        .Field("pulsingAnimation", &TappableIngredientObject::m_PulsingAnimation)
        .Field("tapSFX", &TappableIngredientObject::m_TapSFX)
        .Field("tapSFXDelay", &TappableIngredientObject::m_TapSFXDelay);
}

void TappableIngredientObject::OnStarted() {
    IngredientObject::OnStarted();
    // Hides the hint objects that the scene may have left visible, unless the prop is already
    // waiting for taps.
    if (m_CurrentState != ADD_INGREDIENTS) StopPulsing();
}

// Nobody will tap it any more.
void TappableIngredientObject::OnStepChange() {
    IngredientObject::OnStepChange();
    if (m_CurrentState != ADD_INGREDIENTS) return;
    StopPulsing();
    // Once the state has left ADD_INGREDIENTS, the end of a late touch goes to the base class and
    // no longer counts as a tap.
    UpdateToNextState(NONE);
    StopAnimation();
}

void TappableIngredientObject::OnMovedToContainerAnchor() {
    if (m_TouchableObject) m_TouchableObject->SetDraggable(false);
    SetActive(true);
    IngredientObject::OnMovedToContainerAnchor();
    StartPulsing();
}

// --- Taps

void TappableIngredientObject::OnValidTouchBegan() {
    IngredientObject::OnValidTouchBegan();
    if (m_CurrentState == ADD_INGREDIENTS) StopPulsing();
}

void TappableIngredientObject::OnTouchEnd() {
    if (m_CurrentState == ADD_INGREDIENTS)
        OnIngredientTapped();
    else
        IngredientObject::OnTouchEnd();
}

// With three taps needed, the third raises the count to 3, sends Tapped, plays its sound and then
// sends AllIngredientTapped. A fourth returns at the first line.
void TappableIngredientObject::OnIngredientTapped() {
    if (IsAllTapDone()) return;
    ++m_TapCount;
    OnTap();
    NotifyObservers(eTappableIngredientAction::Tapped);
    PlayInTurn(m_TapSFX, m_TapSFXDelay);
    if (!IsAllTapDone()) return;
    OnAllIngredientTapped();
    NotifyObservers(eTappableIngredientAction::AllIngredientTapped);
}

void TappableIngredientObject::OnTap() {
    StopPulsing();
    // Set after StopPulsing, which clears the timer. The count is already raised here, so the last
    // tap arms nothing.
    if (!IsAllTapDone()) m_PulseTimer = TIME_BEFORE_PULSE;
}

// It is in the bowl before anybody hears of the end: the step's last actions may copy the bowl.
void TappableIngredientObject::OnAllIngredientTapped() {
    SetActive(false);
    AddRestToContainer();
    Finish();
}

// Needs m_TapCount to be at least 1, because the index is the count less one and would wrap around
// at 0. With two sounds, taps 1, 2 and 3 play indices 0, 1 and 1.
void TappableIngredientObject::PlayInTurn(const Sounds& sounds, float delay) const {
    if (!sounds.empty())
        AudioManager::Instance().PlaySFX(sounds[std::min(size_t(m_TapCount), sounds.size()) - 1], delay);
}

// --- Calling for a tap

void TappableIngredientObject::OnUpdate() {
    IngredientObject::OnUpdate();
    if (m_PulseTimer <= 0.0f || PauseManager::Instance().IsPaused()) return;
    m_PulseTimer -= Time::Delta();
    // The timer is now at or below zero, so the next frame returns early and the call starts once
    // per arming.
    if (m_PulseTimer <= 0.0f) StartPulsing();
}

void TappableIngredientObject::StartPulsing() {
    if (m_PulseAnimation) {
        m_PulseAnimation->GetObject().SetActive(true);
        m_PulseAnimation->Play();
    }
    if (m_PulseHint) {
        m_PulseHint->GetObject().SetActive(true);
        m_PulseHint->StartPulsing(false, false);
    }
    if (m_PulsingAnimation) {
        m_PulsingAnimation->GetObject().SetActive(true);
        m_PulsingAnimation->StartAnimation();
    }
}

void TappableIngredientObject::StopPulsing() {
    // Cancels a call that is still due; otherwise OnUpdate would bring the hints back after they
    // were hidden.
    m_PulseTimer = 0.0f;
    if (m_PulseAnimation) {
        m_PulseAnimation->Stop();
        m_PulseAnimation->GetObject().SetActive(false);
    }
    if (m_PulseHint) {
        m_PulseHint->StopPulsing(true, false, nullptr);
        m_PulseHint->GetObject().SetActive(false);
    }
    if (m_PulsingAnimation) {
        m_PulsingAnimation->StopAnimation();
        m_PulsingAnimation->GetObject().SetActive(false);
    }
}
