#pragma once
// Shows text in the world. Its box is right as soon as the text is set, also while its object is switched off.
// Lines break only where the text says so.

#include "engine/base/Probes.h"
#include "engine/data/FieldType.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/graphics/text/FontFace.h"

#include <string>

namespace Engine {

class Font;
class GlyphAtlas;
struct ShapedLine;

// The point of the text that stands at the object's place, row by row.
enum class TextAnchor {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
EnumMembers MembersOf(TextAnchor);
enum class TextAlignment { Left, Center, Right };
EnumMembers MembersOf(TextAlignment);

class TextMesh : public Renderer, public ShownText {
public:
    static void Describe(Class<TextMesh>& type);
    TextMesh();
    ~TextMesh() override;

    const std::string& GetText() const { return m_Text; }
    void SetText(std::string_view text);
    const std::shared_ptr<Font>& GetFont() const { return m_Font; }
    // Its material follows, unless that is one of its own.
    void SetFont(std::shared_ptr<Font> font);
    // The height of the letters is the font size times a tenth of the character size.
    int GetFontSize() const { return m_FontSize; }
    void SetFontSize(int size);
    float GetCharacterSize() const { return m_CharacterSize; }
    void SetCharacterSize(float size);
    float GetLineSpacing() const { return m_LineSpacing; }
    TextAnchor GetAnchor() const { return m_Anchor; }
    void SetAnchor(TextAnchor anchor);
    TextAlignment GetAlignment() const { return m_Alignment; }
    void SetAlignment(TextAlignment alignment);
    // Multiplied by that of the material.
    Color GetColor() const { return m_Color; }
    void SetColor(Color color) { m_Color = color; }

    Bounds GetBounds() const override;
    void Draw(Painter& painter, const Camera& camera) override;
    std::string GetShownText() const override { return m_Text; }

protected:
    void OnLoaded() override;

private:
    struct Letter {
        Rect place;   // in the object's own space
        Rect picture; // in the font's texture
    };
    float GetLetterHeight() const { return m_FontSize * m_CharacterSize * 0.1f; }
    void Arrange() const;
    void FindLetters(int pixels);

    std::string m_Text;
    std::shared_ptr<Font> m_Font;
    int m_FontSize = 40;
    float m_CharacterSize = 10.0f;
    float m_LineSpacing = 1.0f;
    FontStyle m_Style = FontStyle::Normal;
    TextAnchor m_Anchor = TextAnchor::MiddleCenter;
    TextAlignment m_Alignment = TextAlignment::Center;
    Color m_Color;

    mutable bool m_IsArranged = false;
    mutable std::vector<ShapedLine> m_Lines;
    mutable std::vector<Vector2> m_LineStarts;
    mutable Bounds m_LocalBounds;
    std::vector<Letter> m_Letters;
    mutable int m_Pixels = 0; // the height in which the letters were drawn; 0 when they must be found anew
    uint32_t m_AtlasVersion = 0;
};

} // namespace Engine
