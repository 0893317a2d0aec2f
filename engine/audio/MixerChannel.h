#pragma once
// What the mixer's thread knows of one source: how far its clip has played, and the one-shots that sound above it.
// Made by the SoundPlayer that commands it, then shared with the mixer, whose thread alone touches it.

#include "engine/audio/SoundData.h"

#include <memory>
#include <vector>

namespace Engine {

class AudioFilter;

enum class PlayState { Stopped, Playing, Paused };

// How a source stands: as the mixer reports it, and as its player foresees it until the mixer has caught up.
struct PlayReport {
    PlayState clip = PlayState::Stopped;
    int64_t position = 0; // of the clip, in its own samples
    int playingOneShots = 0;
    int pausedOneShots = 0;
    uint32_t lastCommand = 0; // the last one that it takes into account
};

struct ChannelCommand {
    enum Kind {
        Join,
        Leave,
        SetSound,
        SetPosition,
        Play,
        PlayOneShot,
        Pause,
        Continue,
        Stop,
        SetVolume,
        SetPitch,
        SetLoop,
        SetFilter,
        SetForeign
    };
    Kind kind;
    double value = 0.0;
    uint32_t number = 0;
    std::shared_ptr<SoundData> sound = nullptr;
    std::shared_ptr<AudioFilter> filter = nullptr;
};

class MixerChannel {
public:
    static constexpr int SampleRate = 44100; // the output's
    static constexpr int BlockFrames = 512;  // the most that is mixed at a time

    MixerChannel();

    void Apply(ChannelCommand& command);
    // Adds this source's sound to the stereo block.
    void Mix(float* block, int frames);
    // How it stands after the last block. The mixer's lock guards it.
    void Publish() { m_Published = GetReport(); }
    const PlayReport& GetPublished() const { return m_Published; }
    bool IsForeign() const { return m_IsForeign; }
    // Its player is gone, and its end was mixed.
    bool IsOver() const { return m_IsLeaving && m_Ending.empty(); }

private:
    struct Track {
        std::shared_ptr<SoundData> sound;
        double position = 0.0; // in the sound's own frames
        int64_t delay = 0;     // in the output's
        float volume = 1.0f;
        PlayState state = PlayState::Stopped;
        bool isLooping = false;
        int age = 0;        // frames since it began to sound; it comes in over the first few
        float gain = -1.0f; // the source's volume when it was last mixed; below 0 while it hasn't sounded

        bool IsHeard() const { return state == PlayState::Playing && gain >= 0.0f; }
    };

    PlayReport GetReport() const;
    void Start(double delay);
    void PauseTrack(Track& track);
    void ContinueTrack(Track& track);
    void StopClip();
    void End(Track& track);
    // False when the track has come to its end.
    bool MixTrack(Track& track, float* block, int frames, bool isEnding);

    Track m_Clip;
    std::vector<Track> m_OneShots;
    std::vector<Track> m_Ending; // what was cut off goes out in the next block, so that it doesn't click
    std::shared_ptr<AudioFilter> m_Filter;
    float m_Volume = 1.0f;
    float m_Pitch = 1.0f;
    bool m_IsForeign = false;
    bool m_IsLeaving = false;
    uint32_t m_LastCommand = 0;
    PlayReport m_Published;
};

} // namespace Engine
