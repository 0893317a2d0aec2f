/*
 * Converts texts between UTF-8 and a named encoding through iconv, in pieces of up to 1024 bytes,
 * with both directions sharing one loop.
 */
#include "engine/platform/Encodings.h"

#include <cerrno>
#include <iconv.h>

namespace Engine::Encodings {

namespace {

const std::string Utf8 = "UTF-8";

std::optional<std::string> Convert(std::string_view bytes, const std::string& from, const std::string& to) {
    if (from.empty() || to.empty()) return std::nullopt; // that would be the machine's own, whichever it is
    const iconv_t converter = iconv_open(to.c_str(), from.c_str());
    if (converter == iconv_t(-1)) return std::nullopt;
    std::string converted;
    char* in = const_cast<char*>(bytes.data());
    size_t left = bytes.size();
    while (left > 0) {
        char buffer[1024];
        char* out = buffer;
        size_t room = sizeof buffer;
        // A full buffer isn't a failure: the next round goes on with an empty one. Otherwise iconv
        // stops right at what it can't convert, with all before it already in the buffer.
        const bool isStuck = iconv(converter, &in, &left, &out, &room) == size_t(-1) && errno != E2BIG;
        converted.append(buffer, out);
        if (!isStuck) continue;
        converted += '?';
        // Skips one byte, or in UTF-8 the whole character, so that "é" (C3 A9) becomes one "?" and
        // not two.
        do {
            ++in;
            --left;
        } while (from == Utf8 && left > 0 && (*in & 0xC0) == 0x80); // the rest of that character
    }
    iconv_close(converter);
    return converted;
}

} // namespace

std::optional<std::string> ToUtf8(std::string_view bytes, const std::string& encoding) {
    return Convert(bytes, encoding, Utf8);
}

std::optional<std::string> FromUtf8(std::string_view text, const std::string& encoding) {
    return Convert(text, Utf8, encoding);
}

} // namespace Engine::Encodings
