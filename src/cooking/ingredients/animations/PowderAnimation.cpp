/*
 * Gives off a set number of powder puffs, each with sparkles and a sound, while the adding phase
 * lasts. The phase only switches the pouring on and off; the timer and the count of puffs carry
 * over from one phase to the next.
 */
#include "cooking/ingredients/animations/PowderAnimation.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "graphics/effects/SparkleManager.h"

void PowderAnimation::Describe(Engine::Class<PowderAnimation>& type) {
    type.Base<GenericDropIngredientAnimation>()
        .Field("addPowderSFX", &PowderAnimation::m_AddPowderSFX)
        .Field("firstDropTime", &PowderAnimation::m_FirstDropTime)
        .Field("timeBetweenDrops", &PowderAnimation::m_TimeBetweenDrops)
        .Field("nbOfDrops", &PowderAnimation::m_NbOfDrops)
        .Field("sparkles", &PowderAnimation::m_Sparkles);
}

void PowderAnimation::OnAddAnimationStarted() {
    GenericDropIngredientAnimation::OnAddAnimationStarted();
    m_IsPouring = m_CurrentState == eAddIngredientState::ADDING; // the owner may have ended the phase already
}

void PowderAnimation::OnAddAnimationEnded() {
    GenericDropIngredientAnimation::OnAddAnimationEnded();
    m_IsPouring = false;
}

void PowderAnimation::OnUpdate() {
    GenericDropIngredientAnimation::OnUpdate();
    // At most one puff goes off in a frame, so after a long frame those overdue follow in the next
    // ones.
    if (PauseManager::Instance().IsPaused() || !m_IsPouring || m_CurrentDropIndex >= m_NbOfDrops) return;
    if (m_Timer >= GetWait()) DropPowder();
    m_Timer += Engine::Time::Delta();
}

void PowderAnimation::DropPowder() {
    // The wait depends on the index, so it is taken off before the index moves on. With waits of
    // 0.5 and then 0.2, a timer at 0.55 keeps 0.05; the other way round it would keep 0.35 and
    // puff again at once.
    m_Timer -= GetWait();
    ++m_CurrentDropIndex;
    if (m_Sparkles) m_Sparkles->Play();
    if (m_AddPowderSFX) AudioManager::Instance().PlaySFX(m_AddPowderSFX);
}
