/*
 * Builds the list from the active entries, destroys those that are switched off, and sorts what is
 * left. Once initialized, it may also give the entries one scale through an overridable step.
 */
#include "input/trays/LockedScrollData.h"

#include "config/ActiveItemManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollDataItem.h"
#include "native/HardwareManager.h"

void LockedScrollData::Describe(Engine::Class<LockedScrollData>& type) {
    type.Base<InGameScrollData>().Field("itemScale", &LockedScrollData::m_ItemScale);
    type.Field("scaleOnlyForSmallDevices", &LockedScrollData::m_ScaleOnlyForSmallDevices);
}

void LockedScrollData::Initialization(bool forceInitialized) {
    InGameScrollData::Initialization(forceInitialized);
    // Without the flag every device gets the scale; with it, only an iPhone or iPod. The base runs
    // first, and a derived class's own scaling is used here.
    if (!m_ScaleOnlyForSmallDevices || HardwareManager::Instance().IsIPhoneOrIPod()) UpdateScale();
}

void LockedScrollData::UpdateScale() {
    for (const auto& item : m_ComponentList)
        if (item) item->GetTransform().SetLocalScale(m_ItemScale);
}

void LockedScrollData::FeedComponentList() {
    m_ComponentList.clear();
    for (ScrollDataItem* item : GetComponentsInChildren<ScrollDataItem>(Engine::Inactive::LeftOut)) {
        // An entry already on its way out is neither listed nor destroyed a second time.
        if (item->IsGoing()) continue;
        // As long as no manager exists, nothing counts as switched off and no entry is destroyed.
        if (!ActiveItemManager::IsInstanceNull() && ActiveItemManager::Instance().IsInactive(item->GetItemId()))
            Engine::Destroy(&item->GetObject());
        else
            m_ComponentList.emplace_back(item);
    }
    SortComponentList();
}
