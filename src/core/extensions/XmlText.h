#pragma once
// For the small XML files that the game writes itself.

#include "engine/base/Text.h"

namespace XmlText {

// Fit to stand in an element or in an attribute.
inline std::string Escape(std::string_view text) {
    std::string escaped = Engine::Text::Replaced(text, "&", "&amp;");
    for (const auto& [sign, entity] : {std::pair{"<", "&lt;"}, {">", "&gt;"}, {"\"", "&quot;"}, {"'", "&apos;"}})
        escaped = Engine::Text::Replaced(escaped, sign, entity);
    return escaped;
}

} // namespace XmlText
