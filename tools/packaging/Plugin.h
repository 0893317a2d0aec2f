/*
 * Holds the records for manifest entries, dependencies and file operations, and Plugin, which
 * collects them in lists. Records that are read straight from one element have a From, and the
 * ToString methods render a line for the Gradle script. Flags and folders stay text as they were
 * written, and nothing here checks whether they make sense.
 */
#pragma once
// What one native plug-in needs of the exported project. Plain values.
// Each From reads an element of the plug-in's description, and raises std::runtime_error if an attribute is missing.

#include <compare>
#include <filesystem>
#include <map>
#include <optional>
#include <pugixml.hpp>
#include <string>
#include <vector>

namespace Packaging {

using TextMap = std::map<std::string, std::string>;

struct Activity {
    std::string Name;
    TextMap Attributes;
};

struct Library {
    std::string PathName, JarPath;
};

struct Receiver {
    // By priority, the lowest first; negative ones come last.
    std::weak_ordering operator<=>(const Receiver& other) const;
    std::string Name;
    TextMap IntentFilterActions;
    int Priority = 0;
};

class CompileFileDependency {
public:
    explicit CompileFileDependency(const std::filesystem::path& filename);
    static CompileFileDependency From(pugi::xml_node element);
    std::string ToString() const {
        // For "libs/a.aar" this gives compile(name: 'a', ext:'aar').
        return "compile(name: '" + m_FilenameWithoutExtension + "', ext:'" + m_Extension + "')";
    }

private:
    std::string m_FilenameWithoutExtension, m_Extension;
};

struct Feature {
    static Feature From(pugi::xml_node element);
    // IsRequired is the attribute's text and not a bool, so "false" must be compared as text.
    std::string Name, IsRequired;
};

struct FileCopy {
    static FileCopy From(pugi::xml_node element);
    std::string FileName, SourceFolder, TargetFolder;
};

struct FileInserts {
    static FileInserts From(pugi::xml_node element);
    std::string FileName, SourceFolder, Key, Value;
};

struct FileMove {
    static FileMove From(pugi::xml_node element);
    std::string FileName, SourceFolder, TargetFolder;
};

struct FileRemove {
    static FileRemove From(pugi::xml_node element);
    std::string FileName, TargetFolder;
};

struct ManifestDependency {
    static ManifestDependency From(pugi::xml_node element);
    // Nothing is put between name and version, so the name must bring its own separator: "g:lib:"
    // and "1.2" give api 'g:lib:1.2'.
    std::string ToString() const { return Configuration + " '" + Name + Version + "'"; }
    std::string Name, Version, Configuration;
};

struct ManifestRepository {
    static ManifestRepository From(pugi::xml_node element);
    std::string ToString() const { return "url '" + Name + "'"; }
    std::string Name;
};

struct Provider {
    static Provider From(pugi::xml_node element);
    std::string Name, Authorities;
};

struct ReplaceText {
    static ReplaceText From(pugi::xml_node element);
    std::string FilePath, OldValue, NewValue;
};

struct ManifestPermission {
    static ManifestPermission From(pugi::xml_node element);
    std::string Name;
    // No value means that the attribute was missing, which is kept apart from an empty one.
    std::optional<std::string> Label = {}, ProtectionLevel = {}, Node = {}, MaxSdkVersion = {};
};

struct MetaData {
    static MetaData From(pugi::xml_node element); // without a value, the element's text counts
    std::string Name, DataValue;
};

struct TargetSdkVersion {
    static TargetSdkVersion From(pugi::xml_node element); // 0 for what is no number
    int Value = 0;
};

struct Plugin {
    struct XmlTags {
        static constexpr const char* PLUGIN = "plugin";
        static constexpr const char* PLATFORM = "platform";
    };
    // Only remembers the path and doesn't open the file. The lists start empty, and others fill
    // them.
    explicit Plugin(std::filesystem::path pluginFile) : PluginFile(std::move(pluginFile)) {}

    std::filesystem::path PluginFile;
    // Services have the same shape as activities, a name with free attributes, and so share their
    // type.
    std::vector<Activity> Activities, Services;
    std::vector<Provider> Providers;
    std::vector<Receiver> Receivers;
    std::vector<Feature> Features;
    std::vector<Library> Libraries;
    std::vector<ManifestPermission> ManifestPermissions, CustomManifestPermissions;
    std::vector<ManifestDependency> ManifestDependencies;
    std::vector<ManifestRepository> ManifestRepositories;
    std::vector<CompileFileDependency> CompileFileDependencies;
    std::vector<MetaData> MetaDatas;
    std::vector<FileCopy> FileCopies;
    std::vector<FileMove> FileMoves;
    std::vector<FileRemove> FileRemoves;
    // The namespace is needed because the member bears the name of its type; without it the name
    // would change its meaning within the class.
    std::vector<Packaging::FileInserts> FileInserts;
    std::vector<ReplaceText> ReplaceTexts;
    std::vector<TargetSdkVersion> TargetSdkVersions;
    std::vector<std::string> AppendsToManifest;
    TextMap InsertsIntoEnginePlayerActivity, Properties;
};

} // namespace Packaging
