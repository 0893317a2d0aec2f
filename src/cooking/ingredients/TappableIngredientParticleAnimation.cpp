/*
 * Plays a shaker's clips in step with the taps on its prop. A Tapped notice starts a shake, and
 * the end of the add clip is reported back to observers. AllIngredientTapped just sets a flag, so
 * the shaker turns back when the running shake is over. The salt variant adds a timed series of
 * sounds to each shake.
 */
#include "cooking/ingredients/TappableIngredientParticleAnimation.h"

#include "audio/sound/AudioManager.h"
#include "cooking/ingredients/TappableIngredientObject.h"
#include "engine/data/Describe.h"

using namespace Engine;
using enum IngredientAnimation::eAddIngredientState;

void TappableIngredientParticleAnimation::OnNotify(ISubject& subject, const Value& args) {
    using Action = TappableIngredientObject::eTappableIngredientAction;
    ParticleAnimation::OnNotify(subject, args);
    if (args == Value(Action::Tapped))
        UpdateToNextState(ADDING);
    else if (args == Value(Action::AllIngredientTapped))
        m_AllTapDone = true;
}

void TappableIngredientParticleAnimation::UpdateToNextState(eAddIngredientState nextState) {
    // IngredientAnimation acts on a change of state alone, so a tap during ADDING would play
    // nothing; calling OnStateChanged directly starts the add clip again.
    if (nextState == ADDING && m_CurrentState == ADDING)
        OnStateChanged(PREPARE_ADDING); // one more shake
    else
        ParticleAnimation::UpdateToNextState(nextState);
}

// Replaces the base handling, which would turn back after the first add clip. The end of the
// turning-in clip has no branch, so the shaker stays turned over until a tap comes.
void TappableIngredientParticleAnimation::OnAnimationClipEnd(const std::string& animationName) {
    m_CurrentAnimationName.clear();
    if (animationName == m_AddAnimationName) {
        NotifyObservers(eTappableIngredientParticleAnimationAction::AddAnimationEnded);
        if (m_AllTapDone) UpdateToNextState(BACK_TO_IDLE);
    } else if (animationName == m_BackToIdleAnimationName) {
        UpdateToNextState(IDLE);
    }
}

// --- Salt

void SaltParticleAnimation::Describe(Class<SaltParticleAnimation>& type) {
    type.Base<TappableIngredientParticleAnimation>()
        .Field("sfx", &SaltParticleAnimation::m_SFX)
        .Field("sfxStartDelay", &SaltParticleAnimation::m_SFXStartDelay)
        .Field("sfxOffset", &SaltParticleAnimation::m_SFXOffset);
}

void SaltParticleAnimation::OnAddAnimationStarted() {
    TappableIngredientParticleAnimation::OnAddAnimationStarted();
    m_SFXCoroutine = StoppableRoutine(*this, PlaySounds(), true);
}

// With a start delay of 0.2, an offset of 0.1 and three clips, they sound at about 0.2, 0.3 and
// 0.4 seconds after the shake begins.
Routine SaltParticleAnimation::PlaySounds() {
    co_await Seconds(m_SFXStartDelay);
    for (const auto& clip : m_SFX) {
        AudioManager::Instance().PlaySFX(clip);
        co_await Seconds(m_SFXOffset);
    }
}
