#pragma once
// Which decorations there are, and which of them the player has put where. One for the whole run; every change of a
// placement is saved at once. Whether an item has been won isn't its affair.

#include "core/singletons/Singleton.h"
#include "engine/base/Value.h"

class DecorationAnchor;
class DecorationDataItem;
namespace Engine {
class XmlElement;
}

struct DecorationData {
    std::string m_ControllerId; // the category that offers it
    std::string m_AnchorType;
    int m_Cost = 0; // nothing is ever paid
};

class DecorationManager : public Singleton<DecorationManager> {
public:
    static constexpr const char* DECORATION_TYPES_XML_PATH = "XML/Decorations";
    static constexpr const char* DECORATION_TAG = "decorations"; // the file's root, and the key in the save

    // Reads the catalogue and the placements.
    void Initialize() override;

    // --- The catalogue. Of an item that it lacks, all is empty.

    const Engine::OrderedMap<DecorationData>& GetCatalogue() const { return m_DecorationDatas; }
    std::string GetControllerId(std::string_view itemId) const { return GetData(itemId).m_ControllerId; }
    std::string GetAnchorType(std::string_view itemId) const { return GetData(itemId).m_AnchorType; }
    int GetCost(std::string_view itemId) const { return GetData(itemId).m_Cost; }
    // New buttons, which belong to the caller, in the order of the file. Without a type: for all anchors.
    std::vector<DecorationDataItem*> GetItems(std::string_view controllerId, std::string_view anchorType) const;

    // --- The placements

    // The id of the item that belongs there; empty for none.
    std::string Load(const DecorationAnchor& anchor) const;
    void Save(const DecorationAnchor& anchor);
    void Reset();

private:
    DecorationData GetData(std::string_view itemId) const;
    void LoadXML();
    void LoadAnchor(const Engine::XmlElement& element, const std::string& controllerId);
    void LoadDecorationItemIDs();
    void SavePlacements() const;

    Engine::OrderedMap<DecorationData> m_DecorationDatas;
    Engine::OrderedMap<std::string> m_DecorationItems; // by the anchors' ids
};
