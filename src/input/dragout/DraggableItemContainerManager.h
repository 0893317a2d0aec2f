#pragma once
// Keeps a tray full while entries are dragged out of it: it puts a copy in the place of each cell that leaves, and owns
// those that have left.

#include "engine/scene/Component.h"

#include <vector>

class ItemContainer;
class ScrollItemController;

class DraggableItemContainerManager : public Engine::Component {
public:
    static constexpr float DRAGGABLE_ITEM_CONTAINER_ZOFFSET = 0.01f; // a dragged cell lies before its tray

    void SetScrollController(ScrollItemController* controller);
    ScrollItemController* GetScrollController() const { return m_ScrollController.Get(); }

    // The copy takes over the cell's entry; the cell keeps the object that it shows.
    virtual ItemContainer* Clone(ItemContainer& container);
    bool IsManaged(const ItemContainer& container) const;
    // None ends all of them.
    void DestroyDraggableItemContainer(ItemContainer* container);

protected:
    void OnDestroyed() override { DestroyDraggableItemContainer(nullptr); }
    virtual void OnClone(ItemContainer& oldItemContainer, ItemContainer& newItemContainer) {}

private:
    std::vector<Engine::Ref<ItemContainer>> m_CurrentDraggableItemContainers;
    Engine::Ref<ScrollItemController> m_ScrollController;
};
