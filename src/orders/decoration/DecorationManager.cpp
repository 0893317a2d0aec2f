#include "orders/decoration/DecorationManager.h"

#include "config/json/ZuvekJson.h"
#include "engine/base/Log.h"
#include "engine/platform/Xml.h"
#include "orders/decoration/Decoration.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/requests/OrderHelpers.h"
#include "save/SaveManager.h"

using namespace Engine;

void DecorationManager::Initialize() {
    LoadXML();
    LoadDecorationItemIDs();
}

// --- The catalogue

void DecorationManager::LoadXML() {
    const auto document = OrderHelpers::LoadXml(DECORATION_TYPES_XML_PATH);
    if (!document)
        return Log::Error(" The path to decoration file named {0} doesn't exist ", DECORATION_TYPES_XML_PATH);
    if (document->Root().Name() != DECORATION_TAG) return;
    for (const XmlElement& controller : document->Root().Children())
        for (const XmlElement& anchor : controller.Children())
            LoadAnchor(anchor, controller.Attribute("id", ""));
}

void DecorationManager::LoadAnchor(const XmlElement& element, const std::string& controllerId) {
    for (const XmlElement& item : element.Children()) {
        const std::string id = item.Attribute("id", "");
        if (m_DecorationDatas.Has(id))
            Log::Error("{0}: the decoration '{1}' stands here for the second time", item.Place(), id);
        else
            m_DecorationDatas.Set(
                id, {controllerId, element.Attribute("anchorType", ""), OrderHelpers::ReadNumber(item, "cost", 0)});
    }
}

DecorationData DecorationManager::GetData(std::string_view itemId) const {
    const DecorationData* data = m_DecorationDatas.Find(itemId);
    return data ? *data : DecorationData();
}

std::vector<DecorationDataItem*> DecorationManager::GetItems(std::string_view controllerId,
                                                             std::string_view anchorType) const {
    std::vector<DecorationDataItem*> items;
    for (const auto& [id, data] : m_DecorationDatas) {
        if (data.m_ControllerId != controllerId || (!anchorType.empty() && data.m_AnchorType != anchorType)) continue;
        DecorationDataItem* item = DecorationAssetLoader::LoadDecorationDataItem(controllerId, data.m_AnchorType, id);
        if (!item) continue;
        item->Init(data.m_ControllerId, id, data.m_AnchorType, data.m_Cost);
        items.push_back(item);
    }
    return items;
}

// --- The placements

void DecorationManager::LoadDecorationItemIDs() {
    const std::string saved = SaveManager::Instance().Load(DECORATION_TAG, "");
    if (saved.empty()) return;
    Value decoded;
    try {
        decoded = ZuvekJson::jsonDecode(saved);
    } catch (const JsonFormatError&) { // told below, like every other fault
    }
    const Table* placements = decoded.Get<Table>();
    if (!placements) return Log::Warning("The saved value '{0}' is no table: the booths start bare.", DECORATION_TAG);
    for (const auto& [anchorId, itemId] : *placements)
        m_DecorationItems.Set(anchorId, itemId.Or<std::string>(""));
}

std::string DecorationManager::Load(const DecorationAnchor& anchor) const {
    const std::string* itemId = m_DecorationItems.Find(anchor.AnchorID());
    return itemId ? *itemId : "";
}

void DecorationManager::Save(const DecorationAnchor& anchor) {
    m_DecorationItems.Set(anchor.AnchorID(), anchor.ItemID());
    SavePlacements();
}

void DecorationManager::Reset() {
    m_DecorationItems.Clear();
    SavePlacements();
}

void DecorationManager::SavePlacements() const {
    SaveManager::Instance().Save(DECORATION_TAG, ZuvekJsonExtensions::toJson(m_DecorationItems).value());
}
