#pragma once
// A stage whose stickers get their sizes from the recipe, and keep still while one of its buttons is held.
// It lives with the scene of a decorating step.

#include "orders/stickers/StickerOnStageManager.h"
#include "orders/stickers/decorating/DecoratingRecipeStep.h"

namespace Engine {
class Collider;
}

class DecoratingStickerOnStageManager : public StickerOnStageManager {
public:
    static void Describe(Engine::Class<DecoratingStickerOnStageManager>& type);

    static constexpr float MINIMUM_SCALE = 0.5f;

    float StickerStartScale() const { return m_StickerStartScale; }
    void SetStickerStartScale(float scale) { m_StickerStartScale = scale; }
    float StickerMaxScale() const { return m_StickerMaxScale; }
    void SetStickerMaxScale(float scale) { m_StickerMaxScale = scale; }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    // Whatever sheet is named, they go onto the default one.
    DroppedItem* AddStickerDragged(ItemContainer& container, std::string_view sheetName) override;
    DroppedItem* AddStickerFromTap(std::string_view itemId, std::string_view sheetName) override;

protected:
    void SetStickerRatios(TransformableController& sticker, Engine::SceneObject& container) override;
    void ScaleContainerToAnchor(Engine::SceneObject& container) override;

private:
    bool HasStartScale() const { return m_StickerStartScale != DecoratingRecipeStep::NotSet; }
    Engine::Vector3 GetStartScaleOr(Engine::Vector3 scale) const;

    float m_StickerStartScale = DecoratingRecipeStep::NotSet, m_StickerMaxScale = DecoratingRecipeStep::NotSet;
    std::vector<Engine::Ref<Engine::Collider>> m_StagedItemColliders; // of those that were dragged here
};
