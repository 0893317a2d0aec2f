/*
 * Writes vectors as text and reads them back, with a zero result and a warning where reading
 * fails.
 */
#include "core/extensions/VectorExtensions.h"

#include "engine/base/Log.h"

#include <charconv>

using namespace Engine;

// Seven significant digits with a point in every language, and no zeros at the end: 0.1f gives
// "0.1", 12345678 gives "1.234568e+07". The longest form stays far below 32 characters; to_chars
// writes no final zero, so its end pointer sets the length.
static std::string Written(float number) {
    char text[32];
    return std::string(text, std::to_chars(text, std::end(text), number, std::chars_format::general, 7).ptr);
}

static std::string WithoutParentheses(std::string_view text) {
    std::string bare(text);
    std::erase_if(bare, [](char c) { return c == '(' || c == ')'; });
    return bare;
}

std::string VectorExtensions::ToInvariantString(Vector3 v) {
    return Text::Format("({0}, {1}, {2})", Written(v.x), Written(v.y), Written(v.z));
}

std::string VectorExtensions::ToInvariantString(Vector2 v) {
    return Text::Format("({0}, {1})", Written(v.x), Written(v.y));
}

Vector3 VectorExtensions::Parse(std::string_view text) {
    const std::string bare = WithoutParentheses(text);
    const auto parts = Text::Split(bare, ',');
    // Further parts are ignored: "(1, 2, 3, 4)" gives 1, 2, 3. If one of the first three can't be
    // read, the whole vector is zero.
    if (parts.size() >= 3) {
        const auto x = Text::ToFloat(Text::Trimmed(parts[0]));
        const auto y = Text::ToFloat(Text::Trimmed(parts[1]));
        const auto z = Text::ToFloat(Text::Trimmed(parts[2]));
        if (x && y && z) return {*x, *y, *z};
    }
    Log::Warning("Cannot parse vectorString: {0}", text);
    return {};
}

std::array<int, 2> VectorExtensions::ParseInts(std::string_view text) {
    const std::string bare = WithoutParentheses(text);
    const auto parts = Text::Split(bare, ',');
    // Stricter than Parse: exactly two parts, both whole numbers.
    if (parts.size() == 2) {
        const auto x = Text::ToInt(Text::Trimmed(parts[0]));
        const auto y = Text::ToInt(Text::Trimmed(parts[1]));
        if (x && y) return {*x, *y};
    }
    Log::Warning("Cannot parse vectorString: {0}", bare);
    return {};
}
