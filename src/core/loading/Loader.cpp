#include "core/loading/Loader.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void Loader::Describe(Class<Loader>& type) {
    type.Field("assetPathList", &Loader::m_AssetPathList)
        .Field("saveToXML", &Loader::m_SaveToXML)
        .Property("uniqueID", &Loader::GetUniqueID, &Loader::SetUniqueID);
}

void Loader::OnCreated() {
    if (const auto error = m_SaveToXML ? LoadPaths() : std::nullopt)
        Log::Error("{0}: {1}", GetObject().GetPath(), *error);
    for (const sAssetKeyValuePair& pair : m_AssetPathList) {
        m_AssetPaths.Set(pair.assetKey, pair.AssetPath.substr(0, pair.AssetPath.find('.')));
        m_AssetPathPrefixs.Set(pair.assetKey, pair.PrefixAssetPath);
    }
}

std::optional<std::string> Loader::LoadPaths() {
    auto error = m_PathHandler.LoadPaths(GetObject());
    if (!error) m_AssetPathList = m_PathHandler.AssetPathList;
    return error;
}

std::optional<std::string> Loader::SavePaths() {
    m_PathHandler.AssetPathList = m_AssetPathList;
    return m_PathHandler.SavePaths(GetObject());
}

static SceneObject* MakeCopy(const Template* loaded, const std::string& path, SceneObject* parent) {
    if (!loaded) {
        Log::Error("Resource doesn't exist in this path {0}", path);
        return nullptr;
    }
    SceneObject& object = loaded->Make(parent, Keep::World);
    object.SetName(loaded->GetRoot().GetName());
    return &object;
}

SceneObject* Loader::LoadAsset(const std::string& path) {
    return MakeCopy(Resources::Load<Template>(path).get(), path, nullptr);
}

SceneObject* Loader::LoadAndAssignAssetAsChildren(SceneObject& parent, sAssetPlacement placement) {
    if (m_AssetPathList.empty()) return nullptr;
    return LoadAndAssignAssetAsChildren(m_AssetPathList.front().assetKey, parent, placement);
}

SceneObject* Loader::LoadAndAssignAssetAsChildren(std::string_view key, SceneObject& parent,
                                                  sAssetPlacement placement) {
    const std::string* path = m_AssetPaths.Find(key);
    return path ? Assign(Resources::Load<Template>(*path).get(), *path, &parent, placement) : nullptr;
}

Routine Loader::LoadAndAssignAssetAsChildrenAsync(std::string key, Ref<SceneObject> parent, sAssetPlacement placement,
                                                  AssetLoaded onAssetLoaded) {
    const std::string* found = m_AssetPaths.Find(key);
    if (!found) {
        onAssetLoaded(key, nullptr);
        co_return;
    }
    const std::string path = *found;
    const auto request = Resources::LoadAsync<Template>(path);
    co_await std::static_pointer_cast<AsyncOperation>(request);
    onAssetLoaded(key, Assign(request->Result.get(), path, parent.Get(), placement));
}

SceneObject* Loader::Assign(const Template* loaded, const std::string& path, SceneObject* parent,
                            sAssetPlacement placement) {
    SceneObject* copy = parent ? MakeCopy(loaded, path, parent) : nullptr;
    if (!copy) return nullptr;
    SceneObject& object = *copy;
    if (placement.SetLayerRecursive) object.SetLayerWithChildren(parent->GetLayer());
    Transform& transform = object.GetTransform();
    if (placement.IsLocalPosition) transform.SetLocalPosition(transform.GetPosition());
    if (placement.ForceToParentPosition) transform.SetLocalPosition({});
    if (placement.ForceToParentRotation) transform.SetLocalAngles({});
    if (placement.ForceToParentScale) transform.SetLocalScale({1.0f, 1.0f, 1.0f});
    if (m_DeactivateGeneratedObjectOnLoad) object.SetActive(false);
    return &object;
}
