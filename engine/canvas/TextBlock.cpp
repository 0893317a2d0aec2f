/*
 * Finds where a text's lines end and where their letters stand. SetText reduces the text to plain
 * bytes and notes for each its style, its advance and the break behind it. Break works on these
 * numbers alone, so it can be repeated for other widths without shaping again. Shape takes a line
 * of the latest Break and shapes it anew for its glyphs.
 */
#include "engine/canvas/TextBlock.h"

#include "engine/graphics/text/TextShaper.h"

#include <linebreak.h>

#include <algorithm>
#include <numeric>

namespace Engine {

namespace {
constexpr std::string_view BreakMark = "\u200B"; // a blank without width
}

void TextBlock::SetText(std::string_view text, std::vector<std::shared_ptr<FontFace>> faces, FontStyle style,
                        bool isRich) {
    m_Faces = std::move(faces);
    m_Lines.clear();
    if (isRich) {
        ReadRichText(text, style);
    } else {
        m_Text = text;
        m_Styles.assign(text.size(), style);
    }
    m_Advances.assign(m_Text.size(), 0.0f);
    m_Breaks.assign(m_Text.size(), LINEBREAK_NOBREAK);
    static const bool isReady = (init_linebreak(), true);
    if (isReady && !m_Text.empty())
        set_linebreaks_utf8(reinterpret_cast<const utf8_t*>(m_Text.data()), m_Text.size(), "", m_Breaks.data());
    if (m_Text.find(BreakMark) != std::string::npos) KeepMarkedBreaks();
    for (size_t begin = 0; begin < m_Text.size();) {
        const size_t end = std::min(m_Text.find('\n', begin), m_Text.size());
        MeasureParagraph(uint32_t(begin), uint32_t(end));
        begin = end + 1;
    }
}

void TextBlock::KeepMarkedBreaks() {
    // The mark takes three bytes and its break stands at the last of them, which is where
    // ends_with matches. Breaks that must be taken stay as they are.
    for (size_t i = 0; i < m_Text.size(); ++i)
        if (m_Text[i] != ' ' && !std::string_view(m_Text).substr(0, i + 1).ends_with(BreakMark))
            if (m_Breaks[i] == LINEBREAK_ALLOWBREAK) m_Breaks[i] = LINEBREAK_NOBREAK;
}

void TextBlock::ReadRichText(std::string_view text, FontStyle style) {
    struct Tag {
        std::string_view text;
        FontStyle style;
        int change;
    };
    constexpr Tag tags[] = {{"<b>", FontStyle::Bold, 1},
                            {"</b>", FontStyle::Bold, -1},
                            {"<i>", FontStyle::Italic, 1},
                            {"</i>", FontStyle::Italic, -1}};
    m_Text.clear();
    m_Styles.clear();
    int depths[4] = {};
    while (!text.empty()) {
        const Tag* tag =
            std::find_if(std::begin(tags), std::end(tags), [&](const Tag& one) { return text.starts_with(one.text); });
        if (tag != std::end(tags)) {
            // Nested tags are counted: after two opening bold tags and one closing, the text is
            // still bold. One closing too many stops at zero, and can't take away the style given
            // for the whole text.
            int& depth = depths[int(tag->style)];
            depth = std::max(0, depth + tag->change);
            text.remove_prefix(tag->text.size());
            continue;
        }
        int present = int(style);
        for (FontStyle added : {FontStyle::Bold, FontStyle::Italic})
            if (depths[int(added)] > 0) present |= int(added);
        m_Text += text.front();
        m_Styles.push_back(FontStyle(present));
        text.remove_prefix(1);
    }
}

float TextBlock::GetGrowth(uint32_t byte) const {
    return int(m_Styles[byte]) & int(FontStyle::Bold) ? FontFace::BoldGrowth : 0.0f;
}

void TextBlock::MeasureParagraph(uint32_t begin, uint32_t end) {
    const std::string_view paragraph = std::string_view(m_Text).substr(begin, end - begin);
    for (const ShapedGlyph& glyph : TextShaper::Shape(paragraph, m_Faces, FontStyle::Normal).glyphs) {
        const uint32_t byte = begin + glyph.character;
        // Added up, as one character may become several glyphs. Glyphs without an advance don't
        // grow; Shape keeps to the same rule, so that widths and positions agree.
        m_Advances[byte] += glyph.advance + (glyph.advance > 0.0f ? GetGrowth(byte) : 0.0f);
    }
}

bool TextBlock::Break(float width) {
    m_Lines.clear();
    bool areWordsWhole = true;
    // The size itself is included: an empty text gives one empty line, and a newline at the end
    // gives one more.
    for (size_t begin = 0; begin <= m_Text.size();) {
        const size_t end = std::min(m_Text.find('\n', begin), m_Text.size());
        areWordsWhole &= BreakParagraph(uint32_t(begin), uint32_t(end), width + 1e-4f);
        begin = end + 1;
    }
    return areWordsWhole;
}

void TextBlock::BreakEvenly(float width) {
    if (!Break(width) || m_Lines.size() < 2) return;
    const size_t lines = m_Lines.size();
    float tooNarrow = 0.0f;
    // Keeps a width that works and one that is too narrow, and halves the gap eight times, to
    // 1/256 of the first width. If 10 gives two lines, 5 is tried; if that gives three, 7.5 is
    // next.
    for (int tries = 0; tries < 8; ++tries) {
        const float middle = (width + tooNarrow) * 0.5f;
        (Break(middle) && m_Lines.size() == lines ? width : tooNarrow) = middle;
    }
    // The last try may have failed, so the lines are made once more for the width that worked.
    Break(width);
}

bool TextBlock::BreakParagraph(uint32_t begin, uint32_t end, float width) {
    bool areWordsWhole = true;
    uint32_t lastBreak = begin;
    float present = 0.0f;
    // With advances of 1 and a width of 4, "aa bbb" overflows at its second b, is cut behind the
    // blank, and goes on with the width of one b. The later bytes of a character have no advance,
    // so they don't cause a cut.
    for (uint32_t i = begin; i < end; ++i) {
        // Blanks may hang over the end of a line.
        if (present + m_Advances[i] > width && m_Advances[i] > 0.0f && m_Text[i] != ' ' && i > begin) {
            const bool isBetweenWords = lastBreak > begin;
            const uint32_t cut = isBetweenWords ? lastBreak : i;
            areWordsWhole &= isBetweenWords;
            AddLine(begin, cut);
            begin = lastBreak = cut;
            present = std::accumulate(m_Advances.begin() + cut, m_Advances.begin() + i, 0.0f);
        }
        present += m_Advances[i];
        if (m_Breaks[i] == LINEBREAK_ALLOWBREAK) lastBreak = i + 1;
    }
    AddLine(begin, end);
    return areWordsWhole;
}

void TextBlock::AddLine(uint32_t begin, uint32_t end) {
    // Blanks at the end don't count for the width, so they can't shift a line that is centred or
    // set to the right.
    while (end > begin && (m_Text[end - 1] == ' ' || m_Text[end - 1] == '\r'))
        --end;
    m_Lines.push_back({begin, end, std::accumulate(m_Advances.begin() + begin, m_Advances.begin() + end, 0.0f)});
}

float TextBlock::GetWidth() const {
    float widest = 0.0f;
    for (const Line& line : m_Lines)
        widest = std::max(widest, line.width);
    return widest;
}

void TextBlock::Shape(const Line& line, std::vector<Letter>& letters) const {
    const std::string_view text = std::string_view(m_Text).substr(line.begin, line.end - line.begin);
    float growth = 0.0f; // of the bold letters so far
    for (const ShapedGlyph& glyph : TextShaper::Shape(text, m_Faces, FontStyle::Normal).glyphs) {
        const uint32_t byte = line.begin + glyph.character;
        letters.push_back({glyph.face, glyph.glyph, m_Styles[byte], glyph.position + Vector2(growth, 0.0f)});
        // Added after the letter is placed: a bold letter moves those behind it, not itself.
        if (glyph.advance > 0.0f) growth += GetGrowth(byte);
    }
}

} // namespace Engine
