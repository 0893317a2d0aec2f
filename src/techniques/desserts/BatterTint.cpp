/*
 * Works out one colour when the item is enabled and paints the mesh or sprite beside it. A plain
 * colour comes first; if the recipe step named in the data has received items, the bowl's own
 * colouring mixes them into it. Nothing is followed afterwards, so items added later show only at
 * the next enabling.
 */
#include "techniques/desserts/BatterTint.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/mixtures/MixtureLayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/colour/ColorExtensions.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

void BatterTint::Describe(Class<BatterTint>& type) {
    type.Field("stepNickName", &BatterTint::m_StepNickName).Needed();
    type.Field("plainColor", &BatterTint::m_PlainColor)
        .Field("undyedColor", &BatterTint::m_UndyedColor)
        .Field("lightenAmount", &BatterTint::m_LightenAmount)
        .Field("darkenAmount", &BatterTint::m_DarkenAmount);
}

void BatterTint::OnEnabled() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    const RecipeStep* step = recipe ? recipe->GetRecipeStep(m_StepNickName) : nullptr;
    const bool isDyed = step && !step->AddedItems().IsEmpty();
    // An undyed colour with zero alpha, the default, counts as not set, and the plain one then
    // serves both cases.
    const Color plain = isDyed || m_UndyedColor.a == 0.0f ? m_PlainColor : m_UndyedColor;
    const Color color = isDyed ? Bowl::AddColoring(plain, step->AddedItems()) : plain;
    auto* sprite = GetComponent<ZuvekSprite>();
    if (!sprite) return;
    MeshRenderer& renderer = sprite->GetMeshRenderer();
    // Without this property only the lightened colour is used, and the darken amount has no
    // effect.
    if (renderer.GetSharedMaterial()->HasProperty("_BaseColor"))
        MixtureLayer::Paint(*renderer.GetMaterial(), color, m_LightenAmount, m_DarkenAmount);
    else
        sprite->SetColor(ColorExtensions::Lighten(color, m_LightenAmount));
}
