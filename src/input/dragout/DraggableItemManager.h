#pragma once
// The manager of the sticker tray: stickers are tapped or dragged onto the stage.

#include "input/scrolling/ItemManager.h"

class DraggableItemManager : public ItemManager {
public:
    static constexpr const char* SHEET = "DefaultSheet";

protected:
    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnItemTouchCancel(ItemContainer& container) override;
    virtual void OnSceneFull() {} // a sticker found no place

private:
    bool m_IsItemDragged = false;
};
