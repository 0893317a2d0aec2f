#include "tools/workshop/pictures/BaseSet.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"

#include <simdjson.h>

namespace Workshop {

namespace fs = std::filesystem;

BaseSet::BaseSet(const fs::path& nodeModules, const fs::path& cache)
    : m_Package(nodeModules / "@iconify-json" / "fluent-emoji") {
    if (!fs::exists(m_Package / "package.json"))
        throw SourceError("The base set of pictures is missing. Run `npm ci` in tools/workshop.");
    m_Cache = cache / "base-set" / Hash(ReadFile(m_Package / "package.json"));
}

const std::string* BaseSet::Find(const std::string& name) {
    if (const auto entry = m_Pictures.find(name); entry != m_Pictures.end()) return &entry->second;
    const fs::path kept = m_Cache / (name + ".svg");
    if (fs::exists(kept)) return &(m_Pictures[name] = ReadFile(kept));
    if (m_IsPackageRead) return nullptr;
    ReadPackage();
    const auto entry = m_Pictures.find(name);
    if (entry == m_Pictures.end()) return nullptr;
    WriteFile(kept, entry->second);
    return &entry->second;
}

std::vector<std::string> BaseSet::FindNames(const std::string& word) {
    if (!m_IsPackageRead) ReadPackage();
    std::vector<std::string> names;
    for (const auto& [name, picture] : m_Pictures)
        if (name.find(word) != std::string::npos) names.push_back(name);
    return names;
}

void BaseSet::ReadPackage() {
    m_IsPackageRead = true;
    simdjson::dom::parser parser;
    const simdjson::dom::element package = parser.load((m_Package / "icons.json").string());
    for (const auto [name, picture] : package["icons"].get_object())
        m_Pictures.emplace(name, std::string(picture["body"].get_string().value()));
}

} // namespace Workshop
