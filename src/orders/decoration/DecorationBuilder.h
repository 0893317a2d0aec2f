#pragma once
// Offers decorations to the player; the buttons that it is handed become its own. The tray's builder makes entries of
// them, in the place of those before.

#include "engine/scene/Component.h"

class DecorationDataItem;
class ScrollData;
class ScrollItemController;

class DecorationBuilder : public Engine::Component {
public:
    virtual void Populate(const std::vector<DecorationDataItem*>& items) {}
};

class DecorationTrayBuilder : public DecorationBuilder {
public:
    static void Describe(Engine::Class<DecorationTrayBuilder>& type);

    void Populate(const std::vector<DecorationDataItem*>& items) override;

protected:
    virtual void PopulateDataItem(DecorationDataItem& item);
    virtual void OnPopulateDataItem(Engine::SceneObject& entry) {}

private:
    Engine::Ref<ScrollData> m_ScrollData;
    Engine::Ref<ScrollItemController> m_ScrollItemController;
};
