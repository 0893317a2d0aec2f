/*
 * Moves its object around a resting position by a cosine across and a sine upwards. Shake only
 * switches the movement on or, when it ends, resets the timers and the position; OnUpdate does the
 * moving, frame by frame.
 */
#include "toolkit/widgets/effects/ShakeButtonEffect.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void ShakeButtonEffect::Describe(Engine::Class<ShakeButtonEffect>& type) {
    type.Base<ZUIButtonEffect>().Field("initialPosition", &ShakeButtonEffect::m_InitialPosition);
    type.Field("horizontalShakeDistance", &ShakeButtonEffect::m_HorizontalShakeDistance);
    type.Field("horizontalShakeMultiplier", &ShakeButtonEffect::m_HorizontalShakeMultiplier);
    type.Field("verticalShakeDistance", &ShakeButtonEffect::m_VerticalShakeDistance);
    type.Field("verticalShakeMultiplier", &ShakeButtonEffect::m_VerticalShakeMultiplier);
}

void ShakeButtonEffect::OnCreated() {
    ZUIButtonEffect::OnCreated();
    // The button's events are hooked up on enabling, so a selection starts nothing until other
    // code enables this effect.
    SetEnabled(false);
}

void ShakeButtonEffect::Shake(bool enable) {
    m_ShakeEnabled = enable;
    if (enable) return;
    m_HorizontalShakeTimer = m_VerticalShakeTimer = 0.0f;
    // The resting place comes from the described field and is not read from the transform, so an
    // object without that field goes to the origin.
    GetTransform().SetLocalPosition(m_InitialPosition);
}

void ShakeButtonEffect::OnUpdate() {
    if (!m_ShakeEnabled) return;
    // The remainder keeps each step below a full turn, while the sum grows until Shake(false). At
    // the default multiplier of 15, a frame of 1/60 second adds 0.25 radians.
    m_HorizontalShakeTimer += std::fmod(Engine::Time::Delta() * m_HorizontalShakeMultiplier, 2.0f * Engine::Pi);
    m_VerticalShakeTimer += std::fmod(Engine::Time::Delta() * m_VerticalShakeMultiplier, 2.0f * Engine::Pi);
    // With both timers at 0 the default distances give (2, 0), so the shake starts at its full
    // width to one side. Equal multipliers and distances trace a circle.
    const Engine::Vector3 shake{std::cos(m_HorizontalShakeTimer) * m_HorizontalShakeDistance,
                                std::sin(m_VerticalShakeTimer) * m_VerticalShakeDistance};
    GetTransform().SetLocalPosition(m_InitialPosition + shake);
}
