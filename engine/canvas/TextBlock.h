#pragma once
// A text that is broken into lines as narrow as its place, with bold and italic parts. Owned by the graphic that shows
// it. All lengths are for letters of size 1, so that one text is measured once and tried in many sizes.

#include "engine/graphics/text/FontFace.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class TextBlock {
public:
    // In a rich text, <b> and <i> add to the style; both are left out of what is shown.
    void SetText(std::string_view text, std::vector<std::shared_ptr<FontFace>> faces, FontStyle style, bool isRich);

    const std::string& GetPlainText() const { return m_Text; }

    struct Line {
        uint32_t begin, end; // bytes of the plain text
        float width;
    };
    // Between words and wherever else the script allows it. False if a word is too long and was cut.
    bool Break(float width);
    // Into as many lines, but of about the same length: no word is left alone in the last one.
    void BreakEvenly(float width);
    const std::vector<Line>& GetLines() const { return m_Lines; }
    float GetWidth() const; // of the widest line

    struct Letter {
        const FontFace* face;
        uint32_t glyph;
        FontStyle style;
        Vector2 position; // from the line's left end
    };
    // Adds the letters of a line, in the order in which they are seen.
    void Shape(const Line& line, std::vector<Letter>& letters) const;

private:
    // Whoever marked where Japanese words end doesn't want them cut elsewhere.
    void KeepMarkedBreaks();
    void ReadRichText(std::string_view text, FontStyle style);
    void MeasureParagraph(uint32_t begin, uint32_t end);
    bool BreakParagraph(uint32_t begin, uint32_t end, float width);
    void AddLine(uint32_t begin, uint32_t end);
    float GetGrowth(uint32_t byte) const;

    std::vector<std::shared_ptr<FontFace>> m_Faces;
    std::string m_Text;
    std::vector<FontStyle> m_Styles; // of each byte
    std::vector<float> m_Advances;   // of the character that begins at each byte
    std::vector<char> m_Breaks;      // what the library says of the place behind each byte
    std::vector<Line> m_Lines;
};

} // namespace Engine
