#pragma once
// Makes live copies of the kitchen's templates by their names: bowls, ingredients, tools, confetti.
// Who asks for a copy owns it and gives it its place; it starts in the home scene.

#include "engine/data/ClassInfo.h"
#include "engine/scene/SceneObject.h"

#include <string_view>

class RecipeAssetsLoader {
public:
    static constexpr std::string_view TEMPLATES_PATH = "Templates/GameScene/";

    // The copy itself. None, with an error in the log, if there is no such template below TEMPLATES_PATH.
    static Engine::SceneObject* LoadAsset(std::string_view assetName, std::string_view assetPath);
    // The copy's component of this class, or of one that derives from it. A template without one gives none.
    static Engine::Component* LoadAsset(const Engine::ClassInfo& type, std::string_view assetName,
                                        std::string_view assetPath);
    // From the folder that bears the class's name, unless a path is given.
    static Engine::Component* LoadAssetItem(const Engine::ClassInfo& type, std::string_view itemName,
                                            std::string_view customPath = {});

    template <class T>
    static T* LoadAsset(std::string_view assetName, std::string_view assetPath) {
        return static_cast<T*>(LoadAsset(Engine::ClassOf<T>(), assetName, assetPath));
    }
    template <class T>
    static T* LoadAssetItem(std::string_view itemName, std::string_view customPath = {}) {
        return static_cast<T*>(LoadAssetItem(Engine::ClassOf<T>(), itemName, customPath));
    }
};
