#include "engine/audio/MixerChannel.h"

#include "engine/audio/AudioFilter.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Engine {

namespace {

constexpr int EdgeFrames = 96; // 2 ms to come in and to go out
constexpr size_t MostOneShots = 16;
constexpr double FastestStep = 16.0;
constexpr int SourceFrames = 2048;
constexpr float FromInt16 = 1.0f / 32768.0f;

// Stereo frames of the sound from this one on. Around it lies silence; behind the end of a loop, its beginning.
void Gather(SoundData& sound, int64_t first, int count, bool isLooping, float* to) {
    const SoundFormat& format = sound.GetFormat();
    while (count > 0) {
        const int64_t frame = isLooping && first >= 0 ? first % format.frames : first;
        if (frame < 0 || frame >= format.frames) {
            const int64_t silent = frame < 0 ? std::min<int64_t>(-frame, count) : count;
            to = std::fill_n(to, silent * 2, 0.0f);
            first += silent;
            count -= int(silent);
            continue;
        }
        const auto samples = sound.Read(frame, count);
        const int read = int(samples.size()) / format.channels;
        const int right = format.channels - 1;
        for (int i = 0; i < read; ++i) {
            *to++ = samples[i * format.channels] * FromInt16;
            *to++ = samples[i * format.channels + right] * FromInt16;
        }
        first += read;
        count -= read;
    }
}

// A smooth curve through the two middle samples; exactly the first of them at 0.
float Between(float before, float from, float to, float after, float ratio) {
    const float slope = 0.5f * (to - before);
    const float square = before - 2.5f * from + 2.0f * to - 0.5f * after;
    const float cube = 0.5f * (after - before) + 1.5f * (from - to);
    return ((cube * ratio + square) * ratio + slope) * ratio + from;
}

} // namespace

MixerChannel::MixerChannel() {
    m_OneShots.reserve(MostOneShots);
    m_Ending.reserve(MostOneShots * 2);
}

void MixerChannel::Apply(ChannelCommand& command) {
    if (command.number) m_LastCommand = command.number;
    switch (command.kind) {
    case ChannelCommand::Join:
        break;
    case ChannelCommand::SetSound:
        StopClip();
        m_Clip.sound = std::move(command.sound);
        std::erase_if(m_OneShots, [](const Track& track) { return track.state == PlayState::Paused; });
        break;
    case ChannelCommand::SetPosition:
        End(m_Clip);
        m_Clip.position = command.value;
        break;
    case ChannelCommand::Play:
        Start(command.value);
        break;
    case ChannelCommand::PlayOneShot:
        if (m_OneShots.size() == MostOneShots) {
            End(m_OneShots.front());
            m_OneShots.erase(m_OneShots.begin());
        }
        m_OneShots.push_back(
            {.sound = std::move(command.sound), .volume = float(command.value), .state = PlayState::Playing});
        break;
    case ChannelCommand::Pause:
        PauseTrack(m_Clip);
        for (Track& track : m_OneShots)
            PauseTrack(track);
        break;
    case ChannelCommand::Continue:
        ContinueTrack(m_Clip);
        for (Track& track : m_OneShots)
            ContinueTrack(track);
        break;
    case ChannelCommand::Leave:
        m_IsLeaving = true;
        [[fallthrough]];
    case ChannelCommand::Stop:
        StopClip();
        for (Track& track : m_OneShots)
            End(track);
        m_OneShots.clear();
        break;
    case ChannelCommand::SetVolume:
        m_Volume = float(command.value);
        break;
    case ChannelCommand::SetPitch:
        m_Pitch = float(command.value);
        break;
    case ChannelCommand::SetLoop:
        m_Clip.isLooping = command.value != 0.0;
        break;
    case ChannelCommand::SetForeign:
        m_IsForeign = true;
        break;
    case ChannelCommand::SetFilter:
        m_Filter.swap(command.filter);
        break;
    }
}

void MixerChannel::Start(double delay) {
    if (!m_Clip.sound || m_Clip.state == PlayState::Playing) return;
    m_Clip.state = PlayState::Playing;
    m_Clip.delay = std::llround(delay * SampleRate);
    m_Clip.age = m_Clip.delay > 0 ? EdgeFrames : 0; // one that is timed joins what ends there without a dip
}

void MixerChannel::PauseTrack(Track& track) {
    if (track.state != PlayState::Playing) return;
    End(track);
    track.state = PlayState::Paused;
}

void MixerChannel::ContinueTrack(Track& track) {
    if (track.state == PlayState::Paused) track.state = PlayState::Playing;
}

void MixerChannel::StopClip() {
    End(m_Clip);
    m_Clip.state = PlayState::Stopped;
    m_Clip.position = 0.0;
    m_Clip.delay = 0;
}

void MixerChannel::End(Track& track) {
    if (track.IsHeard() && m_Ending.size() < m_Ending.capacity()) m_Ending.push_back(track);
    track.gain = -1.0f;
    track.age = 0;
}

void MixerChannel::Mix(float* block, int frames) {
    if (m_Ending.empty() && m_OneShots.empty() && m_Clip.state != PlayState::Playing) return;

    std::array<float, BlockFrames * 2> own;
    float* target = block;
    if (m_Filter) {
        target = own.data();
        std::fill_n(target, frames * 2, 0.0f);
    }
    for (Track& track : m_Ending)
        MixTrack(track, target, std::min(frames, EdgeFrames), true);
    m_Ending.clear();
    if (m_Clip.state == PlayState::Playing && !MixTrack(m_Clip, target, frames, false)) {
        m_Clip.gain = -1.0f; // it ended by itself: there is nothing to fade out
        StopClip();
    }
    std::erase_if(m_OneShots, [&](Track& track) {
        return track.state == PlayState::Playing && !MixTrack(track, target, frames, false);
    });
    if (!m_Filter) return;
    m_Filter->Process(std::span(own).first(size_t(frames) * 2), 2);
    for (int i = 0; i < frames * 2; ++i)
        block[i] += own[i];
}

bool MixerChannel::MixTrack(Track& track, float* block, int frames, bool isEnding) {
    int at = int(std::min<int64_t>(track.delay, frames));
    track.delay -= at;
    if (at == frames) return true;

    // Over the block the volume moves on to what it is now; an ending goes out from what it was.
    if (track.gain < 0.0f) track.gain = m_Volume;
    float gain = track.gain * track.volume;
    const float goal = isEnding ? 0.0f : m_Volume * track.volume;
    const float change = (goal - gain) / float(frames - at);

    const double end = double(track.sound->GetFormat().frames);
    const double step =
        std::clamp(double(m_Pitch) * track.sound->GetFormat().sampleRate / SampleRate, 0.0, FastestStep);
    std::array<float, SourceFrames * 2> source;
    while (at < frames) {
        if (track.position >= end) {
            if (!track.isLooping) return false;
            track.position = std::fmod(track.position, end);
        }
        const auto first = int64_t(track.position);
        const double offset = track.position - double(first);
        double count = frames - at;
        if (step > 0.0) {
            count = std::min(count, std::floor((SourceFrames - 4 - offset) / step));
            if (!track.isLooping) count = std::min(count, std::ceil((end - track.position) / step));
        }
        Gather(*track.sound, first - 1, int(offset + (count - 1.0) * step) + 4, track.isLooping, source.data());
        for (int i = 0; i < int(count); ++i, ++at) {
            const double place = offset + i * step;
            const int whole = int(place);
            const auto ratio = float(place - whole);
            gain += change;
            const float edge = track.age < EdgeFrames ? gain * float(++track.age) / float(EdgeFrames) : gain;
            const float* s = &source[size_t(whole) * 2];
            block[at * 2] += edge * Between(s[0], s[2], s[4], s[6], ratio);
            block[at * 2 + 1] += edge * Between(s[1], s[3], s[5], s[7], ratio);
        }
        track.position += count * step;
    }
    track.gain = m_Volume;
    return track.position < end || track.isLooping;
}

PlayReport MixerChannel::GetReport() const {
    PlayReport report;
    report.clip = m_Clip.state;
    report.position = int64_t(m_Clip.position);
    for (const Track& track : m_OneShots)
        ++(track.state == PlayState::Playing ? report.playingOneShots : report.pausedOneShots);
    report.lastCommand = m_LastCommand;
    return report;
}

} // namespace Engine
