#pragma once
// The machine's sound output, behind SDL. Owned by the mixer, which fills its blocks on the device's own thread.

#include <string>

namespace Engine {

class AudioDevice {
public:
    // Writes so many frames of interleaved stereo.
    using Fill = void (*)(float* samples, int frames);

    ~AudioDevice() { Close(); }

    // Without a sound card the blocks are asked for in the same rhythm, and nobody hears them.
    bool Open(int sampleRate, int blockFrames, Fill fill);
    void Close();
    bool IsOpen() const { return m_Id != 0; }
    // Seconds between the filling of a block and its sound.
    double GetLatency() const { return m_Latency; }

private:
    unsigned m_Id = 0;
    double m_Latency = 0.0;
};

} // namespace Engine
