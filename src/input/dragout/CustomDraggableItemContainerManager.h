#pragma once
// The game's own: what a tray piece has become goes along to the copy that stays in the tray.

#include "input/dragout/DraggableItemContainerManager.h"

class CustomDraggableItemContainerManager : public DraggableItemContainerManager {
protected:
    void OnClone(ItemContainer& oldItemContainer, ItemContainer& newItemContainer) override;
};
