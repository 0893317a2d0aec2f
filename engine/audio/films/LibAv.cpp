#include "engine/audio/films/LibAv.h"

namespace Engine::LibAv {

namespace {
constexpr int64_t MostPixels = 4096 * 2304; // of a picture: a dozen of them are in memory at once

std::string Describe(int error) {
    char text[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(error, text, sizeof text);
    return text;
}
} // namespace

Stream Open(const std::string& path, AVMediaType type, std::string& problem) {
    av_log_set_level(AV_LOG_ERROR);
    Stream stream;
    AVFormatContext* file = avformat_alloc_context();
    // Never lists of other files, which may also hide behind an MP3's tag.
    file->format_whitelist = av_strdup("mov,mp3");
    int result = avformat_open_input(&file, path.c_str(), nullptr, nullptr);
    if (result >= 0) {
        stream.file.reset(file);
        result = avformat_find_stream_info(file, nullptr);
    }
    const AVCodec* codec = nullptr;
    if (result >= 0) result = av_find_best_stream(file, type, -1, -1, &codec, 0);
    if (result < 0) {
        problem = Describe(result);
        return {};
    }
    stream.index = result;
    for (unsigned i = 0; i < file->nb_streams; ++i)
        if (int(i) != stream.index) file->streams[i]->discard = AVDISCARD_ALL;

    stream.codec.reset(avcodec_alloc_context3(codec));
    avcodec_parameters_to_context(stream.codec.get(), stream.Get().codecpar);
    stream.codec->pkt_timebase = stream.Get().time_base;
    stream.codec->thread_count = 2;
    stream.codec->max_pixels = MostPixels;
    result = avcodec_open2(stream.codec.get(), codec, nullptr);
    if (result < 0) {
        problem = Describe(result);
        return {};
    }
    return stream;
}

} // namespace Engine::LibAv
