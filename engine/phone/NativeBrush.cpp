/*
 * Turns boxes and words into textured quads for the painter. A box is cut from one shared picture
 * of a disc; words are broken into lines by Arrange, measured by GetHeight and drawn glyph by
 * glyph by Write. Arrange is also what fetches the font, so it has to come first on a brush:
 * without it GetHeight gives zero and Write draws nothing.
 */
#include "engine/phone/NativeBrush.h"

#include "engine/base/Static.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/text/Font.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Engine {

namespace {

constexpr int DiscSize = 64;
Static<std::shared_ptr<Material>> s_Disc;

// A white disc with a soft edge. Its quarters are the corners of all boxes.
const Material& GetDisc() {
    if (!*s_Disc) {
        Image image(DiscSize, DiscSize);
        constexpr float middle = DiscSize * 0.5f;
        for (int y = 0; y < DiscSize; ++y)
            for (int x = 0; x < DiscSize; ++x) {
                // Measured from the middle of the pixel, so the alpha falls from one to zero
                // within about a pixel of the rim: at x 0, y 31 the distance is about 31.5 and the
                // alpha about 0.5, while a corner pixel gets zero.
                const float distance = std::hypot(float(x) + 0.5f - middle, float(y) + 0.5f - middle);
                image.SetPixel(x, y, Color::White.WithAlpha(Clamp01(middle - distance)));
            }
        *s_Disc = std::make_shared<Material>(Shader::Find("Sprite"));
        (*s_Disc)->SetTexture(std::make_shared<Texture>(std::move(image)));
    }
    return **s_Disc;
}

// Moves the caller's pointer on by four vertices, so calls in a row fill the room from AddQuads
// without a gap.
void AddQuad(Painter::Vertex*& vertex, Rect place, Rect picture, Color color) {
    *vertex++ = {{place.x, place.y}, {picture.x, picture.y}, color};
    *vertex++ = {{place.x, place.Top()}, {picture.x, picture.Top()}, color};
    *vertex++ = {{place.Right(), place.Top()}, {picture.Right(), picture.Top()}, color};
    *vertex++ = {{place.Right(), place.y}, {picture.Right(), picture.y}, color};
}

} // namespace

float NativeBrush::GetUnit() const {
    // A screen of 1536 by 2048 pixels has a unit of 2.
    return std::min(m_Screen.x, m_Screen.y) / 768.0f;
}

// The radius must not exceed half the shorter side, or the inner columns or rows get a negative
// size. With radius zero the outer ones have no area and only the middle quad is seen.
void NativeBrush::Fill(Rect place, Color color, float radius) {
    // Three columns and rows: the outer ones show a half of the disc, the inner ones its middle.
    const std::array x = {place.x, place.x + radius, place.Right() - radius, place.Right()};
    const std::array y = {place.y, place.y + radius, place.Top() - radius, place.Top()};
    constexpr std::array part = {0.0f, 0.5f, 0.5f, 1.0f};
    Painter::Vertex* vertex = m_Painter.AddQuads(GetDisc(), 9);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            AddQuad(vertex, {x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]},
                    {part[column], part[row], part[column + 1] - part[column], part[row + 1] - part[row]}, color);
}

TextBlock NativeBrush::Arrange(std::string_view text, float size, float width, FontStyle style) {
    TextBlock block;
    if (!m_Font) m_Font = Font::GetStandard();
    if (!m_Font) return block;
    block.SetText(text, m_Font->GetFaces(), style, false);
    // The block measures in letter heights, not pixels: 528 pixels at size 27 make lines about
    // 19.6 wide. GetHeight and Write multiply by the size again.
    block.Break(width / size);
    return block;
}

float NativeBrush::GetHeight(const TextBlock& text, float size) const {
    return m_Font ? float(text.GetLines().size()) * m_Font->GetLineHeight() * size : 0.0f;
}

void NativeBrush::Write(const TextBlock& text, float size, Vector2 top, Color color) {
    if (!m_Font) return;
    GlyphAtlas& atlas = m_Font->GetAtlas();
    m_Font->GetMaterial()->SetTexture(atlas.GetTexture());
    const int pixels = GlyphAtlas::RoundPixels(size);
    std::vector<TextBlock::Letter> letters;
    float baseline = top.y - m_Font->GetAscent() * size;
    for (const TextBlock::Line& line : text.GetLines()) {
        letters.clear();
        text.Shape(line, letters);
        const Vector2 start(top.x - line.width * size * 0.5f, baseline);
        Painter::Vertex* vertex = m_Painter.AddQuads(*m_Font->GetMaterial(), letters.size());
        for (const TextBlock::Letter& letter : letters) {
            const GlyphAtlas::Glyph& glyph = atlas.Find(*letter.face, letter.glyph, pixels, letter.style);
            const Vector2 origin = start + letter.position * size;
            AddQuad(
                vertex,
                {origin.x + glyph.left * size, origin.y + glyph.bottom * size, glyph.width * size, glyph.height * size},
                glyph.place, color);
        }
        baseline -= m_Font->GetLineHeight() * size;
    }
}

} // namespace Engine
