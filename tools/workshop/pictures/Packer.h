// Finds places for rectangles on as few pages as needed.
#pragma once

#include "tools/workshop/pictures/Picture.h"

#include <vector>

namespace Workshop {

struct PackedRect {
    int page = 0;
    int x = 0;
    int y = 0;
};

struct PackedPages {
    std::vector<PackedRect> places; ///< in the order of the sizes
    std::vector<Rect> pages;        ///< width and height of each
};

/** The pages waste as little as can be found. Keeps so many pixels free around each. Sizes that exceed the largest page
 * throw std::invalid_argument. */
PackedPages PackRects(const std::vector<Rect>& sizes, int largestPage, int padding);

} // namespace Workshop
