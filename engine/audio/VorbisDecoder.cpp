#include "engine/audio/VorbisDecoder.h"

#include <algorithm>
#include <cstdio>
#include <cstring>

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

namespace Engine {

struct VorbisDecoder::Reader {
    Bytes bytes;
    size_t at = 0;
    OggVorbis_File file = {};
    bool isOpen = false;

    static size_t Read(void* to, size_t size, size_t count, void* self) {
        auto& reader = *static_cast<Reader*>(self);
        size_t length = std::min(size * count, reader.bytes->size() - reader.at);
        if (length) std::memcpy(to, reader.bytes->data() + reader.at, length);
        reader.at += length;
        return size ? length / size : 0;
    }
    static int Seek(void* self, ogg_int64_t offset, int whence) {
        auto& reader = *static_cast<Reader*>(self);
        const auto size = ogg_int64_t(reader.bytes->size());
        ogg_int64_t to = offset + (whence == SEEK_SET ? 0 : whence == SEEK_CUR ? ogg_int64_t(reader.at) : size);
        if (to < 0 || to > size) return -1;
        reader.at = size_t(to);
        return 0;
    }
    static long Tell(void* self) { return long(static_cast<Reader*>(self)->at); }
};

VorbisDecoder::VorbisDecoder() : m_Reader(std::make_unique<Reader>()) {}

VorbisDecoder::~VorbisDecoder() {
    if (m_Reader->isOpen) ov_clear(&m_Reader->file);
}

std::unique_ptr<VorbisDecoder> VorbisDecoder::Open(Bytes file, std::string& problem) {
    std::unique_ptr<VorbisDecoder> decoder(new VorbisDecoder);
    Reader& reader = *decoder->m_Reader;
    reader.bytes = std::move(file);
    const ov_callbacks callbacks = {Reader::Read, Reader::Seek, nullptr, Reader::Tell};
    if (ov_open_callbacks(&reader, &reader.file, nullptr, 0, callbacks) != 0) {
        problem = "it is not an Ogg Vorbis file";
        return nullptr;
    }
    reader.isOpen = true;
    const vorbis_info* info = ov_info(&reader.file, 0);
    const ogg_int64_t frames = ov_pcm_total(&reader.file, 0); // of the first stream: what may follow it isn't ours
    if (!info || info->channels < 1 || info->channels > 2 || info->rate <= 0 || frames <= 0) {
        problem = "it has no sound of one or two channels";
        return nullptr;
    }
    decoder->m_Format = {int(info->rate), info->channels, frames};
    return decoder;
}

int VorbisDecoder::Decode(int16_t* samples, int frames) {
    const int channels = m_Format.channels;
    while (true) {
        float** planes = nullptr;
        int stream = 0;
        long count = ov_read_float(&m_Reader->file, &planes, frames, &stream);
        if (count == OV_HOLE) continue; // a damaged place: go on behind it
        if (count <= 0 || stream != 0) return 0;
        for (int channel = 0; channel < channels; ++channel)
            for (long i = 0; i < count; ++i)
                samples[i * channels + channel] = int16_t(std::clamp(planes[channel][i], -1.0f, 1.0f) * 32767.0f);
        return int(count);
    }
}

void VorbisDecoder::SeekTo(int64_t frame) {
    ov_pcm_seek(&m_Reader->file, frame);
}

std::string VorbisDecoder::ReadTitle() const {
    const char* title = vorbis_comment_query(ov_comment(&m_Reader->file, 0), "TITLE", 0);
    return title ? title : "";
}

} // namespace Engine
