/*
 * Keeps a tray's entries in order and switches their shown objects and highlights. Initialization
 * fills the list and hides the entries; lookups and inserts then work on it by index or id.
 * References can become empty, so loops test them before use. The stored highlight id outlives a
 * change of visibility, so an entry hidden when the highlight moved is put right by
 * SetComponentVisible.
 */
#include "input/scrolling/ScrollData.h"

#include "engine/data/Describe.h"
#include "input/scrolling/ScrollDataItem.h"

#include <algorithm>

using Engine::Ref;

void ScrollData::Describe(Engine::Class<ScrollData>& type) {
    type.Field("componentList", &ScrollData::m_ComponentList);
    type.Field("autoFeedComponentList", &ScrollData::m_AutoFeedComponentList);
    type.Field("sortComponentList", &ScrollData::m_SortComponentList);
}

void ScrollData::Initialization(bool forceInitialized) {
    if (m_IsInitialized && !forceInitialized) return;
    // Feeding replaces the whole list, so earlier inserts last only if the entries are also found
    // below this object. With feeding off, the present list stays and is merely hidden.
    if (m_AutoFeedComponentList) FeedComponentList();
    for (const auto& item : m_ComponentList)
        SetComponentVisible(item.Get(), false);
    m_IsInitialized = true;
}

void ScrollData::FeedComponentList() {
    RefreshComponentList();
    if (m_SortComponentList) SortComponentList();
}

void ScrollData::RefreshComponentList() {
    const auto items = GetComponentsInChildren<ScrollDataItem>(Engine::Inactive::Included);
    m_ComponentList.assign(items.begin(), items.end());
}

void ScrollData::SortComponentList() {
    // The comparison dereferences both entries, so empty references must go first. Entries with
    // equal names keep their order.
    std::erase_if(m_ComponentList, [](const auto& item) { return !item; });
    std::ranges::stable_sort(m_ComponentList,
                             [](const auto& a, const auto& b) { return ScrollDataItem::ComesBefore(*a, *b); });
}

ScrollDataItem* ScrollData::GetItem(int index) const {
    // Index -1 gives null, so a failed GetIndex can be passed straight in.
    return index >= 0 && index < CountItems() ? m_ComponentList[index].Get() : nullptr;
}

int ScrollData::GetIndex(std::string_view itemId) const {
    for (int i = 0; i < CountItems(); ++i)
        if (m_ComponentList[i] && m_ComponentList[i]->GetItemId() == itemId) return i;
    return -1;
}

void ScrollData::InsertAfter(ScrollDataItem* toInsert, const ScrollDataItem* prevItem) {
    if (!toInsert) return;
    // Removal comes before the lookup, as it shifts later places. With A B C, putting A after B
    // leaves B C, finds B at 0 and inserts at 1: B A C. An unknown neighbour gives -1, hence place
    // 0.
    std::erase(m_ComponentList, toInsert);
    const int previous = prevItem ? GetIndex(prevItem->GetItemId()) : -1;
    m_ComponentList.insert(m_ComponentList.begin() + previous + 1, toInsert);
}

void ScrollData::InsertBefore(ScrollDataItem* toInsert, const ScrollDataItem* nextItem) {
    if (!toInsert) return;
    std::erase(m_ComponentList, toInsert);
    const int next = nextItem ? GetIndex(nextItem->GetItemId()) : -1;
    m_ComponentList.insert(next >= 0 ? m_ComponentList.begin() + next : m_ComponentList.end(), toInsert);
}

// --- Highlights

void ScrollData::HighlightItem(std::string_view itemId) {
    if (itemId.empty() || itemId == m_HighlightedItemId) return;
    m_HighlightedItemId = itemId;
    for (const auto& item : m_ComponentList) {
        // Entries not on show are skipped; they compare with the stored id when they are next
        // shown.
        if (!item || !item->GetToBeDisplayed() || !item->GetToBeDisplayed()->IsActive()) continue;
        if (item->GetItemId() == itemId)
            HighlightData(*item);
        else
            UnhighlightData(*item);
    }
}

void ScrollData::UnHighlightItem() {
    const std::string highlighted = std::exchange(m_HighlightedItemId, "");
    if (highlighted.empty()) return;
    for (const auto& item : m_ComponentList)
        if (item && item->GetItemId() == highlighted && item->GetToBeDisplayed() &&
            item->GetToBeDisplayed()->IsActive())
            UnhighlightData(*item);
}

void ScrollData::SetComponentVisible(ScrollDataItem* dataItem, bool isVisible) {
    if (!dataItem || !dataItem->GetToBeDisplayed()) return;
    dataItem->GetToBeDisplayed()->SetActive(isVisible);
    // No stored id means no highlight, so entries with an empty id must not match it.
    if (!m_HighlightedItemId.empty() && dataItem->GetItemId() == m_HighlightedItemId)
        HighlightData(*dataItem);
    else
        UnhighlightData(*dataItem);
}

void ScrollData::HighlightData(ScrollDataItem& dataItem) {
    dataItem.HighlightItem(true);
}
void ScrollData::UnhighlightData(ScrollDataItem& dataItem) {
    dataItem.HighlightItem(false);
}
