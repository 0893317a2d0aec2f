/*
 * Runs the base class's timer with the present hint's duration and passes showing and hiding on to
 * that hint.
 */
#include "gameui/hints/MultiHintAnimation.h"

#include "engine/data/Describe.h"

void MultiHintAnimation::Describe(Engine::Class<MultiHintAnimation>& type) {
    type.Base<HintAnimation>().Field("animations", &MultiHintAnimation::m_Animations);
}

HintAnimation* MultiHintAnimation::GetPresent() const {
    return m_AnimationIndex < m_Animations.size() ? m_Animations[m_AnimationIndex].Get() : nullptr;
}

void MultiHintAnimation::StartAnimation() {
    if (const HintAnimation* present = GetPresent()) m_AnimationDuration = present->AnimationDuration();
    HintAnimation::StartAnimation();
}

void MultiHintAnimation::ShowItems() {
    HintAnimation::ShowItems();
    if (HintAnimation* present = GetPresent()) present->StartAnimation();
}

void MultiHintAnimation::HideItems() {
    if (HintAnimation* present = GetPresent()) present->StopAnimation();
}

void MultiHintAnimation::OnAnimationComplete() {
    // Has to come before the index moves, or the next hint would be stopped instead of the one on
    // show.
    HideItems();
    // Three hints run 0, 1, 2, 0; an empty list must not reach the modulo.
    if (!m_Animations.empty()) m_AnimationIndex = (m_AnimationIndex + 1) % m_Animations.size();
    StartAnimation();
}
