#pragma once
// Which modules the game is made of, and their versions.

#include "core/project/SerializableVersion.h"
#include "core/singletons/ScriptableSingleton.h"

#include <vector>

class ModuleMetadata {
public:
    static void Describe(Engine::Class<ModuleMetadata>& type);

    const std::string& Name() const { return m_Name; }
    const SerializableVersion& Version() const { return m_Version; }
    // Of what the module carries from others; empty if it carries nothing.
    const SerializableVersion& SdkVersion() const { return m_SdkVersion; }

private:
    std::string m_Name;
    SerializableVersion m_SdkVersion, m_Version;
};

class ProjectMetadata : public ScriptableSingleton<ProjectMetadata> {
public:
    static constexpr const char* ResourcePath = "Metadata/ProjectMetadata";
    static void Describe(Engine::Class<ProjectMetadata>& type);

    // Whatever the letter case. None if there is none; an empty name raises std::invalid_argument.
    const ModuleMetadata* GetModuleMetadata(std::string_view name) const;

private:
    std::vector<ModuleMetadata> m_ModulesMetadata;
};
