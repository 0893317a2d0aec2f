/*
 * Wraps a WebRequest in an older style of interface: constructing the object sends the request,
 * and the getters read its result. UntilDone gives something to wait for; text and responseHeaders
 * throw before the request is done. After DestroyRequest the getters that go through GetRequest
 * read an empty substitute. The rest are static helpers that escape URLs, turn headers into flat
 * lists and back, parse a block of headers and check names and values.
 */
#include "core/loading/LegacyWebRequest.h"

#include "core/loading/LegacyWebTranscoder.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Texture.h"
#include "engine/platform/Encodings.h"

#include <algorithm>
#include <stdexcept>

using namespace Engine;

// Headers that a caller may not set. The constructor silently drops a name spelled as here,
// whereas CheckSecurityOnHeaders throws.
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

// The "latin1" of: text/plain; Charset="latin1"; other=1
static std::string FindCharset(std::string_view contentType) {
    // The position found in the lowered copy is used in the original, which works because both
    // have the same length. In the example "charset" is at 12 and the sign at 19. Without
    // "charset" the search starts at npos and finds nothing, so the result is empty.
    const size_t equals = contentType.find('=', Text::Lower(contentType).find("charset"));
    if (equals == std::string_view::npos) return {};
    std::string name(Text::Split(contentType.substr(equals + 1), ';').front());
    std::erase_if(name, [](char c) { return c == '"' || c == '\''; });
    return std::string(Text::Trimmed(name));
}

// Any post data, even an empty text, makes this a POST; none makes it a GET.
LegacyWebRequest::LegacyWebRequest(std::string url, std::optional<std::string> postData, const Headers& headers)
    : m_EngineWebRequest(
          std::make_unique<WebRequest>(std::move(url), postData ? WebRequest::Method::Post : WebRequest::Method::Get)) {
    const bool hasType = std::ranges::any_of(
        headers, [](const auto& header) { return Text::EqualsIgnoringCase(header.first, "Content-Type"); });
    // The form type is given only if the caller's headers have no Content-Type in any letter case.
    if (postData) m_EngineWebRequest->SetBody(std::move(*postData), hasType ? "" : "application/x-www-form-urlencoded");
    for (const auto& [name, value] : headers)
        if (std::ranges::find(ForbiddenHeaderKeys, name) == std::end(ForbiddenHeaderKeys))
            m_EngineWebRequest->SetHeader(name, value);
    // Comes last, when the body and the headers are in place.
    m_EngineWebRequest->Send();
}

// Both numbers are ignored: each call sends a new GET.
LegacyWebRequest LegacyWebRequest::LoadFromCacheOrDownload(std::string url, int, unsigned) {
    return LegacyWebRequest(std::move(url));
}

Until LegacyWebRequest::UntilDone() const {
    // Holds the request and not this object, so the wrapper may be moved while somebody waits. A
    // request that is gone counts as done, otherwise the wait would never end.
    return Until([request = Ref<WebRequest>(m_EngineWebRequest.get())] { return !request || request->IsDone(); });
}

const WebRequest& LegacyWebRequest::GetRequest() const {
    // One shared request that this class never sends. It spares the getters a check for null.
    static const WebRequest none("");
    return m_EngineWebRequest ? *m_EngineWebRequest : none;
}

std::string LegacyWebRequest::text() const {
    if (!isDone()) throw std::logic_error("LegacyWebRequest is not ready downloading yet");
    const std::string charset = FindCharset(GetRequest().FindHeader("CONTENT-TYPE").value_or(""));
    // Without a charset the bytes are returned as they came.
    if (charset.empty()) return bytes();
    const auto text = Encodings::ToUtf8(bytes(), charset);
    if (!text) Log::Warning("Unsupported encoding: '{0}'", charset);
    // An unknown charset costs a warning, not the content: the caller gets the raw bytes.
    return text.value_or(bytes());
}

// Gives the form "A: 1,B: 2". Unlike responseHeaders it doesn't insist that the request is done.
std::string LegacyWebRequest::responseHeadersString() const {
    std::string all;
    for (const auto& [name, value] : GetRequest().Headers())
        all += (all.empty() ? "" : ",") + name + ": " + value;
    return all;
}

LegacyWebRequest::Headers LegacyWebRequest::responseHeaders() const {
    if (!isDone()) throw std::logic_error("LegacyWebRequest is not finished downloading yet");
    // The status goes in first under a key of its own. Names are put in upper case, so of two that
    // differ only in case the later one replaces the earlier.
    Headers headers = {{"STATUS", Text::From(GetRequest().Status())}};
    for (const auto& [name, value] : GetRequest().Headers())
        headers[Text::Upper(name)] = value;
    return headers;
}

std::shared_ptr<Texture> LegacyWebRequest::GetTexture() const {
    if (bytes().empty()) return nullptr;
    // The 2 by 2 picture is a placeholder, which remains if the bytes can't be decoded. Null is
    // returned only when there are no bytes at all.
    const auto texture = std::make_shared<Texture>(Image(2, 2));
    LoadImageIntoTexture(*texture);
    return texture;
}

void LegacyWebRequest::LoadImageIntoTexture(Texture& texture) const {
    // Before the end of the download the texture is left alone without a warning. A failed
    // decoding leaves it alone too, but is logged.
    if (!isDone()) return;
    std::string problem;
    if (auto image = Image::Decode(AsBytes(bytes()), problem))
        texture.SetImage(std::move(*image));
    else
        Log::Warning("'{0}' gave no picture: {1}", url(), problem);
}

void LegacyWebRequest::DestroyRequest(bool cancel) {
    // Detaching has to come before the reset, which gives up the pointer. A second call finds null
    // and does nothing.
    if (m_EngineWebRequest && !cancel) m_EngineWebRequest->Detach();
    m_EngineWebRequest.reset();
}

std::string LegacyWebRequest::EscapeURL(std::string_view text, const std::string& encoding) {
    return LegacyWebTranscoder::URLEncode(text, encoding);
}

std::string LegacyWebRequest::UnEscapeURL(std::string_view text, const std::string& encoding) {
    // With neither sign there is nothing to decode, so the text is returned unchanged and the
    // encoding isn't looked at.
    if (text.find_first_of("%+") == std::string_view::npos) return std::string(text);
    return LegacyWebTranscoder::URLDecode(text, encoding);
}

// Names and values alternate: A with 1 and B with 2 give A, 1, B, 2. ExpandHeaders and
// CheckSecurityOnHeaders expect this layout.
std::vector<std::string> LegacyWebRequest::FlattenedHeadersFrom(const Headers& headers) {
    std::vector<std::string> list;
    for (const auto& [name, value] : headers)
        list.insert(list.end(), {name, value});
    return list;
}

LegacyWebRequest::Headers LegacyWebRequest::ExpandHeaders(const std::vector<std::string>& list) {
    Headers headers;
    // Comparing i + 1 drops a last name without a value and also copes with an empty list. Of
    // equal names the last value stays.
    for (size_t i = 0; i + 1 < list.size(); i += 2)
        headers[list[i]] = list[i + 1];
    return headers;
}

LegacyWebRequest::Headers LegacyWebRequest::ParseHTTPHeaderString(std::string_view input) {
    Headers headers;
    bool isFirst = true;
    for (std::string_view line : Text::Split(input, '\n')) {
        // Lines may end in "\r\n" or in "\n" alone.
        if (line.ends_with('\r')) line.remove_suffix(1);
        const size_t colon = line.find(": ");
        // The exchange stands first so that the flag is cleared by the first line, whatever it
        // holds. Only there does "HTTP/1.1 200 OK" go whole under STATUS. Later lines are cut at
        // their first ": ", so "A: b: c" gives "b: c", and lines without one are skipped.
        if (std::exchange(isFirst, false) && line.starts_with("HTTP"))
            headers["STATUS"] = line;
        else if (colon != std::string_view::npos)
            headers[Text::Upper(line.substr(0, colon))] = line.substr(colon + 2);
    }
    return headers;
}

// Takes the flat list of FlattenedHeadersFrom and throws at the first pair that breaks a rule;
// returning normally means that every full pair passed.
void LegacyWebRequest::CheckSecurityOnHeaders(const std::vector<std::string>& list) {
    // The cast matters where char is signed: bytes from 0x80 on, as in UTF-8 text, would be
    // negative and pass for control characters.
    const auto isControl = [](char c) { return uint8_t(c) < 0x20 || c == 0x7F; };
    for (size_t i = 0; i + 1 < list.size(); i += 2) {
        const std::string& name = list[i];
        const auto isThisName = [&](std::string_view key) { return Text::EqualsIgnoringCase(key, name); };
        if (std::ranges::any_of(ForbiddenHeaderKeys, isThisName) || name.starts_with("Sec-") ||
            name.starts_with("Proxy-"))
            throw std::invalid_argument("Cannot overwrite header: " + name);
        // A blank is refused in the name only. Control characters are refused in both, since a
        // line break would end the header and begin another; a tab counts as one too.
        if (name.find(' ') != std::string::npos || std::ranges::any_of(name + list[i + 1], isControl))
            throw std::invalid_argument("Cannot include control characters in a HTTP header, either as key or value.");
    }
}
