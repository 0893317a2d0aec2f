#pragma once
// The lines and blocks of a build script. A block owns what stands in it.

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Packaging {

class INode {
public:
    virtual ~INode() = default;
    // As they are written, each with its newline.
    virtual std::vector<std::string> Lines() const = 0;
    // The child of this name, or none.
    virtual INode* operator[](std::string_view key) const = 0;
};
using Nodes = std::vector<std::unique_ptr<INode>>;

class TextNode final : public INode {
public:
    explicit TextNode(std::string_view line) { SetValue(line); }

    const std::string& Value() const { return m_Value; } // ends with exactly one newline
    void SetValue(std::string_view line);
    std::vector<std::string> Lines() const override { return {m_Value}; }
    INode* operator[](std::string_view) const override { return nullptr; }

private:
    std::string m_Value;
};

class ScopeNode final : public INode {
public:
    explicit ScopeNode(std::string name) : Name(std::move(name)) {}

    // The first block of this name, or line that begins with it. An empty name raises std::invalid_argument.
    static INode* GetChildNodeByName(const Nodes& nodes, std::string_view name);

    void AppendNode(std::unique_ptr<INode> node);
    void AppendText(std::string_view line);
    // Every block of this name, and every line that begins with it.
    void RemoveNode(std::string_view name);
    std::vector<std::string> Lines() const override;
    INode* operator[](std::string_view key) const override { return GetChildNodeByName(ChildNodes, key); }

    std::string Name;
    Nodes ChildNodes;
};

struct StringUtility {
    static constexpr std::string_view WhiteSpace = " \t\r\n";
    static std::string_view Trim(std::string_view text, std::string_view characters = WhiteSpace);
    static bool IsNullOrWhiteSpace(std::string_view text) { return Trim(text).empty(); }
    static std::string GetIndent(size_t length) { return std::string(length, '\t'); }
};

} // namespace Packaging
