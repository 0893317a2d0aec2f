#pragma once
// Turns a line of text into glyphs in the order in which they are seen: any script, both directions, and for each
// character the first face that has it. Used by everything that shows text.

#include "engine/graphics/text/FontFace.h"

#include <span>
#include <string_view>

namespace Engine {

// All lengths are for letters of size 1.
struct ShapedGlyph {
    const FontFace* face;
    uint32_t glyph;
    Vector2 position; // from the line's left end
    float advance;
    uint32_t character; // the byte of the line at which the character begins
};

struct ShapedLine {
    std::vector<ShapedGlyph> glyphs;
    float width = 0.0f;
};

class TextShaper {
public:
    static ShapedLine Shape(std::string_view line, std::span<const std::shared_ptr<FontFace>> faces, FontStyle style);
};

} // namespace Engine
