#include "engine/audio/AudioDevice.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string>
#include <vector>

namespace Engine {

void AudioDevice::Open(int sampleRate, int blockFrames, Fill fill) {
    Close();
    m_SampleRate = sampleRate;
    m_BlockFrames = blockFrames;
    m_Fill = fill;
    SDL_SetHint(SDL_HINT_AUDIODRIVER, nullptr);
    if (TryToOpen()) return;
    Log::Information("No sound card answers ({0}): the sound runs unheard.", SDL_GetError());
    // Any sound server that comes later speaks this. ALSA would complain on the terminal at each try.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "pulseaudio");
    RunUnheard();
}

bool AudioDevice::TryToOpen() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    SDL_AudioSpec wanted = {}, given = {};
    wanted.freq = m_SampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = Uint16(m_BlockFrames);
    wanted.userdata = reinterpret_cast<void*>(m_Fill);
    wanted.callback = [](void* fill, Uint8* bytes, int length) {
        reinterpret_cast<Fill>(fill)(reinterpret_cast<float*>(bytes), length / int(2 * sizeof(float)));
    };
    const unsigned id = SDL_OpenAudioDevice(nullptr, 0, &wanted, &given, 0);
    if (!id) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    m_Latency = 2.0 * given.samples / given.freq; // one block is heard while the next one waits
    SDL_PauseAudioDevice(id, 0);
    m_Id = id;
    return true;
}

// A server that is just starting can take a while to answer, so this thread waits for it, and no frame does.
void AudioDevice::RunUnheard() {
    m_Unheard = std::jthread([this](std::stop_token stop) {
        using Clock = std::chrono::steady_clock;
        constexpr auto PauseBetweenTries = std::chrono::seconds(2);
        const auto length = std::chrono::microseconds(1'000'000LL * m_BlockFrames / m_SampleRate);
        std::vector<float> block(size_t(m_BlockFrames) * 2);
        std::mutex mutex;
        std::unique_lock lock(mutex);
        std::condition_variable_any pause;
        auto due = Clock::now(), nextTry = due + PauseBetweenTries;
        while (!stop.stop_requested()) {
            if (due > nextTry) {
                if (TryToOpen()) break;
                nextTry = Clock::now() + PauseBetweenTries;
            }
            m_Fill(block.data(), m_BlockFrames);
            due = std::max(due + length, Clock::now());
            pause.wait_until(lock, stop, due, [] { return false; });
        }
        if (m_Id) Log::Information("The sound is heard now.");
        SDL_TLSCleanup(); // what SDL keeps for each thread
    });
}

void AudioDevice::Restore() {
    if (!m_Id || SDL_GetAudioDeviceStatus(m_Id) != SDL_AUDIO_STOPPED) return;
    const std::string driver = SDL_GetCurrentAudioDriver();
    Log::Information("The sound output ({0}) has gone.", driver);
    CloseOutput();
    SDL_SetHint(SDL_HINT_AUDIODRIVER, driver.c_str());
    RunUnheard();
}

void AudioDevice::Close() {
    m_Unheard = {};
    CloseOutput();
    m_Fill = nullptr;
}

void AudioDevice::CloseOutput() {
    if (!m_Id) return;
    SDL_CloseAudioDevice(m_Id);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    m_Id = 0;
    m_Latency = 0.0;
}

void AudioDevice::SetPaused(bool isPaused) {
    m_Unheard = {}; // it may have found an output just now
    if (m_Id)
        SDL_PauseAudioDevice(m_Id, isPaused);
    else if (IsOpen() && !isPaused)
        RunUnheard();
}

std::string_view AudioDevice::FindRoute() {
    char* name = nullptr;
    SDL_AudioSpec spec;
    if (SDL_GetDefaultAudioInfo(&name, &spec, 0) != 0) return RouteOf("");
    const std::string_view route = RouteOf(name ? name : "");
    SDL_free(name);
    return route;
}

std::string_view AudioDevice::RouteOf(std::string_view outputName) {
    const std::string name = Text::Lower(outputName);
    for (const char* word : {"headphone", "headset", "earphone", "earbud"})
        if (name.find(word) != std::string::npos) return "Headphones";
    return "Speaker";
}

} // namespace Engine
