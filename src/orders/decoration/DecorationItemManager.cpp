#include "orders/decoration/DecorationItemManager.h"

#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "orders/decoration/Decoration.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/decoration/DecorationController.h"

using namespace Engine;

void DecorationItemManager::Describe(Class<DecorationItemManager>& type) {
    type.Base<ItemManager>();
}

void DecorationItemManager::SetDecorationController(DecorationController* controller) {
    m_DecorationController = controller;
}

void DecorationItemManager::OnItemTouchTap(ItemContainer& container) {
    if (m_DecorationController) OnDroppedOverAnchor(container, nullptr);
}

// The depth at which the tray carries things doesn't matter: a flat anchor takes them, too.
void DecorationItemManager::OnItemTouchDrop(ItemContainer& container) {
    if (!m_DecorationController) return;
    const Vector2 place = container.GetTransform().GetPosition().XY();
    for (const auto& anchor : m_DecorationController->Anchors())
        if (const auto* area = anchor->GetComponent<Collider>();
            area && area->Contains({place, area->GetBounds().center.z}))
            OnDroppedOverAnchor(container, anchor.Get());
}

void DecorationItemManager::OnDroppedOverAnchor(ItemContainer& container, DecorationAnchor* anchor) {
    m_DecorationController->OnItemSelected(container.GetComponentInChildren<DecorationDataItem>(Inactive::LeftOut),
                                           anchor);
}
