#pragma once
// Changes to all that an object and the objects below it show. Each gets materials of its own; shared ones stay.

#include "engine/base/Math.h"

#include <memory>
#include <string_view>

namespace Engine {
class SceneObject;
class Shader;
class Texture;
} // namespace Engine

class SceneObjectExtensions {
public:
    static void ReplaceShader(Engine::SceneObject& object, const std::shared_ptr<const Engine::Shader>& shader,
                              const std::shared_ptr<const Engine::Shader>& replacement);
    static void ChangeShaderMainColor(Engine::SceneObject& object, Engine::Color colour);
    static void ChangeShaderMainColorAlpha(Engine::SceneObject& object, float alpha);
    static void ChangeShaderTextureAt(Engine::SceneObject& object, std::string_view propertyName,
                                      const std::shared_ptr<Engine::Texture>& texture);
    static void ChangeLayersRecursively(Engine::SceneObject& object, std::string_view layerName);
    static void ChangeLayersRecursively(Engine::SceneObject& object, int layer);
};

// The object's own switch, whatever the names say: those below it keep theirs.
class LegacyActiveState {
public:
    static bool GetActive(const Engine::SceneObject& object);
    static void SetActive(Engine::SceneObject& object, bool active);
    static void SetActiveRecursively(Engine::SceneObject& object, bool active) { SetActive(object, active); }
};
