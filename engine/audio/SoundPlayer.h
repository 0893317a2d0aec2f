#pragma once
// One source of sound as the game sees it: a clip that plays, pauses and goes on, and one-shots that sound above it.
// It commands its channel in the mixer through a queue, and answers at once. Owned by an AudioSource, or by a film.

#include "engine/audio/MixerChannel.h"

#include <memory>

namespace Engine {

class AudioClip;

class SoundPlayer {
public:
    SoundPlayer() = default;
    SoundPlayer(const SoundPlayer&) = delete;
    SoundPlayer& operator=(const SoundPlayer&) = delete;
    ~SoundPlayer();

    std::shared_ptr<AudioClip> GetClip() const { return m_Clip; }
    // Another clip begins at its start and isn't playing yet. One-shots that sound go on.
    void SetClip(std::shared_ptr<AudioClip> clip);

    // Goes on after a pause. Does nothing while the clip plays: stop it first to hear it from its start.
    void Play();
    // Counts as playing while it waits. One that starts when another clip ends joins it without a gap.
    void PlayLater(float seconds);
    // Above everything that this source plays, and as loud as it. The volume here is a share of the source's.
    void PlayOneShot(const std::shared_ptr<AudioClip>& clip, float volume = 1.0f);
    void Pause();
    void Continue();
    void Stop();

    // The clip or a one-shot sounds, or the clip waits for its time.
    bool IsPlaying() const { return m_State.clip == PlayState::Playing || m_State.playingOneShots > 0; }
    // Something of it was paused and would go on.
    bool IsPaused() const { return m_State.clip == PlayState::Paused || m_State.pausedOneShots > 0; }
    // Where the clip is. 0 after it has played to its end.
    int64_t GetSamplePosition() const { return m_State.position; }
    void SetSamplePosition(int64_t sample);
    float GetPosition() const; // in seconds
    void SetPosition(float seconds);

    float GetVolume() const { return m_Volume; }
    void SetVolume(float volume);
    // Apart from the volume, so that a fade can go on while nothing is heard.
    bool IsMuted() const { return m_IsMuted; }
    void SetMuted(bool isMuted);
    float GetPitch() const { return m_Pitch; }
    void SetPitch(float pitch);
    bool IsLooping() const { return m_IsLooping; }
    void SetLooping(bool isLooping);
    void SetFilter(std::shared_ptr<AudioFilter> filter);
    // No sound of the game's own: the mixer's volume and filter leave it as it is.
    void MakeForeign();

private:
    friend class Mixer;
    void Take(const PlayReport& report);
    void Command(ChannelCommand command);
    void Set(ChannelCommand::Kind kind, double value);
    void Join();

    std::shared_ptr<AudioClip> m_Clip;
    std::shared_ptr<MixerChannel> m_Channel; // from the first sound on
    std::shared_ptr<AudioFilter> m_Filter;
    PlayReport m_State;
    float m_Volume = 1.0f;
    float m_Pitch = 1.0f;
    bool m_IsMuted = false;
    bool m_IsLooping = false;
};

} // namespace Engine
