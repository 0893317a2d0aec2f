#include "techniques/desserts/pie/FruitJuice.h"

#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "graphics/colour/HSLColor.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/desserts/pie/MixedFruits.h"

using namespace Engine;

// Clear and light: apples and pears are nearly grey, and kiwis as dark as moss.
static Color Squeeze(Color fruit) {
    const HSLColor hsl(fruit);
    return HSLColor(hsl.GetH(), std::max(hsl.GetS(), 0.65f), std::clamp(hsl.GetL(), 0.64f, 0.75f));
}

std::optional<Color> FruitJuice::ColorOfFirstFruit() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    if (!recipe) return std::nullopt;
    const std::vector<Color> fruits = recipe->GetFruitsColors(MixedFruits::FRUIT_CUTTING_STEP_NICKNAME);
    return fruits.empty() ? std::nullopt : std::optional(Squeeze(fruits.front()));
}

// Some of it is there before the fruit is cut.
void FruitJuice::OnUpdate() {
    if (!m_IsTinted) Tint();
}

void FruitJuice::Tint() {
    const std::optional<Color> juice = ColorOfFirstFruit();
    if (!juice) return;
    m_IsTinted = true;
    if (auto* sprite = GetComponent<ZuvekSprite>())
        sprite->SetColor(juice->WithAlpha(sprite->GetColor().a)); // clips fade it
    else if (auto* renderer = GetComponent<Renderer>())
        renderer->GetMaterial()->SetColor(*juice);
}
