#pragma once
// Whether two small pictures show the same to the eye. A colour that is plainly another, or a thing that is missing,
// counts; a thing that stands a little aside, another driver's edges and the traces of a lossy file don't.

#include "engine/graphics/device/Image.h"

namespace Engine {

class Likeness {
public:
    Likeness(const Image& one, const Image& other);

    bool IsSame() const { return m_Worst <= MostOddPixels; }
    // How many pixels of the worst place have no counterpart in the other picture.
    int GetWorst() const { return m_Worst; }
    Vector2 GetPlace() const { return m_Place; } // its middle, in pixels from the lower left

private:
    static constexpr int MostOddPixels = 12; // in a square of PlaceSize
    static constexpr int PlaceSize = 12;

    int m_Worst = 0;
    Vector2 m_Place;
};

} // namespace Engine
