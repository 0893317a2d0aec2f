#include "orders/requests/CustomSpecialOrderItem.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteExtensions.h"
#include "orders/requests/KabobSpecialOrderUtility.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrder.h"
#include "orders/requests/SpecialOrderRequestItem.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

void SpecialOrderRequestAnchorContainer::Describe(Class<SpecialOrderRequestAnchorContainer>& type) {
    type.Field("requestAnchors", &SpecialOrderRequestAnchorContainer::m_RequestAnchors).Needed();
    type.Field("plusSigns", &SpecialOrderRequestAnchorContainer::m_PlusSigns);
}

void SpecialOrderRequestAnchorContainer::EnablePlusSigns(bool areShown) {
    for (const auto& sign : m_PlusSigns)
        sign->SetActive(areShown);
}

void CustomSpecialOrderItem::Describe(Class<CustomSpecialOrderItem>& type) {
    using Self = CustomSpecialOrderItem;
    type.Base<SpecialOrderItem>().Field("okButton", &Self::m_OKButton).Field("anchors", &Self::m_Anchors).Needed();
    type.Field("dessertIcon", &Self::m_DessertIcon).Field("dessertCheckmark", &Self::m_DessertCheckmark);
    type.Field("rewardSprite", &Self::m_RewardSprite).Field("presentBoxParent", &Self::m_PresentBoxParent);
    type.Field("blueRibbonSprite", &Self::m_BlueRibbonSprite);
}

void CustomSpecialOrderItem::UpdateItem(ISpecialOrder& order, bool updateStar, bool showButton) {
    if (m_OKButton) m_OKButton->GetObject().SetActive(showButton);
    UpdateItem(dynamic_cast<SpecialOrder*>(&order), updateStar);
}

void CustomSpecialOrderItem::UpdateItem(SpecialOrder* order, bool) {
    m_SpecialOrder = order;
    for (const auto& slot : m_RequestContainers)
        slot->GetObject().SetActive(false);
    for (const auto& layout : m_Anchors)
        layout->EnablePlusSigns(false);
    if (m_DessertIcon) m_DessertIcon->GetObject().SetActive(false);
    if (m_DessertCheckmark) m_DessertCheckmark->SetActive(false);
    if (!order) return;
    ShowFriend(*order);
    if (order->CountRequests() <= 1)
        HandleRecipeOnlyRequest(*order);
    else
        HandleItemRequests(*order);
    ShowReward(*order);
}

void CustomSpecialOrderItem::HandleRecipeOnlyRequest(const SpecialOrder& order) {
    if (!m_DessertIcon) return;
    m_DessertIcon->GetObject().SetActive(true);
    m_DessertIcon->SwitchSprite(order.Recipe());
    m_DessertIcon->GetTransform().SetLocalScale({1.0f, 1.0f, 1.0f});
    ZuvekSpriteExtensions::ResizeToCollider(*m_DessertIcon, *m_Anchors.front()->Anchors().front(), MAX_SCALE_INCREASE);
    const RecipeStep* step = OrderHelpers::FindRunningStep();
    if (m_DessertCheckmark)
        m_DessertCheckmark->SetActive(step && step->StepName() == KabobSpecialOrderUtility::STALL_DECORATION_STEP_NAME);
}

void CustomSpecialOrderItem::HandleItemRequests(const SpecialOrder& order) {
    const size_t wishes = order.Requests().size() - 1;
    if (wishes > m_Anchors.size() || wishes > m_RequestContainers.size())
        return Log::Error("{0} has no room for the {1} wishes of {2}", GetObject().GetPath(), wishes,
                          order.OrderName());
    SpecialOrderRequestAnchorContainer& layout = *m_Anchors[wishes - 1];
    layout.EnablePlusSigns();
    for (size_t i = 0; i < wishes; ++i) {
        SpecialOrderRequestItem& slot = *m_RequestContainers[i];
        const BoxCollider& anchor = *layout.Anchors().at(i);
        slot.GetTransform().SetPosition(anchor.GetTransform().GetPosition());
        slot.UpdateRequest(*order.Requests()[i + 1]);
        Resize(slot, anchor);
    }
}

void CustomSpecialOrderItem::Resize(SpecialOrderRequestItem& requestContainer, const Collider& anchor) {
    const auto* custom = dynamic_cast<CustomSpecialOrderRequestItem*>(&requestContainer);
    const ZuvekSprite* saucer = custom ? custom->SpreadContainer() : nullptr;
    requestContainer.GetTransform().SetLocalScale({1.0f, 1.0f, 1.0f});
    ZuvekSpriteExtensions::ResizeToCollider(saucer ? *saucer : *requestContainer.GetIcon(), anchor, MAX_SCALE_INCREASE,
                                            &requestContainer.GetObject());
}

void CustomSpecialOrderItem::ShowReward(const SpecialOrder& order) {
    const bool hasReward = m_RewardSprite && OrderHelpers::ShowReward(*m_RewardSprite, order.RewardName());
    if (m_RewardSprite) m_RewardSprite->GetObject().SetActive(hasReward);
    if (m_PresentBoxParent) m_PresentBoxParent->SetActive(hasReward);
    if (m_BlueRibbonSprite) m_BlueRibbonSprite->GetObject().SetActive(!hasReward);
}

void CustomSpecialOrderItem::StartPulsingIncompleteRequests() {
    if (!m_SpecialOrder) return;
    for (const auto& request : m_SpecialOrder->Requests())
        if (!request->IsAccomplished()) StartPulsingRequest(*request);
}
