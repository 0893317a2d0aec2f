/*
 * Lays out a text and draws it as one quad per visible glyph. Changes only mark the layout as
 * outdated; Arrange makes it when GetBounds or Draw next needs it. Draw then chooses a pixel size
 * and has FindLetters fetch the glyphs' places from the font's atlas, again only when the layout,
 * the size or the atlas's version changed. Layout is in the object's own space, so moving the
 * object or changing its color costs no new one.
 */
#include "engine/graphics/text/TextMesh.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextShaper.h"
#include "engine/scene/Transform.h"

namespace Engine {

// The numbers are those of the enum, and Arrange reckons with them: a new order would move texts.
EnumMembers MembersOf(TextAnchor) {
    return {{"UpperLeft", 0},   {"UpperCenter", 1}, {"UpperRight", 2},  {"MiddleLeft", 3}, {"MiddleCenter", 4},
            {"MiddleRight", 5}, {"LowerLeft", 6},   {"LowerCenter", 7}, {"LowerRight", 8}};
}

EnumMembers MembersOf(TextAlignment) {
    return {{"Left", 0}, {"Center", 1}, {"Right", 2}};
}

void TextMesh::Describe(Class<TextMesh>& type) {
    type.Base<Renderer>()
        .Property("text", &TextMesh::GetText, &TextMesh::SetText)
        .Field("font", &TextMesh::m_Font)
        .Field("fontSize", &TextMesh::m_FontSize)
        .Field("characterSize", &TextMesh::m_CharacterSize)
        .Field("lineSpacing", &TextMesh::m_LineSpacing)
        .Field("style", &TextMesh::m_Style)
        .Field("anchor", &TextMesh::m_Anchor)
        .Field("alignment", &TextMesh::m_Alignment)
        .Field("color", &TextMesh::m_Color);
}

TextMesh::TextMesh() = default;
TextMesh::~TextMesh() = default;

void TextMesh::OnLoaded() {
    if (!m_Font) m_Font = Font::GetStandard();
    // Fields are described by their members and not by the setters, so nothing else marks the
    // layout as outdated after loading.
    m_IsArranged = false;
    if (m_Font && !GetSharedMaterial()) SetSharedMaterial(m_Font->GetMaterial());
}

void TextMesh::SetText(std::string_view text) {
    if (m_Text == text) return;
    m_Text = text;
    m_IsArranged = false;
}

void TextMesh::SetFont(std::shared_ptr<Font> font) {
    if (m_Font == font) return;
    // Asked while the old font is still there: a material that is missing or the old font's gives
    // way to the new font's, any other stays.
    bool isPlain = !GetSharedMaterial() || (m_Font && GetSharedMaterial() == m_Font->GetMaterial());
    m_Font = std::move(font);
    m_IsArranged = false;
    if (isPlain && m_Font) SetSharedMaterial(m_Font->GetMaterial());
}

void TextMesh::SetFontSize(int size) {
    m_FontSize = size;
    m_IsArranged = false;
}

void TextMesh::SetCharacterSize(float size) {
    m_CharacterSize = size;
    m_IsArranged = false;
}

void TextMesh::SetAnchor(TextAnchor anchor) {
    m_Anchor = anchor;
    m_IsArranged = false;
}

void TextMesh::SetAlignment(TextAlignment alignment) {
    m_Alignment = alignment;
    m_IsArranged = false;
}

Bounds TextMesh::GetBounds() const {
    Arrange();
    return MoveBounds(m_LocalBounds, GetTransform().GetMatrix());
}

void TextMesh::Arrange() const {
    if (m_IsArranged) return;
    m_IsArranged = true;
    m_Lines.clear();
    m_LineStarts.clear();
    m_LocalBounds = {};
    // No size fits 0, so the next Draw finds its letters anew.
    m_Pixels = 0;
    if (!m_Font || m_Text.empty()) return;

    float size = GetLetterHeight(), width = 0.0f;
    for (std::string_view line : Text::Split(m_Text, '\n')) {
        if (line.ends_with('\r')) line.remove_suffix(1);
        m_Lines.push_back(TextShaper::Shape(line, m_Font->GetFaces(), m_Style));
        width = std::max(width, m_Lines.back().width * size);
    }
    float lineHeight = m_Font->GetLineHeight() * m_LineSpacing * size;
    float ascent = m_Font->GetAscent() * size, descent = m_Font->GetDescent() * size;
    // Between n lines there are n - 1 steps: with ascent 32, descent 8 and a line height of 48,
    // three lines are 40 + 96 = 136 high.
    float height = ascent + descent + lineHeight * (m_Lines.size() - 1);
    // The anchors stand in rows of three, so the remainder is the column and the quotient the row.
    // UpperLeft (0) gives left 0 and top 0, MiddleCenter (4) half the width and height, LowerRight
    // (8) the whole of both.
    float left = -width * 0.5f * (int(m_Anchor) % 3), top = height * 0.5f * (int(m_Anchor) / 3);
    for (size_t i = 0; i < m_Lines.size(); ++i) {
        float room = width - m_Lines[i].width * size;
        // Alignment 0, 1 or 2 takes none, half or all of the spare room: a line of 60 in a text of
        // 100 begins 0, 20 or 40 further right. Its height is that of the line the letters stand
        // on.
        m_LineStarts.push_back({left + room * 0.5f * int(m_Alignment), top - ascent - lineHeight * i});
    }
    m_LocalBounds = Bounds::FromCorners({left, top - height}, {left + width, top});
}

void TextMesh::Draw(Painter& painter, const Camera& camera) {
    Arrange();
    if (m_Lines.empty()) return;
    // Drawn in about the size in which it is seen; one that grows or shrinks a little keeps its letters.
    float wanted = GetLetterHeight() * std::abs(GetTransform().GetScale().y) * camera.GetPixelsPerUnit();
    // Letters drawn at 40 pixels serve from 18 to 48.
    bool fits = m_Pixels && wanted <= m_Pixels * 1.2f && wanted >= m_Pixels * 0.45f;
    GlyphAtlas& atlas = m_Font->GetAtlas();
    int pixels = fits ? m_Pixels : GlyphAtlas::RoundPixels(wanted);
    // The atlas is shared with other texts of the font, and any of them may have made it begin
    // anew since the last Draw.
    if (pixels != m_Pixels || m_AtlasVersion != atlas.GetVersion()) {
        m_AtlasVersion = atlas.GetVersion();
        FindLetters(pixels);
        if (m_AtlasVersion != atlas.GetVersion()) { // it was full and began anew in the middle of this text
            m_AtlasVersion = atlas.GetVersion();
            FindLetters(pixels);
        }
    }
    // A material with another texture is copied before it is changed, so that others who share it
    // keep theirs. The font's own already has the atlas's texture and stays shared.
    if (GetSharedMaterial()->GetTexture() != atlas.GetTexture()) GetMaterial()->SetTexture(atlas.GetTexture());

    const Matrix& matrix = GetTransform().GetMatrix();
    Color color = m_Color * GetSharedMaterial()->GetTint();
    // Each letter fills four vertices, from the lower left corner by way of the upper left and
    // upper right to the lower right, and the picture's corners have to go in the same order.
    Painter::Vertex* vertex = painter.AddQuads(*GetSharedMaterial(), m_Letters.size());
    for (const Letter& letter : m_Letters) {
        const Rect &place = letter.place, &picture = letter.picture;
        *vertex++ = {matrix.Point({place.x, place.y}), {picture.x, picture.y}, color};
        *vertex++ = {matrix.Point({place.x, place.Top()}), {picture.x, picture.Top()}, color};
        *vertex++ = {matrix.Point({place.Right(), place.Top()}), {picture.Right(), picture.Top()}, color};
        *vertex++ = {matrix.Point({place.Right(), place.y}), {picture.Right(), picture.y}, color};
    }
}

void TextMesh::FindLetters(int pixels) {
    m_Pixels = pixels;
    m_Letters.clear();
    float size = GetLetterHeight();
    for (size_t i = 0; i < m_Lines.size(); ++i)
        for (const ShapedGlyph& glyph : m_Lines[i].glyphs) {
            const GlyphAtlas::Glyph& found = m_Font->GetAtlas().Find(*glyph.face, glyph.glyph, pixels, m_Style);
            // Blanks have already moved the next letter on in the shaping and need no quad.
            if (found.width <= 0.0f) continue;
            // Shaped positions and the atlas's measures are for letters of size 1, hence the
            // factor here and below.
            Vector2 origin = m_LineStarts[i] + glyph.position * size;
            m_Letters.push_back({{origin.x + found.left * size, origin.y + found.bottom * size, found.width * size,
                                  found.height * size},
                                 found.place});
        }
}

} // namespace Engine
