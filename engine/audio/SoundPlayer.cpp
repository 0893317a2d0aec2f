#include "engine/audio/SoundPlayer.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Happenings.h"
#include "engine/base/Math.h"

#include <algorithm>
#include <utility>

namespace Engine {

SoundPlayer::~SoundPlayer() {
    if (m_Channel) Mixer::Leave(*this);
}

void SoundPlayer::SetClip(std::shared_ptr<AudioClip> clip) {
    if (clip == m_Clip) return;
    m_Clip = std::move(clip);
    m_State.clip = PlayState::Stopped;
    m_State.position = 0;
    m_State.pausedOneShots = 0;
    if (m_Channel) Command({.kind = ChannelCommand::SetSound, .sound = m_Clip ? m_Clip->OpenData() : nullptr});
}

void SoundPlayer::Play() {
    PlayLater(0.0f);
}

void SoundPlayer::PlayLater(float seconds) {
    if (IsPaused()) {
        Continue();
        return;
    }
    if (!m_Clip || m_State.clip == PlayState::Playing) return;
    Join();
    m_State.clip = PlayState::Playing;
    if (!m_IsMuted) Happenings::Tell(m_IsLooping ? Happening::Loop : Happening::Sound, m_Clip->GetName());
    Command({.kind = ChannelCommand::Play, .value = std::max(seconds, 0.0f)});
}

void SoundPlayer::PlayOneShot(const std::shared_ptr<AudioClip>& clip, float volume) {
    if (!clip) return;
    Join();
    ++m_State.playingOneShots;
    if (!m_IsMuted && volume * m_Volume > 0.0f) Happenings::Tell(Happening::Sound, clip->GetName());
    Command({.kind = ChannelCommand::PlayOneShot, .value = volume, .sound = clip->OpenData()});
}

void SoundPlayer::Pause() {
    if (!IsPlaying()) return;
    if (m_State.clip == PlayState::Playing) m_State.clip = PlayState::Paused;
    m_State.pausedOneShots += std::exchange(m_State.playingOneShots, 0);
    Command({.kind = ChannelCommand::Pause});
}

void SoundPlayer::Continue() {
    if (!IsPaused()) return;
    if (m_State.clip == PlayState::Paused) m_State.clip = PlayState::Playing;
    m_State.playingOneShots += std::exchange(m_State.pausedOneShots, 0);
    Command({.kind = ChannelCommand::Continue});
}

void SoundPlayer::Stop() {
    m_State = {.lastCommand = m_State.lastCommand};
    if (m_Channel) Command({.kind = ChannelCommand::Stop});
}

void SoundPlayer::SetSamplePosition(int64_t sample) {
    m_State.position = m_Clip ? std::clamp<int64_t>(sample, 0, m_Clip->CountSamples() - 1) : 0;
    if (m_Channel) Command({.kind = ChannelCommand::SetPosition, .value = double(m_State.position)});
}

float SoundPlayer::GetPosition() const {
    return m_Clip ? float(double(m_State.position) / m_Clip->GetSampleRate()) : 0.0f;
}
void SoundPlayer::SetPosition(float seconds) {
    if (m_Clip) SetSamplePosition(int64_t(double(seconds) * m_Clip->GetSampleRate()));
}

void SoundPlayer::SetVolume(float volume) {
    m_Volume = Clamp01(volume);
    if (!m_IsMuted) Set(ChannelCommand::SetVolume, m_Volume);
}
void SoundPlayer::SetMuted(bool isMuted) {
    m_IsMuted = isMuted;
    Set(ChannelCommand::SetVolume, isMuted ? 0.0f : m_Volume);
}
void SoundPlayer::SetPitch(float pitch) {
    m_Pitch = std::max(pitch, 0.0f);
    Set(ChannelCommand::SetPitch, m_Pitch);
}
void SoundPlayer::SetLooping(bool isLooping) {
    m_IsLooping = isLooping;
    Set(ChannelCommand::SetLoop, isLooping);
}
void SoundPlayer::SetFilter(std::shared_ptr<AudioFilter> filter) {
    m_Filter = std::move(filter);
    if (m_Channel) Mixer::Send(m_Channel, {.kind = ChannelCommand::SetFilter, .filter = m_Filter});
}

void SoundPlayer::MakeForeign() {
    Join();
    Set(ChannelCommand::SetForeign, 1.0);
}

void SoundPlayer::Take(const PlayReport& report) {
    if (report.lastCommand == m_State.lastCommand) m_State = report; // else what was asked since then holds
}

void SoundPlayer::Command(ChannelCommand command) {
    command.number = ++m_State.lastCommand;
    Mixer::Send(m_Channel, std::move(command));
}

void SoundPlayer::Set(ChannelCommand::Kind kind, double value) {
    if (m_Channel) Mixer::Send(m_Channel, {.kind = kind, .value = value});
}

void SoundPlayer::Join() {
    if (m_Channel) return;
    m_Channel = std::make_shared<MixerChannel>();
    Mixer::Join(*this);
    SetMuted(m_IsMuted);
    SetPitch(m_Pitch);
    SetLooping(m_IsLooping);
    if (m_Filter) SetFilter(m_Filter);
    if (!m_Clip) return;
    Command({.kind = ChannelCommand::SetSound, .sound = m_Clip->OpenData()});
    if (m_State.position > 0) SetSamplePosition(m_State.position);
}

} // namespace Engine
