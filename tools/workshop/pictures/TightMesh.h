// Finds a few triangles that cover everything visible of a picture and little else, so that less is drawn in vain.
#pragma once

#include <cstddef>
#include <vector>

namespace Workshop {

class Picture;

struct MeshPoint {
    double x = 0;
    double y = 0;
};

struct TightMesh {
    std::vector<MeshPoint> points; ///< pixels from the upper left corner, never outside the picture
    std::vector<int> triangles;
};

/**
 * Large pictures with large holes get several shapes of so many corners at most, all others one.
 * So many pixels around the visible ones are covered, too, as far as the picture goes.
 */
TightMesh MakeTightMesh(const Picture& picture, int around = 0, std::size_t mostPoints = 8);

} // namespace Workshop
