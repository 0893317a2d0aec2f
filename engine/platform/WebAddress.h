#pragma once
// An absolute address taken apart, by the same library that fetches it. A value.

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

struct WebAddress {
    // Of any scheme. None for what isn't of the form scheme://host…
    static std::optional<WebAddress> Parse(std::string_view text);
    // Whether all in it that an address must escape is escaped.
    static bool IsWellFormed(std::string_view text);

    std::string scheme, host; // in small letters
    std::string port;         // empty unless it is written
    std::string path, query;  // still escaped; the path begins with "/"
};

} // namespace Engine
