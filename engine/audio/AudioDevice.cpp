#include "engine/audio/AudioDevice.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <SDL.h>

namespace Engine {

namespace {

SDL_AudioDeviceID OpenWith(const SDL_AudioSpec& wanted, SDL_AudioSpec& given) {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return 0;
    SDL_AudioDeviceID id = SDL_OpenAudioDevice(nullptr, 0, &wanted, &given, 0);
    if (!id) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return id;
}

} // namespace

bool AudioDevice::Open(int sampleRate, int blockFrames, Fill fill) {
    Close();
    SDL_AudioSpec wanted = {}, given = {};
    wanted.freq = sampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = Uint16(blockFrames);
    wanted.userdata = reinterpret_cast<void*>(fill);
    wanted.callback = [](void* fill, Uint8* bytes, int length) {
        reinterpret_cast<Fill>(fill)(reinterpret_cast<float*>(bytes), length / int(2 * sizeof(float)));
    };
    m_Id = OpenWith(wanted, given);
    if (!m_Id) {
        Log::Information("No sound card answers ({0}): the sound runs unheard.", SDL_GetError());
        SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
        m_Id = OpenWith(wanted, given);
    }
    if (!m_Id) {
        Log::Error("The sound output can't be opened: {0}", SDL_GetError());
        return false;
    }
    m_Latency = 2.0 * given.samples / given.freq; // one block is heard while the next one waits
    SDL_PauseAudioDevice(m_Id, 0);
    return true;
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
