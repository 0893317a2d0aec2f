#include "core/loading/RecipeAssetsLoader.h"

#include "engine/base/Log.h"
#include "engine/data/Template.h"

Engine::SceneObject* RecipeAssetsLoader::LoadAsset(std::string_view assetName, std::string_view assetPath) {
    if (assetName.empty()) return nullptr;
    std::string path(TEMPLATES_PATH);
    if (!assetPath.empty()) path.append(assetPath) += '/';
    path += assetName;
    if (auto found = Engine::Resources::Load<Engine::Template>(path)) return &found->Make();
    Engine::Log::Error("Resource doesn't exist in this path {0}", path);
    return nullptr;
}

Engine::Component* RecipeAssetsLoader::LoadAsset(const Engine::ClassInfo& type, std::string_view assetName,
                                                 std::string_view assetPath) {
    Engine::SceneObject* asset = LoadAsset(assetName, assetPath);
    if (!asset) return nullptr;
    for (const auto& component : asset->GetAllComponents())
        if (component->GetClass().DerivesFrom(type)) return component.get();
    // Nobody could ever reach this copy again.
    Engine::Log::Error("The template '{0}' has no {1}.", assetName, type.GetShortName());
    Engine::Destroy(asset);
    return nullptr;
}

Engine::Component* RecipeAssetsLoader::LoadAssetItem(const Engine::ClassInfo& type, std::string_view itemName,
                                                     std::string_view customPath) {
    return LoadAsset(type, itemName, customPath.empty() ? type.GetShortName() : customPath);
}
