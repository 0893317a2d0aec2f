#include "orders/decoration/DecorationBuilder.h"

#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "input/dragout/DraggableScrollDataItem.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollItemController.h"
#include "orders/decoration/Decoration.h"

using namespace Engine;

void DecorationTrayBuilder::Describe(Class<DecorationTrayBuilder>& type) {
    type.Base<DecorationBuilder>().Field("scrollData", &DecorationTrayBuilder::m_ScrollData).Needed();
    type.Field("scrollItemController", &DecorationTrayBuilder::m_ScrollItemController).Needed();
}

void DecorationTrayBuilder::Populate(const std::vector<DecorationDataItem*>& items) {
    m_ScrollItemController->ClearScrollController();
    for (int i = 0; i < m_ScrollData->CountItems(); ++i) {
        const ScrollDataItem* entry = m_ScrollData->GetItem(i);
        if (!entry) continue;
        DestroyNow(entry->GetToBeDisplayed());
        DestroyNow(&entry->GetObject());
    }
    for (DecorationDataItem* item : items)
        PopulateDataItem(*item);
    m_ScrollData->Initialization(true);
    m_ScrollItemController->SetScrollData(m_ScrollData.Get());
    m_ScrollItemController->ResetScrollController();
}

void DecorationTrayBuilder::PopulateDataItem(DecorationDataItem& item) {
    SceneObject& object = SceneObject::Create(item.ItemID(), &m_ScrollData->GetObject());
    auto& entry = object.AddComponent<DraggableScrollDataItem>();
    entry.SetToBeDisplayed(&item.GetObject());
    entry.SetItemCollider(item.GetComponent<Collider>());
    entry.SetItemId(item.ItemID());
    item.GetObject().SetParent(&object, Keep::Nothing);
    OnPopulateDataItem(object);
}
