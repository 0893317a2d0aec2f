#pragma once
// The machine's sound output, behind SDL. Owned by the mixer, which fills its blocks on the device's own thread.

#include <string>
#include <string_view>

namespace Engine {

class AudioDevice {
public:
    // Writes so many frames of interleaved stereo.
    using Fill = void (*)(float* samples, int frames);

    ~AudioDevice() { Close(); }

    // Without a sound card the blocks are asked for in the same rhythm, and nobody hears them.
    bool Open(int sampleRate, int blockFrames, Fill fill);
    void Close();
    // For every frame: a sound server that has gone is looked for until it is back. Meanwhile nobody hears the blocks.
    void Restore(double seconds);
    void SetPaused(bool isPaused);
    bool IsOpen() const { return m_Id != 0; }
    // Seconds between the filling of a block and its sound.
    double GetLatency() const { return m_Latency; }

    // Which way the machine's sound goes out now, in the words that the game knows: "Speaker" or "Headphones".
    static std::string_view FindRoute();
    // The same for an output of this name.
    static std::string_view RouteOf(std::string_view outputName);

private:
    bool TryToOpen();

    unsigned m_Id = 0;
    double m_Latency = 0.0;
    int m_SampleRate = 0, m_BlockFrames = 0;
    Fill m_Fill = nullptr;
    std::string m_LostDriver; // of the server that has gone
    double m_NextTry = 0.0, m_TryPause = 0.0;
};

} // namespace Engine
