/*
 * Searches, changes and renders the tree of lines and blocks. IsCalled decides what a name
 * matches, both for the search and for RemoveNode, so a change to it also alters what gets
 * deleted. Rendering is recursive: each block indents what its children return.
 */
#include "tools/packaging/Nodes.h"

#include <stdexcept>

namespace Packaging {

namespace {

bool IsCalled(const INode& node, std::string_view name) {
    if (const auto* scope = dynamic_cast<const ScopeNode*>(&node)) return scope->Name == name;
    const auto* text = dynamic_cast<const TextNode*>(&node);
    return text && StringUtility::Trim(text->Value()).starts_with(name);
}

} // namespace

std::string_view StringUtility::Trim(std::string_view text, std::string_view characters) {
    const size_t first = text.find_first_not_of(characters);
    if (first == std::string_view::npos) return {};
    // For "  ab " first is 2 and the last hit 3, so the length is 3 + 1 - 2 = 2.
    return text.substr(first, text.find_last_not_of(characters) + 1 - first);
}

void TextNode::SetValue(std::string_view line) {
    // An empty line becomes a lone newline, so the value still ends with one.
    m_Value = std::string(StringUtility::Trim(line, "\n")) + '\n';
}

INode* ScopeNode::GetChildNodeByName(const Nodes& nodes, std::string_view name) {
    if (name.empty()) throw std::invalid_argument("A node's name can't be empty.");
    for (const auto& node : nodes)
        if (IsCalled(*node, name)) return node.get();
    return nullptr;
}

void ScopeNode::AppendNode(std::unique_ptr<INode> node) {
    if (node) ChildNodes.push_back(std::move(node));
}

void ScopeNode::AppendText(std::string_view line) {
    // An empty line adds no node, so empty lines inside a parsed block vanish.
    if (!line.empty()) AppendNode(std::make_unique<TextNode>(line));
}

void ScopeNode::RemoveNode(std::string_view name) {
    if (!name.empty()) std::erase_if(ChildNodes, [&](const auto& node) { return IsCalled(*node, name); });
}

std::vector<std::string> ScopeNode::Lines() const {
    std::vector<std::string> lines = {Name + " {\n"};
    // Each level adds one tab to its children's lines, so a line three blocks deep ends up with
    // three. Blank ones get none.
    for (const auto& child : ChildNodes)
        for (const std::string& line : child->Lines())
            lines.push_back(StringUtility::IsNullOrWhiteSpace(line) ? "\n" : StringUtility::GetIndent(1) + line);
    lines.emplace_back("}\n");
    return lines;
}

} // namespace Packaging
