/*
 * Runs one timer through two phases, full view for 1 second and then a fade of 1.5 seconds, and
 * calls back at the end. A pause holds both.
 */
#include "gameui/panels/Checkmark.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"

void Checkmark::Describe(Engine::Class<Checkmark>& type) {
    type.Field("sprite", &Checkmark::m_Sprite).Needed().Field("checkmarkSFX", &Checkmark::m_CheckmarkSFX);
}

void Checkmark::Show(OnCheckMarkDisappeared callback) {
    if (m_CheckmarkSFX) AudioManager::Instance().PlaySFX(m_CheckmarkSFX);
    m_IsFading = false;
    m_Timer = SHOWING_TIME;
    SetAlpha(1.0f);
    m_OnCheckMarkDisappeared = std::move(callback);
}

void Checkmark::SetAlpha(float alpha) {
    if (m_Sprite) m_Sprite->SetColor(m_Sprite->GetColor().WithAlpha(alpha));
}

void Checkmark::OnUpdate() {
    if (m_Timer <= 0.0f || PauseManager::Instance().IsPaused()) return;
    m_Timer -= Engine::Time::Delta();
    if (!m_IsFading) {
        if (m_Timer > 0.0f) return;
        m_Timer = FADE_TIME;
        m_IsFading = true;
        return;
    }
    // With 0.75 of the 1.5 seconds left, alpha is 0.5.
    SetAlpha(Engine::Clamp01(m_Timer / FADE_TIME));
    if (m_Timer > 0.0f) return;
    m_Timer = 0.0f;
    m_IsFading = false;
    // The timer is cleared and the callback taken out of its member before the call, so a callback
    // that calls Show again keeps its new values.
    std::exchange(m_OnCheckMarkDisappeared, nullptr)();
}
