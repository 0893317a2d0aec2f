/*
 * Applies the recipe's start and maximum scales to stickers on the stage, and switches off the
 * colliders of dragged ones while a button is held. The scales are set from outside; while one is
 * NotSet, the sizing of the base class or of the tray's cell stands.
 */
#include "orders/stickers/decorating/DecoratingStickerOnStageManager.h"

#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/gestures/TransformableController.h"
#include "input/scrolling/ItemContainer.h"

using namespace Engine;

void DecoratingStickerOnStageManager::Describe(Class<DecoratingStickerOnStageManager>& type) {
    type.Base<StickerOnStageManager>();
}

void DecoratingStickerOnStageManager::OnNotify(ISubject& subject, const Value& args) {
    const auto* button = dynamic_cast<UIButton*>(&subject);
    if (!button) return StickerOnStageManager::OnNotify(subject, args);
    // Pressing turns the colliders off and a cancel turns them on again; other button events
    // change nothing.
    const bool isDown = button->IsDown(subject, args);
    if (!isDown && !button->IsCanceled(subject, args)) return;
    // Stickers can be gone by now, so their dead references are dropped before the loop uses the
    // rest.
    std::erase_if(m_StagedItemColliders, [](const auto& collider) { return !collider; });
    for (const auto& collider : m_StagedItemColliders)
        collider->SetEnabled(!isDown);
}

Vector3 DecoratingStickerOnStageManager::GetStartScaleOr(Vector3 scale) const {
    return HasStartScale() ? Vector3(1, 1, 1) * m_StickerStartScale : scale;
}

DroppedItem* DecoratingStickerOnStageManager::AddStickerDragged(ItemContainer& container, std::string_view) {
    const Transform& cell = container.GetTransform();
    DroppedItem* item = AddSticker(container.GetItemId(), cell.GetPosition(), cell.GetAngles(),
                                   GetStartScaleOr(cell.GetScale()), {}, false, DEFAULT_SHEET_NAME);
    if (item) m_StagedItemColliders.emplace_back(item->GetComponent<Collider>());
    return item;
}

DroppedItem* DecoratingStickerOnStageManager::AddStickerFromTap(std::string_view itemId, std::string_view) {
    return AddSticker(itemId, ChooseTapPlace(), {}, GetStartScaleOr({1, 1, 1}), {}, false, DEFAULT_SHEET_NAME);
}

void DecoratingStickerOnStageManager::SetStickerRatios(TransformableController& sticker, SceneObject& container) {
    StickerOnStageManager::SetStickerRatios(sticker, container);
    if (m_StickerMaxScale == DecoratingRecipeStep::NotSet) return;
    // The lower limit is the maximum less the start scale, but at least MINIMUM_SCALE: 1.5 and 0.8
    // give 0.7, while 1.5 and 1.2 give 0.3, which is raised to 0.5.
    const float least = HasStartScale() ? m_StickerMaxScale - m_StickerStartScale : sticker.GetMinScaleRatio();
    sticker.SetScaleRatioLimits(std::max(MINIMUM_SCALE, least), m_StickerMaxScale);
}

// A start scale from the recipe is already the final size, so fitting the container to the anchor
// would change it.
void DecoratingStickerOnStageManager::ScaleContainerToAnchor(SceneObject& container) {
    if (!HasStartScale()) StickerOnStageManager::ScaleContainerToAnchor(container);
}
