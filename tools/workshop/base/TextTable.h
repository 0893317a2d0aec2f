// The tables of sounds and fonts: "NAME: text", with indented lines that belong to the name above them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Workshop {

struct TextEntry {
    std::string name;
    std::vector<std::string> lines; ///< the text behind the colon, if any, then the indented lines
    std::string place;              ///< file and line, for messages
};

/** Lines that begin with # are notes. A name without text or given twice throws SourceError. */
std::vector<TextEntry> ReadTextTable(const std::filesystem::path& file);

} // namespace Workshop
