/*
 * Drops an egg's content to the bowl's height while stretching it, and then hands it to an
 * optional EggSlideAnimation. The overrides extend the steps of SpoonAnimation: the slide gets its
 * target, then its duration, and on landing its starting scale and the signal to go.
 */
#include "cooking/ingredients/EggAnimation.h"

#include "cooking/ingredients/EggSlideAnimation.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void EggAnimation::Describe(Class<EggAnimation>& type) {
    type.Base<SpoonAnimation>()
        .Field("eggSlideAnimation", &EggAnimation::m_EggSlideAnimation)
        .Field("eggContentMaxScaling", &EggAnimation::m_EggContentMaxScaling);
}

void EggAnimation::OnStarted() {
    SpoonAnimation::OnStarted();
    if (m_Asset) m_InitialLocalScale = m_Asset->GetLocalScale();
}

void EggAnimation::SetTargetPosition() {
    SpoonAnimation::SetTargetPosition();
    if (m_EggSlideAnimation) m_EggSlideAnimation->SetTargetPosition(GetLandingPosition(), m_DropOffset);
}

// Must run after SetTargetPosition, because the slide's time is measured to the target chosen
// there.
void EggAnimation::SetDroppingTime() {
    SpoonAnimation::SetDroppingTime();
    if (m_EggSlideAnimation) m_EggSlideAnimation->SetSlidingTime(GetLandingPosition());
}

void EggAnimation::UpdateDrop() {
    m_CurrentTime += Time::Delta();
    const float progress = InterpolationAnimation::GetInterpolationRatio(0.0f, m_DropTime, m_CurrentTime,
                                                                         InterpolationAnimation::EaseInOutType::Expo);
    const float height = Lerp(m_StartDropPosition.y, m_TargetPosition.y + m_DropOffset, progress);
    m_Asset->SetPosition({m_StartDropPosition.x, height, m_Asset->GetPosition().z});
    // Height grows in the first half of the fall and width in the second: at progress 0.25 y is
    // halfway, at 0.75 x is. This counts on Lerp holding its ratio between 0 and 1.
    m_Asset->SetLocalScale({Lerp(m_InitialLocalScale.x, m_EggContentMaxScaling.x, progress * 2.0f - 1.0f),
                            Lerp(m_InitialLocalScale.y, m_EggContentMaxScaling.y, progress * 2.0f),
                            m_InitialLocalScale.z});
    // With a slide the content has to stay visible after landing.
    if (!m_EggSlideAnimation) FadeFalling(m_Sprites, progress, m_FadeDropPourcentage);
    if (m_CurrentTime >= m_DropTime) OnTargetReached();
}

void EggAnimation::OnTargetReached() {
    m_IsDropping = false;
    if (m_EggSlideAnimation) {
        // The slide scales on from the size that the fall ended with, so there is no jump.
        m_EggSlideAnimation->SetInitialLocalScale(m_EggContentMaxScaling);
        m_EggSlideAnimation->SetSliding(true);
    }
    SpoonAnimation::OnTargetReached();
}

// However deep the bowl is, the content lands.
void EggAnimation::OnAddAnimationEnded() {
    if (m_IsDropping) {
        // Puts the clock at the end, so this one UpdateDrop lands the content and starts the
        // slide.
        m_CurrentTime = m_DropTime;
        UpdateDrop();
    }
    SpoonAnimation::OnAddAnimationEnded();
    if (m_Asset) m_Asset->GetObject().SetActive(true);
}
