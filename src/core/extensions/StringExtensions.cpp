/*
 * Changes the letter case of names, reads enumeration members from text and looks for any of
 * several parts in a text. The searches all end in IsAnyOf, which folds both sides by the
 * comparison and leaves the test itself to a small function that the caller hands in. The two
 * functions for asset names go opposite ways between words joined by underscores and words marked
 * by capitals. Nothing here keeps state between calls.
 */
#include "core/extensions/StringExtensions.h"

#include "engine/base/Text.h"

#include <algorithm>

using namespace Engine;

namespace {

// English letters only, whatever the machine's language.
bool IsLower(char c) {
    return c >= 'a' && c <= 'z';
}
bool IsUpper(char c) {
    return c >= 'A' && c <= 'Z';
}
bool IsLetter(char c) {
    return IsLower(c) || IsUpper(c);
}
char ToUpper(char c) {
    return IsLower(c) ? char(c - 'a' + 'A') : c;
}
char ToLower(char c) {
    return IsUpper(c) ? char(c - 'A' + 'a') : c;
}

// The parity of the enumerator decides: 3 folds, while 2 and 4 leave the text as it is. A new
// enumerator has to keep to this.
std::string Folded(std::string_view text, StringComparison comparison) {
    return int(comparison) % 2 == 1 ? Text::Lower(text) : std::string(text);
}

// The text is folded once, each part when its turn comes. An empty list gives false; an empty part
// matches any text in all three searches.
bool IsAnyOf(std::string_view text, const std::vector<std::string>& parts, StringComparison comparison,
             bool (*matches)(std::string_view text, std::string_view part)) {
    const std::string folded = Folded(text, comparison);
    return std::ranges::any_of(parts,
                               [&](const std::string& part) { return matches(folded, Folded(part, comparison)); });
}

} // namespace

std::string StringExtensions::ToTitleCaseInvariant(std::string_view text, char delimiter) {
    std::string title(text);
    for (size_t i = 0; i < title.size(); ++i) {
        // A run of delimiters starts no word, only the first other character after it does.
        const bool beginsWord = i == 0 || (title[i - 1] == delimiter && title[i] != delimiter);
        title[i] = beginsWord ? ToUpper(title[i]) : ToLower(title[i]);
    }
    return title;
}

std::optional<int> StringExtensions::ParseMembers(const EnumMembers& members, std::string_view text, bool ignoreCase) {
    text = Text::Trimmed(text);
    // A number is taken as it stands, without a check that some member has this value.
    if (auto number = Text::ToInt(text)) return number;
    int combined = 0;
    for (std::string_view part : Text::Split(text, ',')) {
        const std::string_view name = Text::Trimmed(part);
        auto found = std::ranges::find_if(members, [&](const EnumMember& member) {
            return ignoreCase ? Text::EqualsIgnoringCase(name, member.name) : name == member.name;
        });
        // One unknown name spoils the whole text, and what was combined so far is dropped.
        if (found == members.end()) return std::nullopt;
        // Members are joined as bits: the values 1 and 4 give 5.
        combined |= found->value;
    }
    return combined;
}

bool StringExtensions::Contains(std::string_view text, std::string_view substring, StringComparison comparison) {
    return ContainsAnyOf(text, {std::string(substring)}, comparison);
}

bool StringExtensions::StartsWithAnyOf(std::string_view text, const std::vector<std::string>& prefixes,
                                       StringComparison comparison) {
    return IsAnyOf(text, prefixes, comparison,
                   [](std::string_view whole, std::string_view part) { return whole.starts_with(part); });
}

bool StringExtensions::EndsWithAnyOf(std::string_view text, const std::vector<std::string>& suffixes,
                                     StringComparison comparison) {
    return IsAnyOf(text, suffixes, comparison,
                   [](std::string_view whole, std::string_view part) { return whole.ends_with(part); });
}

bool StringExtensions::ContainsAnyOf(std::string_view text, const std::vector<std::string>& substrings,
                                     StringComparison comparison) {
    return IsAnyOf(text, substrings, comparison, [](std::string_view whole, std::string_view part) {
        return whole.find(part) != std::string_view::npos;
    });
}

std::string EnumExtensions::EnumToAssetName(std::string_view text) {
    std::string name;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '_') continue;
        // Looks back in the source, where the underscores still stand: in MAIN_MENU the second M
        // follows one and stays large, while the A before it becomes small.
        name += i == 0 || text[i - 1] == '_' ? ToUpper(text[i]) : ToLower(text[i]);
    }
    return name;
}

std::string EnumExtensions::AssetNameToEnum(std::string_view text) {
    std::string name;
    for (size_t i = 0; i < text.size(); ++i) {
        // After a letter, whatever isn't a small letter starts a new word. After a digit nothing
        // does: "Step12" gives STEP_12 and "Level2Boss" gives LEVEL_2BOSS.
        if (i > 0 && IsLetter(text[i - 1]) && !IsLower(text[i])) name += '_';
        name += ToUpper(text[i]);
    }
    return name;
}
