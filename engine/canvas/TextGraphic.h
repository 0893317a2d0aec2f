#pragma once
// A text on a canvas, set into its rectangle. Owned by its scene object.

#include "engine/base/Probes.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/TextBlock.h"
#include "engine/data/FieldType.h"

namespace Engine {

class Font;
enum class TextAnchor;

enum class HorizontalOverflow { Wrap, Overflow };
inline EnumMembers MembersOf(HorizontalOverflow) {
    return {{"Wrap", 0}, {"Overflow", 1}};
}
enum class VerticalOverflow { Truncate, Overflow };
inline EnumMembers MembersOf(VerticalOverflow) {
    return {{"Truncate", 0}, {"Overflow", 1}};
}

struct FontData {
    std::shared_ptr<Font> font; // none: the standard one
    int size = 32;
    FontStyle style = FontStyle::Normal;
    TextAnchor alignment{}; // upper left
    float lineSpacing = 1.0f;
    bool isRich = true;
    // The largest size between these two in which all of it has room.
    bool isBestFit = false;
    int minSize = 10, maxSize = 40;
    HorizontalOverflow horizontalOverflow = HorizontalOverflow::Wrap;
    VerticalOverflow verticalOverflow = VerticalOverflow::Truncate;

    static void Describe(Class<FontData>& type);
    bool operator==(const FontData&) const = default;
};

class TextGraphic : public Graphic, public ShownText {
public:
    static void Describe(Class<TextGraphic>& type);

    const std::string& GetText() const { return m_Text; }
    void SetText(std::string_view text);
    const FontData& GetFontData() const { return m_FontData; }
    void SetFontData(const FontData& fontData);
    std::string GetShownText() const override { return GetBlock().GetPlainText(); }

    // What it needs in its present size, without breaking lines.
    float GetPreferredWidth() const;
    // What it needs in lines as wide as its rectangle.
    float GetPreferredHeight() const;

protected:
    // The size in which its letters stand now; 0 if it shows none.
    float GetShownSize() const { return m_Letters.empty() ? 0.0f : m_Size; }

    void BuildShape(std::vector<Piece>& pieces) override;
    std::shared_ptr<Material> GetPictureMaterial() override;
    void Prepare(const Camera& camera, std::vector<Piece>& pieces) override;
    LayoutWishes GetLayoutWishes(Axis axis) const override;

private:
    template <auto Member>
    auto Get() const {
        return m_FontData.*Member;
    }
    template <auto Member, class T>
    void Set(T value) {
        FontData changed = m_FontData;
        changed.*Member = value;
        SetFontData(changed);
    }
    void MarkTextChanged();
    // The one that was set, else the standard one; none if there is none.
    Font* GetFont() const;
    // The text, measured; a const method may still have to measure it.
    TextBlock& GetBlock() const;
    int FindSize(Vector2 room) const;
    float GetHeight(size_t lines) const; // for letters of size 1
    void FindPictures(int pixels, std::vector<Piece>& pieces);

    std::string m_Text;
    FontData m_FontData;

    mutable std::shared_ptr<Font> m_Font;
    mutable TextBlock m_Block;
    mutable bool m_IsMeasured = false;
    std::vector<TextBlock::Letter> m_Letters; // in the rectangle's space
    float m_Size = 0.0f;                      // in which they stand there
    int m_Pixels = 0;                         // the height in which they were drawn; 0 when they must be found anew
    uint32_t m_AtlasVersion = 0;
};

} // namespace Engine
