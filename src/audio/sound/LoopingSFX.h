#pragma once
// One sound that goes on as long as a tool works: perhaps a beginning, the loop, perhaps an end.
// Owned by the AudioManager, which finds it by its tag; its sources lie on the manager's object.

#include "engine/audio/AudioSource.h"

#include <string>
#include <vector>

class LoopingSFX {
public:
    LoopingSFX() = default;
    LoopingSFX(std::string tag, Engine::AudioSource* beginAudioSource, Engine::AudioSource* loopAudioSource,
               Engine::AudioSource* endAudioSource, float volume);

    void Play();
    // The end sounds, unless the effect stands paused: nobody would know what it belongs to.
    void Stop();
    void Kill(); // without an end
    void Pause();
    void Resume();
    void RestoreVolume();
    void Mute(bool isMuted);
    // Some of it sounds, waits, or stands paused.
    bool IsBusy() const;
    // Silent and empty, for the next effect.
    void HandOverSources(std::vector<Engine::Ref<Engine::AudioSource>>& spares);

    std::string Tag;
    Engine::Ref<Engine::AudioSource> BeginAudioSource;
    Engine::Ref<Engine::AudioSource> LoopAudioSource;
    Engine::Ref<Engine::AudioSource> EndAudioSource;
    float Volume = 1.0f; // its own, whatever a fade or the mute switch does

private:
    template <class Do>
    void ForEachSource(Do act) const;
};
