/*
 * Keeps the items sorted by the numbers in their file names, and brings those numbers back to 0,
 * 1, 2 and so on after a change. Loading, adding and removing end in ReorderItems unless the disk
 * refuses, so a renumbering left half done is taken up again later. The list owns the items: a
 * pointer from GetGalleryItem lasts until its item is removed.
 */
#include "orders/gallery/GalleryItemManager.h"

#include "engine/base/Log.h"
#include "engine/platform/Files.h"

#include <algorithm>

using namespace Engine;

void GalleryItemManager::Load() {
    for (const std::string& file : Files::List(GalleryItemData::GetGalleryPath()))
        if (const auto index = GalleryItemData::ReadItemIndex(file))
            m_GalleryItemsData.push_back(std::make_unique<GalleryItemData>(*index));
    std::ranges::sort(m_GalleryItemsData, {}, [](const auto& item) { return item->ItemIndex(); });
    RemoveSurplus();
}

GalleryItemData* GalleryItemManager::GetGalleryItem(int itemIndex) const {
    return itemIndex >= 0 && itemIndex < CountItems() ? m_GalleryItemsData[size_t(itemIndex)].get() : nullptr;
}

bool GalleryItemManager::AddToGallery(const Texture& thumbnail, const Table& parameters) {
    // One more than the last number, not the count: after a halted renumbering such as 0, 1, 3 the
    // count would give 3, which is taken.
    const int index = m_GalleryItemsData.empty() ? 0 : m_GalleryItemsData.back()->ItemIndex() + 1;
    auto item = std::make_unique<GalleryItemData>(index);
    const Value* recipe = parameters.Find(GalleryItemData::RECIPE_KEY);
    if (!item->Save(thumbnail, recipe ? recipe->Get<CompletedRecipeData>() : nullptr)) {
        Log::Warning("The new creation can't be kept in {0}.", GalleryItemData::GetGalleryPath());
        return false;
    }
    m_GalleryItemsData.push_back(std::move(item));
    RemoveSurplus();
    return true;
}

void GalleryItemManager::RemoveSurplus() {
    int surplus = 0;
    // Nothing is erased inside the loop, so the count holds still: with 21 items only the one at
    // place 0 goes. An item that can't be deleted ends the loop and stays listed.
    while (surplus < CountItems() - GetNbTotalItems() && m_GalleryItemsData[size_t(surplus)]->DeleteItem())
        ++surplus;
    m_GalleryItemsData.erase(m_GalleryItemsData.begin(), m_GalleryItemsData.begin() + surplus);
    ReorderItems();
}

bool GalleryItemManager::RemoveFromGallery(int itemIndex) {
    if (GalleryItemData* item = GetGalleryItem(itemIndex)) {
        if (!item->DeleteItem()) return false;
        m_GalleryItemsData.erase(m_GalleryItemsData.begin() + itemIndex);
    }
    ReorderItems();
    return true;
}

void GalleryItemManager::ResetGallery() {
    // Backwards, so that no item behind the removed one has to be renamed.
    for (int i = CountItems() - 1; i >= 0; --i)
        RemoveFromGallery(i);
}

void GalleryItemManager::ReorderItems() {
    if (std::ranges::all_of(m_GalleryItemsData,
                            [place = 0](const auto& item) mutable { return item->ItemIndex() == place++; }))
        return;
    // Upwards, because numbers only move down: 0, 2, 3 becomes 0, 1, 3 and then 0, 1, 2.
    for (int place = 0; place < CountItems(); ++place)
        if (!GetGalleryItem(place)->RenameItem(place)) break; // the next one's new number may still be taken
    Files::FlushFolder(GalleryItemData::GetGalleryPath());
}

void GalleryItemManager::CleanGallery() {
    for (const auto& item : m_GalleryItemsData)
        item->CleanThumbnail();
}
