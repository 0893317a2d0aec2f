#include "engine/audio/films/FilmPictures.h"

#include "engine/audio/films/LibAv.h"
#include "engine/base/Threads.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <vector>

namespace Engine {

namespace {
constexpr size_t MostAhead = 8;
}

struct FilmPictures::Reel {
    double length = 0.0;
    std::atomic<bool> isDecoding = false;
    std::atomic<bool> isDropped = false;

    std::mutex queueMutex;
    std::vector<std::shared_ptr<const FilmPicture>> queue;
    bool isOver = false;

    std::mutex decoderMutex; // taken before the other one
    LibAv::Stream stream;
    LibAv::Scaler scaler;
    LibAv::Packet packet{av_packet_alloc()};
    std::vector<std::shared_ptr<FilmPicture>> pictures; // all that were made; one that nobody else holds is used again

    // False when the queue is full or the film is over.
    bool DecodeOne(size_t most) {
        std::lock_guard decoderLock(decoderMutex);
        {
            std::lock_guard lock(queueMutex);
            if (isOver || queue.size() >= most) return false;
        }
        auto picture = Decode();
        std::lock_guard lock(queueMutex);
        if (picture)
            queue.push_back(std::move(picture));
        else
            isOver = true;
        return !isOver;
    }

    std::shared_ptr<const FilmPicture> Decode() {
        LibAv::Frame frame(av_frame_alloc());
        int result;
        while ((result = avcodec_receive_frame(stream.codec.get(), frame.get())) == AVERROR(EAGAIN)) {
            if (av_read_frame(stream.file.get(), packet.get()) < 0) {
                avcodec_send_packet(stream.codec.get(), nullptr); // the rest comes out
                continue;
            }
            if (packet->stream_index == stream.index) avcodec_send_packet(stream.codec.get(), packet.get());
            av_packet_unref(packet.get());
        }
        if (result < 0) return nullptr;
        const double time = stream.ToSeconds(frame->best_effort_timestamp);
        const bool isHdColor = frame->colorspace == AVCOL_SPC_BT709;
        if (frame->format != AV_PIX_FMT_YUV420P) frame = Convert(*frame);
        if (!frame) return nullptr;

        auto picture = TakeSparePicture();
        picture->time = time;
        picture->width = frame->width;
        picture->height = frame->height;
        picture->isHdColor = isHdColor;
        std::copy_n(frame->data, 3, picture->planes);
        std::copy_n(frame->linesize, 3, picture->strides);
        auto* memory = static_cast<AVFrame*>(picture->memory.get());
        av_frame_unref(memory);
        av_frame_move_ref(memory, frame.get());
        return picture;
    }

    std::shared_ptr<FilmPicture> TakeSparePicture() {
        const auto spare = std::ranges::find_if(pictures, [](const auto& one) { return one.use_count() == 1; });
        if (spare != pictures.end()) return *spare;
        auto picture = pictures.emplace_back(std::make_shared<FilmPicture>());
        picture->memory = std::shared_ptr<AVFrame>(LibAv::Frame(av_frame_alloc()));
        return picture;
    }

    // None for a kind of picture that the library can't convert.
    LibAv::Frame Convert(const AVFrame& from) {
        LibAv::Frame to(av_frame_alloc());
        to->format = AV_PIX_FMT_YUV420P;
        to->width = from.width;
        to->height = from.height;
        // A film may change its size or format on the way: then this makes another.
        scaler.reset(sws_getCachedContext(scaler.release(), from.width, from.height, AVPixelFormat(from.format),
                                          to->width, to->height, AV_PIX_FMT_YUV420P, SWS_BILINEAR, nullptr, nullptr,
                                          nullptr));
        if (!scaler || av_frame_get_buffer(to.get(), 0) < 0) return nullptr;
        sws_scale(scaler.get(), from.data, from.linesize, 0, from.height, to->data, to->linesize);
        return to;
    }
};

FilmPictures::FilmPictures() : m_Reel(std::make_shared<Reel>()) {}

FilmPictures::~FilmPictures() {
    m_Reel->isDropped = true;
}

bool FilmPictures::Open(const std::string& path, std::string& problem) {
    Reel& reel = *m_Reel;
    reel.stream = LibAv::Open(path, AVMEDIA_TYPE_VIDEO, problem);
    if (!reel.stream.codec) return false;
    const AVStream& stream = reel.stream.Get();
    reel.length = stream.duration > 0 ? reel.stream.ToSeconds(stream.duration)
                                      : double(reel.stream.file->duration) / AV_TIME_BASE;
    while (reel.DecodeOne(2)) {
    } // the first picture lies ready when the sound begins
    if (!reel.queue.empty()) return true;
    problem = "it has no picture that can be decoded";
    return false;
}

double FilmPictures::GetLength() const {
    return m_Reel->length;
}

std::shared_ptr<const FilmPicture> FilmPictures::TakeDue(double time, bool isWaiting) {
    std::shared_ptr<const FilmPicture> due;
    size_t ahead = 0;
    const auto takeFromQueue = [&] { // true when the next picture is there and not yet due
        std::lock_guard lock(m_Reel->queueMutex);
        auto& queue = m_Reel->queue;
        for (; !queue.empty() && queue.front()->time <= time; queue.erase(queue.begin()))
            due = queue.front();
        ahead = queue.size();
        return ahead > 0;
    };
    while (!takeFromQueue() && isWaiting)
        if (!m_Reel->DecodeOne(1)) break;

    if (!isWaiting && ahead <= MostAhead / 2 && !m_Reel->isDecoding.exchange(true)) {
        Jobs::Start([reel = m_Reel] {
            while (!reel->isDropped && reel->DecodeOne(MostAhead)) {
            }
            reel->isDecoding = false;
        });
    }
    return due;
}

} // namespace Engine
