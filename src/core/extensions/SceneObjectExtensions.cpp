/*
 * Applies one change to a whole object tree. Shader, colour, alpha and texture changes are small
 * functions handed to ForEachMaterial, which finds the materials; layer changes go to the object
 * itself.
 */
#include "core/extensions/SceneObjectExtensions.h"

#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"

using namespace Engine;

template <class Change>
static void ForEachMaterial(SceneObject& object, Change change) {
    // Inactive objects are included, so they already have the change when they are shown later.
    // Renderers without a material are skipped.
    for (Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included))
        if (Material* material = renderer->GetMaterial()) change(*material);
}

void SceneObjectExtensions::ReplaceShader(SceneObject& object, const std::shared_ptr<const Shader>& shader,
                                          const std::shared_ptr<const Shader>& replacement) {
    ForEachMaterial(object, [&](Material& material) {
        // Shaders are compared by pointer, so only materials that use this very shader object are
        // switched, not those with an equal copy.
        if (material.GetShader() == shader) material.SetShader(replacement);
    });
}

void SceneObjectExtensions::ChangeShaderMainColor(SceneObject& object, Color colour) {
    ForEachMaterial(object, [&](Material& material) { material.SetColor(colour); });
}

void SceneObjectExtensions::ChangeShaderMainColorAlpha(SceneObject& object, float alpha) {
    ForEachMaterial(object, [&](Material& material) { material.SetAlpha(alpha); });
}

void SceneObjectExtensions::ChangeShaderTextureAt(SceneObject& object, std::string_view propertyName,
                                                  const std::shared_ptr<Texture>& texture) {
    ForEachMaterial(object, [&](Material& material) { material.SetTexture(propertyName, texture); });
}

void SceneObjectExtensions::ChangeLayersRecursively(SceneObject& object, std::string_view layerName) {
    // The name is looked up once, and the overload below uses the resulting number for the whole
    // tree.
    ChangeLayersRecursively(object, Layers::Find(layerName));
}

void SceneObjectExtensions::ChangeLayersRecursively(SceneObject& object, int layer) {
    object.SetLayerWithChildren(layer);
}

bool LegacyActiveState::GetActive(const SceneObject& object) {
    return object.IsActive();
}

void LegacyActiveState::SetActive(SceneObject& object, bool active) {
    object.SetActive(active);
}
