#pragma once
// The owners that free what the film libraries hand out. Included only by the sources that decode films.

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include <memory>
#include <string>

namespace Engine::LibAv {

struct Free {
    void operator()(AVFormatContext* file) const { avformat_close_input(&file); }
    void operator()(AVCodecContext* codec) const { avcodec_free_context(&codec); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
    void operator()(SwrContext* resampler) const { swr_free(&resampler); }
    void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
};
using File = std::unique_ptr<AVFormatContext, Free>;
using Codec = std::unique_ptr<AVCodecContext, Free>;
using Packet = std::unique_ptr<AVPacket, Free>;
using Frame = std::unique_ptr<AVFrame, Free>;
using Resampler = std::unique_ptr<SwrContext, Free>;
using Scaler = std::unique_ptr<SwsContext, Free>;

// One stream of a file, ready to be decoded; the file's other streams are left unread.
struct Stream {
    File file;
    Codec codec;
    int index = -1;

    AVStream& Get() const { return *file->streams[index]; }
    double ToSeconds(int64_t time) const {
        return time == AV_NOPTS_VALUE ? 0.0 : double(time) * av_q2d(Get().time_base);
    }
};
// Without a codec if the file has no such stream or can't be read; then `problem` tells why.
Stream Open(const std::string& path, AVMediaType type, std::string& problem);

} // namespace Engine::LibAv
