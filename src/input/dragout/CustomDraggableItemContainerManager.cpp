/*
 * Takes part in the base's Clone, once the copy has its entry: hands a tray piece's state from the
 * pulled cell's item to the copy's, then puts out the highlights on the pulled one.
 */
#include "input/dragout/CustomDraggableItemContainerManager.h"

#include "engine/scene/SceneObject.h"
#include "graphics/sprites/HighlightComponent.h"
#include "input/dragout/ITrayPiece.h"
#include "input/scrolling/ItemContainer.h"

void CustomDraggableItemContainerManager::OnClone(ItemContainer& oldItemContainer, ItemContainer& newItemContainer) {
    const auto* old = oldItemContainer.GetItem() ? oldItemContainer.GetItem()->GetComponent<ITrayPiece>() : nullptr;
    auto* copy = newItemContainer.GetItem() ? newItemContainer.GetItem()->GetComponent<ITrayPiece>() : nullptr;
    // An empty cell or an item without ITrayPiece skips this, but its highlights still go out.
    if (old && copy) old->CloneStateTo(*copy);
    if (const Engine::SceneObject* pulled = oldItemContainer.GetItem()) // the ring of the chosen one stays in the tray
        for (auto* highlight : pulled->GetComponentsInChildren<HighlightComponent>(Engine::Inactive::Included))
            highlight->Unhighlight();
}
