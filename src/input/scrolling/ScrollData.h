#pragma once
// The list that a tray shows. Its entries are components of the objects below it, which hide until a cell shows them.
// Subclasses know other sources for their entries.

#include "engine/scene/Component.h"

#include <string>
#include <string_view>
#include <vector>

class ScrollDataItem;
namespace Engine {
template <class T>
class Class;
}

class ScrollData : public Engine::Component {
public:
    static void Describe(Engine::Class<ScrollData>& type);

    // Trays do it whenever the list is put into them: it is built anew, and every entry hidden.
    virtual void Initialization(bool forceInitialized);
    // From its sources, in their order.
    virtual void FeedComponentList();
    // The entries below it, unsorted.
    virtual void RefreshComponentList();

    int CountItems() const { return int(m_ComponentList.size()); }
    // None for a place outside, or for an entry that is gone.
    ScrollDataItem* GetItem(int index) const;
    // The first one with this id; -1 or none if there is none.
    int GetIndex(std::string_view itemId) const;
    ScrollDataItem* GetScrollDataItemItemByItemId(std::string_view itemId) const { return GetItem(GetIndex(itemId)); }

    // Without a neighbour it goes to the front, or to the end. One that is in the list already moves.
    void InsertAfter(ScrollDataItem* toInsert, const ScrollDataItem* prevItem);
    void InsertBefore(ScrollDataItem* toInsert, const ScrollDataItem* nextItem);

    // One at a time. An entry takes it on or off whenever it is shown.
    void HighlightItem(std::string_view itemId);
    void UnHighlightItem();
    const std::string& GetHighlightedItemId() const { return m_HighlightedItemId; }
    virtual void SetComponentVisible(ScrollDataItem* dataItem, bool isVisible);

protected:
    void OnCreated() override { Initialization(false); }
    void OnDestroyed() override { m_ComponentList.clear(); }

    void SortComponentList();
    virtual void HighlightData(ScrollDataItem& dataItem);
    virtual void UnhighlightData(ScrollDataItem& dataItem);

    std::vector<Engine::Ref<ScrollDataItem>> m_ComponentList;

private:
    bool m_AutoFeedComponentList = true;
    bool m_SortComponentList = true;
    std::string m_HighlightedItemId;
    bool m_IsInitialized = false;
};
