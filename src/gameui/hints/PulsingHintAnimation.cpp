/*
 * Takes the showing time from the clip's length, then starts and stops the clip as the base class
 * shows and hides the hint.
 */
#include "gameui/hints/PulsingHintAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"

void PulsingHintAnimation::Describe(Engine::Class<PulsingHintAnimation>& type) {
    type.Base<HintAnimation>().Field("animation", &PulsingHintAnimation::m_Animation).Needed();
}

void PulsingHintAnimation::OnCreated() {
    if (m_Animation) {
        m_Animation->Play();
        // Without a current clip the duration stays as the base class has it.
        if (const Engine::ClipState* state = m_Animation->GetCurrent()) m_AnimationDuration = state->GetLength();
    }
    HintAnimation::OnCreated(); // which stops it again
}

void PulsingHintAnimation::HideItems() {
    if (!m_Animation) return;
    m_Animation->Stop();
    m_Animation->GetObject().SetActive(false);
}

void PulsingHintAnimation::ShowItems() {
    HintAnimation::ShowItems();
    if (!m_Animation) return;
    // HideItems switched the object off, so it is switched on before the clip plays.
    m_Animation->GetObject().SetActive(true);
    m_Animation->Play();
}
