/*
 * Offers module metadata from two sources: the list stored in the asset, searched by name, and the
 * version.xml files below the ExternalModules folder. For the latter, GetModulesMetadata collects
 * the paths, loads each file and has GetMetadata turn it into an entry.
 */
#include "core/project/ProjectMetadata.h"

#include "core/project/VersionXmlFile.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"

void ModuleMetadata::Describe(Engine::Class<ModuleMetadata>& type) {
    type.Field("name", &ModuleMetadata::m_Name)
        .Field("sdkVersion", &ModuleMetadata::m_SdkVersion)
        .Field("version", &ModuleMetadata::m_Version);
}

void ProjectMetadata::Describe(Engine::Class<ProjectMetadata>& type) {
    type.Base<Engine::Asset>().Field("modulesMetadata", &ProjectMetadata::m_ModulesMetadata);
}

// Ignores case and gives the first match, or null if there is none. The pointer leads into
// m_ModulesMetadata, so it lasts only as long as that list is unchanged.
const ModuleMetadata* ProjectMetadata::GetModuleMetadata(std::string_view name) const {
    if (name.empty()) throw std::invalid_argument("Parameter \"name\" is null or empty.");
    for (const ModuleMetadata& module : m_ModulesMetadata)
        if (Engine::Text::EqualsIgnoringCase(module.Name(), name)) return &module;
    return nullptr;
}

// --- From the modules' own files

static void FindFilePaths(const std::string& folder, std::string_view name, std::vector<std::string>& found) {
    // Searches all levels and adds to what was found before. A folder is entered even if it bears
    // the name sought; only files are collected.
    for (const std::string& entry : Engine::Files::List(folder)) {
        const std::string path = folder + "/" + entry;
        if (Engine::Files::IsFolder(path))
            FindFilePaths(path, name, found);
        else if (entry == name)
            found.push_back(path);
    }
}

std::string ProjectMetadata::ExternalModulesPath() {
    return Engine::Resources::Locate("ExternalModules");
}

std::vector<ModuleMetadata> ProjectMetadata::GetModulesMetadata() {
    std::vector<std::string> files;
    // If the folder can't be located, the result is an empty list.
    if (const std::string folder = ExternalModulesPath(); !folder.empty()) FindFilePaths(folder, "version.xml", files);
    std::vector<ModuleMetadata> modules;
    for (const std::string& file : files)
        modules.push_back(GetMetadata(VersionXmlFile::Load(file)));
    return modules;
}

ModuleMetadata ProjectMetadata::GetMetadata(const VersionXmlFile& file) {
    // A missing SDK version becomes a default SerializableVersion without being parsed, whereas a
    // missing module version is parsed as an empty text.
    const std::string sdk = file.SdkVersion().value_or("");
    return {file.Name().value_or(""), SerializableVersion::Parse(file.Version().value_or("")),
            sdk.empty() ? SerializableVersion() : SerializableVersion::Parse(sdk)};
}
