#pragma once
// Ogg Vorbis, decoded by libvorbisfile from a file that lies in memory. Used by AudioClip only.

#include "engine/audio/SoundDecoder.h"

#include <memory>
#include <string>

namespace Engine {

class VorbisDecoder final : public SoundDecoder {
public:
    using Bytes = std::shared_ptr<const std::string>;

    // None if it isn't a whole Ogg Vorbis file of one or two channels; then `problem` tells why.
    static std::unique_ptr<VorbisDecoder> Open(Bytes file, std::string& problem);
    ~VorbisDecoder() override;

    int Decode(int16_t* samples, int frames) override;
    void SeekTo(int64_t frame) override;
    // What the file's tag "TITLE" says.
    std::string ReadTitle() const;

private:
    struct Reader;
    VorbisDecoder();
    std::unique_ptr<Reader> m_Reader;
};

} // namespace Engine
