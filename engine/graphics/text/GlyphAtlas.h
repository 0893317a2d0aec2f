#pragma once
// The texture that holds all letters of one font that were drawn so far, in the sizes in which they were needed.
// Owned by its font. When it is full it begins anew, and whoever shows text asks for its letters again.

#include "engine/graphics/text/FontFace.h"

#include <unordered_map>

namespace Engine {

class Texture;

class GlyphAtlas {
public:
    struct Glyph {
        Rect place;                        // in the texture, which is 1 wide and high
        float left, bottom, width, height; // from where the glyph stands, for letters of size 1
    };

    GlyphAtlas();

    // Never the size that was asked for but the next one that letters are drawn in, so that few are kept.
    static int RoundPixels(float pixels);
    // A blank has no width. Good until the version changes.
    const Glyph& Find(const FontFace& face, uint32_t glyph, int pixels, FontStyle style);

    const std::shared_ptr<Texture>& GetTexture() const { return m_Texture; }
    uint32_t GetVersion() const { return m_Version; }

private:
    Glyph Draw(const FontFace& face, uint32_t glyph, int pixels, FontStyle style);
    // The lower left corner of free room; makes room if there is none.
    std::pair<int, int> Reserve(int width, int height);
    void Grow();

    std::shared_ptr<Texture> m_Texture;
    std::unordered_map<uint64_t, Glyph> m_Glyphs;
    std::vector<const FontFace*> m_Faces;
    int m_X = 0, m_Y = 0, m_RowHeight = 0;
    uint32_t m_Version = 1;
};

} // namespace Engine
