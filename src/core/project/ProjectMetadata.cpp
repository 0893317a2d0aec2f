#include "core/project/ProjectMetadata.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"

void ModuleMetadata::Describe(Engine::Class<ModuleMetadata>& type) {
    type.Field("name", &ModuleMetadata::m_Name)
        .Field("sdkVersion", &ModuleMetadata::m_SdkVersion)
        .Field("version", &ModuleMetadata::m_Version);
}

void ProjectMetadata::Describe(Engine::Class<ProjectMetadata>& type) {
    type.Base<Engine::Asset>().Field("modulesMetadata", &ProjectMetadata::m_ModulesMetadata);
}

const ModuleMetadata* ProjectMetadata::GetModuleMetadata(std::string_view name) const {
    if (name.empty()) throw std::invalid_argument("Parameter \"name\" is null or empty.");
    for (const ModuleMetadata& module : m_ModulesMetadata)
        if (Engine::Text::EqualsIgnoringCase(module.Name(), name)) return &module;
    return nullptr;
}
