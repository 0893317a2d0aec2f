#pragma once
// Listens to a tray of decorations: what is tapped, or dropped over an anchor, goes to the controller that its owner
// has named.

#include "input/scrolling/ItemManager.h"

class DecorationAnchor;
class DecorationController;

class DecorationItemManager : public ItemManager {
public:
    static void Describe(Engine::Class<DecorationItemManager>& type);

    DecorationController* GetDecorationController() const { return m_DecorationController.Get(); }
    void SetDecorationController(DecorationController* controller);

protected:
    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;
    virtual void OnDroppedOverAnchor(ItemContainer& container, DecorationAnchor* anchor);

private:
    Engine::Ref<DecorationController> m_DecorationController;
};
