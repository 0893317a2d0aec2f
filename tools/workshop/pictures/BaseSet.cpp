/*
 * Looks up single pictures of the icon package by name and keeps each one used as a file in the
 * cache, so that the large package is parsed only when a picture isn't kept yet or names are
 * searched.
 */
#include "tools/workshop/pictures/BaseSet.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"

#include <simdjson.h>

namespace Workshop {

namespace fs = std::filesystem;

BaseSet::BaseSet(const fs::path& nodeModules, const fs::path& cache)
    : m_Folder(nodeModules / "@iconify-json" / "fluent-emoji") {
    if (!fs::exists(m_Folder / "package.json"))
        throw SourceError("The base set of pictures is missing. Run `npm ci` in tools/workshop.");
    // The hash of package.json names the folder, so after an update of the package no picture of
    // the former one is taken.
    m_Cache = cache / "base-set" / Hash(ReadFile(m_Folder / "package.json"));
}

const std::string* BaseSet::Find(const std::string& name) {
    if (const auto used = m_Used.find(name); used != m_Used.end()) return &used->second;
    const fs::path kept = m_Cache / (name + ".svg");
    if (!fs::exists(kept)) {
        ReadPackage();
        const auto picture = m_Package.find(name);
        if (picture == m_Package.end()) return nullptr;
        WriteFile(kept, picture->second);
    }
    // A std::map never moves its entries, so the pointers handed out stay valid as long as this
    // BaseSet.
    return &(m_Used[name] = ReadFile(kept));
}

std::vector<std::string> BaseSet::FindNames(const std::string& word) {
    ReadPackage();
    std::vector<std::string> names;
    for (const auto& [name, picture] : m_Package)
        if (name.find(word) != std::string::npos) names.push_back(name);
    return names;
}

void BaseSet::ReadPackage() {
    if (!m_Package.empty()) return;
    simdjson::dom::parser parser;
    const simdjson::dom::element package = parser.load((m_Folder / "icons.json").string());
    for (const auto [name, picture] : package["icons"].get_object())
        m_Package.emplace(name, std::string(picture["body"].get_string().value()));
}

} // namespace Workshop
