/*
 * Turns numbers into text and back through to_chars and from_chars, which ignore the locale, and
 * cuts, replaces, compares and decodes text. The number functions are thin fronts for three
 * templates; FormatAll gets its arguments already turned into text and reads the indices with
 * ToInt. Trimmed and Split return views into their argument, so that text must outlive them.
 * Malformed input doesn't throw: a bad number gives nullopt, bad UTF-8 gives U+FFFD.
 */
#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine::Text {

namespace {

template <class T>
std::string Written(T value) {
    char buffer[64];
    auto [end, error] = std::to_chars(buffer, buffer + sizeof buffer, value);
    return std::string(buffer, end);
}

template <class T>
std::string WrittenReal(T value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    if (value == 0) return "0"; // also for -0
    char buffer[512];
    T size = std::abs(value);
    // Plain digits for ordinary sizes, an exponent outside them: 0.00001 stays fixed, while 1e15
    // is written as 1e+15.
    auto form = size >= T(1e-5) && size < T(1e15) ? std::chars_format::fixed : std::chars_format::scientific;
    auto [end, error] = std::to_chars(buffer, buffer + sizeof buffer, value, form);
    return std::string(buffer, end);
}

template <class T>
std::optional<T> Parsed(std::string_view text) {
    // from_chars accepts no plus sign, so one is dropped here. "+5" gives 5; "+-5" keeps its plus
    // and fails.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    T value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // A number out of range sets the error, and a rest such as the x in "5x" leaves end short of
    // the text's end.
    if (error != std::errc() || end != text.data() + text.size() || text.empty()) return std::nullopt;
    return value;
}

// Bytes of multi-byte characters lie outside both ranges, so UTF-8 stays whole.
char LowerLetter(char c) {
    return c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c;
}
char UpperLetter(char c) {
    return c >= 'a' && c <= 'z' ? char(c - 'a' + 'A') : c;
}

} // namespace

std::string From(bool value) {
    return value ? "True" : "False";
}
std::string From(int value) {
    return Written(value);
}
std::string From(unsigned value) {
    return Written(value);
}
std::string From(long value) {
    return Written(value);
}
std::string From(unsigned long value) {
    return Written(value);
}
std::string From(long long value) {
    return Written(value);
}
std::string From(unsigned long long value) {
    return Written(value);
}
std::string From(float value) {
    return WrittenReal(value);
}
std::string From(double value) {
    return WrittenReal(value);
}

std::optional<int> ToInt(std::string_view text) {
    return Parsed<int>(text);
}
std::optional<int64_t> ToInt64(std::string_view text) {
    return Parsed<int64_t>(text);
}
std::optional<float> ToFloat(std::string_view text) {
    return Parsed<float>(text);
}
std::optional<double> ToDouble(std::string_view text) {
    return Parsed<double>(text);
}

// A brace that opens no valid index is copied alone and the scan goes on right behind it: "{{0}}"
// with the argument 7 gives "{7}". Inserted arguments aren't scanned again, so braces in them are
// harmless.
std::string FormatAll(std::string_view pattern, const std::string* arguments, size_t count) {
    std::string result;
    result.reserve(pattern.size() + 16 * count);
    for (size_t i = 0; i < pattern.size(); ++i) {
        if (pattern[i] == '{') {
            size_t close = pattern.find('}', i);
            if (close != std::string_view::npos) {
                auto index = ToInt(pattern.substr(i + 1, close - i - 1));
                if (index && *index >= 0 && size_t(*index) < count) {
                    result += arguments[*index];
                    i = close;
                    continue;
                }
            }
        }
        result += pattern[i];
    }
    return result;
}

std::string_view Trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n\f\v";
    size_t first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

// There is always at least one part: an empty text gives one empty part, and "a," gives "a" and an
// empty one.
std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (size_t start = 0;;) {
        size_t end = text.find(separator, start);
        parts.push_back(text.substr(start, end == std::string_view::npos ? end : end - start));
        if (end == std::string_view::npos) return parts;
        start = end + 1;
    }
}

std::string Replaced(std::string_view text, std::string_view what, std::string_view by) {
    std::string result;
    for (size_t start = 0;;) {
        // An empty search text would match everywhere without advancing, so it counts as not found
        // and the text comes back unchanged.
        size_t at = what.empty() ? std::string_view::npos : text.find(what, start);
        result += text.substr(start, at == std::string_view::npos ? at : at - start);
        if (at == std::string_view::npos) return result;
        result += by;
        // Goes on behind the match and never looks into what was inserted: "a" replaced by "aa" in
        // "aba" gives "aabaa" and ends.
        start = at + what.size();
    }
}

std::string Lower(std::string_view text) {
    std::string result(text);
    std::transform(result.begin(), result.end(), result.begin(), LowerLetter);
    return result;
}
std::string Upper(std::string_view text) {
    std::string result(text);
    std::transform(result.begin(), result.end(), result.begin(), UpperLetter);
    return result;
}
bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [](char x, char y) { return LowerLetter(x) == LowerLetter(y); });
}

int CompareWords(std::string_view a, std::string_view b) {
    const size_t shared = std::min(a.size(), b.size());
    for (size_t i = 0; i < shared; ++i) {
        // Compared as unsigned bytes, so that bytes from 0x80 on stand behind ASCII whether or not
        // char is signed here.
        const int difference = int(uint8_t(LowerLetter(a[i]))) - int(uint8_t(LowerLetter(b[i])));
        if (difference != 0) return difference;
    }
    if (a.size() != b.size()) return a.size() < b.size() ? -1 : 1;
    return b.compare(a); // small letters stand behind capitals in ASCII, and before them here
}

std::vector<char32_t> ToCodePoints(std::string_view utf8) {
    std::vector<char32_t> points;
    points.reserve(utf8.size());
    for (size_t i = 0; i < utf8.size();) {
        unsigned char lead = utf8[i++];
        // 0xC0 and 0xC1 could only begin overlong forms, and bytes from 0xF5 on would pass
        // 0x10FFFF. They give -1, as does a following byte without a lead.
        int following = lead < 0x80                   ? 0
                        : lead >= 0xC2 && lead < 0xE0 ? 1
                        : (lead & 0xF0) == 0xE0       ? 2
                        : lead >= 0xF0 && lead < 0xF5 ? 3
                                                      : -1;
        if (following <= 0) {
            points.push_back(following < 0 ? 0xFFFD : lead);
            continue;
        }
        // Keeps the lead's payload: 5, 4 or 3 bits for 1, 2 or 3 following bytes. E2 82 AC starts
        // with 2, becomes 0x82, then 0x20AC.
        char32_t point = lead & (0x3F >> following);
        int taken = 0;
        // Stops at the first byte that doesn't continue the character; that byte is then read as a
        // lead of its own. So E2 82 41 gives U+FFFD and A.
        while (taken < following && i + taken < utf8.size() && (utf8[i + taken] & 0xC0) == 0x80)
            point = point << 6 | (utf8[i + taken++] & 0x3F);
        const bool isWhole = taken == following;
        // Refuses a character written with more bytes than it needs, such as E0 80 80 for 0.
        // Two-byte forms were already checked by their lead.
        const bool isShortest = following == 1 || (following == 2 ? point >= 0x800 : point >= 0x10000);
        const bool isCharacter = point <= 0x10FFFF && (point < 0xD800 || point > 0xDFFF);
        points.push_back(isWhole && isShortest && isCharacter ? point : 0xFFFD);
        i += taken;
    }
    return points;
}

// The reverse of ToCodePoints: 0x20AC becomes E2 82 AC. Surrogates and values past 0x10FFFF are
// replaced first, so what is appended is valid UTF-8.
void AppendCodePoint(std::string& utf8, char32_t c) {
    if (c > 0x10FFFF || (c >= 0xD800 && c <= 0xDFFF)) c = 0xFFFD;
    if (c < 0x80) {
        utf8 += char(c);
    } else if (c < 0x800) {
        utf8 += {char(0xC0 | c >> 6), char(0x80 | (c & 0x3F))};
    } else if (c < 0x10000) {
        utf8 += {char(0xE0 | c >> 12), char(0x80 | (c >> 6 & 0x3F)), char(0x80 | (c & 0x3F))};
    } else {
        utf8 += {char(0xF0 | c >> 18), char(0x80 | (c >> 12 & 0x3F)), char(0x80 | (c >> 6 & 0x3F)),
                 char(0x80 | (c & 0x3F))};
    }
}

} // namespace Engine::Text
