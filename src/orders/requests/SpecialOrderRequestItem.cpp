/*
 * Fills the icon of one request, fits it into a cell and lets it pulse while its wish is missing.
 * UpdateRequest is the way in: it stores the request's data, reports a changed status to a virtual
 * hook, switches the sprite and then resizes. The scale found there is remembered as the middle of
 * the pulse, which OnUpdate applies frame by frame. The custom item wraps these steps to handle
 * the checkmark, and to put the icon into a container if the type is a spread or a glaze.
 */
#include "orders/requests/SpecialOrderRequestItem.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteExtensions.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/KabobSpecialOrderUtility.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrderRequest.h"

using namespace Engine;

namespace {

void SetFlatScale(SceneObject& object, float scale) {
    object.GetTransform().SetLocalScale({scale, scale, 1.0f});
}

// Depth is kept, so that moving the icon doesn't change what it stands in front of.
void PlaceFlat(SceneObject& object, Vector2 place) {
    object.GetTransform().SetLocalPosition({place, object.GetTransform().GetLocalPosition().z});
}

} // namespace

void SpecialOrderRequestItem::Describe(Class<SpecialOrderRequestItem>& type) {
    type.Field("completionStar", &SpecialOrderRequestItem::m_CompletionStar);
    type.Field("requestIcon", &SpecialOrderRequestItem::m_RequestIcon).Needed();
}

ZuvekSprite* SpecialOrderRequestItem::GetIcon() const {
    return m_RequestIcon->GetComponent<ZuvekSprite>();
}

std::string SpecialOrderRequestItem::GetIconPath(const SpecialOrderRequest& request) const {
    return request.IconPath();
}

void SpecialOrderRequestItem::UpdateRequest(const SpecialOrderRequest& request, const Vector2* cellSize) {
    m_RequestType = request.RequestType();
    m_RequestValue = request.RequestValue();
    GetObject().SetActive(true);
    // The exchange stores the new status and yields the old one, so the hook runs just on a
    // change. The old one starts as false, so a wish that is already fulfilled when first shown
    // counts as a change too.
    if (std::exchange(m_PreviousAccomplishedStatus, request.IsAccomplished()) != request.IsAccomplished())
        OnAccomplishedStatusChanged(request.IsAccomplished());
    if (m_CompletionStar) m_CompletionStar->GetObject().SetActive(request.IsAccomplished());
    // A hidden icon keeps its former picture and size.
    if (!m_RequestIcon->IsActiveSelf() || !GetIcon()) return;
    GetIcon()->SwitchCollectionAndSprite(OrderHelpers::LoadIcons(GetIconPath(request)), m_RequestValue);
    if (cellSize) ResizeToFit(*m_RequestIcon, *cellSize);
}

// The cell is one of the world; the icon may just be swelling, so its own scale is left out.
void SpecialOrderRequestItem::ResizeToFit(SceneObject& objectToResize, Vector2 cellSize) {
    const Vector3 size =
        Vector3::Scale(MeasureShown(objectToResize).Size(), GetObject().GetParent()->GetTransform().GetScale());
    // The 1 keeps small icons from growing. A size of 4 by 2 in a cell of 1 by 1 gives min(1,
    // 0.25, 0.5) = 0.25, so the tighter side decides and the proportions stay.
    const float factor = std::min({1.0f, cellSize.x / size.x, cellSize.y / size.y});
    // The icon's scale has to be remembered, or the next pulse would bring back the old size.
    // Other objects don't pulse.
    if (&objectToResize == m_RequestIcon.Get())
        SetIconScale(factor);
    else
        SetFlatScale(objectToResize, factor);
}

void SpecialOrderRequestItem::SetIconScale(float scale) {
    m_InitialScale = scale;
    SetFlatScale(*m_RequestIcon, scale);
}

void SpecialOrderRequestItem::StartPulsing() {
    m_IsPulsing = true;
    // The sine starts at zero, so the icon swells from its resting size without a jump. The shake
    // turns the whole item, not just the icon, and runs apart from the pulse.
    m_PulseTime = 0.0f;
    Tweens::ShakeRotation(GetObject(), {.amount = {0.0f, 0.0f, 16.0f}, .time = 0.9f});
}

void SpecialOrderRequestItem::StopPulsing() {
    m_IsPulsing = false;
    SetFlatScale(*m_RequestIcon, m_InitialScale);
}

void SpecialOrderRequestItem::OnUpdate() {
    if (!m_IsPulsing) return;
    m_PulseTime += Time::Delta();
    // The swing is added, not multiplied: around 1 the scale runs from 0.95 to 1.05, around 0.5
    // from 0.45 to 0.55. One round takes 2 * pi / 5, about 1.26 seconds.
    SetFlatScale(*m_RequestIcon, m_InitialScale + PULSE_SCALE * std::sin(PULSE_SIN_VELOCITY * m_PulseTime));
}

// --- The custom one

void CustomSpecialOrderRequestItem::Describe(Class<CustomSpecialOrderRequestItem>& type) {
    type.Base<SpecialOrderRequestItem>().Field("checkmarkSprite", &CustomSpecialOrderRequestItem::m_CheckmarkSprite);
    type.Field("spreadContainerAsset", &CustomSpecialOrderRequestItem::m_SpreadContainerAsset);
}

void CustomSpecialOrderRequestItem::UpdateRequest(const SpecialOrderRequest& request, const Vector2* cellSize) {
    const std::string& type = request.RequestType();
    // Set before the base call, because SpreadContainer and ResizeToFit depend on it. The word may
    // stand anywhere in the type, but its case counts.
    m_IsSpread = type.find("Spread") != std::string::npos || type.find("Glaze") != std::string::npos;
    if (m_SpreadContainerAsset) m_SpreadContainerAsset->GetObject().SetActive(m_IsSpread);
    SetIconScale(1.0f); // it may have stood on the saucer
    PlaceFlat(GetIcon()->GetObject(), {});
    // Comes before the base call, whose status hook may change the checkmark once more.
    ApplyCheckmark(request.IsAccomplished());
    SpecialOrderRequestItem::UpdateRequest(request, cellSize);
    // Comes last, since by now the sprite has been switched and the container has been fitted to
    // the cell.
    if (const ZuvekSprite* container = SpreadContainer()) PlaceIconIn(*container);
}

void CustomSpecialOrderRequestItem::PlaceIconIn(const ZuvekSprite& container) {
    const auto* frame = container.GetComponent<BoxCollider>();
    if (!frame) return;
    ZuvekSprite& icon = *GetIcon();
    ZuvekSpriteExtensions::ResizeToCollider(icon, *frame, MAX_SCALE_INCREASE);
    // The resize wrote straight to the transform, so its result is read back to become the middle
    // of the pulse.
    SetIconScale(icon.GetTransform().GetLocalScale().x);
    // The collider's centre is in the container's own units, so the container's scale is applied:
    // a centre at y 0.4 with a scale of 0.5 puts the icon at y 0.2.
    PlaceFlat(icon.GetObject(), Vector3::Scale(frame->GetCenter(), container.GetTransform().GetLocalScale()).XY());
}

std::string CustomSpecialOrderRequestItem::GetIconPath(const SpecialOrderRequest& request) const {
    using Kabob = KabobSpecialOrderUtility;
    // Just the collection is replaced for a cuttable item. The sprite is still looked up by the
    // request's value.
    if (!Kabob::ShouldUpdateRequestItem() || !Kabob::IsCuttableItem(request.RequestValue())) return request.IconPath();
    return DynamicOrderManager::Instance().GetItemCategoryIconPath(Kabob::REPLACEMENT_ICON_CATEGORY_NAME);
}

void CustomSpecialOrderRequestItem::ResizeToFit(SceneObject& objectToResize, Vector2 cellSize) {
    // With a container, that is what must fit the cell, and PlaceIconIn fits the icon to it
    // afterwards.
    SpecialOrderRequestItem::ResizeToFit(SpreadContainer() ? SpreadContainer()->GetObject() : objectToResize, cellSize);
}

void CustomSpecialOrderRequestItem::ApplyCheckmark(bool isAccomplished) {
    if (m_CheckmarkSprite) m_CheckmarkSprite->GetObject().SetActive(isAccomplished);
}
