/*
 * Lets the base class build the list, then hides and removes the gallery booth again if there is
 * no gallery service or it counts no items.
 */
#include "shell/menu/MainMenuScrollData.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/trays/IGallery.h"

void MainMenuScrollData::Describe(Engine::Class<MainMenuScrollData>& type) {
    type.Base<ScrollData>();
}

void MainMenuScrollData::FeedComponentList() {
    ScrollData::FeedComponentList();
    const auto* gallery = CoreServices::Get<IGallery>();
    if (gallery && gallery->CountItems() > 0) return;
    SetComponentVisible(GetScrollDataItemItemByItemId(GALLERY_ID), false); // only those in the list are hidden later
    // Empty entries are kept; the test on item only guards the id lookup.
    std::erase_if(m_ComponentList, [](const auto& item) { return item && item->GetItemId() == GALLERY_ID; });
}
