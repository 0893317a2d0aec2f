#include "recipes/items/RecipeItemAnchor.h"

#include "engine/data/Describe.h"
#include "native/HardwareManager.h"

void RecipeItemAnchor::Describe(Engine::Class<RecipeItemAnchor>& type) {
    type.Field("anchorType", &RecipeItemAnchor::m_AnchorType);
}

void RecipeItemAnchor::SetItem(std::string_view id, Engine::SceneObject* item) {
    RemoveItem();
    m_Available = false;
    m_Item = item;
    m_ItemId = id;
    PlaceItem(item);
}

void RecipeItemAnchor::RemoveItem() {
    if (m_Available) return;
    Engine::DestroyNow(m_Item.Get());
    m_Item = nullptr;
    m_Available = true;
    if (HardwareManager::Instance().IsLowEndDevice()) Engine::Resources::ReleaseUnused();
}

void RecipeItemAnchor::PlaceItem(Engine::SceneObject* item) {
    if (item) item->SetParent(&GetObject(), Engine::Keep::Nothing);
}
