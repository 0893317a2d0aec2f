/*
 * Parses SVG text and keeps an index from id to element. The constructor does both, so a text that
 * can't be parsed or an id given twice ends in a SourceError before there is an object to ask.
 * Lines are not stored but counted in the kept text whenever a message needs one.
 */
#include "tools/workshop/pictures/SvgFile.h"

#include "tools/workshop/base/SourceError.h"

#include <algorithm>

namespace Workshop {

namespace {
int CountLines(const std::string& text, ptrdiff_t offset) {
    return 1 +
           int(std::count(text.begin(), text.begin() + std::clamp<ptrdiff_t>(offset, 0, ptrdiff_t(text.size())), '\n'));
}
} // namespace

SvgFile::SvgFile(std::string file, std::string name, std::string text)
    : m_File(std::move(file)), m_Name(std::move(name)), m_Text(std::move(text)) {
    // load_buffer parses a copy, so m_Text stays whole for counting lines.
    const pugi::xml_parse_result result = m_Document.load_buffer(m_Text.data(), m_Text.size());
    if (!result) throw SourceError(m_File, CountLines(m_Text, result.offset), result.description());
    CollectIds(m_Document);
}

pugi::xml_node SvgFile::Find(const std::string& id) const {
    const auto entry = m_Ids.find(id);
    return entry == m_Ids.end() ? pugi::xml_node() : entry->second;
}

int SvgFile::LineOf(pugi::xml_node node) const {
    return CountLines(m_Text, node.offset_debug());
}

void SvgFile::CollectIds(pugi::xml_node node) {
    for (const pugi::xml_node child : node.children()) {
        if (const pugi::xml_attribute id = child.attribute("id"))
            if (!m_Ids.emplace(id.value(), child).second)
                throw SourceError(m_File, LineOf(child), "the id \"" + std::string(id.value()) + "\" is given twice");
        CollectIds(child);
    }
}

} // namespace Workshop
