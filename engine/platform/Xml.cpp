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

pugi::xml_attribute XmlElement::Find(const char* attribute) const {
    XmlWatch::Note(*this, attribute);
    XmlWatch::Ask(*this, attribute, "{0}");
    return m_Node.attribute(attribute);
}
std::optional<std::string> XmlElement::Attribute(const char* name) const {
    const pugi::xml_attribute attribute = Find(name);
    if (!attribute) return std::nullopt;
    return attribute.value();
}
std::string XmlElement::Attribute(const char* name, std::string_view fallback) const {
    const pugi::xml_attribute attribute = Find(name);
    return attribute ? attribute.value() : std::string(fallback);
}

XmlElement XmlElement::Child(const char* name) const {
    XmlWatch::Ask(*this, name, "<{0}>");
    const XmlElement child(m_Node.child(name), m_Document);
    XmlWatch::Note(child);
    return child;
}
const XmlElement& XmlElement::Iterator::operator*() const {
    XmlWatch::Note(m_Element);
    return m_Element;
}
XmlElement::Range XmlElement::Children() const {
    return {Iterator({m_Node.first_child(), m_Document}, nullptr)};
}
XmlElement::Range XmlElement::Children(const char* name) const {
    XmlWatch::Ask(*this, name, "<{0}>");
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
    XmlWatch::Expect(document->Root());
    return document;
}

int XmlDocument::LineAt(ptrdiff_t offset) const {
    const size_t end = std::min(size_t(std::max<ptrdiff_t>(offset, 0)), m_Text.size());
    return 1 + int(std::count(m_Text.begin(), m_Text.begin() + ptrdiff_t(end), '\n'));
}

// --- What nobody reads

namespace {

thread_local XmlWatch* s_Watch = nullptr;

std::string NameUnread(const XmlElement& element, std::string_view attribute) {
    const std::string place = element.Place() + ": nobody reads ";
    return attribute.empty() ? Engine::Text::Format("{0}<{1}>", place, element.Name())
                             : Engine::Text::Format("{0}'{1}' of <{2}>", place, attribute, element.Name());
}

} // namespace

XmlWatch::XmlWatch() {
    s_Watch = this;
}
XmlWatch::~XmlWatch() {
    s_Watch = nullptr;
}

void XmlWatch::Expect(const XmlElement& element) {
    if (!s_Watch) return;
    const std::string owner = NameUnread(element, "");
    for (const auto& attribute : element.Attributes())
        s_Watch->m_Names.emplace(NameUnread(element, attribute.name()), Name{owner});
    for (pugi::xml_node child : element.m_Node.children()) {
        if (child.type() != pugi::node_element) continue;
        const XmlElement below(child, element.m_Document);
        s_Watch->m_Names.emplace(NameUnread(below, ""), Name{owner});
        Expect(below);
    }
}

void XmlWatch::Note(const XmlElement& element, const char* attribute) {
    if (!s_Watch || !element) return;
    const auto found = s_Watch->m_Names.find(NameUnread(element, attribute ? attribute : ""));
    if (found != s_Watch->m_Names.end()) found->second.wasRead = true;
}

void XmlWatch::Ask(const XmlElement& element, const char* name, std::string_view form) {
    if (s_Watch && element) s_Watch->m_Asked[std::string(element.Name())].insert(Engine::Text::Format(form, name));
}

const std::set<std::string>& XmlWatch::GetAsked(std::string_view element) const {
    static const std::set<std::string> nothing;
    const auto found = m_Asked.find(element);
    return found == m_Asked.end() ? nothing : found->second;
}

std::vector<std::string> XmlWatch::FindUnread() const {
    std::vector<std::string> unread;
    for (const auto& [text, name] : m_Names) {
        const auto owner = m_Names.find(name.owner);
        if (!name.wasRead && (owner == m_Names.end() || owner->second.wasRead)) unread.push_back(text);
    }
    return unread;
}

} // namespace Engine
