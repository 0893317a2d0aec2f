/*
 * Fills a card with an order's friend and spreads its requests over equal columns. UpdateItem is
 * the entry: it keeps the order, then refreshes name, picture, star and columns, leaving out the
 * parts that the card doesn't have. The card above a step goes through the same path and then
 * compares the order's completion with the last one seen, to start its animation at the change.
 */
#include "orders/requests/SpecialOrderItem.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/texts/BoundedText.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "graphics/sprites/SpriteFamily.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "orders/requests/SpecialOrder.h"
#include "orders/requests/SpecialOrderRequestItem.h"

using namespace Engine;

namespace {

void ShowAt(SceneObject& object, bool isShown, float x) {
    object.SetActive(isShown);
    const Vector3 place = object.GetTransform().GetPosition();
    // A hidden object keeps its old place; a shown one moves along x alone.
    if (isShown) object.GetTransform().SetPosition({x, place.y, place.z});
}

} // namespace

void SpecialOrderItem::Describe(Class<SpecialOrderItem>& type) {
    using Self = SpecialOrderItem;
    type.Base<ScrollDataItem>().Field("friendAsset", &Self::m_FriendAsset).Field("orderName", &Self::m_OrderName);
    type.Field("requestContainers", &Self::m_RequestContainers).Field("requestSeparators", &Self::m_RequestSeparators);
    type.Field("requestContainerSize", &Self::m_RequestContainerSize);
    type.Field("decorations", &Self::m_Decorations).Field("star", &Self::m_Star);
    type.Field("showRecipeIcon", &Self::m_ShowRecipeIcon).Field("spaceBetweenRequests", &Self::m_SpaceBetweenRequests);
}

void SpecialOrderItem::UpdateItem(bool updateStar) {
    // Goes through the virtual overload, so a subclass's own update runs here too.
    if (m_SpecialOrder) UpdateItem(m_SpecialOrder.Get(), updateStar);
}

void SpecialOrderItem::UpdateItem(SpecialOrder* order, bool updateStar) {
    m_SpecialOrder = order;
    // Null makes the card forget its order, but what it showed before stays on it.
    if (!order) return;
    ShowFriend(*order);
    if (updateStar) ShowCompletionStar();
    if (!m_RequestContainers.empty()) LayOutRequests(*order);
}

void SpecialOrderItem::ShowFriend(const SpecialOrder& order) {
    if (m_OrderName)
        m_OrderName->UpdateText(LocalizedTextUtility::GetLocalizedText(
            SPECIAL_ORDER_TEXT_PREFIX + Text::Upper(order.Friend()), order.Friend()));
    if (m_FriendAsset) SpriteFamily::Switch(*m_FriendAsset, order.Friend());
}

// Without the recipe icon the first request is left out. Three requests then give two columns,
// filled from requests 1 and 2. In an area from x 0 to 300 each is 150 wide, with centres at 75
// and 225 and the separator at 150.
void SpecialOrderItem::LayOutRequests(const SpecialOrder& order) {
    const int first = m_ShowRecipeIcon ? 0 : 1;
    const int columns = order.CountRequests() - first;
    const Bounds area = m_RequestContainerSize->GetBounds();
    // At least one column is assumed, so that an order with nothing to show doesn't divide by
    // zero.
    const float width = area.Size().x / float(std::max(columns, 1));
    // The gap is scaled with the card, because the width comes from world bounds.
    const Vector2 cell(width - m_SpaceBetweenRequests * GetTransform().GetScale().x, area.Size().y);
    for (size_t slot = 0; slot < m_RequestContainers.size(); ++slot) {
        const bool isUsed = int(slot) < columns;
        const float left = area.Min().x + float(slot) * width;
        ShowAt(m_RequestContainers[slot]->GetObject(), isUsed, left + width / 2.0f);
        // Separator 0 belongs to slot 1: a separator stands at the left edge of its slot, so the
        // first slot has none, and it hides together with its slot.
        if (slot > 0 && slot <= m_RequestSeparators.size()) ShowAt(*m_RequestSeparators[slot - 1], isUsed, left);
        if (isUsed) m_RequestContainers[slot]->UpdateRequest(*order.Requests()[slot + size_t(first)], &cell);
    }
}

void SpecialOrderItem::ShowCompletionStar() {
    if (m_Star) m_Star->SetActive(m_SpecialOrder && m_SpecialOrder->IsCompleted());
}

void SpecialOrderItem::DisplayDecorations(bool display) {
    if (m_Decorations) m_Decorations->SetActive(display);
}

// Matches by type and value, not by address, and stops at the first slot that fits.
void SpecialOrderItem::StartPulsingRequest(const SpecialOrderRequest& request) {
    for (const auto& slot : m_RequestContainers)
        if (slot->RequestType() == request.RequestType() && slot->RequestValue() == request.RequestValue())
            return slot->StartPulsing();
}

void SpecialOrderItem::StopPulsingRequest() {
    for (const auto& slot : m_RequestContainers)
        slot->StopPulsing();
}

// --- The card above a step

void SpecialOrderUIItem::Describe(Class<SpecialOrderUIItem>& type) {
    type.Base<SpecialOrderItem>().Field("orderCompleteAnimation", &SpecialOrderUIItem::m_OrderCompleteAnimation);
}

void SpecialOrderUIItem::UpdateItem(SpecialOrder* order, bool updateStar) {
    SpecialOrderItem::UpdateItem(order, updateStar);
    // An order with a single request never counts as complete here, even if that request has come
    // true.
    const bool isComplete = order && order->CountRequests() > 1 && order->IsAllRequestsAccomplished();
    // Fires only when the state turns from false to true. Further updates stay quiet, but once a
    // wish fails again and is met again, it fires anew.
    if (!std::exchange(m_OrderComplete, isComplete) && isComplete) OnOrderCompleted();
}

void SpecialOrderUIItem::OnOrderCompleted() {
    if (!m_OrderCompleteAnimation) return;
    // The object is made active before the clip is played on it.
    m_OrderCompleteAnimation->GetObject().SetActive(true);
    m_OrderCompleteAnimation->Play();
}
