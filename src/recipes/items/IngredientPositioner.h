#pragma once
// Lays a group of ingredients out in its box, one below the other, the tallest at the top. The scene gives the box and
// says how high it reaches.

#include "recipes/items/RecipeItem.h"

namespace Engine {
class BoxCollider;
}

class IngredientPositioner : public RecipeItem {
public:
    static void Describe(Engine::Class<IngredientPositioner>& type);
    static constexpr float INGREDIENTS_DEPTH = 4.0f; // each stands that much before the one above it

    // They are children of this object; it destroys them only when told to.
    virtual void AddIngredient(Engine::SceneObject& ingredient) { m_Ingredients.emplace_back(&ingredient); }
    virtual void ForceUpdatePosition();
    virtual void DestroyAllItems();

protected:
    virtual void GridCreation();
    virtual void PositioningItemsBySize();

private:
    Engine::Ref<Engine::BoxCollider> m_BoxCollider;
    Engine::Ref<Engine::SceneObject> m_IngredientPositionerTop;
    Engine::Ref<Engine::SceneObject> m_IngredientOpenAnchor; // goes to the middle of the box
    std::vector<Engine::Vector3> m_Grid;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Ingredients;
};
