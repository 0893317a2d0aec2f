/*
 * Runs up to three audio sources as one effect: an optional beginning, a loop that must be there,
 * and an optional end. Play lines the loop up behind the beginning, and Stop cuts both and starts
 * the end. Once IsBusy is false, HandOverSources can give the sources away without cutting
 * anything off.
 */
#include "audio/sound/LoopingSFX.h"

#include "engine/audio/AudioClip.h"

using Engine::AudioSource;

LoopingSFX::LoopingSFX(std::string tag, AudioSource* beginAudioSource, AudioSource* loopAudioSource,
                       AudioSource* endAudioSource, float volume)
    : Tag(std::move(tag)), BeginAudioSource(beginAudioSource), LoopAudioSource(loopAudioSource),
      EndAudioSource(endAudioSource), Volume(volume) {}

template <class Do>
void LoopingSFX::ForEachSource(Do act) const {
    for (const auto& source : {BeginAudioSource, LoopAudioSource, EndAudioSource})
        if (source) act(*source);
}

void LoopingSFX::Play() {
    if (!BeginAudioSource) {
        LoopAudioSource->Play();
        return;
    }
    if (BeginAudioSource->IsPlaying() || LoopAudioSource->IsPlaying()) return;
    BeginAudioSource->Play();
    // The loop is timed by the beginning's length: after a clip of 1.5 seconds it starts 1.5
    // seconds from now.
    LoopAudioSource->PlayLater(BeginAudioSource->GetClip()->GetLength());
}

void LoopingSFX::Stop() {
    // Asked before the sources are stopped, as that may change the answer. An effect stopped while
    // paused gets no end sound.
    const bool wasPaused = (BeginAudioSource && BeginAudioSource->IsPaused()) || LoopAudioSource->IsPaused();
    if (BeginAudioSource) BeginAudioSource->Stop();
    LoopAudioSource->Stop();
    if (EndAudioSource && !wasPaused) EndAudioSource->Play();
}

void LoopingSFX::Kill() {
    ForEachSource([](AudioSource& source) { source.Stop(); });
}
void LoopingSFX::Pause() {
    ForEachSource([](AudioSource& source) { source.Pause(); });
}
void LoopingSFX::Resume() {
    ForEachSource([](AudioSource& source) { source.Continue(); });
}
void LoopingSFX::RestoreVolume() {
    ForEachSource([this](AudioSource& source) { source.SetVolume(Volume); });
}
void LoopingSFX::Mute(bool isMuted) {
    ForEachSource([isMuted](AudioSource& source) { source.SetMuted(isMuted); });
}

bool LoopingSFX::IsBusy() const {
    bool isBusy = false;
    ForEachSource([&](const AudioSource& source) { isBusy |= source.IsPlaying() || source.IsPaused(); });
    return isBusy;
}

void LoopingSFX::HandOverSources(std::vector<Engine::Ref<AudioSource>>& spares) {
    Kill();
    ForEachSource([&](AudioSource& source) {
        // A spare source must not hold on to the old clip.
        source.SetClip(nullptr);
        spares.emplace_back(&source);
    });
}
