#pragma once
// Toppings or little figures from the tray are put anywhere on the dish.
// Its element is <Decorating>; its recipe owns it.

#include "recipes/run/RecipeStep.h"

namespace Engine {
class FlatPolygonCollider;
}

class DecoratingRecipeStep : public RecipeStep {
public:
    static constexpr const char* DECORATIVE_TARGET_NAME = "DecorativeAnchor";
    static constexpr const char* DishTag = "DecoratingObject";
    static constexpr float NotSet = -1.0f; // as a scale

    // The layer of this step's decorations; by it they are told from those of other steps.
    const std::string& DecorativeType() const { return m_DecorativeType; }
    // The object that has the dish's outline.
    const std::string& BoundingObject() const { return m_BoundingObject; }
    Engine::FlatPolygonCollider* FindOutline() const; // none while the dish isn't shown
    // The object around which tapped things land; empty for the scene's own place.
    const std::string& DefaultAnchor() const { return m_DefaultAnchor; }
    int MinRequiredDecorations() const { return m_MinRequiredDecorations; }
    float StickerStartScale() const { return m_StickerStartScale; }
    float StickerDragScale() const { return m_DragScale; }
    float StickerMaxScale() const { return m_StickerMaxScale; }

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_DecorativeType, m_BoundingObject, m_DefaultAnchor;
    int m_MinRequiredDecorations = 0;
    float m_StickerStartScale = NotSet, m_DragScale = NotSet, m_StickerMaxScale = NotSet;
};
