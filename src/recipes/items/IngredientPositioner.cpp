#include "recipes/items/IngredientPositioner.h"

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

#include <algorithm>

using namespace Engine;

void IngredientPositioner::Describe(Class<IngredientPositioner>& type) {
    type.Base<RecipeItem>()
        .Field("boxCollider", &IngredientPositioner::m_BoxCollider)
        .Field("ingredientPositionerTop", &IngredientPositioner::m_IngredientPositionerTop)
        .Needed()
        .Field("ingredientOpenAnchor", &IngredientPositioner::m_IngredientOpenAnchor)
        .Needed();
}

void IngredientPositioner::ForceUpdatePosition() {
    m_Grid.clear();
    GridCreation();
    PositioningItemsBySize();
}

void IngredientPositioner::DestroyAllItems() {
    for (const auto& ingredient : m_Ingredients)
        Destroy(ingredient.Get());
    m_Ingredients.clear();
}

void IngredientPositioner::GridCreation() {
    std::erase_if(m_Ingredients, [](const auto& ingredient) { return !ingredient; });
    if (!m_BoxCollider) return;
    const float top = m_IngredientPositionerTop->GetTransform().GetPosition().y;
    Vector3 size = m_BoxCollider->GetSize();
    size.y = top - m_BoxCollider->GetBounds().Min().y;
    m_BoxCollider->SetSize(size);
    for (Transform* middle : {&m_IngredientOpenAnchor->GetTransform(), &GetTransform()}) {
        const Vector3 place = middle->GetPosition();
        middle->SetPosition({place.x, top - size.y * 0.5f, place.z});
    }
    const size_t count = m_Ingredients.size();
    const float halfHeight = m_BoxCollider->GetBounds().extents.y;
    for (size_t k = 0; k < count; ++k) {
        const float share = count == 1 ? 0.5f : float(k + 1) / float(count);
        m_Grid.push_back({0.0f, halfHeight - size.y * share, -INGREDIENTS_DEPTH * float(k)});
    }
}

void IngredientPositioner::PositioningItemsBySize() {
    const auto getBounds = [](const Ref<SceneObject>& ingredient) {
        const auto* collider = ingredient->GetComponent<Collider>();
        return collider ? collider->GetBounds() : Bounds();
    };
    std::ranges::stable_sort(m_Ingredients, std::greater(),
                             [&](const auto& ingredient) { return getBounds(ingredient).extents.y; });
    if (m_Ingredients.size() < 2 || m_Grid.size() < m_Ingredients.size()) return;
    const float areaHalf = m_BoxCollider->GetBounds().extents.x;
    bool goesLeft = true;
    for (size_t k = 0; k < m_Ingredients.size(); ++k) {
        const Bounds bounds = getBounds(m_Ingredients[k]);
        const auto* box = m_Ingredients[k]->GetComponent<BoxCollider>();
        const Vector3 center = box ? box->GetCenter() : Vector3();
        const float edge = bounds.extents.x - center.x, width = bounds.extents.x * 2.0f;
        float x;
        if (width >= areaHalf * 2.0f) {
            x = edge - areaHalf;
        } else {
            if (width >= areaHalf)
                x = Random::Range(edge - areaHalf, areaHalf - edge);
            else
                x = goesLeft ? Random::Range(edge - areaHalf, -edge) : Random::Range(edge, areaHalf - edge);
            goesLeft = x > 0.0f; // narrow ones stand left and right in turn
        }
        m_Ingredients[k]->GetTransform().SetLocalPosition({x, m_Grid[k].y + bounds.extents.y - center.y, m_Grid[k].z});
    }
}
