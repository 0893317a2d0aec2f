#pragma once
// A stage that ends at the dish's outline: what is dropped outside is refused, and what is carried out turns pale and
// goes when it is let go. It lives with the scene of a decorating step, whose recipe names the outline.

#include "orders/stickers/decorating/DecoratingStickerOnStageManager.h"

namespace Engine {
class FlatPolygonCollider;
class MeshRenderer;
} // namespace Engine

class StickerOnColliderManager : public DecoratingStickerOnStageManager {
public:
    static void Describe(Engine::Class<StickerOnColliderManager>& type);

    // Whatever sheet is named, it goes onto the default one.
    DroppedItem* AddStickerDragged(ItemContainer& itemContainer, std::string_view sheetName) override;
    // Its middle counts.
    bool IsStickerInCollider(const Engine::SceneObject& stickerObj);

protected:
    // Inside the outline, where there is room.
    Engine::Vector3 ChooseTapPlace() override;
    void OnStickerTouchMove(Engine::SceneObject& stickerObj, Engine::Vector3 touchPosition) override;
    void OnStickerTouchEnded(Engine::SceneObject& stickerObj, Engine::Vector3 touchPosition) override;
    virtual void RetrieveStickerCollider();

private:
    bool IsInCollider(Engine::Vector2 place);
    void SetMeshRenderersAlpha(float alpha);

    std::vector<Engine::Ref<Engine::MeshRenderer>> m_CurrentMeshRenderers; // of the one that is dragged
    Engine::Ref<Engine::FlatPolygonCollider> m_Collider;                   // the scene's, else the recipe's
    bool m_IsItemDragged = false;
    float m_InvalidPlacementAlpha = 0.5f, m_ValidPlacementAlpha = 1.0f;
};
