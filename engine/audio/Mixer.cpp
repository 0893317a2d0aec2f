#include "engine/audio/Mixer.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioFilter.h"
#include "engine/audio/SoundPlayer.h"
#include "engine/audio/SoundRecording.h"
#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/base/Static.h"

#include <algorithm>
#include <array>
#include <mutex>

namespace Engine {

namespace {

struct Order {
    std::shared_ptr<MixerChannel> channel;
    ChannelCommand command;
};

struct Mixing {
    std::vector<SoundPlayer*> players; // the main thread's
    double waitingFrames = 0.0;
    bool isSuspended = false;

    // What both threads touch. Held only to hand something over, never while mixing.
    std::mutex mutex;
    std::vector<Order> orders;
    float volume = 1.0f;
    std::shared_ptr<AudioFilter> filter;
    std::shared_ptr<SoundRecording> recording;

    // The mixer's.
    std::vector<Order> taken;
    std::vector<std::shared_ptr<MixerChannel>> channels;
    float mixedVolume = 1.0f;

    AudioDevice device; // the last member: closed first

    Mixing() {
        orders.reserve(256);
        taken.reserve(256);
        channels.reserve(128);
    }
    void Mix(float* samples, int frames);
};
Static<Mixing> s_Mixing;
Mixing* s_Sounding = nullptr; // for the device's thread

// Loud moments are rounded off, not cut off.
float Limit(float sample) {
    constexpr float Knee = 0.8f;
    const float size = std::abs(sample);
    if (size <= Knee) return sample;
    const float over = (size - Knee) / (1.0f - Knee);
    return std::copysign(Knee + (1.0f - Knee) * over / (1.0f + over), sample);
}

void Mixing::Mix(float* samples, int frames) {
    std::shared_ptr<AudioFilter> listening;
    float goal;
    {
        std::lock_guard lock(mutex);
        taken.swap(orders);
        listening = filter;
        goal = volume;
    }
    for (Order& order : taken) {
        if (order.command.kind == ChannelCommand::Join) channels.push_back(order.channel);
        order.channel->Apply(order.command);
    }
    taken.clear();

    const std::span<float> block(samples, size_t(frames) * 2);
    std::fill(block.begin(), block.end(), 0.0f);
    for (const auto& channel : channels)
        if (!channel->IsForeign()) channel->Mix(samples, frames);
    if (listening) listening->Process(block, 2);
    const float change = (goal - mixedVolume) / float(frames);
    for (int i = 0; i < frames; ++i) {
        mixedVolume += change;
        samples[i * 2] *= mixedVolume;
        samples[i * 2 + 1] *= mixedVolume;
    }
    mixedVolume = goal;
    for (const auto& channel : channels)
        if (channel->IsForeign()) channel->Mix(samples, frames);
    for (float& sample : block)
        sample = Limit(sample);

    std::erase_if(channels, [](const auto& channel) { return channel->IsOver(); });
    std::lock_guard lock(mutex);
    if (recording) recording->Add(block);
    for (const auto& channel : channels)
        channel->Publish();
}

void MixAll(float* samples, int frames) {
    while (frames > 0) {
        const int count = std::min(frames, MixerChannel::BlockFrames);
        s_Sounding->Mix(samples, count);
        samples += count * 2;
        frames -= count;
    }
}

void SetRecording(std::shared_ptr<SoundRecording> recording) {
    std::lock_guard lock(s_Mixing->mutex);
    s_Mixing->recording.swap(recording);
}

} // namespace

void Mixer::OpenDevice() {
    s_Sounding = &*s_Mixing;
    s_Mixing->device.Open(SampleRate, MixerChannel::BlockFrames, MixAll);
}
void Mixer::CloseDevice() {
    s_Mixing->device.Close();
}
bool Mixer::HasDevice() {
    return s_Mixing->device.IsOpen();
}
double Mixer::GetLatency() {
    return s_Mixing->device.GetLatency();
}

void Mixer::SetSuspended(bool isSuspended) {
    s_Mixing->isSuspended = isSuspended;
    s_Mixing->device.SetPaused(isSuspended);
}

void Mixer::BeginFrame(double seconds) {
    seconds = std::min(seconds, 0.5); // what passed in the background isn't caught up with
    Mixing& mixing = *s_Mixing;
    if (!mixing.isSuspended) mixing.device.Update(seconds);
    if (!mixing.isSuspended && !mixing.device.IsHeard()) {
        std::array<float, MixerChannel::BlockFrames * 2> unheard;
        mixing.waitingFrames += seconds * SampleRate;
        for (; mixing.waitingFrames >= MixerChannel::BlockFrames; mixing.waitingFrames -= MixerChannel::BlockFrames)
            mixing.Mix(unheard.data(), MixerChannel::BlockFrames);
    }
    std::lock_guard lock(mixing.mutex);
    for (SoundPlayer* player : mixing.players)
        player->Take(player->m_Channel->GetPublished());
}

float Mixer::GetVolume() {
    return s_Mixing->volume; // only this thread changes it
}
void Mixer::SetVolume(float volume) {
    std::lock_guard lock(s_Mixing->mutex);
    s_Mixing->volume = Clamp01(volume);
}
void Mixer::SetFilter(std::shared_ptr<AudioFilter> filter) {
    std::lock_guard lock(s_Mixing->mutex);
    s_Mixing->filter.swap(filter);
}

void Mixer::RecordToMemory() {
    SetRecording(std::make_shared<SoundRecording>());
}
std::vector<float> Mixer::TakeRecording() {
    std::lock_guard lock(s_Mixing->mutex);
    return s_Mixing->recording ? s_Mixing->recording->Take() : std::vector<float>();
}
bool Mixer::RecordToFile(const std::string& path) {
    auto recording = std::make_shared<SoundRecording>(path, SampleRate);
    if (!recording->IsGood()) {
        Log::Error("The sound can't be written to '{0}'.", path);
        return false;
    }
    SetRecording(std::move(recording));
    return true;
}
void Mixer::StopRecording() {
    SetRecording(nullptr);
}

void Mixer::Join(SoundPlayer& player) {
    s_Mixing->players.push_back(&player);
    Send(player.m_Channel, {.kind = ChannelCommand::Join});
}
void Mixer::Leave(SoundPlayer& player) {
    std::erase(s_Mixing->players, &player);
    Send(player.m_Channel, {.kind = ChannelCommand::Leave});
}
void Mixer::Send(const std::shared_ptr<MixerChannel>& channel, ChannelCommand command) {
    std::lock_guard lock(s_Mixing->mutex);
    s_Mixing->orders.push_back({channel, std::move(command)});
}

} // namespace Engine
