#pragma once
// The machine's sound output, behind SDL. Owned by the mixer, which fills its blocks on the device's own thread.

#include <chrono>
#include <future>
#include <string_view>

namespace Engine {

class AudioDevice {
public:
    // Writes so many frames of interleaved stereo.
    using Fill = void (*)(float* samples, int frames);

    ~AudioDevice() { Close(); }

    // The blocks are asked for once a sound card or server answers. Nobody waits long for that: it may never do so.
    void Open(int sampleRate, int blockFrames, Fill fill);
    void Close();
    // For every frame: takes an output that has come, and looks for another one when it has gone or asks for nothing.
    void Update(double seconds);
    void SetPaused(bool isPaused);
    bool IsOpen() const { return m_Fill != nullptr; }
    bool IsHeard() const { return m_Output.id != 0; }
    // Seconds between the filling of a block and its sound.
    double GetLatency() const { return m_Output.latency; }

    // Which way the machine's sound goes out now, in the words that the game knows: "Speaker" or "Headphones".
    static std::string_view FindRoute();
    // The same for an output of this name.
    static std::string_view RouteOf(std::string_view outputName);

private:
    struct Output {
        unsigned id = 0;
        double latency = 0.0;
    };
    void Search();
    std::future<void> CloseOutput(); // whoever wants to can wait for it

    int m_SampleRate = 0, m_BlockFrames = 0;
    Fill m_Fill = nullptr;
    Output m_Output;
    double m_Silence = 0.0;       // seconds since it asked for a block
    std::future<Output> m_Search; // while one is under way
    std::chrono::steady_clock::time_point m_NextSearch;
    const char* m_Driver = nullptr; // SDL's name for what is looked for; none for whatever there is
};

} // namespace Engine
