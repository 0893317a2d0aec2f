#include "engine/platform/WebAddress.h"

#include "engine/base/Text.h"

#include <cctype>
#include <curl/curl.h>
#include <memory>

namespace Engine {

std::optional<WebAddress> WebAddress::Parse(std::string_view text) {
    const std::unique_ptr<CURLU, void (*)(CURLU*)> parsed(curl_url(), &curl_url_cleanup);
    const std::string whole(text);
    if (whole.find('\0') != std::string::npos ||
        curl_url_set(parsed.get(), CURLUPART_URL, whole.c_str(), CURLU_NON_SUPPORT_SCHEME | CURLU_ALLOW_SPACE) !=
            CURLUE_OK)
        return std::nullopt;
    const auto get = [&](CURLUPart which) {
        char* part = nullptr;
        curl_url_get(parsed.get(), which, &part, 0);
        const std::string copy = Text::From(part);
        curl_free(part);
        return copy;
    };
    return WebAddress{Text::Lower(get(CURLUPART_SCHEME)), Text::Lower(get(CURLUPART_HOST)), get(CURLUPART_PORT),
                      get(CURLUPART_PATH), get(CURLUPART_QUERY)};
}

bool WebAddress::IsWellFormed(std::string_view text) {
    const auto isHexAt = [&](size_t i) { return i < text.size() && std::isxdigit(uint8_t(text[i])); };
    for (size_t i = 0; i < text.size(); ++i) {
        if (uint8_t(text[i]) <= ' ' || std::string_view("\"<>\\^`{|}\x7F").find(text[i]) != std::string_view::npos)
            return false;
        if (text[i] == '%' && !(isHexAt(i + 1) && isHexAt(i + 2))) return false;
    }
    return true;
}

} // namespace Engine
