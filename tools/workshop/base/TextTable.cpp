/*
 * Parses a table line by line into entries, keeping each entry's place for messages. A line that
 * starts at the margin opens an entry, and an indented one adds to the last entry opened. The
 * first fault throws, so a caller gets either a whole table or none.
 */
#include "tools/workshop/base/TextTable.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"

#include <set>
#include <sstream>

namespace Workshop {

namespace {
// Taking off \r as well lets files with Windows line ends read the same.
std::string Trim(const std::string& text) {
    const size_t first = text.find_first_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}
} // namespace

std::vector<TextEntry> ReadTextTable(const std::filesystem::path& file) {
    std::vector<TextEntry> entries;
    std::set<std::string> names;
    std::istringstream lines(ReadFile(file));
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        const std::string text = Trim(line);
        if (text.empty() || text.front() == '#') continue;
        const std::string place = file.filename().string() + ":" + std::to_string(number);
        // Indentation shows only in the untrimmed line, which can't be empty here because text
        // isn't.
        if (line.front() == ' ' || line.front() == '\t') {
            if (entries.empty()) throw SourceError(place + ": an indented line needs a name above it.");
            entries.back().lines.push_back(text);
            continue;
        }
        const size_t colon = text.find(':');
        if (colon == std::string::npos) throw SourceError(place + ": expected \"NAME: text\".");
        // The first colon divides: "Bell: ring: loud" gives the name "Bell" and the text "ring:
        // loud".
        entries.push_back({Trim(text.substr(0, colon)), {}, place});
        if (const std::string rest = Trim(text.substr(colon + 1)); !rest.empty()) entries.back().lines.push_back(rest);
        if (!names.insert(entries.back().name).second)
            throw SourceError(place + ": \"" + entries.back().name + "\" is given twice.");
    }
    // Only now is it known that no indented line followed a bare "NAME:".
    for (const TextEntry& entry : entries)
        if (entry.lines.empty())
            throw SourceError(entry.place + ": \"" + entry.name + "\" has no text. Write it behind the colon.");
    return entries;
}

} // namespace Workshop
