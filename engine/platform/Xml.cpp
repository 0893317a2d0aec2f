#include "engine/platform/Xml.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <algorithm>

namespace Engine {

std::string XmlElement::Text() const {
    struct Collector : pugi::xml_tree_walker {
        std::string text;
        bool for_each(pugi::xml_node& node) override {
            text += node.value();
            return true;
        }
    } collector;
    pugi::xml_node node = m_Node; // traversing needs a handle that may change
    node.traverse(collector);
    return collector.text;
}

std::optional<std::string> XmlElement::Attribute(const char* name) const {
    const pugi::xml_attribute attribute = m_Node.attribute(name);
    if (!attribute) return std::nullopt;
    return attribute.value();
}
std::string XmlElement::Attribute(const char* name, std::string_view fallback) const {
    const pugi::xml_attribute attribute = m_Node.attribute(name);
    return attribute ? attribute.value() : std::string(fallback);
}

XmlElement XmlElement::Child(const char* name) const {
    return {m_Node.child(name), m_Document};
}
XmlElement::Range XmlElement::Children() const {
    return {Iterator({m_Node.first_child(), m_Document}, nullptr)};
}
XmlElement::Range XmlElement::Children(const char* name) const {
    return {Iterator({m_Node.first_child(), m_Document}, name)};
}
XmlElement XmlElement::Parent() const {
    const pugi::xml_node parent = m_Node.parent();
    return {parent.type() == pugi::node_element ? parent : pugi::xml_node(), m_Document};
}

std::string XmlElement::Place() const {
    if (!m_Node) return m_Document ? m_Document->FileName() : "";
    return m_Document->FileName() + ":" + Engine::Text::From(m_Document->LineAt(m_Node.offset_debug()));
}

std::unique_ptr<XmlDocument> XmlDocument::Parse(std::string text, std::string fileName) {
    auto document = std::make_unique<XmlDocument>();
    document->m_FileName = std::move(fileName);
    document->m_Text = std::move(text);
    const pugi::xml_parse_result result = document->m_Document.load_buffer(
        document->m_Text.data(), document->m_Text.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
    if (!result) {
        Log::Error("{0}:{1}: {2}", document->m_FileName, document->LineAt(result.offset), result.description());
        return nullptr;
    }
    return document;
}

int XmlDocument::LineAt(ptrdiff_t offset) const {
    const size_t end = std::min(size_t(std::max<ptrdiff_t>(offset, 0)), m_Text.size());
    return 1 + int(std::count(m_Text.begin(), m_Text.begin() + ptrdiff_t(end), '\n'));
}

} // namespace Engine
