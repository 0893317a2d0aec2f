/*
 * Wraps text by filling each line with words until the next one doesn't fit, measured by the
 * caller's function. FormatMultiline takes the text apart at its line feeds, wraps each paragraph
 * by itself and puts them together again. The lookups give the caller's default when there is no
 * localization service.
 */
#include "gameui/texts/LocalizedTextUtility.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Text.h"
#include "localization/locales/ILocalizationService.h"

#include <utility>

namespace Text = Engine::Text;

std::vector<std::string> LocalizedTextUtility::SplitLines(std::string_view text, float lineWidth,
                                                          const WidthFunction& getWidth) {
    if (!getWidth) throw std::invalid_argument("Lines can't be split without a way to measure them.");
    if (lineWidth < 0.0f) throw std::invalid_argument("A line can't be narrower than nothing.");
    std::vector<std::string> lines;
    std::string line;
    float total = 0.0f;
    // Both kinds of break become plain spaces, so that one split finds them all.
    const std::string words = Text::Replaced(text, ZERO_WIDTH_SPACE, SPACE);
    for (std::string_view word : Text::Split(words, ' ')) {
        word = Text::Trimmed(word);
        if (word.empty()) continue;
        // Each word is measured with a space behind it, so the last space of a line counts towards
        // its width too.
        const std::string piece = std::string(word) + " ";
        const float width = getWidth(piece);
        total += width;
        // Reaching the width already breaks the line. For a width of 100, pieces of 40, 40 and 40
        // make 80 and then 120, so the third starts a new line with a total of 40.
        if (total >= lineWidth) {
            // Nothing is added when the first word alone is too wide, which avoids an empty line
            // before it.
            if (!line.empty()) lines.emplace_back(Text::Trimmed(line));
            line.clear();
            total = width;
        }
        line += piece;
    }
    if (!line.empty()) lines.emplace_back(Text::Trimmed(line));
    return lines;
}

std::string LocalizedTextUtility::JoinLines(const std::vector<std::string>& lines) {
    std::string text;
    for (const std::string& line : lines)
        text += line + "\n";
    // Takes off the line feed behind the last line.
    return std::string(Text::Trimmed(text));
}

std::string LocalizedTextUtility::FormatMultiline(std::string_view text, float lineWidth,
                                                  const WidthFunction& getWidth) {
    std::string wrapped;
    bool isFirst = true;
    for (std::string_view paragraph : Text::Split(text, '\n')) {
        // The line feed goes before each paragraph but the first, so an empty paragraph still
        // keeps its own.
        if (!std::exchange(isFirst, false)) wrapped += "\n";
        wrapped += JoinLines(SplitLines(paragraph, lineWidth, getWidth));
    }
    return wrapped;
}

std::string LocalizedTextUtility::GetLocalizedText(std::string_view key, std::string_view defaultText) {
    const auto* localization = CoreServices::Get<ILocalizationService>();
    return localization ? localization->GetText(key, defaultText) : std::string(defaultText);
}

void LocalizedTextUtility::AddToList(std::string& list, std::string_view item, std::string_view key) {
    // The first item stands alone, without the pattern. After that the whole list so far is {0}:
    // "kiwi, mango" and "fig" give "kiwi, mango, fig".
    list = list.empty() ? std::string(item) : Text::Format(GetLocalizedText(key, "{0}, {1}"), list, item);
}
