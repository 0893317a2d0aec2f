#pragma once
// The pictures of a film, decoded a little ahead by background jobs. Owned by a Film, which asks for the one that is
// due.

#include <cstdint>
#include <memory>
#include <string>

namespace Engine {

// One picture as three grey ones: brightness, and two of half its size for the colours.
struct FilmPicture {
    double time = 0.0;
    int width = 0, height = 0;
    const uint8_t* planes[3] = {};
    int strides[3] = {};
    bool isHdColor = false; // coded by the newer of the two colour standards
    std::shared_ptr<void> memory;
};

class FilmPictures {
public:
    FilmPictures();
    ~FilmPictures();

    // Reads the file's head, so it belongs on a background thread. False if it has no pictures; `problem` tells why.
    bool Open(const std::string& path, std::string& problem);
    double GetLength() const;

    // The newest picture up to this moment, or none while there is no newer one than last time. With `isWaiting` it is
    // decoded now if it has to be; else a late one comes with a later call.
    std::shared_ptr<const FilmPicture> TakeDue(double time, bool isWaiting);

private:
    struct Reel;
    std::shared_ptr<Reel> m_Reel; // also held by the job that decodes
};

} // namespace Engine
