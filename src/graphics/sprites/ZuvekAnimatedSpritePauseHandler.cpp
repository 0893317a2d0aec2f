/*
 * Pauses the neighbouring sprite only if it was playing, and notes that in a flag, without which
 * resuming would also start sprites halted by others.
 */
#include "graphics/sprites/ZuvekAnimatedSpritePauseHandler.h"

#include "engine/scene/SceneObject.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"

void ZuvekAnimatedSpritePauseHandler::OnCreated() {
    m_Sprite = GetComponent<ZuvekAnimatedSprite>();
}

void ZuvekAnimatedSpritePauseHandler::OnPaused() {
    if (!m_Sprite || !m_Sprite->IsPlaying()) return;
    m_Sprite->Pause();
    m_IsPaused = true;
}

void ZuvekAnimatedSpritePauseHandler::OnResumed() {
    if (m_IsPaused && m_Sprite) m_Sprite->Resume();
    // Cleared even if the sprite is gone, so that each pause is judged afresh.
    m_IsPaused = false;
}
