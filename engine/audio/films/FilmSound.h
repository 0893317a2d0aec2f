#pragma once
// A film's soundtrack, from the film itself or from a file of its own, as a sound that the mixer plays. It is as long
// as the whole film, with silence where there is no sound, so that its position is the film's clock.

#include "engine/audio/SoundDecoder.h"

#include <memory>
#include <string>

namespace Engine {

class FilmSound final : public SoundDecoder {
public:
    // Without a file that has sound in it, the film is silent.
    FilmSound(const std::string& path, double filmSeconds);
    ~FilmSound() override;

    int Decode(int16_t* samples, int frames) override;
    void SeekTo(int64_t frame) override;

private:
    struct Track;
    std::unique_ptr<Track> m_Track;
};

} // namespace Engine
