#pragma once
// Keeps what the mixer gives out, in memory or as a WAV file. Owned by the mixer; tests and scripted runs listen to it.

#include <cstdint>
#include <fstream>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

class SoundRecording {
public:
    SoundRecording() = default; // into memory
    SoundRecording(const std::string& path, int sampleRate);
    ~SoundRecording();

    bool IsGood() const { return !m_IsFile || m_File.good(); }
    void Add(std::span<const float> samples);
    // Interleaved stereo since the last call. Empty for a file.
    std::vector<float> Take() { return std::exchange(m_Samples, {}); }

private:
    void WriteHeader();

    std::vector<float> m_Samples;
    std::ofstream m_File;
    std::vector<int16_t> m_Converted;
    bool m_IsFile = false;
    int m_SampleRate = 0;
    uint32_t m_Bytes = 0;
};

} // namespace Engine
