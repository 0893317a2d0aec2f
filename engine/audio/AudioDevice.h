#pragma once
// The machine's sound output, behind SDL. Owned by the mixer, which fills its blocks on the device's own thread.

#include <atomic>
#include <string_view>
#include <thread>

namespace Engine {

class AudioDevice {
public:
    // Writes so many frames of interleaved stereo.
    using Fill = void (*)(float* samples, int frames);

    ~AudioDevice() { Close(); }

    // Until a sound card or server answers, the blocks are asked for in the same rhythm, and nobody hears them.
    void Open(int sampleRate, int blockFrames, Fill fill);
    void Close();
    // For every frame: the same begins again when the sound server has gone.
    void Restore();
    void SetPaused(bool isPaused);
    bool IsOpen() const { return m_Fill != nullptr; }
    // Seconds between the filling of a block and its sound.
    double GetLatency() const { return m_Latency; }

    // Which way the machine's sound goes out now, in the words that the game knows: "Speaker" or "Headphones".
    static std::string_view FindRoute();
    // The same for an output of this name.
    static std::string_view RouteOf(std::string_view outputName);

private:
    bool TryToOpen();
    void CloseOutput();
    void RunUnheard();

    int m_SampleRate = 0, m_BlockFrames = 0;
    Fill m_Fill = nullptr;
    std::atomic<unsigned> m_Id = 0; // of the output that is heard
    std::atomic<double> m_Latency = 0.0;
    std::jthread m_Unheard; // fills the blocks until there is one
};

} // namespace Engine
