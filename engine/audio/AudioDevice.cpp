#include "engine/audio/AudioDevice.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <SDL.h>

#include <atomic>
#include <mutex>
#include <thread>

namespace Engine {

using Clock = std::chrono::steady_clock;
static constexpr auto Patience = std::chrono::seconds(2);
static constexpr double LongestSilence = 3.0; // seconds: a server without a card sleeps for two
static std::mutex s_Asking;                   // SDL bears one thread at a time
static std::atomic<bool> s_IsAwake = false;   // a block was asked for

// A sound server can take long to answer, or never do so. Then this thread is left behind with it, and nobody waits.
template <class Work>
static auto Ask(Work work) {
    std::packaged_task<std::invoke_result_t<Work>()> task(std::move(work));
    auto answer = task.get_future();
    std::thread([task = std::move(task)]() mutable {
        std::lock_guard lock(s_Asking);
        task();
        SDL_TLSCleanup(); // what SDL keeps for each thread
    }).detach();
    return answer;
}

void AudioDevice::Open(int sampleRate, int blockFrames, Fill fill) {
    Close();
    m_SampleRate = sampleRate;
    m_BlockFrames = blockFrames;
    m_Fill = fill;
    m_Driver = nullptr;
    Search();
    m_Search.wait_for(Patience); // so that the first sound is heard from its beginning
    Update(0.0);
    if (IsHeard()) return;
    Log::Information("No sound card answers: the sound runs unheard.");
    m_Driver = "pulseaudio"; // any server that comes later speaks this; ALSA would complain on the terminal at each try
}

void AudioDevice::Search() {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, m_Driver);
    m_NextSearch = Clock::now() + Patience;
    m_Search = Ask([rate = m_SampleRate, frames = m_BlockFrames, fill = m_Fill]() -> Output {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return {};
        SDL_AudioSpec wanted = {}, given = {};
        wanted.freq = rate;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = 2;
        wanted.samples = Uint16(frames);
        wanted.userdata = reinterpret_cast<void*>(fill);
        wanted.callback = [](void* fill, Uint8* bytes, int length) {
            s_IsAwake = true;
            reinterpret_cast<Fill>(fill)(reinterpret_cast<float*>(bytes), length / int(2 * sizeof(float)));
        };
        const unsigned id = SDL_OpenAudioDevice(nullptr, 0, &wanted, &given, 0);
        if (id) return {id, 2.0 * given.samples / given.freq}; // one block is heard while the next one waits
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return {};
    });
}

void AudioDevice::Update(double seconds) {
    m_Silence = s_IsAwake.exchange(false) ? 0.0 : m_Silence + seconds;
    const bool isFrozen = m_Silence > LongestSilence;
    if (IsHeard() && (isFrozen || SDL_GetAudioDeviceStatus(m_Output.id) == SDL_AUDIO_STOPPED)) {
        m_Driver = SDL_GetCurrentAudioDriver();
        Log::Information("The sound output ({0}) has gone.", m_Driver);
        CloseOutput();
    }
    if (IsHeard() || !IsOpen()) return;
    if (!m_Search.valid()) {
        if (Clock::now() > m_NextSearch) Search();
    } else if (m_Search.wait_for(Clock::duration::zero()) == std::future_status::ready) {
        m_Output = m_Search.get();
        m_Silence = 0.0;
        SetPaused(false);
        if (IsHeard() && m_Driver) Log::Information("The sound is heard now.");
    }
}

void AudioDevice::Close() {
    if (m_Search.valid() && m_Search.wait_for(Patience) == std::future_status::ready) m_Output = m_Search.get();
    m_Search = {};
    if (IsHeard()) CloseOutput().wait_for(Patience);
    m_Fill = nullptr;
}

std::future<void> AudioDevice::CloseOutput() {
    SetPaused(true); // it never asks for a block again, whenever it wakes up
    return Ask([id = std::exchange(m_Output, {}).id] {
        SDL_CloseAudioDevice(id);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    });
}

void AudioDevice::SetPaused(bool isPaused) {
    if (IsHeard()) SDL_PauseAudioDevice(m_Output.id, isPaused);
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
