/*
 * Keeps stickers within the outline of the dish. A drop from the tray is refused when it lies
 * outside, a tap gets a place picked inside, and a sticker dragged off the dish changes its alpha
 * on the way and is removed when let go. All of these ask IsInCollider, which finds the outline
 * when it is first needed.
 */
#include "orders/stickers/decorating/StickerOnColliderManager.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/physics/FlatColliders.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ItemContainer.h"
#include "orders/stickers/decorating/DecoratingRecipeStep.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

void StickerOnColliderManager::Describe(Class<StickerOnColliderManager>& type) {
    using Self = StickerOnColliderManager;
    type.Base<DecoratingStickerOnStageManager>().Field("invalidPlacementAlpha", &Self::m_InvalidPlacementAlpha);
    type.Field("validPlacementAlpha", &Self::m_ValidPlacementAlpha).Field("outline", &Self::m_Collider);
}

// --- The outline

void StickerOnColliderManager::RetrieveStickerCollider() {
    const auto* step = dynamic_cast<const DecoratingRecipeStep*>(RecipeManager::Instance().GetCurrentRecipeStep());
    m_Collider = step ? step->FindOutline() : nullptr;
}

bool StickerOnColliderManager::IsInCollider(Vector2 place) {
    // The search is repeated for as long as nothing is found, since the outline can't be found
    // while the dish isn't shown. Until then every place counts as outside.
    if (!m_Collider) RetrieveStickerCollider();
    return m_Collider && m_Collider->Covers(place);
}

bool StickerOnColliderManager::IsStickerInCollider(const SceneObject& stickerObj) {
    return IsInCollider(stickerObj.GetTransform().GetPosition().XY());
}

// --- Adding

DroppedItem* StickerOnColliderManager::AddStickerDragged(ItemContainer& itemContainer, std::string_view) {
    if (!IsStickerInCollider(itemContainer.GetObject())) return nullptr;
    return DecoratingStickerOnStageManager::AddStickerDragged(itemContainer, DEFAULT_SHEET_NAME);
}

// The roomiest of a few places that chance offers, so that a child who only taps gets no heap.
Vector3 StickerOnColliderManager::ChooseTapPlace() {
    // The search ends after six places inside the outline or a hundred attempts, so a small
    // outline, or none, can't keep it going forever.
    constexpr int Choices = 6, Tries = 100;
    const std::vector<Sticker*> others = StickersOnStage();
    std::optional<Vector3> best;
    float mostRoom = -1.0f;
    for (int tries = 0, choices = 0; tries < Tries && choices < Choices; ++tries) {
        const Vector3 place = DecoratingStickerOnStageManager::ChooseTapPlace();
        if (!IsInCollider(place.XY())) continue;
        ++choices;
        float room = std::numeric_limits<float>::max();
        for (const Sticker* other : others)
            room = std::min(room, Distance(other->GetTransform().GetPosition().XY(), place.XY()));
        // Room is the distance to the nearest sticker: of 0.4, 1.1 and 0.9 the second place wins.
        // On an empty stage all are equal and the first one stays.
        if (room > mostRoom) std::tie(best, mostRoom) = std::pair(place, room);
    }
    if (best) return *best;
    // No attempt fell inside. The middle of the outline's bounds serves instead, or an unchecked
    // place if there is no outline.
    return m_Collider ? m_Collider->GetBounds().center : DecoratingStickerOnStageManager::ChooseTapPlace();
}

// --- Dragging

void StickerOnColliderManager::OnStickerTouchMove(SceneObject& stickerObj, Vector3 touchPosition) {
    DecoratingStickerOnStageManager::OnStickerTouchMove(stickerObj, touchPosition);
    // The renderers are gathered on the first move of a drag only, and the later moves reuse them.
    if (!std::exchange(m_IsItemDragged, true)) {
        const auto renderers = stickerObj.GetComponentsInChildren<MeshRenderer>(Inactive::LeftOut);
        m_CurrentMeshRenderers.assign(renderers.begin(), renderers.end());
    }
    SetMeshRenderersAlpha(IsStickerInCollider(stickerObj) ? m_ValidPlacementAlpha : m_InvalidPlacementAlpha);
}

void StickerOnColliderManager::OnStickerTouchEnded(SceneObject& stickerObj, Vector3 touchPosition) {
    DecoratingStickerOnStageManager::OnStickerTouchEnded(stickerObj, touchPosition);
    // Tested after the base class has handled the end of the touch, so it is the sticker's final
    // position that decides.
    if (!IsStickerInCollider(stickerObj)) RemoveSticker(stickerObj);
    m_IsItemDragged = false;
    m_CurrentMeshRenderers.clear();
}

void StickerOnColliderManager::SetMeshRenderersAlpha(float alpha) {
    for (const auto& renderer : m_CurrentMeshRenderers)
        if (Material* material = renderer ? renderer->GetMaterial() : nullptr) material->SetAlpha(alpha);
}
