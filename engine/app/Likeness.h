#pragma once
// Whether two small pictures show the same to the eye. A colour that is plainly another, or a thing that is missing,
// counts; a thing that stands a little aside, another driver's edges and the traces of a lossy file don't. Where things
// move, they may stand well aside, but must be there; of what isn't sure, nothing counts.

#include "engine/graphics/device/Image.h"

#include <functional>

namespace Engine {

class Likeness {
public:
    enum class Place { Steady, Moving, Unsure };
    // By its distance from the lower left.
    using Judge = std::function<Place(int x, int y)>;
    Likeness(const Image& one, const Image& other, const Judge& judge);

    bool IsSame() const { return m_Worst <= MostOddPixels; }
    // Black, with a white pixel for each that has no counterpart in the other picture.
    const Image& GetOddPixels() const { return m_OddPixels; }

private:
    static constexpr int MostOddPixels = 12; // in a square of PlaceSize
    static constexpr int PlaceSize = 12;

    int m_Worst = 0;
    Image m_OddPixels;
};

} // namespace Engine
