#pragma once
// A loader's table of keys as a text of its own, "XML/ResourceAssetLoader/OBJECT_ID". Owned by that loader.
// The game only reads it; writing is for tools, and goes into the first of the content folders.

#include <optional>
#include <string>
#include <vector>

namespace Engine {
template <class T>
class Class;
class SceneObject;
} // namespace Engine

struct sAssetKeyValuePair {
    static void Describe(Engine::Class<sAssetKeyValuePair>& type);

    std::string assetKey;
    std::string AssetPath; // only what stands before the first point counts
    std::string PrefixAssetPath;
};

class PathHandler {
public:
    static constexpr const char* XML_PATH_BASE = "XML/ResourceAssetLoader";

    // Of the file, within a content folder.
    std::string GeneratePath(const Engine::SceneObject& object) const;
    // All three say what went wrong, or nothing.
    std::optional<std::string> LoadPaths(const Engine::SceneObject& object);
    // The file that it wrote under an earlier name goes.
    std::optional<std::string> SavePaths(const Engine::SceneObject& object);
    std::optional<std::string> Delete(const Engine::SceneObject& object) const;

    std::vector<sAssetKeyValuePair> AssetPathList;
    std::string UniqueID; // tells the tables of objects of one name apart

private:
    std::string GetResourcePath(const Engine::SceneObject& object) const;
    std::string ToXml() const;

    std::string m_CurrentPath;
};
