#pragma once
// A place in a step's scene that holds one thing at a time, and owns it while it does.

#include "engine/scene/SceneObject.h"

class RecipeItemAnchor : public Engine::Component {
public:
    static void Describe(Engine::Class<RecipeItemAnchor>& type);

    // What kind of thing belongs here, as steps ask for it.
    const std::string& AnchorType() const { return m_AnchorType; }
    bool IsAvailable() const { return m_Available; }
    Engine::SceneObject* Item() const { return m_Item.Get(); }
    const std::string& ItemId() const { return m_ItemId; }

    // What stood here before is destroyed.
    virtual void SetItem(std::string_view id, Engine::SceneObject* item);
    virtual void RemoveItem();

protected:
    virtual void PlaceItem(Engine::SceneObject* item);

private:
    std::string m_AnchorType;
    bool m_Available = true;
    Engine::Ref<Engine::SceneObject> m_Item;
    std::string m_ItemId;
};
