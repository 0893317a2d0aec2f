/*
 * Slides an object between its displayed place and that place plus an offset. Show and Hide first
 * make sure that the displayed place has been recorded, so they also work before the start. They
 * then set the hidden flag and hand the target to Animate, which replaces a running slide. When a
 * slide ends, the flag is what its listener is told.
 */
#include "gameui/panels/UIPanel.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using Engine::Vector3;

void UIPanel::Describe(Engine::Class<UIPanel>& type) {
    type.Base<Observer>().Field("hiddenPositionDiff", &UIPanel::m_HiddenPositionDiff);
    type.Field("animationDuration", &UIPanel::m_AnimationDuration).Field("isLocal", &UIPanel::m_IsLocal);
    type.Field("hideOnStart", &UIPanel::m_HideOnStart).Field("hiddenAtStart", &UIPanel::m_HiddenAtStart);
    type.Field("sfxShow", &UIPanel::m_SFXShow).Field("sfxHide", &UIPanel::m_SFXHide);
    type.Field("easeType", &UIPanel::m_EaseType);
}

void UIPanel::OnStarted() {
    Observer::OnStarted();
    Initialize();
}

void UIPanel::OnDestroyed() {
    Observer::OnDestroyed();
    m_PanelAnimationCompleteDelegate = nullptr;
}

Vector3 UIPanel::GetPlace() const {
    return m_IsLocal ? GetTransform().GetLocalPosition() : GetTransform().GetPosition();
}

void UIPanel::SetPlace(Vector3 place) {
    if (m_IsLocal)
        GetTransform().SetLocalPosition(place);
    else
        GetTransform().SetPosition(place);
}

void UIPanel::Initialize() {
    // The flag is set before the work is done, because Hide below calls Initialize again and must
    // return from it at once.
    if (std::exchange(m_IsInitialized, true)) return;
    // With a scene place of y = -300 and an offset of -300, a panel that is hidden at the start is
    // displayed at y = 0.
    m_DisplayedPosition = m_HiddenAtStart ? GetPlace() - m_HiddenPositionDiff : GetPlace();
    m_IsHidden = m_HiddenAtStart;
    // A duration of 0 places the panel at once, without a slide or a sound.
    if (m_HideOnStart && !m_HiddenAtStart) Hide(0.0f, false, true, false);
}

void UIPanel::Show(bool playSFX, bool canPause, bool useUnscaledTime) {
    Initialize();
    if (playSFX && m_SFXShow) AudioManager::Instance().PlaySFX(m_SFXShow);
    m_IsHidden = false;
    Animate(m_DisplayedPosition, m_AnimationDuration, canPause, useUnscaledTime);
}

void UIPanel::Hide(bool playSFX, bool canPause, bool useUnscaledTime) {
    Hide(m_AnimationDuration, playSFX, canPause, useUnscaledTime);
}

void UIPanel::Hide(float duration, bool playSFX, bool canPause, bool useUnscaledTime) {
    Initialize();
    if (playSFX && m_SFXHide) AudioManager::Instance().PlaySFX(m_SFXHide);
    // Set before Animate, so that a slide that gets replaced also reports the new state.
    m_IsHidden = true;
    // Counted from the displayed place, not the present one, so hiding twice doesn't move the
    // panel farther away.
    Animate(m_DisplayedPosition + m_HiddenPositionDiff, duration, canPause, useUnscaledTime);
}

void UIPanel::HideImmediate(bool stopAnimation) {
    Initialize();
    if (stopAnimation && m_CurrentAnimation) m_CurrentAnimation->StopAnimation(true);
    SetPlace(m_DisplayedPosition + m_HiddenPositionDiff);
    m_IsHidden = true;
}

void UIPanel::Toggle(bool display) {
    if (display)
        Show(true, true, false);
    else
        Hide(true, true, false);
}

void UIPanel::Animate(Vector3 position, float duration, bool canPause, bool useUnscaledTime) {
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(true);
    // No animation is made here, so a move without duration doesn't report an end of its own.
    if (duration <= 0.0f) return SetPlace(position);
    const Engine::Transform& transform = GetTransform();
    // The present angles and scale are given as targets, so that only the position changes. The
    // angles are taken from the same space, local or world, as the position.
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        GetObject(), position, m_IsLocal ? transform.GetLocalAngles() : transform.GetAngles(),
        transform.GetLocalScale(), duration, m_EaseType, {this, &UIPanel::InterpolationCompleteDelegate}, canPause,
        useUnscaledTime);
    m_CurrentAnimation->SetLocal(m_IsLocal);
    m_CurrentAnimation->StartAnimation();
}

void UIPanel::InterpolationCompleteDelegate(Engine::SceneObject&) {
    // Cleared before the listener is called: it may start another slide, whose reference would be
    // lost if this came afterwards.
    m_CurrentAnimation = nullptr;
    // A copy is called, so the listener can set another callback while it runs.
    const auto complete = m_PanelAnimationCompleteDelegate;
    complete(m_IsHidden);
}
