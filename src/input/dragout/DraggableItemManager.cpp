/*
 * Passes what happens to the tray's cells on to the sticker stage, which is looked up anew for
 * each event and may be absent. m_IsItemDragged spans one drag: the first drag event sets it and
 * sends BeginStickerDrag, and a tap, drop or cancel clears it.
 */
#include "input/dragout/DraggableItemManager.h"

#include "core/singletons/CoreServices.h"
#include "input/dragout/IStickerStage.h"

void DraggableItemManager::OnItemTouchTap(ItemContainer& container) {
    m_IsItemDragged = false;
    auto* stage = CoreServices::Get<IStickerStage>();
    if (stage && stage->CanAddStickers(SHEET))
        stage->AddStickerFromTap(container.GetItemId(), SHEET);
    else
        OnSceneFull();
    if (stage) stage->EndStickerTap(container.GetObject(), container.GetCurrentTouchedPosition());
}

void DraggableItemManager::OnItemTouchDrag(ItemContainer& container) {
    auto* stage = CoreServices::Get<IStickerStage>();
    if (!stage) return;
    if (!std::exchange(m_IsItemDragged, true)) stage->BeginStickerDrag();
    stage->StickerDrag(container.GetObject(), container.GetCurrentTouchedPosition());
}

void DraggableItemManager::OnItemTouchDrop(ItemContainer& container) {
    m_IsItemDragged = false;
    auto* stage = CoreServices::Get<IStickerStage>();
    const Engine::Vector3 place = container.GetCurrentTouchedPosition();
    // A drop in the deletion area takes the same way as a full or absent stage.
    if (!stage || stage->IsInDeletionArea(place) || !stage->CanAddStickers(SHEET))
        OnSceneFull();
    else
        stage->AddStickerDragged(container, SHEET);
    // The stage hears of the end whether or not a sticker was added, and after the adding.
    if (stage) stage->EndStickerDrag(container.GetObject(), place);
}

// A drag that is cut off has no drop. It ends as a tap does: nothing is thrown away, and what made way comes back.
void DraggableItemManager::OnItemTouchCancel(ItemContainer& container) {
    // Without a drag under way the stage hears nothing.
    if (!std::exchange(m_IsItemDragged, false)) return;
    if (auto* stage = CoreServices::Get<IStickerStage>())
        stage->EndStickerTap(container.GetObject(), container.GetCurrentTouchedPosition());
}
