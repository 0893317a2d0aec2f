/*
 * Shows a text inside a rectangle. A change of text or font data drops what was measured, and the
 * block is measured again when next needed. BuildShape chooses the size, breaks the lines and
 * places the letters; Prepare then fetches their pictures from the font's atlas in about the size
 * in which the camera sees them. Layout questions break the same block for widths of their own, so
 * its lines hold only until the next break.
 */
#include "engine/canvas/TextGraphic.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {
constexpr float Endless = 1e9f;
} // namespace

void FontData::Describe(Class<FontData>& type) {
    type.Field("font", &FontData::font).Field("size", &FontData::size).Field("style", &FontData::style);
    type.Field("alignment", &FontData::alignment).Field("lineSpacing", &FontData::lineSpacing);
    type.Field("rich", &FontData::isRich).Field("bestFit", &FontData::isBestFit);
    type.Field("minSize", &FontData::minSize).Field("maxSize", &FontData::maxSize);
    type.Field("horizontalOverflow", &FontData::horizontalOverflow);
    type.Field("verticalOverflow", &FontData::verticalOverflow);
}

void TextGraphic::Describe(Class<TextGraphic>& type) {
    type.Base<Graphic>();
    type.Property("text", &TextGraphic::GetText, &TextGraphic::SetText);
    // The font data's fields stand on the element itself.
    auto add = [&]<auto Member>(const char* name) {
        using T = std::decay_t<decltype(std::declval<FontData>().*Member)>;
        type.Property(name, &TextGraphic::Get<Member>, &TextGraphic::Set<Member, T>);
    };
    // The member is a template argument that can't be deduced from the name, so the call operator
    // is written out.
    add.operator()<&FontData::font>("font");
    add.operator()<&FontData::size>("size");
    add.operator()<&FontData::style>("style");
    add.operator()<&FontData::alignment>("alignment");
    add.operator()<&FontData::lineSpacing>("lineSpacing");
    add.operator()<&FontData::isRich>("rich");
    add.operator()<&FontData::isBestFit>("bestFit");
    add.operator()<&FontData::minSize>("minSize");
    add.operator()<&FontData::maxSize>("maxSize");
    add.operator()<&FontData::horizontalOverflow>("horizontalOverflow");
    add.operator()<&FontData::verticalOverflow>("verticalOverflow");
}

void TextGraphic::SetText(std::string_view text) {
    if (m_Text == text) return;
    m_Text = text;
    MarkTextChanged();
}

void TextGraphic::SetFontData(const FontData& fontData) {
    if (m_FontData == fontData) return;
    m_FontData = fontData;
    MarkTextChanged();
}

void TextGraphic::MarkTextChanged() {
    m_IsMeasured = false;
    m_Font = nullptr;
    MarkShapeChanged();
    if (IsActiveAndEnabled()) Layout::Request(GetRect());
}

Font* TextGraphic::GetFont() const {
    // Chosen at first use and kept until the text or its font data changes. If it stays null, the
    // next call asks again, and callers have to check.
    if (!m_Font) m_Font = m_FontData.font ? m_FontData.font : Font::GetStandard();
    return m_Font.get();
}

std::shared_ptr<Material> TextGraphic::GetPictureMaterial() {
    Font* const font = GetFont();
    return font ? font->GetMaterial() : nullptr;
}

// --- Its size

TextBlock& TextGraphic::GetBlock() const {
    if (!m_IsMeasured) {
        m_IsMeasured = true;
        Font* const font = GetFont();
        m_Block.SetText(m_Text, font ? font->GetFaces() : std::vector<std::shared_ptr<FontFace>>(), m_FontData.style,
                        m_FontData.isRich);
    }
    return m_Block;
}

float TextGraphic::GetHeight(size_t lines) const {
    Font* const font = GetFont();
    if (!font || lines == 0) return 0.0f;
    // For letters of size 1. With ascent 0.8, descent 0.2, line height 1.2 and spacing 1, three
    // lines take 1 + 2 * 1.2 = 3.4, or 68 at size 20. Zero lines have to leave above, as lines - 1
    // would wrap around.
    return font->GetAscent() + font->GetDescent() + font->GetLineHeight() * m_FontData.lineSpacing * float(lines - 1);
}

int TextGraphic::FindSize(Vector2 room) const {
    if (!m_FontData.isBestFit) return m_FontData.size;
    const bool wraps = m_FontData.horizontalOverflow == HorizontalOverflow::Wrap;
    auto fits = [&](int size) {
        TextBlock& block = GetBlock();
        const bool areWordsWhole = block.Break(wraps ? room.x / float(size) : Endless);
        return areWordsWhole && GetHeight(block.GetLines().size()) * float(size) <= room.y &&
               block.GetWidth() * float(size) <= room.x + 0.01f;
    };
    // Halves the range between a size to fall back on and one above the largest. From 10 to 40, if
    // 24 is the largest that fits, it tries 25, 17, 21, 23 and 24. The smallest isn't tried, and
    // is returned even if it doesn't fit.
    int best = std::min(m_FontData.minSize, m_FontData.maxSize), tooLarge = m_FontData.maxSize + 1;
    while (tooLarge - best > 1) {
        const int middle = (best + tooLarge) / 2;
        (fits(middle) ? best : tooLarge) = middle;
    }
    return best;
}

float TextGraphic::GetPreferredWidth() const {
    GetBlock().Break(Endless);
    return GetBlock().GetWidth() * float(m_FontData.isBestFit ? m_FontData.maxSize : m_FontData.size);
}

float TextGraphic::GetPreferredHeight() const {
    const float size = float(m_FontData.isBestFit ? m_FontData.maxSize : m_FontData.size);
    if (size <= 0.0f) return 0.0f;
    const bool wraps = m_FontData.horizontalOverflow == HorizontalOverflow::Wrap;
    // With wrapping, the height depends on the width that the rectangle has now, so that has to be
    // settled before this is asked.
    GetBlock().Break(wraps ? GetRect().GetSize().x / size : Endless);
    return GetHeight(GetBlock().GetLines().size()) * size;
}

LayoutWishes TextGraphic::GetLayoutWishes(Axis axis) const {
    return {-1.0f, axis == Axis::Horizontal ? GetPreferredWidth() : GetPreferredHeight(), -1.0f};
}

// --- Its letters

void TextGraphic::BuildShape(std::vector<Piece>&) {
    // Cleared before the checks below, so that after an early return Prepare finds no letters.
    // Zero pixels make it fetch the pictures anew even for the same size.
    m_Letters.clear();
    m_Pixels = 0;
    Font* const font = GetFont();
    const Rect rect = GetRect().GetRect();
    const int size = FindSize(rect.Size());
    if (!font || m_Text.empty() || size <= 0) return;
    m_Size = float(size);

    const bool wraps = m_FontData.horizontalOverflow == HorizontalOverflow::Wrap;
    TextBlock& block = GetBlock();
    // The alignment counts row by row from the upper left: 5 is column 2 and row 1, at the right
    // and halfway down.
    const int column = int(m_FontData.alignment) % 3, row = int(m_FontData.alignment) / 3;
    // FindSize may have left the block broken for another size, so it is broken again in both
    // branches.
    if (wraps && column == 1)
        block.BreakEvenly(rect.width / m_Size);
    else
        block.Break(wraps ? rect.width / m_Size : Endless);
    size_t shown = block.GetLines().size();
    // One line stays even if it is taller than the rectangle.
    if (m_FontData.verticalOverflow == VerticalOverflow::Truncate)
        while (shown > 1 && GetHeight(shown) * m_Size > rect.height + 0.01f)
            --shown;
    // Negative if the text is taller than the rectangle; in the middle row it then sticks out
    // equally above and below.
    const float above = (rect.height - GetHeight(shown) * m_Size) * 0.5f * float(row);
    float line = rect.Top() - above - font->GetAscent() * m_Size;
    for (size_t i = 0; i < shown; ++i) {
        const size_t first = m_Letters.size();
        const TextBlock::Line& one = block.GetLines()[i];
        block.Shape(one, m_Letters);
        // In a width of 100, a line of 60 starts at 0, 20 or 40.
        const float left = rect.x + (rect.width - one.width * m_Size) * 0.5f * float(column);
        // Shape appends, so this begins behind the earlier lines, whose letters are already scaled
        // and placed.
        for (size_t letter = first; letter < m_Letters.size(); ++letter)
            m_Letters[letter].position = m_Letters[letter].position * m_Size + Vector2(left, line);
        line -= font->GetLineHeight() * m_FontData.lineSpacing * m_Size;
    }
}

void TextGraphic::Prepare(const Camera& camera, std::vector<Piece>& pieces) {
    if (m_Letters.empty()) return;
    // Drawn in about the size in which it is seen; one that grows or shrinks a little keeps its letters.
    const float wanted = m_Size * std::abs(GetTransform().GetScale().y) * camera.GetPixelsPerUnit();
    // Pictures made for 40 pixels are kept while 18 to 48 are wanted.
    const bool fits = m_Pixels && wanted <= float(m_Pixels) * 1.2f && wanted >= float(m_Pixels) * 0.45f;
    const int pixels = fits ? m_Pixels : GlyphAtlas::RoundPixels(wanted);
    const GlyphAtlas& atlas = GetFont()->GetAtlas();
    // If the atlas begins anew during a pass, places found before that are stale, and a second
    // pass replaces them. The limit ends this for a text that makes the atlas begin anew each
    // time; the version noted is then an old one, so the next call tries again.
    for (int tries = 0; tries < 2 && (pixels != m_Pixels || m_AtlasVersion != atlas.GetVersion()); ++tries) {
        m_AtlasVersion = atlas.GetVersion(); // it may be full, and begin anew in the middle of this text
        FindPictures(pixels, pieces);
    }
}

void TextGraphic::FindPictures(int pixels, std::vector<Piece>& pieces) {
    m_Pixels = pixels;
    pieces.clear();
    GlyphAtlas& atlas = GetFont()->GetAtlas();
    for (const TextBlock::Letter& letter : m_Letters) {
        const GlyphAtlas::Glyph& found = atlas.Find(*letter.face, letter.glyph, pixels, letter.style);
        if (found.width <= 0.0f) continue;
        // The glyph's measures are for size 1, so they are scaled by m_Size, not by the pixels of
        // the picture: another picture size leaves the letters where they are.
        pieces.push_back({{letter.position.x + found.left * m_Size, letter.position.y + found.bottom * m_Size,
                           found.width * m_Size, found.height * m_Size},
                          found.place});
    }
}

} // namespace Engine
