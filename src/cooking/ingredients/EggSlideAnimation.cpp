/*
 * Moves, turns, rescales and partly fades an egg's content over one eased ratio, m_Ratio.
 * SetTargetPosition has to come before SetSlidingTime, which measures the way to the chosen
 * target, and both before SetSliding(true). OnUpdate then runs until the time is up.
 */
#include "cooking/ingredients/EggSlideAnimation.h"

#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void EggSlideAnimation::Describe(Class<EggSlideAnimation>& type) {
    type.Field("slideSpeed", &EggSlideAnimation::m_SlideSpeed)
        .Field("white", &EggSlideAnimation::m_White)
        .Field("targetLocalScale", &EggSlideAnimation::m_TargetLocalScale)
        .Field("randomRadius", &EggSlideAnimation::RANDOM_RADIUS)
        .Field("maxRotation", &EggSlideAnimation::MAX_ROTATION)
        .Field("minAssetAlpha", &EggSlideAnimation::MIN_ASSET_ALPHA);
}

void EggSlideAnimation::SetTargetPosition(Vector3 startPosition, float dropOffSet) {
    constexpr float LeastWay = 10.0f;
    m_DropOffset = dropOffSet;
    m_SlideTarget = startPosition;
    // With a radius of 100 the target lies up to 100 to either side and 10 to 100 lower. The least
    // way down keeps the slide from having no length.
    m_SlideTarget.x += Random::Range(-RANDOM_RADIUS, RANDOM_RADIUS);
    m_SlideTarget.y -= Random::Range(LeastWay, RANDOM_RADIUS);
    m_InitialRotation = GetTransform().GetAngles().z;
    m_RotationTarget = m_InitialRotation + Random::Range(MAX_ROTATION, 2.0f * MAX_ROTATION);
}

void EggSlideAnimation::SetSlidingTime(Vector3 startPosition) {
    m_StartPosition = startPosition;
    // A way of 50 at speed 100 takes half a second. A speed of zero gives no duration, and the
    // first update then goes straight to the target.
    m_SlideTime = m_SlideSpeed > 0.0f ? Distance(startPosition, m_SlideTarget) / m_SlideSpeed : 0.0f;
}

void EggSlideAnimation::OnUpdate() {
    if (!m_IsSliding) return;
    // Sliding comes first because it sets the m_Ratio that scaling reads. In the last update it
    // also clears m_IsSliding, yet scaling still runs once with a ratio of 1 and reaches the final
    // size.
    UpdateSliding();
    UpdateScaling();
}

void EggSlideAnimation::UpdateSliding() {
    m_CurrentSlidingTime += Time::Delta();
    const bool isOver = m_CurrentSlidingTime >= m_SlideTime;
    // Setting 1 outright ends exactly on the target and keeps a slide time of zero out of the
    // interpolation.
    m_Ratio = isOver ? 1.0f
                     : InterpolationAnimation::GetInterpolationRatio(
                           0.0f, m_SlideTime, m_CurrentSlidingTime, InterpolationAnimation::EaseInOutType::QuadEaseOut);
    Transform& transform = GetTransform();
    const Vector2 place = Lerp(m_StartPosition.XY(), m_SlideTarget.XY(), m_Ratio);
    transform.SetPosition({place.x, place.y + m_DropOffset, transform.GetPosition().z});
    transform.SetAngles({0.0f, 0.0f, Lerp(m_InitialRotation, m_RotationTarget, m_Ratio)});
    if (Material* white = m_White ? m_White->GetMaterial() : nullptr)
        white->SetAlpha(Lerp(1.0f, MIN_ASSET_ALPHA, m_Ratio));
    if (isOver) OnSlideTargetReached();
}

void EggSlideAnimation::UpdateScaling() {
    // Until a starting scale has been given, the size is left alone.
    if (m_InitialLocalScale) GetTransform().SetLocalScale(Lerp(*m_InitialLocalScale, m_TargetLocalScale, m_Ratio));
}
