#include "core/loading/LegacyWebRequest.h"

#include "engine/base/Text.h"

#include <algorithm>
#include <stdexcept>

static constexpr std::string_view ForbiddenHeaderKeys[] = {"Accept-Charset",
                                                           "Accept-Encoding",
                                                           "Access-Control-Request-Headers",
                                                           "Access-Control-Request-Method",
                                                           "Connection",
                                                           "Content-Length",
                                                           "Cookie",
                                                           "Cookie2",
                                                           "Date",
                                                           "DNT",
                                                           "Expect",
                                                           "Host",
                                                           "Keep-Alive",
                                                           "Origin",
                                                           "Referer",
                                                           "TE",
                                                           "Trailer",
                                                           "Transfer-Encoding",
                                                           "Upgrade",
                                                           "User-Agent",
                                                           "Via",
                                                           "X-Engine-Version"};

LegacyWebRequest::LegacyWebRequest(std::string url, std::string postData, const Headers& headers)
    : m_EngineWebRequest(std::move(url),
                         postData.empty() ? Engine::WebRequest::Method::Get : Engine::WebRequest::Method::Post) {
    if (!postData.empty()) m_EngineWebRequest.SetBody(std::move(postData));
    for (const auto& [name, value] : headers)
        if (std::ranges::find(ForbiddenHeaderKeys, name) == std::end(ForbiddenHeaderKeys))
            m_EngineWebRequest.SetHeader(name, value);
    m_EngineWebRequest.Send();
}

const std::string& LegacyWebRequest::text() const {
    if (!isDone()) throw std::logic_error("LegacyWebRequest is not ready downloading yet");
    return bytes();
}

LegacyWebRequest::Headers LegacyWebRequest::responseHeaders() const {
    if (!isDone()) throw std::logic_error("LegacyWebRequest is not finished downloading yet");
    Headers headers = {{"STATUS", Engine::Text::From(m_EngineWebRequest.Status())}};
    for (const auto& [name, value] : m_EngineWebRequest.Headers())
        headers[Engine::Text::Upper(name)] = value;
    return headers;
}

std::string LegacyWebRequest::EscapeURL(std::string_view text) {
    return LegacyWebTranscoder::URLEncode(text);
}

std::string LegacyWebRequest::UnEscapeURL(std::string_view text) {
    return LegacyWebTranscoder::URLDecode(text);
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

std::string LegacyWebTranscoder::URLEncode(std::string_view bytes) {
    return Encode(bytes, '%', '+', "@&;:<>=?\"'/\\!#%+$,{}|^[]`", "0123456789abcdef");
}

std::string LegacyWebTranscoder::URLDecode(std::string_view text) {
    return Decode(text, '%', '+');
}

std::string LegacyWebTranscoder::QPEncode(std::string_view bytes) {
    return Encode(bytes, '=', '_', "&;=?\"'%+_", "0123456789ABCDEF");
}

std::string LegacyWebTranscoder::QPDecode(std::string_view text) {
    return Decode(text, '=', '_');
}

bool LegacyWebTranscoder::SevenBitClean(std::string_view bytes) {
    return std::ranges::all_of(bytes, [](char c) { return c >= 0x20 && c <= 0x7E; });
}
