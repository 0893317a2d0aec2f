/*
 * Rebuilds the tray's list from scratch, looking up each child entry in the drawer's configuration
 * by its item id.
 */
#include "promo/crosspromo/CrossPromoScrollData.h"

#include "engine/data/Describe.h"
#include "input/scrolling/ScrollDataItem.h"
#include "promo/crosspromo/CrossPromoDrawer.h"

void CrossPromoScrollData::Describe(Engine::Class<CrossPromoScrollData>& type) {
    type.Base<ScrollData>();
}

void CrossPromoScrollData::RefreshComponentList() {
    m_ComponentList.clear();
    for (ScrollDataItem* item : GetComponentsInChildren<ScrollDataItem>(Engine::Inactive::LeftOut)) {
        const CrossPromoAppData* app = CrossPromoDrawer::Instance().Configuration()[item->GetItemId()];
        // The controller keeps entries of games that have left the configuration, so a child may
        // have no record here.
        if (!app) continue;
        m_ComponentList.emplace_back(item);
        item->HighlightItem(app->IsFeatured());
    }
}
