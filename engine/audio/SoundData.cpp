#include "engine/audio/SoundData.h"

#include <algorithm>

namespace Engine {

namespace {
constexpr int64_t WindowFrames = 8192;
constexpr int64_t StepFrames = 1024;
constexpr int64_t HistoryFrames = 2048; // enough to go on after a pause without a search
} // namespace

KeptSound::KeptSound(std::unique_ptr<SoundDecoder> decoder)
    : SoundData(decoder->GetFormat()),
      m_Samples(std::make_unique_for_overwrite<int16_t[]>(m_Format.frames * m_Format.channels)),
      m_Decoder(std::move(decoder)) {}

KeptSound::KeptSound(const SoundFormat& format, std::span<const int16_t> samples)
    : SoundData(format), m_Samples(std::make_unique_for_overwrite<int16_t[]>(samples.size())),
      m_Decoded(format.frames) {
    std::copy(samples.begin(), samples.end(), m_Samples.get());
}

std::span<const int16_t> KeptSound::Read(int64_t frame, int frames) {
    const int64_t end = std::min(frame + frames, m_Format.frames);
    while (m_Decoded < end) {
        int64_t left = m_Format.frames - m_Decoded;
        int16_t* to = m_Samples.get() + m_Decoded * m_Format.channels;
        int count = m_Decoder->Decode(to, int(std::min(left, StepFrames)));
        if (count == 0) {
            std::fill_n(to, left * m_Format.channels, int16_t(0));
            m_Decoded = m_Format.frames;
        }
        m_Decoded += count;
        if (m_Decoded == m_Format.frames) m_Decoder.reset();
    }
    if (frame >= end) return {};
    return {m_Samples.get() + frame * m_Format.channels, size_t((end - frame) * m_Format.channels)};
}

StreamedSound::StreamedSound(std::unique_ptr<SoundDecoder> decoder)
    : SoundData(decoder->GetFormat()), m_Decoder(std::move(decoder)), m_Window(WindowFrames * m_Format.channels) {}

std::span<const int16_t> StreamedSound::Read(int64_t frame, int frames) {
    if (frame >= m_Format.frames) return {};
    if (frame < m_Begin || frame > m_End) {
        m_Decoder->SeekTo(frame);
        m_Begin = m_End = frame;
    }
    if (frame == m_End) DecodeMore();
    const int64_t count = std::min<int64_t>(m_End - frame, frames);
    return {m_Window.data() + (frame - m_Begin) * m_Format.channels, size_t(count * m_Format.channels)};
}

void StreamedSound::DecodeMore() {
    const int channels = m_Format.channels;
    if (m_End - m_Begin + StepFrames > WindowFrames) {
        const int64_t kept = m_End - HistoryFrames;
        std::copy(m_Window.begin() + (kept - m_Begin) * channels, m_Window.begin() + (m_End - m_Begin) * channels,
                  m_Window.begin());
        m_Begin = kept;
    }
    int16_t* to = m_Window.data() + (m_End - m_Begin) * channels;
    const int wanted = int(std::min(StepFrames, m_Format.frames - m_End));
    int count = m_Decoder->Decode(to, wanted);
    if (count == 0) {
        std::fill_n(to, wanted * channels, int16_t(0));
        count = wanted;
    }
    m_End += count;
}

} // namespace Engine
