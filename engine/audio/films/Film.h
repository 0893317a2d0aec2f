#pragma once
// A film that plays: its soundtrack through the mixer, and the picture that belongs to what is heard just now.
// Owned by whoever shows it; that one calls Update in each frame.

#include "engine/audio/SoundDecoder.h"
#include "engine/audio/SoundPlayer.h"
#include "engine/audio/films/FilmPictures.h"
#include "engine/base/Object.h"

#include <memory>
#include <string>

namespace Engine {

class Film final : public Object {
public:
    enum class State { Opening, Playing, Ended, Failed };

    // The soundtrack may be a file of its own; without one it is the film's.
    Film(std::string path, std::string soundPath);

    void Update();
    State GetState() const { return m_State; }
    // In seconds, as it is heard.
    double GetPosition() const;
    // None before the first one.
    const std::shared_ptr<const FilmPicture>& GetPicture() const { return m_Picture; }

    void SetVolume(float volume) { m_Sound.SetVolume(volume); }
    // Heard even while the game is silenced.
    void MakeForeign() { m_Sound.MakeForeign(); }
    void SetPaused(bool isPaused);

private:
    struct Opened {
        std::shared_ptr<FilmPictures> pictures;
        std::unique_ptr<SoundDecoder> sound;
        std::string problem;
    };
    static Opened Open(const std::string& path, const std::string& soundPath);
    void Begin(Opened opened);

    std::string m_Path;
    State m_State = State::Opening;
    std::shared_ptr<FilmPictures> m_Pictures;
    std::shared_ptr<const FilmPicture> m_Picture;
    SoundPlayer m_Sound;
    bool m_IsPaused = false;
};

} // namespace Engine
