#include "core/loading/LegacyWebTranscoder.h"

#include "engine/base/Text.h"
#include "engine/platform/Encodings.h"

#include <algorithm>
#include <stdexcept>

static std::string Known(std::optional<std::string> converted, const std::string& encoding) {
    if (!converted) throw std::invalid_argument("Unsupported encoding: '" + encoding + "'");
    return std::move(*converted);
}

static std::string ToBytes(std::string_view text, const std::string& encoding) {
    return encoding.empty() ? std::string(text) : Known(Engine::Encodings::FromUtf8(text, encoding), encoding);
}

static std::string ToText(std::string bytes, const std::string& encoding) {
    return encoding.empty() ? bytes : Known(Engine::Encodings::ToUtf8(bytes, encoding), encoding);
}

static std::string Encode(std::string_view bytes, char escape, char space, std::string_view forbidden,
                          std::string_view digits) {
    std::string text;
    for (const char c : bytes) {
        const auto byte = uint8_t(c);
        if (c == ' ')
            text += space;
        else if (byte < 0x20 || byte > 0x7E || forbidden.find(c) != std::string_view::npos)
            text += {escape, digits[byte >> 4], digits[byte & 15]};
        else
            text += c;
    }
    return text;
}

// "?" for what isn't two digits.
static char HexToByte(std::string_view digits) {
    constexpr std::string_view Known = "0123456789abcdef";
    const std::string lower = Engine::Text::Lower(digits);
    const size_t high = Known.find(lower[0]), low = Known.find(lower[1]);
    return high == std::string_view::npos || low == std::string_view::npos ? '?' : char(high * 16 + low);
}

static std::string Decode(std::string_view text, char escape, char space) {
    std::string bytes;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == escape && i + 2 < text.size()) {
            bytes += HexToByte(text.substr(i + 1, 2));
            i += 2;
        } else {
            bytes += text[i] == space ? ' ' : text[i];
        }
    }
    return bytes;
}

std::string LegacyWebTranscoder::URLEncode(std::string_view text, const std::string& encoding) {
    return Encode(ToBytes(text, encoding), '%', '+', "@&;:<>=?\"'/\\!#%+$,{}|^[]`", "0123456789abcdef");
}

std::string LegacyWebTranscoder::URLDecode(std::string_view text, const std::string& encoding) {
    return ToText(Decode(text, '%', '+'), encoding);
}

std::string LegacyWebTranscoder::QPEncode(std::string_view text, const std::string& encoding) {
    return Encode(ToBytes(text, encoding), '=', '_', "&;=?\"'%+_", "0123456789ABCDEF");
}

std::string LegacyWebTranscoder::QPDecode(std::string_view text, const std::string& encoding) {
    return ToText(Decode(text, '=', '_'), encoding);
}

bool LegacyWebTranscoder::SevenBitClean(std::string_view text, const std::string& encoding) {
    return std::ranges::all_of(ToBytes(text, encoding), [](char c) { return c >= 0x20 && c <= 0x7E; });
}
