/*
 * Describes the fields of decorations and their buttons, and makes copies of both from templates.
 * The two public loaders differ only in folder and component type; LoadAsset does the work for
 * them. A button's data comes from Init, which the loader doesn't call.
 */
#include "orders/decoration/Decoration.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void Decoration::Describe(Class<Decoration>& type) {
    type.Field("itemID", &Decoration::m_ItemID);
}

const std::string& Decoration::ItemID() const {
    return m_ItemID.empty() ? GetObject().GetName() : m_ItemID;
}

void BoothDecoration::Describe(Class<BoothDecoration>& type) {
    type.Base<Decoration>().Field("sprite", &BoothDecoration::m_Sprite);
}

void BoothDecoration::SetAlpha(float alpha) {
    // Only the alpha changes; the sprite keeps its colour. Without a sprite nothing happens.
    if (m_Sprite) m_Sprite->SetColor(m_Sprite->GetColor().WithAlpha(alpha));
}

// They are fields so that the copy keeps them which stays in a tray when one is pulled out.
void DecorationDataItem::Describe(Class<DecorationDataItem>& type) {
    type.Field("controllerId", &DecorationDataItem::m_ControllerId).Field("itemID", &DecorationDataItem::m_ItemID);
    type.Field("anchorType", &DecorationDataItem::m_AnchorType).Field("cost", &DecorationDataItem::m_Cost);
}

void DecorationDataItem::Init(std::string_view controllerId, std::string_view itemID, std::string_view anchorType,
                              int cost) {
    // The texts are copied, so the views need to last only for this call.
    m_ControllerId = controllerId;
    m_ItemID = itemID;
    m_AnchorType = anchorType;
    m_Cost = cost;
}

template <class T>
static T* LoadAsset(const char* folder, std::string_view controllerId, std::string_view anchorType,
                    std::string_view itemId) {
    // The folder brings its own slash. Category "booth", anchor type "roof" and item "red" give
    // "Templates/DecorationSystem/Decoration/booth/roof/red".
    const std::string path = Text::Format("{0}{1}/{2}/{3}", folder, controllerId, anchorType, itemId);
    const auto source = Resources::Load<Template>(path);
    // The component is looked for on the template before a copy is made, so a template without it
    // leaves no stray object behind. It counts as missing and gives the same error.
    if (source && source->GetRoot().GetComponent<T>()) return source->Make().template GetComponent<T>();
    Log::Error("Resource doesn't exist in this path {0}", path);
    return nullptr;
}

Decoration* DecorationAssetLoader::LoadDecoration(std::string_view controllerId, std::string_view anchorType,
                                                  std::string_view itemId) {
    return LoadAsset<Decoration>(DECORATION_PATH, controllerId, anchorType, itemId);
}

DecorationDataItem* DecorationAssetLoader::LoadDecorationDataItem(std::string_view controllerId,
                                                                  std::string_view anchorType,
                                                                  std::string_view itemId) {
    // The item still has the template's values; whoever asked for it must call Init to give it its
    // category, id, anchor type and cost.
    return LoadAsset<DecorationDataItem>(DECORATION_DATA_ITEM_PATH, controllerId, anchorType, itemId);
}
