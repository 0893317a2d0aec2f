/*
 * Swaps a pulled cell for a copy and keeps a list of the pulled ones until they are destroyed.
 * Clone stills the pulsing before it copies, hands the entry over to the copy, and only then calls
 * OnClone, so overrides find both cells filled. The scroll controller is optional; without it the
 * copy is neither set up nor put into its list.
 */
#include "input/dragout/DraggableItemContainerManager.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/PulseHint.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"

#include <algorithm>

using Engine::SceneObject;

void DraggableItemContainerManager::SetScrollController(ScrollItemController* controller) {
    m_ScrollController = controller;
}

ItemContainer* DraggableItemContainerManager::Clone(ItemContainer& container) {
    SceneObject& original = container.GetObject();
    SceneObject* shown = container.GetItem();
    if (shown) // the copy must not take a throbbing size for its own
        for (PulseHint* hint : shown->GetComponentsInChildren<PulseHint>(Engine::Inactive::Included))
            hint->StopPulsing(true, false, nullptr);

    SceneObject& copy = original.Copy(original.GetParent());
    copy.SetName(original.GetName());
    ItemContainer& newContainer = *copy.GetComponent<ItemContainer>();
    if (m_ScrollController) m_ScrollController->SetUpItemContainer(newContainer);
    if (ScrollDataItem* dataItem = container.GetScrollDataItem()) {
        // The copy's children lie in the same order, so if the cell shows its child 2, child 2 of
        // the copy becomes the entry's object. An item that isn't a direct child of the cell is
        // not replaced.
        SceneObject* newShown = shown && shown->GetParent() == &original ? copy.GetChild(shown->GetPlace()) : nullptr;
        if (newShown) dataItem->ReplaceToBeDisplayed(*newShown);
        newContainer.SetScrollDataItem(dataItem, container.DetectsButtons());
    }
    // Done after copying, so only the pulled cell moves: from a local z of 0 to -0.01.
    original.GetTransform().SetLocalPosition(original.GetTransform().GetLocalPosition() -
                                             Engine::Vector3(0, 0, DRAGGABLE_ITEM_CONTAINER_ZOFFSET));
    OnClone(container, newContainer);
    if (m_ScrollController) m_ScrollController->UpdateItemContainersList(newContainer, container);
    if (!IsManaged(container)) m_CurrentDraggableItemContainers.emplace_back(&container);
    return &newContainer;
}

bool DraggableItemContainerManager::IsManaged(const ItemContainer& container) const {
    return std::ranges::any_of(m_CurrentDraggableItemContainers, [&](const auto& one) { return one == &container; });
}

void DraggableItemContainerManager::DestroyDraggableItemContainer(ItemContainer* container) {
    // Empty references are dropped too, whichever cell was asked for.
    std::erase_if(m_CurrentDraggableItemContainers, [&](const auto& one) {
        if (one && container && one != container) return false;
        if (one) Engine::Destroy(&one->GetObject());
        return true;
    });
}
