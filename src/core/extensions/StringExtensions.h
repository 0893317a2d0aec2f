#pragma once
// Tools for texts: letter case, searches under a comparison, and names of enumerations.

#include "engine/data/FieldType.h"

#include <string>
#include <string_view>
#include <vector>

// Texts are compared by their characters in every language; the odd ones ignore the case of English letters.
enum class StringComparison {
    CurrentCulture = 0,
    CurrentCultureIgnoreCase = 1,
    InvariantCulture = 2,
    InvariantCultureIgnoreCase = 3,
    Ordinal = 4,
    OrdinalIgnoreCase = 5
};

class StringExtensions {
public:
    // "LATN" gives "Latn"; with a blank as delimiter "hello world" gives "Hello World".
    static std::string ToTitleCaseInvariant(std::string_view text, char delimiter);

    // By name, by several names with commas between them, or by number.
    template <class TEnum>
    static bool TryParse(std::string_view text, bool ignoreCase, TEnum& result) {
        auto value = ParseMembers(Engine::GetMembers<TEnum>(), text, ignoreCase);
        result = TEnum(value.value_or(0));
        return value.has_value();
    }

    static bool Contains(std::string_view text, std::string_view substring, StringComparison comparison);
    static bool StartsWithAnyOf(std::string_view text, const std::vector<std::string>& prefixes,
                                StringComparison comparison);
    static bool EndsWithAnyOf(std::string_view text, const std::vector<std::string>& suffixes,
                              StringComparison comparison);
    static bool ContainsAnyOf(std::string_view text, const std::vector<std::string>& substrings,
                              StringComparison comparison);

private:
    static std::optional<int> ParseMembers(const Engine::EnumMembers& members, std::string_view text, bool ignoreCase);
};

// Between the data's names and the names of files: GO_TO_MAIN_MENU and GoToMainMenu.
class EnumExtensions {
public:
    static std::string EnumToAssetName(std::string_view text);
    static std::string AssetNameToEnum(std::string_view text); // "Step2" gives STEP_2, "ABC" gives A_B_C
};
