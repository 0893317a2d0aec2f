/*
 * Fades a renderer in and out by a timer that counts down. Play starts the first state, OnUpdate
 * sets the alpha from the time left, and the two completion methods lead on to the next state and
 * call back.
 */
#include "graphics/effects/Flash.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"

void Flash::Describe(Engine::Class<Flash>& type) {
    type.Field("flashAsset", &Flash::m_FlashAsset)
        .Field("timeFlashIn", &Flash::m_TimeFlashIn)
        .Field("timeFlashOut", &Flash::m_TimeFlashOut);
}

void Flash::Play(OnStateCompleted onFlashInComplete, OnStateCompleted onFlashOutComplete) {
    m_Timer = m_TimeFlashIn;
    m_CurrentState = eState::FLASH_IN;
    SetAlpha(0.0f);
    if (m_FlashAsset) m_FlashAsset->SetEnabled(true);
    m_OnFlashInCompleted = std::move(onFlashInComplete);
    m_OnFlashOutCompleted = std::move(onFlashOutComplete);
}

void Flash::Stop() {
    m_Timer = 0.0f;
    m_CurrentState = eState::IDLE;
    if (m_FlashAsset) m_FlashAsset->SetEnabled(false);
    // Clearing the callbacks keeps a stopped flash from reporting later.
    m_OnFlashInCompleted = m_OnFlashOutCompleted = {};
}

void Flash::SetAlpha(float alpha) {
    Engine::Material* material = m_FlashAsset ? m_FlashAsset->GetMaterial() : nullptr;
    if (material && material->HasProperty(Engine::Material::MainColor)) material->SetAlpha(alpha);
}

void Flash::OnUpdate() {
    if (m_CurrentState == eState::IDLE) return;
    m_Timer -= Engine::Time::Delta();
    // With 0.2 s left of 0.5 the alpha is 0.6 on the way in; with 0.25 s left of 1 it is 0.25 on
    // the way out. The end is tested first, so a duration of zero is never divided by.
    if (m_CurrentState == eState::FLASH_IN)
        m_Timer <= 0.0f ? OnFlashInCompleted() : SetAlpha(1.0f - m_Timer / m_TimeFlashIn);
    else
        m_Timer <= 0.0f ? OnFlashOutCompleted() : SetAlpha(m_Timer / m_TimeFlashOut);
}

// Who is called may play the next flash: its callbacks must not be the ones that are forgotten here.
void Flash::OnFlashInCompleted() {
    SetAlpha(1.0f);
    m_Timer = m_TimeFlashOut;
    m_CurrentState = eState::FLASH_OUT;
    // The callback is moved out before it is called, and the state is already set, so a Play from
    // within it stays in force.
    std::exchange(m_OnFlashInCompleted, {})();
}

void Flash::OnFlashOutCompleted() {
    SetAlpha(0.0f);
    m_CurrentState = eState::IDLE;
    std::exchange(m_OnFlashOutCompleted, {})();
}
