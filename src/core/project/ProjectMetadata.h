#pragma once
// Which modules the game is made of, and their versions.

#include "core/project/SerializableVersion.h"
#include "core/singletons/ScriptableSingleton.h"

#include <vector>

class VersionXmlFile;

class ModuleMetadata {
public:
    static void Describe(Engine::Class<ModuleMetadata>& type);

    ModuleMetadata() = default;
    ModuleMetadata(std::string name, SerializableVersion version, SerializableVersion sdkVersion)
        : m_Name(std::move(name)), m_SdkVersion(std::move(sdkVersion)), m_Version(std::move(version)) {}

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

    // For tools: takes the modules from their version files, anywhere below the content's folder "ExternalModules".
    void Refresh() { m_ModulesMetadata = GetModulesMetadata(); }
    static std::vector<ModuleMetadata> GetModulesMetadata();
    static std::string ExternalModulesPath(); // empty if there is no such folder
    static ModuleMetadata GetMetadata(const VersionXmlFile& file);

private:
    std::vector<ModuleMetadata> m_ModulesMetadata;
};
