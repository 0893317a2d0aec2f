/*
 * Reads a Gradle script into a tree of blocks and lines, lets blocks be found and values be set,
 * and writes the tree back. SplitLines brings the text into a form where a brace stands only at
 * the end of a line; ParseNodes relies on that and builds the blocks with a stack. m_Nodes owns
 * the top level in its written order, while m_RootNodes only points to the blocks in it by name,
 * so the two must change together.
 */
#include "tools/packaging/GradleFile.h"

#include <cctype>
#include <fstream>
#include <stdexcept>

namespace Packaging {

namespace {

// Keeps empty parts: an empty text gives one empty part, and a separator at the end gives an empty
// last one. The parts point into the text, which must outlive them.
std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find(separator, start), text.size());
        parts.push_back(text.substr(start, end - start));
        start = end + 1;
    }
    return parts;
}

// Turns "a { b }" into "a  {", " b " and "}". Blank stretches between braces yield no line.
void CutAtBraces(std::string_view piece, std::vector<std::string>& lines) {
    std::string buffer;
    const auto emit = [&](const char* ending) {
        if (!StringUtility::IsNullOrWhiteSpace(buffer)) lines.push_back(buffer + ending);
        buffer.clear();
    };
    for (const char c : piece) {
        if (c == '{') {
            emit(" {");
        } else if (c == '}') {
            emit("");
            lines.emplace_back("}");
        } else {
            buffer += c;
        }
    }
    emit("");
}

// "targetSdk" is not the key of "targetSdkVersion 28".
bool HasKey(std::string_view line, std::string_view key) {
    line = StringUtility::Trim(line);
    return line.starts_with(key) &&
           (line.size() == key.size() || !std::isalnum(static_cast<unsigned char>(line[key.size()])));
}

} // namespace

void GradleFile::Read(const std::filesystem::path& filePath) {
    std::ifstream file(filePath, std::ios::binary);
    if (!file) throw std::runtime_error(filePath.string() + " can't be read.");
    Parse(std::string(std::istreambuf_iterator<char>(file), {}));
}

void GradleFile::Parse(std::string_view content) {
    // Parsed into a fresh object first, so a script with unbalanced braces raises its error and
    // leaves this one as it was.
    GradleFile parsed;
    parsed.ParseNodes(SplitLines(content));
    *this = std::move(parsed);
}

std::vector<std::string> GradleFile::SplitLines(std::string_view content) {
    std::vector<std::string> lines;
    for (std::string_view piece : Split(content, '\n')) {
        piece = StringUtility::Trim(piece);
        if (piece.find_first_of("{}") != std::string_view::npos)
            CutAtBraces(piece, lines);
        else if (piece != AUTOGEN_FLAG)
            lines.emplace_back(piece);
    }
    return lines;
}

void GradleFile::ParseNodes(const std::vector<std::string>& lines) {
    std::vector<std::unique_ptr<ScopeNode>> open;
    for (const std::string& line : lines) {
        if (line.ends_with('{')) {
            open.push_back(std::make_unique<ScopeNode>(std::string(StringUtility::Trim(line, "{ "))));
        } else if (line.ends_with('}')) {
            if (open.empty()) throw std::runtime_error("A brace closes no block.");
            auto closed = std::move(open.back());
            open.pop_back();
            // Copied because closed is moved from in the call below, and the order in which
            // arguments are evaluated isn't fixed.
            const std::string name = closed->Name;
            // After the pop the stack holds only the enclosing blocks: with none left this block
            // belongs to the top level, else to the innermost one still open.
            open.empty() ? Set(name, std::move(closed)) : open.back()->AppendNode(std::move(closed));
        } else if (open.empty()) {
            m_Nodes.push_back(std::make_unique<TextNode>(line));
        } else {
            open.back()->AppendText(line);
        }
    }
    if (!open.empty()) throw std::runtime_error("The block '" + open.back()->Name + "' is never closed.");
}

void GradleFile::Write(const std::filesystem::path& filePath) const {
    // The flush belongs to the test, so that a failure in writing out the buffer is noticed too.
    std::ofstream file(filePath, std::ios::binary);
    if (!(file << ToString() << std::flush)) throw std::runtime_error(filePath.string() + " can't be written.");
}

std::string GradleFile::ToString() const {
    std::string text;
    for (const auto& node : m_Nodes)
        for (const std::string& line : node->Lines())
            text += line;
    return std::string(StringUtility::Trim(text, "\n"));
}

ScopeNode* GradleFile::operator[](std::string_view name) const {
    const auto found = m_RootNodes.find(name);
    return found == m_RootNodes.end() ? nullptr : found->second;
}

void GradleFile::Set(const std::string& name, std::unique_ptr<ScopeNode> node) {
    // Taken before the move, which empties node. Of two blocks with one name the later is found,
    // but both are kept and written.
    m_RootNodes[name] = node.get();
    m_Nodes.push_back(std::move(node));
}

// Follows names parted by dots, such as "android.defaultConfig". An unknown first name raises
// std::out_of_range, while a missing later one gives null.
INode* GradleFile::GetNodeByPath(std::string_view path) const {
    if (path.empty()) throw std::invalid_argument("A path can't be empty.");
    const auto names = Split(path, '.');
    INode* node = (*this)[names.front()];
    if (!node) throw std::out_of_range("There is no block '" + std::string(names.front()) + "'.");
    for (size_t i = 1; node && i < names.size(); ++i)
        node = (*node)[names[i]];
    return node;
}

// Replaces the first line of the block that has this key, or appends one: with "targetSdkVersion"
// and "30", the line "targetSdkVersion 28" becomes "targetSdkVersion 30". If the path leads to a
// mere line, or to nothing below a known first block, nothing changes.
void GradleFile::SetValueForKey(std::string_view scope, std::string_view key, std::string_view value) {
    if (key.empty() || value.empty()) throw std::invalid_argument("Neither key nor value can be empty.");
    auto* block = dynamic_cast<ScopeNode*>(GetNodeByPath(scope));
    if (!block) return;
    const std::string line = std::string(key) + ' ' + std::string(value);
    for (const auto& child : block->ChildNodes)
        if (auto* text = dynamic_cast<TextNode*>(child.get()); text && HasKey(text->Value(), key))
            return text->SetValue(line);
    block->AppendText(line);
}

} // namespace Packaging
