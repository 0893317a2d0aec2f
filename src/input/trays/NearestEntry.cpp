/*
 * Moves its object sideways each frame to the active cell closest to its first place, leaving
 * height and depth alone. Until a tray with a data controller is found, it stays put and looks
 * again next frame.
 */
#include "input/trays/NearestEntry.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"

using namespace Engine;

void NearestEntry::OnCreated() {
    // Kept from the start, because updates move the object and its current place would no longer
    // tell where it was meant to be.
    m_Wanted = GetTransform().GetPosition().x;
}

void NearestEntry::OnUpdate() {
    if (!m_Tray) m_Tray = Scenes::FindFirst<TrayController>();
    if (!m_Tray || !m_Tray->GetTrayDataController()) return;
    std::optional<float> nearest;
    for (const auto& cell : m_Tray->GetTrayDataController()->GetScrollItemController()->GetItemContainers()) {
        if (!cell || !cell->GetObject().IsActive()) continue;
        const float x = cell->GetCollider().GetBounds().center.x;
        // Wanted at 2 with cells at 1 and 2.5, it goes to 2.5. At equal distance the earlier cell
        // stays chosen.
        if (!nearest || std::abs(x - m_Wanted) < std::abs(*nearest - m_Wanted)) nearest = x;
    }
    const Vector3 place = GetTransform().GetPosition();
    if (nearest) GetTransform().SetPosition({*nearest, place.y, place.z});
}
