/*
 * Makes a new object for an entry's id from a template, looked up by path.
 */
#include "input/scrolling/ScrollItemAssetManager.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"

void ScrollItemAssetManager::Describe(Engine::Class<ScrollItemAssetManager>& type) {
    type.Field("templatePath", &ScrollItemAssetManager::m_TemplatePath);
    type.Field("useDefaultLoadDropItem", &ScrollItemAssetManager::m_UseDefaultLoadDropItem);
}

Engine::SceneObject* ScrollItemAssetManager::LoadDropItem(std::string_view itemId) {
    if (!m_UseDefaultLoadDropItem || m_TemplatePath.empty()) return nullptr;
    // The id is the last part of the path: folder "a" and id "b" load "a/b".
    const auto source = Engine::Resources::Load<Engine::Template>(m_TemplatePath + "/" + std::string(itemId));
    return source ? &source->Make() : nullptr;
}
