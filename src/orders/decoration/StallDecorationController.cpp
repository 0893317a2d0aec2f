/*
 * Dresses a recipe's booth by setting items on its anchors, and hands each changed anchor to
 * DecorationManager to be saved. The anchors are the record of what hangs where: the shown item
 * and the number of ribbons are read back from them. On the fair, DecoratedStall loads a booth,
 * sets up its anchors and then adds the ribbons still owed. In the decorating step the panel calls
 * the selection methods and sends its notices through the booth.
 */
#include "orders/decoration/StallDecorationController.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "orders/decoration/Decoration.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/decoration/DecorationManager.h"
#include "orders/requests/DynamicOrderManager.h"

#include <algorithm>

using namespace Engine;

void StallDecorationController::Describe(Class<StallDecorationController>& type) {
    type.Base<DecorationController>().Field("sparkleAnimation", &StallDecorationController::m_SparkleAnimation);
}

StallDecorationController* StallDecorationController::Load(std::string_view recipeName, SceneObject& parent) {
    auto* booth = RecipeAssetsLoader::LoadAsset<StallDecorationController>(recipeName, "Stall");
    if (booth)
        booth->GetObject().SetParent(&parent, Keep::Nothing);
    else
        Log::Error("Could not load StallDecorationController template for {0}.", recipeName);
    return booth;
}

void StallDecorationController::OnStarted() {
    DecorationController::OnStarted();
    if (m_LoadAssetsAutomatically) NotifyObservers(eStallDecorationControllerEvent::INIT_COMPLETED);
}

void StallDecorationController::PlaySparkleAnimation() {
    if (!m_SparkleAnimation) return;
    m_SparkleAnimation->GetObject().SetActive(true);
    m_SparkleAnimation->Play();
}

// --- Decorations

void StallDecorationController::OnItemSelected(DecorationDataItem* item, DecorationAnchor*) {
    // Without an item or a matching anchor nothing changes, and CurrentSelection keeps the earlier
    // choice.
    if (!item || GetAnchors(item->AnchorType()).empty()) return;
    m_SelectedItem = item->ItemID();
    OnItemSelected(item->ControllerId(), item->AnchorType(), item->ItemID());
}

void StallDecorationController::OnItemSelected(std::string_view controllerId, std::string_view anchorType,
                                               std::string_view itemId) {
    // An empty id is refused here; a place is cleared through EmptyAnchor.
    if (itemId.empty()) return;
    for (DecorationAnchor* anchor : GetAnchors(anchorType)) {
        anchor->SetItem(controllerId, itemId);
        DecorationManager::Instance().Save(*anchor);
    }
}

void StallDecorationController::EmptyAnchor(std::string_view anchorType) {
    for (DecorationAnchor* anchor : GetAnchors(anchorType)) {
        anchor->DestroyItem();
        DecorationManager::Instance().Save(*anchor);
    }
}

std::string StallDecorationController::GetItemId(std::string_view anchorType) const {
    // The first anchor can speak for its type, because choosing and emptying change all of them
    // alike. Ribbon anchors are filled singly, so there it tells of the first alone.
    const auto anchors = GetAnchors(anchorType);
    return anchors.empty() ? "" : anchors.front()->ItemID();
}

// --- Ribbons

int StallDecorationController::NbRibbonsUnlocked() const {
    return int(std::ranges::count(GetAnchors(RIBBON_ANCHOR_NAME), RIBBON_ITEM_ID, &DecorationAnchor::ItemID));
}

DecorationAnchor* StallDecorationController::FindNextRibbonAnchor() const {
    // An anchor that holds anything but a ribbon counts as free.
    for (DecorationAnchor* anchor : GetAnchors(RIBBON_ANCHOR_NAME))
        if (anchor->ItemID() != RIBBON_ITEM_ID) return anchor;
    return nullptr;
}

void StallDecorationController::UnlockNextRibbon() {
    DecorationAnchor* anchor = FindNextRibbonAnchor();
    if (!anchor) return;
    // The item is set on this one anchor directly, since OnItemSelected would hang a ribbon on all
    // of them.
    anchor->SetItem(RIBBON_CONTROLLER_ID, RIBBON_ITEM_ID);
    DecorationManager::Instance().Save(*anchor);
}

void StallDecorationController::CheckRibbons() {
    const int won = DynamicOrderManager::Instance().GetCompletedChallengeLevel(ControllerId());
    // With 3 challenges won and 1 ribbon hanging, two are added. If more were won than there are
    // anchors, the surplus calls find no free one and do nothing; a negative difference takes no
    // ribbon away.
    for (int missing = won - NbRibbonsUnlocked(); missing > 0; --missing)
        UnlockNextRibbon();
}

// --- On the fair

void DecoratedStall::Describe(Class<DecoratedStall>& type) {
    type.Field("recipeName", &DecoratedStall::m_RecipeName).Needed();
}

// All is put up at once, so that no swipe has to load anything, and a visit that adds no ribbon saves nothing.
void DecoratedStall::OnCreated() {
    StallDecorationController* booth = StallDecorationController::Load(m_RecipeName, GetObject());
    if (!booth) return;
    // The ribbons are counted from what the anchors hold, so the anchors come first.
    booth->InitAnchors(0);
    booth->CheckRibbons();
}
