/*
 * Finds the audio manager on its own object once, when created, and passes pause and resume to it;
 * without a manager both do nothing.
 */
#include "audio/sound/AudioManagerPauseHandler.h"

#include "audio/sound/AudioManager.h"
#include "engine/scene/SceneObject.h"

void AudioManagerPauseHandler::OnCreated() {
    m_AudioManager = GetComponent<AudioManager>();
}

void AudioManagerPauseHandler::OnPaused() {
    if (!m_AudioManager) return;
    m_AudioManager->PauseSFX();
    m_AudioManager->PauseAllLoopingSFX();
    m_AudioManager->PauseVOSFX();
}

void AudioManagerPauseHandler::OnResumed() {
    if (!m_AudioManager) return;
    m_AudioManager->ResumeSFX();
    m_AudioManager->PlayAllLoopingSFX();
    m_AudioManager->ResumeVOSFX();
}
