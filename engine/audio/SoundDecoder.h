#pragma once
// Reads compressed sound from front to back as plain samples. One for each kind of file; owned by a SoundData.

#include <cstdint>

namespace Engine {

struct SoundFormat {
    int sampleRate = 0;
    int channels = 0;   // 1 or 2
    int64_t frames = 0; // one sample for each channel
};

class SoundDecoder {
public:
    virtual ~SoundDecoder() = default;

    const SoundFormat& GetFormat() const { return m_Format; }
    // Writes the next frames, interleaved. 0 only at the end, or where the rest can't be read.
    virtual int Decode(int16_t* samples, int frames) = 0;
    virtual void SeekTo(int64_t frame) = 0;

protected:
    SoundFormat m_Format;
};

} // namespace Engine
