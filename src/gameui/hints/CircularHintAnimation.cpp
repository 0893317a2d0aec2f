/*
 * Turns a picture about z at a steady speed while HintAnimation times the showing, and fades it at
 * both ends through the materials of all renderers below m_HintPlane.
 */
#include "gameui/hints/CircularHintAnimation.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

void CircularHintAnimation::Describe(Engine::Class<CircularHintAnimation>& type) {
    type.Base<HintAnimation>().Field("hintPlane", &CircularHintAnimation::m_HintPlane).Needed();
    type.Field("numberOfTurns", &CircularHintAnimation::m_NumberOfTurns);
    type.Field("fadeTime", &CircularHintAnimation::m_FadeTime);
    type.Field("eulerAngle", &CircularHintAnimation::m_EulerAngle);
    type.Field("clockwise", &CircularHintAnimation::m_Clockwise).Field("arrows", &CircularHintAnimation::m_Arrows);
}

void CircularHintAnimation::OnStarted() {
    // With the defaults, 2 turns * 360 / 2 s gives 360 degrees a second. Worked out once, so the
    // duration must be set, and not zero, before the start.
    m_DegPerSec = m_NumberOfTurns * 360.0f / m_AnimationDuration;
}

void CircularHintAnimation::Reset() {
    HintAnimation::Reset();
    m_Angle = 0.0f;
}

void CircularHintAnimation::HideItems() {
    if (m_HintPlane) m_HintPlane->SetActive(false);
}

void CircularHintAnimation::ShowItems() {
    HintAnimation::ShowItems();
    if (m_Arrows) m_Arrows->SetLocalScale({m_Clockwise ? 1.0f : -1.0f, 1.0f, 1.0f});
    if (m_HintPlane) m_HintPlane->SetActive(true);
}

void CircularHintAnimation::UpdateAnimation() {
    // The base may end the showing here. Reset then sets the timer to 0, and the code below leaves
    // the hidden picture at alpha 0, ready for the next fade in.
    HintAnimation::UpdateAnimation();
    if (!m_HintPlane) return;
    const float timeLeft = m_AnimationDuration - m_AnimTimer;
    const bool isFaded = m_AnimTimer < m_FadeTime || timeLeft < m_FadeTime;
    // m_IsFaded holds the last frame's state, so alpha is set to 1 once after a fade and then left
    // alone. With a fade of 1 s in a showing of 2 s, 0.25 s gives 0.25 and 1.5 s gives 0.5.
    if (isFaded || m_IsFaded) SetAlpha(isFaded ? std::min(m_AnimTimer, timeLeft) / m_FadeTime : 1.0f);
    m_IsFaded = isFaded;
    m_Angle += (m_Clockwise ? -m_DegPerSec : m_DegPerSec) * Engine::Time::Delta();
    m_HintPlane->GetTransform().SetLocalAngles({m_EulerAngle.x, m_EulerAngle.y, m_Angle});
}

void CircularHintAnimation::SetAlpha(float alpha) {
    m_Renderers.clear();
    // Inactive ones count too, because the plane is already hidden when the last alpha is set.
    m_HintPlane->CollectInChildren(m_Renderers, Engine::Inactive::Included);
    for (Engine::Renderer* renderer : m_Renderers)
        if (Engine::Material* material = renderer->GetMaterial()) material->SetAlpha(alpha);
}
