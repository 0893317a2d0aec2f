#include "engine/audio/SoundRecording.h"

#include <algorithm>
#include <cmath>

namespace Engine {

SoundRecording::SoundRecording(const std::string& path, int sampleRate)
    : m_File(path, std::ios::binary | std::ios::trunc), m_IsFile(true), m_SampleRate(sampleRate) {
    WriteHeader();
}

SoundRecording::~SoundRecording() {
    if (!m_IsFile) return;
    m_File.seekp(0);
    WriteHeader(); // now with its length
}

void SoundRecording::Add(std::span<const float> samples) {
    if (!m_IsFile) {
        m_Samples.insert(m_Samples.end(), samples.begin(), samples.end());
        return;
    }
    m_Converted.resize(samples.size());
    std::transform(samples.begin(), samples.end(), m_Converted.begin(),
                   [](float sample) { return int16_t(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767.0f)); });
    const size_t size = m_Converted.size() * sizeof(int16_t);
    m_File.write(reinterpret_cast<const char*>(m_Converted.data()), std::streamsize(size));
    m_Bytes += uint32_t(size);
}

void SoundRecording::WriteHeader() {
    struct {
        char riff[4] = {'R', 'I', 'F', 'F'};
        uint32_t size;
        char wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        uint32_t formatSize = 16;
        uint16_t format = 1, channels = 2;
        uint32_t sampleRate, bytesPerSecond;
        uint16_t bytesPerFrame = 4, bits = 16;
        char data[4] = {'d', 'a', 't', 'a'};
        uint32_t dataSize;
    } header;
    static_assert(sizeof header == 44);
    header.size = m_Bytes + 36;
    header.sampleRate = uint32_t(m_SampleRate);
    header.bytesPerSecond = header.sampleRate * 4;
    header.dataSize = m_Bytes;
    m_File.write(reinterpret_cast<const char*>(&header), sizeof header);
}

} // namespace Engine
