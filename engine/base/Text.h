#pragma once
// Conversions between numbers and text that are the same in every language of the machine, and small text tools.

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine::Text {

// "True" and "False", the shortest number that reads back the same, whole numbers without a point.
std::string From(bool value);
std::string From(int value);
std::string From(unsigned value);
std::string From(long value);
std::string From(unsigned long value);
std::string From(long long value);
std::string From(unsigned long long value);
std::string From(float value);
std::string From(double value);
inline std::string From(std::string value) {
    return value;
}
inline std::string From(std::string_view value) {
    return std::string(value);
}
inline std::string From(const char* value) {
    return value ? value : "";
}

// The whole text must be one number, or there is none.
std::optional<int> ToInt(std::string_view text);
std::optional<int64_t> ToInt64(std::string_view text);
std::optional<float> ToFloat(std::string_view text);
std::optional<double> ToDouble(std::string_view text);

std::string FormatAll(std::string_view pattern, const std::string* arguments, size_t count);
// Puts the arguments in place of {0}, {1} …; other braces stay as they are.
template <class... Arguments>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
    if constexpr (sizeof...(arguments) == 0) {
        return std::string(pattern);
    } else {
        const std::string texts[] = {From(arguments)...};
        return FormatAll(pattern, texts, sizeof...(arguments));
    }
}

std::string_view Trimmed(std::string_view text);
// Empty parts are kept: "a,,b" gives three.
std::vector<std::string_view> Split(std::string_view text, char separator);
std::string Replaced(std::string_view text, std::string_view what, std::string_view by);
// ASCII letters only, whatever the machine's language.
std::string Lower(std::string_view text);
std::string Upper(std::string_view text);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);
// As in a dictionary: apple, Apple, banana. Negative when a comes first, 0 only for equal texts.
// Signed files depend on this order, whatever the machine's language: never change it.
int CompareWords(std::string_view a, std::string_view b);

// Text is UTF-8 everywhere. Bytes that aren't valid become U+FFFD.
std::vector<char32_t> ToCodePoints(std::string_view utf8);
void AppendCodePoint(std::string& utf8, char32_t codePoint);

} // namespace Engine::Text
