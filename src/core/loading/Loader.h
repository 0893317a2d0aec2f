#pragma once
// Makes copies of templates by short keys and puts them under a parent. Its table stands in the scene,
// or in the text "XML/ResourceAssetLoader/OBJECT_ID" if that is to be shared or changed apart from it.

#include "core/loading/PathHandler.h"
#include "engine/base/Value.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"

#include <string>

namespace Engine {
class Template;
}

// How a copy is placed. Without any of the three it stays in the world where its template stands.
struct sAssetPlacement {
    bool ForceToParentPosition = false;
    bool ForceToParentRotation = false;
    bool ForceToParentScale = false;
    bool SetLayerRecursive = false; // it gets the parent's layer
    bool IsLocalPosition = false;   // where its template stands counts from the parent
};

class Loader : public Engine::Component {
public:
    // Told the key, and the object or none.
    using AssetLoaded = Engine::Callback<const std::string&, Engine::SceneObject*>;
    static void Describe(Engine::Class<Loader>& type);

    void SetDeactivateGeneratedObjectOnLoad(bool deactivate) { m_DeactivateGeneratedObjectOnLoad = deactivate; }

    // A copy of the template at this path, or its component of a class. None, with an error in the log, if it is
    // missing.
    static Engine::SceneObject* LoadAsset(const std::string& path);
    template <class T>
    static T* LoadAsset(const std::string& path) {
        Engine::SceneObject* object = LoadAsset(path);
        return object ? object->GetComponent<T>() : nullptr;
    }
    // Reads the table's text anew, or says why it can't. The keys stay what they were when the loader was created.
    std::optional<std::string> LoadPaths();
    // For tools: the table is written into that text, or the text goes. Both say what went wrong, or nothing.
    std::optional<std::string> SavePaths();
    std::optional<std::string> CleanOldXML() const { return m_PathHandler.Delete(GetObject()); }
    std::string XMLPath() const { return m_PathHandler.GeneratePath(GetObject()); }
    const Engine::OrderedMap<std::string>& GetAssetPathPrefixs() const { return m_AssetPathPrefixs; }

    // The resource itself, without a copy. None for an unknown key.
    template <class T>
    std::shared_ptr<T> GetAsset(std::string_view key) const {
        const std::string* path = m_AssetPaths.Find(key);
        return path ? Engine::Resources::Load<T>(*path) : nullptr;
    }
    // None for an unknown key, and with an error in the log for a template that is missing.
    Engine::SceneObject* LoadAndAssignAssetAsChildren(std::string_view key, Engine::SceneObject& parent,
                                                      sAssetPlacement placement);
    // The same for the first row of the table.
    Engine::SceneObject* LoadAndAssignAssetAsChildren(Engine::SceneObject& parent, sAssetPlacement placement);
    // The same without waiting for the file.
    Engine::Routine LoadAndAssignAssetAsChildrenAsync(std::string key, Engine::Ref<Engine::SceneObject> parent,
                                                      sAssetPlacement placement, AssetLoaded onAssetLoaded);

protected:
    void OnCreated() override;

private:
    std::string GetUniqueID() const { return m_PathHandler.UniqueID; }
    void SetUniqueID(std::string id) { m_PathHandler.UniqueID = std::move(id); }
    Engine::SceneObject* Assign(const Engine::Template* loaded, const std::string& path, Engine::SceneObject* parent,
                                sAssetPlacement placement);

    std::vector<sAssetKeyValuePair> m_AssetPathList;
    bool m_SaveToXML = false;
    PathHandler m_PathHandler;
    Engine::OrderedMap<std::string> m_AssetPaths, m_AssetPathPrefixs;
    bool m_DeactivateGeneratedObjectOnLoad = false;
};
