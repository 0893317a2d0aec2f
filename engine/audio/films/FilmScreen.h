#pragma once
// Brings a film's pictures to the screen: three grey textures that a shader puts together. Owned by whoever plays
// films.

#include "engine/audio/films/FilmPictures.h"
#include "engine/base/Math.h"

#include <memory>

namespace Engine {

class Material;

// How a film fits a screen of another shape. The numbers are the phone's.
enum class FilmScale {
    None = 0,      // as large as it is
    FitBest = 1,   // all of it is seen
    FitHeight = 2, // from the lower to the upper edge
    FitWidth = 3,  // from side to side
    FullScreen = 4 // no edge stays free
};

class FilmScreen {
public:
    FilmScreen();
    ~FilmScreen();

    // The same picture again costs nothing.
    void Show(std::shared_ptr<const FilmPicture> picture);
    bool IsEmpty() const { return !m_Picture; }
    // Into the picture that all cameras share, on black; over what is there if it isn't quite opaque.
    void Draw(FilmScale scale, float opacity = 1.0f);

    // Into this part of it, over what is there.
    void DrawAt(Rect place, float opacity = 1.0f);

    // Where a film of this size lies on the screen.
    static Rect Fit(Vector2 film, Vector2 screen, FilmScale scale);

private:
    class Plane;
    std::shared_ptr<const FilmPicture> m_Picture;
    std::shared_ptr<Plane> m_Planes[3];
    std::unique_ptr<Material> m_Material;
};

} // namespace Engine
