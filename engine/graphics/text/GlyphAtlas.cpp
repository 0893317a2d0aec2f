/*
 * Packs glyph pictures into one texture, in rows, and remembers where each one is. Find answers
 * from the map or has Draw fetch the picture and put it where Reserve finds room. When the rows
 * are full, Grow empties everything and raises the version, which tells users that the places they
 * hold are void.
 */
#include "engine/graphics/text/GlyphAtlas.h"

#include "engine/graphics/device/Texture.h"

#include <algorithm>

namespace Engine {

namespace {
constexpr int FirstSide = 512, LargestSide = 2048;
constexpr int Gap = 1; // so that no letter shows its neighbour's edge
constexpr int Sizes[] = {10, 13, 16, 20, 26, 32, 40, 52, 64, 80, 104, 128, 160, 208};
} // namespace

GlyphAtlas::GlyphAtlas() : m_Texture(std::make_shared<Texture>(Image(FirstSide, FirstSide), TextureFormat::Alpha)) {}

int GlyphAtlas::RoundPixels(float pixels) {
    for (int size : Sizes)
        if (pixels <= size) return size;
    return std::end(Sizes)[-1];
}

const GlyphAtlas::Glyph& GlyphAtlas::Find(const FontFace& face, uint32_t glyph, int pixels, FontStyle style) {
    auto known = std::find(m_Faces.begin(), m_Faces.end(), &face);
    uint64_t number = known - m_Faces.begin();
    if (known == m_Faces.end()) m_Faces.push_back(&face);
    // The glyph takes the lower 32 bits, the size 12, the style 4, and the face's number the rest.
    // Sizes from RoundPixels end at 208 and fit.
    uint64_t key = uint64_t(glyph) | uint64_t(pixels) << 32 | uint64_t(style) << 44 | number << 48;
    if (auto found = m_Glyphs.find(key); found != m_Glyphs.end()) return found->second;
    // Drawn before the map is touched, because drawing may grow the atlas and clear the map.
    Glyph drawn = Draw(face, glyph, pixels, style);
    return m_Glyphs[key] = drawn;
}

GlyphAtlas::Glyph GlyphAtlas::Draw(const FontFace& face, uint32_t glyph, int pixels, FontStyle style) {
    FontFace::Picture picture = face.DrawGlyph(glyph, pixels, style);
    if (picture.coverage.empty()) return {};
    // One clear pixel all round, so that its edge is filtered as softly as its inside.
    int width = picture.width + 2, height = picture.height + 2;
    Image image(width, height);
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            image.GetPixels()[((y + 1) * width + x + 1) * 4 + 3] = picture.coverage[y * picture.width + x];
    auto [x, y] = Reserve(width, height);
    m_Texture->SetPart(x, y, image);
    // Read after Reserve, which may have enlarged the texture.
    float side = m_Texture->GetWidth(), size = pixels;
    // The clear border moves the corner out by one pixel: at size 20, a left of 3 becomes 2 / 20 =
    // 0.1.
    return {{x / side, y / side, width / side, height / side},
            (picture.left - 1) / size,
            (picture.bottom - 1) / size,
            width / size,
            height / size};
}

std::pair<int, int> GlyphAtlas::Reserve(int width, int height) {
    int side = m_Texture->GetWidth();
    if (m_X + width + Gap > side) {
        m_X = 0;
        m_Y += m_RowHeight;
        m_RowHeight = 0;
    }
    if (m_Y + height + Gap > side) {
        Grow();
        return Reserve(width, height);
    }
    std::pair<int, int> place = {m_X, m_Y};
    m_X += width + Gap;
    m_RowHeight = std::max(m_RowHeight, height + Gap);
    return place;
}

void GlyphAtlas::Grow() {
    // From 512 to 1024 to 2048; from then on it is only emptied.
    int side = std::min(m_Texture->GetWidth() * 2, LargestSide);
    m_Texture->SetImage(Image(side, side));
    m_Glyphs.clear();
    m_X = m_Y = m_RowHeight = 0;
    ++m_Version;
}

} // namespace Engine
