/*
 * Rocks a picture in rounds, driven by OnUpdate while nothing is paused. After StartAnimation it
 * waits 3 seconds, shows and rocks the picture until a little over 3 seconds have passed, then
 * hides it and waits 5 seconds before the next round, until StopAnimation.
 */
#include "gameui/hints/TiltHint.h"

#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void TiltHint::Describe(Engine::Class<TiltHint>& type) {
    type.Field("tiltObject", &TiltHint::m_TiltObject).Needed();
}

void TiltHint::OnCreated() {
    if (m_TiltObject) m_StartingRotation = m_TiltObject->GetTransform().GetLocalAngles();
}

void TiltHint::ShowItems() {
    if (m_TiltObject) m_TiltObject->SetActive(true);
}

void TiltHint::HideItems() {
    if (m_TiltObject) m_TiltObject->SetActive(false);
}

// This also arms the next round, so StopAnimation has to clear the flag after calling it, not
// before. The angles are put back because Animate adds steps to the current ones, and a round may
// end askew.
void TiltHint::Reset() {
    HideItems();
    m_StartAnimation = true;
    m_CurrentDurationTime = 0.0f;
    m_NextInactivityPrompt = INACTIVITY_DELAY;
    if (m_TiltObject) m_TiltObject->GetTransform().SetLocalAngles(m_StartingRotation);
}

void TiltHint::StartAnimation() {
    Reset();
    m_NextInactivityPrompt = FIRST_WAIT_DELAY;
}

void TiltHint::StopAnimation() {
    Reset();
    m_StartAnimation = false;
}

void TiltHint::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (m_CurrentDurationTime > MAX_ANIMATION_DURATION)
        OnAnimationComplete();
    else if (m_StartAnimation && m_TiltObject && m_NextInactivityPrompt > 0.0f)
        m_NextInactivityPrompt -= Engine::Time::Delta();
    else if (m_StartAnimation && m_TiltObject)
        Animate();
}

void TiltHint::Animate() {
    ShowItems();
    m_CurrentDurationTime += Engine::Time::Delta();
    Engine::Transform& transform = m_TiltObject->GetTransform();
    transform.SetLocalAngles(transform.GetLocalAngles() + Engine::Vector3(0, 0, m_Hovering.GetStep()));
}
