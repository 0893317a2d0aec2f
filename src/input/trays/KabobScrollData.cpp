/*
 * Narrows the locked list to the fruit that was cut plus the fixed entries, then brings the fruit
 * to the front in cutting order. With no recipe or no record of the cutting, the list stays as the
 * base class left it.
 */
#include "input/trays/KabobScrollData.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/dragout/ITrayPiece.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/trays/TraySources.h"

#include <algorithm>

using Engine::Vector3;

void KabobScrollData::Describe(Engine::Class<KabobScrollData>& type) {
    type.Base<LockedScrollData>().Field("staticDataItems", &KabobScrollData::m_StaticDataItems);
}

void KabobScrollData::FeedComponentList() {
    LockedScrollData::FeedComponentList();
    const auto* recipe = CoreServices::Get<ITrayRecipe>();
    const auto cut = recipe ? recipe->GetCutIngredients(CUTTABLE_STEP_ID) : std::nullopt;
    if (!cut) return;
    // Fixed entries are tested first, so they stay even if nobody cut them. The rest lose their
    // objects too, not just their place in the list.
    std::erase_if(m_ComponentList, [&](const auto& item) {
        if (std::ranges::find(m_StaticDataItems, item) != m_StaticDataItems.end()) return false;
        if (std::ranges::find(*cut, item->GetItemId()) != cut->end()) return false;
        Engine::Destroy(&item->GetObject());
        return true;
    });
    int placed = 0; // a fruit without an entry takes no place
    for (const std::string& id : *cut) {
        const int index = GetIndex(id);
        // This also passes over an id named twice, whose entry already lies in the placed part.
        // With entries A, B, C and the cut C, A, the first turn gives C, A, B; A is then at 1 and
        // stays.
        if (index < placed) continue;
        const auto first = m_ComponentList.begin();
        std::rotate(first + placed, first + index, first + index + 1);
        ++placed;
    }
}

void KabobScrollData::UpdateScale() {
    for (const auto& item : m_ComponentList) {
        Engine::SceneObject* shown = item ? item->GetToBeDisplayed() : nullptr;
        if (!shown) continue;
        Vector3 scale = GetItemScale();
        if (auto* piece = shown->GetComponent<ITrayPiece>()) {
            scale = Vector3::Scale(piece->GetScaleFactorOnDragged(), scale);
            // Depth stays at 1 whatever the piece's factor says, and the piece is told the same
            // scale its object gets.
            scale.z = 1.0f;
            piece->SetTrayScale(scale);
        }
        shown->GetTransform().SetLocalScale(scale);
    }
}
