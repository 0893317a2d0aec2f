#pragma once
// Hands the game's pause on to the audio manager beside it: effects and voices stand still, music plays on.

#include "core/pause/PausableBehaviour.h"

class AudioManager;

class AudioManagerPauseHandler : public PausableBehaviour {
protected:
    void OnCreated() override;
    void OnPaused() override;
    void OnResumed() override;

private:
    Engine::Ref<AudioManager> m_AudioManager;
};
