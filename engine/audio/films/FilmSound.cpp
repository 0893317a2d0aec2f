#include "engine/audio/films/FilmSound.h"

#include "engine/audio/Mixer.h"
#include "engine/audio/films/LibAv.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace Engine {

struct FilmSound::Track {
    LibAv::Codec codec;
    LibAv::Resampler resampler;
    LibAv::Frame frame{av_frame_alloc()};
    std::vector<LibAv::Packet> packets; // all of them: the mixer's thread reads no file
    size_t next = 0;
    int channels = 0, sampleFormat = AV_SAMPLE_FMT_NONE, sampleRate = 0;

    // Makes the resampler for sound of this kind, which may change on the way. False for what can't be resampled.
    bool PrepareFor(AVChannelLayout layout, int format, int rate) {
        if (resampler && layout.nb_channels == channels && format == sampleFormat && rate == sampleRate) return true;
        channels = layout.nb_channels;
        sampleFormat = format;
        sampleRate = rate;
        if (layout.order == AV_CHANNEL_ORDER_UNSPEC) av_channel_layout_default(&layout, channels);
        AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
        SwrContext* made = nullptr;
        swr_alloc_set_opts2(&made, &stereo, AV_SAMPLE_FMT_S16, Mixer::SampleRate, &layout, AVSampleFormat(format), rate,
                            0, nullptr);
        resampler.reset(made);
        if (made && swr_init(made) < 0) resampler.reset();
        return resampler != nullptr;
    }

    // False at the end.
    bool DecodeFrame() {
        while (avcodec_receive_frame(codec.get(), frame.get()) < 0) {
            if (next > packets.size()) return false;
            avcodec_send_packet(codec.get(), next < packets.size() ? packets[next].get() : nullptr);
            ++next;
        }
        return true;
    }
};

FilmSound::FilmSound(const std::string& path, double filmSeconds) {
    m_Format = {Mixer::SampleRate, 2, std::llround(filmSeconds * Mixer::SampleRate)};
    std::string problem;
    LibAv::Stream stream = LibAv::Open(path, AVMEDIA_TYPE_AUDIO, problem);
    if (!stream.codec) return;

    auto track = std::make_unique<Track>();
    double end = 0.0;
    for (LibAv::Packet packet(av_packet_alloc()); av_read_frame(stream.file.get(), packet.get()) >= 0;) {
        if (packet->stream_index == stream.index) {
            end = std::max(end, stream.ToSeconds(packet->pts + packet->duration));
            track->packets.push_back(std::move(packet));
            packet.reset(av_packet_alloc());
        } else {
            av_packet_unref(packet.get());
        }
    }
    const AVCodecContext& codec = *stream.codec;
    if (!track->PrepareFor(codec.ch_layout, codec.sample_fmt, codec.sample_rate)) return;
    track->codec = std::move(stream.codec);
    m_Format.frames = std::max<int64_t>(m_Format.frames, std::llround(end * Mixer::SampleRate));
    m_Track = std::move(track);
}

FilmSound::~FilmSound() = default;

int FilmSound::Decode(int16_t* samples, int frames) {
    if (!m_Track) return 0;
    auto* to = reinterpret_cast<uint8_t*>(samples);
    int count = swr_convert(m_Track->resampler.get(), &to, frames, nullptr, 0); // what is left of the last frame
    while (count == 0 && m_Track->DecodeFrame()) {
        const AVFrame& frame = *m_Track->frame;
        if (!m_Track->PrepareFor(frame.ch_layout, frame.format, frame.sample_rate)) {
            m_Track.reset(); // the rest is silence
            return 0;
        }
        count = swr_convert(m_Track->resampler.get(), &to, frames, const_cast<const uint8_t**>(frame.extended_data),
                            frame.nb_samples);
    }
    return std::max(count, 0);
}

void FilmSound::SeekTo(int64_t frame) {
    if (!m_Track) return;
    avcodec_flush_buffers(m_Track->codec.get());
    m_Track->next = 0;
    int16_t skipped[1024 * 2];
    while (swr_convert(m_Track->resampler.get(), nullptr, 0, nullptr, 0) > 0) {
    }
    while (frame > 0) {
        const int count = Decode(skipped, int(std::min<int64_t>(frame, 1024)));
        if (count == 0) return;
        frame -= count;
    }
}

} // namespace Engine
