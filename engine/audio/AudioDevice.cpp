#include "engine/audio/AudioDevice.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <SDL.h>

#include <algorithm>

namespace Engine {

static constexpr const char* Unheard = "dummy"; // the driver that only keeps the rhythm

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
    m_Id = SDL_OpenAudioDevice(nullptr, 0, &wanted, &given, 0);
    if (!m_Id) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    m_Latency = 2.0 * given.samples / given.freq; // one block is heard while the next one waits
    SDL_PauseAudioDevice(m_Id, 0);
    return true;
}

bool AudioDevice::Open(int sampleRate, int blockFrames, Fill fill) {
    Close();
    m_SampleRate = sampleRate;
    m_BlockFrames = blockFrames;
    m_Fill = fill;
    if (TryToOpen()) return true;
    Log::Information("No sound card answers ({0}): the sound runs unheard.", SDL_GetError());
    SDL_SetHint(SDL_HINT_AUDIODRIVER, Unheard);
    if (TryToOpen()) return true;
    Log::Error("The sound output can't be opened: {0}", SDL_GetError());
    return false;
}

// Each try holds the frame up for a moment, so they become rarer.
void AudioDevice::Restore(double seconds) {
    constexpr double FirstPause = 0.5, LongestPause = 16.0;
    if (m_LostDriver.empty()) {
        if (!m_Id || SDL_GetAudioDeviceStatus(m_Id) != SDL_AUDIO_STOPPED) return;
        m_LostDriver = SDL_GetCurrentAudioDriver();
        m_NextTry = m_TryPause = FirstPause;
        Log::Information("The sound output ({0}) has gone.", m_LostDriver);
    }
    if ((m_NextTry -= seconds) > 0.0) return;
    Close();
    SDL_SetHint(SDL_HINT_AUDIODRIVER, m_LostDriver.c_str());
    if (TryToOpen()) {
        m_LostDriver.clear();
        return Log::Information("The sound output is back.");
    }
    m_NextTry = m_TryPause = std::min(2.0 * m_TryPause, LongestPause);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, Unheard);
    TryToOpen();
}

void AudioDevice::Close() {
    if (!m_Id) return;
    SDL_CloseAudioDevice(m_Id);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    m_Id = 0;
    m_Latency = 0.0;
}

void AudioDevice::SetPaused(bool isPaused) {
    if (m_Id) SDL_PauseAudioDevice(m_Id, isPaused);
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
