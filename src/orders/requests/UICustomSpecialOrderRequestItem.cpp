/*
 * Celebrates a wish that has just come true: particles and praise, a growing icon, then the
 * checkmark with its sound, and a quicker return to normal size. A change of status starts this
 * routine, or ends a running one and restores the resting state. The original scale taken at
 * creation is the fixed point for all of it.
 */
#include "orders/requests/UICustomSpecialOrderRequestItem.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOData.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void UICustomSpecialOrderRequestItem::Describe(Class<UICustomSpecialOrderRequestItem>& type) {
    using Self = UICustomSpecialOrderRequestItem;
    type.Base<CustomSpecialOrderRequestItem>().Field("particleSystem", &Self::m_ParticleSystem);
    type.Field("checkmarkSFX", &Self::m_CheckmarkSFX);
}

void UICustomSpecialOrderRequestItem::OnCreated() {
    m_OriginalScale = GetTransform().GetLocalScale();
}

void UICustomSpecialOrderRequestItem::OnAccomplishedStatusChanged(bool isAccomplished) {
    // Everything that still runs is stopped before scale and checkmark are reset, or it would go
    // on changing them. This also covers a wish that is withdrawn in the middle of its
    // celebration.
    if (m_Animation) m_Animation->StopAnimation(false);
    m_AnimationCoroutine.Stop();
    if (m_ParticleSystem) m_ParticleSystem->Stop();
    GetTransform().SetLocalScale(m_OriginalScale);
    // Hidden even for a fulfilled wish, because Celebrate shows it after the growth.
    CustomSpecialOrderRequestItem::ApplyCheckmark(false);
    if (isAccomplished) m_AnimationCoroutine = StoppableRoutine(*this, Celebrate(), true);
}

Routine UICustomSpecialOrderRequestItem::Celebrate() {
    if (m_ParticleSystem) m_ParticleSystem->Play();
    PlayPraiseVO();
    ScaleTo(m_OriginalScale * SCALE_MULTIPLIER, SCALE_TIME);
    // The reference is empty once the animation is over, so the checkmark waits for the full size.
    while (m_Animation)
        co_await NextFrame();
    CustomSpecialOrderRequestItem::ApplyCheckmark(true);
    if (m_CheckmarkSFX) AudioManager::Instance().PlaySFX(m_CheckmarkSFX);
    co_await Seconds(CONTRACT_DELAY_TIME);
    ScaleTo(m_OriginalScale, SCALE_TIME / 2.0f);
}

void UICustomSpecialOrderRequestItem::PlayPraiseVO() {
    VOController::Instance().PlayRandomVO({VOData::RECIPES_COMMON_PRAISE1, VOData::RECIPES_COMMON_PRAISE2,
                                           VOData::RECIPES_COMMON_PRAISE3, VOData::RECIPES_COMMON_PRAISE4});
}

void UICustomSpecialOrderRequestItem::ScaleTo(Vector3 scale, float seconds) {
    // Position and angles are passed unchanged, so just the scale moves. The animation is kept for
    // Celebrate to wait on and for a status change to stop.
    m_Animation = &InterpolationAnimation::InterpolateObject(GetObject(), GetTransform().GetLocalPosition(),
                                                             GetTransform().GetLocalAngles(), scale, seconds,
                                                             InterpolationAnimation::EaseInOutType::Quad, nullptr);
    m_Animation->StartAnimation();
}
