#pragma once
// The two faces of an item of the catalogue: the decoration that an anchor shows and owns, and the button that offers
// it. Each is a template below a folder of its category and its anchor type.

#include "engine/scene/Component.h"

#include <string>

class ZuvekSprite;

class Decoration : public Engine::Component {
public:
    static void Describe(Engine::Class<Decoration>& type);

    const std::string& ItemID() const; // its object's name, unless it has one
    void SetItemID(std::string_view id) { m_ItemID = id; }

private:
    std::string m_ItemID;
};

class BoothDecoration : public Decoration {
public:
    static void Describe(Engine::Class<BoothDecoration>& type);

    void SetAlpha(float alpha);

private:
    Engine::Ref<ZuvekSprite> m_Sprite;
};

class DecorationDataItem : public Engine::Component {
public:
    static void Describe(Engine::Class<DecorationDataItem>& type);

    virtual void Init(std::string_view controllerId, std::string_view itemID, std::string_view anchorType, int cost);

    const std::string& ControllerId() const { return m_ControllerId; }
    const std::string& ItemID() const { return m_ItemID; }
    const std::string& AnchorType() const { return m_AnchorType; }
    int Cost() const { return m_Cost; }

private:
    std::string m_ControllerId, m_ItemID, m_AnchorType;
    int m_Cost = 0;
};

// The copy belongs to the caller. None, with an error in the log, if there is no such template.
class DecorationAssetLoader {
public:
    static constexpr const char* DECORATION_PATH = "Templates/DecorationSystem/Decoration/";
    static constexpr const char* DECORATION_DATA_ITEM_PATH = "Templates/DecorationSystem/DecorationDataItem/";

    static Decoration* LoadDecoration(std::string_view controllerId, std::string_view anchorType,
                                      std::string_view itemId);
    static DecorationDataItem* LoadDecorationDataItem(std::string_view controllerId, std::string_view anchorType,
                                                      std::string_view itemId);
};
