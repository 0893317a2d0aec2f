#pragma once
// What a file of the workshop says of an atlas: named pictures on pages, once for each density of screen.
// A plain value; those who show sprites keep what they need of it.

#include "engine/base/Math.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

struct AtlasFile {
    struct Sprite {
        std::string name;
        int page = 0; // of its resolution
        // The tight mesh, in world units around the pivot.
        std::vector<Vector3> vertices;
        std::vector<Vector2> coordinates; // on the page, which is 1 wide and high
        std::vector<uint32_t> triangles;
        // The same as rectangles: where it stands on the page, and what it fills of the whole picture (1 wide and
        // high).
        Rect onPage, inPicture;
        Vector2 size;  // of the whole picture in world units
        Vector2 pivot; // in shares of it
    };
    struct Resolution {
        float scale = 1.0f;             // pixels for a world unit
        std::vector<std::string> pages; // paths of their pictures
        std::vector<Sprite> sprites;
    };

    // None, with an error in the log that names the sprite, for a file that doesn't hold an atlas.
    static std::optional<AtlasFile> Read(const std::string& file);
    // The largest scale that doesn't exceed the screen's, else the smallest there is.
    static size_t ChooseResolution(const std::vector<Resolution>& resolutions, float screenScale);

    std::string name;
    std::vector<Resolution> resolutions; // from the largest scale to the smallest
};

} // namespace Engine
