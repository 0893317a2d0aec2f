#include "gameui/hints/PulseHint.h"

#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using Engine::Vector3;

void PulseHint::Describe(Engine::Class<PulseHint>& type) {
    type.Field("maxScale", &PulseHint::m_MaxScale).Field("minScale", &PulseHint::m_MinScale);
    type.Field("pulseDuration", &PulseHint::m_PulseDuration).Field("nbPulse", &PulseHint::m_NbPulse);
    type.Field("isLooping", &PulseHint::m_IsLooping).Field("delayBetweenLoop", &PulseHint::m_DelayBetweenLoop);
    type.Field("requiresDirectTapToStopPulsing", &PulseHint::m_RequiresDirectTapToStopPulsing);
    type.Field("hintSprite", &PulseHint::m_HintSprite);
}

void PulseHint::OnCreated() {
    ShowHintSprite(false);
}

void PulseHint::OnStarted() {
    TakeInitialScale();
}

// It may be asked to pulse before its first frame.
void PulseHint::TakeInitialScale() {
    if (!std::exchange(m_HasInitialScale, true)) m_InitialScale = GetTransform().GetLocalScale();
}

void PulseHint::OnUpdate() {
    if (m_CurrentDelayBetweenLoop <= 0.0f || PauseManager::Instance().IsPaused()) return;
    m_CurrentDelayBetweenLoop -= Engine::Time::Delta();
    if (m_CurrentDelayBetweenLoop <= 0.0f) StartPulsing(true, false);
}

void PulseHint::StartPulsing(bool forcePulsing, bool withDelay) {
    if (m_IsPulsing && !forcePulsing) return;
    if (withDelay) {
        m_CurrentDelayBetweenLoop = m_DelayBetweenLoop;
        return;
    }
    TakeInitialScale();
    m_CurrentDelayBetweenLoop = 0.0f;
    m_IsPulsing = true;
    m_CurrentNbPulse = m_NbPulse;
    ShowHintSprite(true);
    PulseUp(GetObject());
}

void PulseHint::PulseUp(Engine::SceneObject&) {
    if (!m_IsPulsing) return;
    const bool isEndless = m_IsLooping && m_DelayBetweenLoop < 0.0f;
    if (!isEndless && m_CurrentNbPulse-- <= 0) {
        m_CurrentDelayBetweenLoop = m_DelayBetweenLoop;
        return Return();
    }
    Animate({m_InitialScale.x * m_MaxScale, m_InitialScale.y * m_MaxScale, 1.0f}, &PulseHint::PulseDown);
}

void PulseHint::PulseDown(Engine::SceneObject&) {
    if (m_IsPulsing) Animate({m_InitialScale.x * m_MinScale, m_InitialScale.y * m_MinScale, 1.0f}, &PulseHint::PulseUp);
}

void PulseHint::Return() {
    Animate(m_InitialScale, &PulseHint::OnReturned);
}

void PulseHint::OnReturned(Engine::SceneObject&) {
    ShowHintSprite(false);
}

void PulseHint::StopPulsing(bool forceStop, bool tapInput, const Engine::SceneObject* container) {
    if (container && container != &GetObject()) return;
    const bool isAllowed = !m_RequiresDirectTapToStopPulsing || (tapInput && container);
    if (!forceStop && !(m_IsPulsing && isAllowed)) return;
    m_IsPulsing = false;
    m_CurrentNbPulse = 0;
    m_CurrentDelayBetweenLoop = 0.0f;
    if (!forceStop) return Return();
    StopAnimation();
    if (m_HasInitialScale) GetTransform().SetLocalScale(m_InitialScale);
}

void PulseHint::StopAnimation() {
    if (m_PulsingAnimation) std::exchange(m_PulsingAnimation, nullptr)->StopAnimation(false);
}

void PulseHint::Animate(Vector3 scale, void (PulseHint::*completed)(Engine::SceneObject&)) {
    StopAnimation();
    const Engine::Transform& transform = GetTransform();
    m_PulsingAnimation = &InterpolationAnimation::InterpolateObject(
        GetObject(), transform.GetLocalPosition(), transform.GetLocalAngles(), scale, m_PulseDuration,
        InterpolationAnimation::EaseInOutType::Quad, {this, completed});
    m_PulsingAnimation->StartAnimation();
}

void PulseHint::ShowHintSprite(bool isShown) {
    if (m_HintSprite) m_HintSprite->SetEnabled(isShown);
}
