#pragma once
// Whether two small pictures show the same to the eye. A colour that is plainly another, or a thing that is missing,
// counts; a thing that stands a little aside, another driver's edges and the traces of a lossy file don't.

#include "engine/graphics/device/Image.h"

#include <functional>

namespace Engine {

class Likeness {
public:
    // Only what the filter accepts counts, by its place from the lower left.
    using Filter = std::function<bool(int x, int y)>;
    Likeness(const Image& one, const Image& other, const Filter& counts = {});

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
