#pragma once
// Between the game's UTF-8 and the encodings that others name, like "ISO-8859-1". The system's library does the work.

#include <optional>
#include <string>
#include <string_view>

namespace Engine::Encodings {

// None for an encoding that the machine doesn't know. What can't be converted becomes "?".
std::optional<std::string> ToUtf8(std::string_view bytes, const std::string& encoding);
std::optional<std::string> FromUtf8(std::string_view text, const std::string& encoding);

} // namespace Engine::Encodings
