/*
 * Keeps a slot under each cell of a tray and puts it in place again in every late update. Slots
 * are made as soon as the cells outnumber them; a surplus one is switched off and kept for later.
 */
#include "input/trays/TraySlots.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/TrayDataController.h"

using namespace Engine;

void TraySlots::Describe(Class<TraySlots>& type) {
    type.Field("trayDataController", &TraySlots::m_TrayDataController).Needed();
    type.Field("slot", &TraySlots::m_Slot).Needed();
    type.Field("widestEntry", &TraySlots::m_WidestEntry);
}

void TraySlots::OnLateUpdate() {
    const ScrollItemController& tray = *m_TrayDataController->GetScrollItemController();
    while (m_Slots.size() < tray.GetItemContainers().size()) {
        m_Slots.emplace_back(&m_Slot->Make(&GetObject()));
        m_TrayDataController->RefreshAssetClipping(*m_Slots.back(), true);
    }
    for (size_t i = 0; i < m_Slots.size(); ++i) {
        const ItemContainer* cell = tray.GetItemContainer(int(i));
        const bool isFilled = cell && cell->GetItem() && cell->GetItem()->IsActive();
        // An empty cell gives empty bounds, and its slot is hidden.
        const Bounds room = isFilled ? cell->GetCollider().GetBounds() : Bounds();
        // An entry of exactly the widest length, 130 by default, still gets its slot.
        m_Slots[i]->SetActive(isFilled && tray.LengthOf(room.Size()) <= m_WidestEntry);
        // Only x and y follow the cell; the depth stays that of this object.
        m_Slots[i]->GetTransform().SetPosition({room.center.XY(), GetTransform().GetPosition().z});
    }
}
