#pragma once
// The samples of one sound, decoded as far as they are asked for. Made on the main thread, read on the mixer's.
// A short sound is decoded once and kept for all who play it; a long one passes through a small window.

#include "engine/audio/SoundDecoder.h"

#include <memory>
#include <span>
#include <vector>

namespace Engine {

class SoundData {
public:
    virtual ~SoundData() = default;

    const SoundFormat& GetFormat() const { return m_Format; }
    // Interleaved samples from this frame on, as many as lie ready, but at most so many frames. Never empty before the
    // end: what can't be read is silence.
    virtual std::span<const int16_t> Read(int64_t frame, int frames) = 0;

protected:
    explicit SoundData(const SoundFormat& format) : m_Format(format) {}
    const SoundFormat m_Format;
};

class KeptSound final : public SoundData {
public:
    explicit KeptSound(std::unique_ptr<SoundDecoder> decoder);
    KeptSound(const SoundFormat& format, std::span<const int16_t> samples);

    std::span<const int16_t> Read(int64_t frame, int frames) override;

private:
    std::unique_ptr<int16_t[]> m_Samples;
    int64_t m_Decoded = 0;
    std::unique_ptr<SoundDecoder> m_Decoder; // until everything is decoded
};

class StreamedSound final : public SoundData {
public:
    explicit StreamedSound(std::unique_ptr<SoundDecoder> decoder);

    std::span<const int16_t> Read(int64_t frame, int frames) override;

private:
    void DecodeMore();

    std::unique_ptr<SoundDecoder> m_Decoder;
    std::vector<int16_t> m_Window;
    int64_t m_Begin = 0, m_End = 0; // the frames that lie in it
};

} // namespace Engine
