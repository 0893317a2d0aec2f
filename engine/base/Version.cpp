/*
 * Reads a version from dotted text and writes it back, with -1 marking each place that wasn't
 * written.
 */
#include "engine/base/Version.h"

#include "engine/base/Text.h"

namespace Engine {

std::optional<Version> Version::Parse(std::string_view text) {
    const auto parts = Text::Split(text, '.');
    if (parts.size() < 2 || parts.size() > 4) return std::nullopt;
    Version version;
    for (size_t i = 0; i < parts.size(); ++i) {
        const auto number = Text::ToInt(Text::Trimmed(parts[i]));
        if (!number || *number < 0) return std::nullopt;
        // "2.1" ends as {2, 1, -1, -1}: the default constructor supplied the -1s, at which
        // ToString stops.
        version.m_Numbers[i] = *number;
    }
    return version;
}

std::string Version::ToString() const {
    std::string text = Text::From(m_Numbers[0]);
    for (size_t i = 1; i < m_Numbers.size() && m_Numbers[i] >= 0; ++i)
        text += "." + Text::From(m_Numbers[i]);
    return text;
}

} // namespace Engine
