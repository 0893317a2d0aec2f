/*
 * Finds out which shape the player has cut and hangs the matching template below the loader's own
 * object. Sprites and DecorationAnchor both go through LoadFromRecipeStepParameters, so whichever
 * is asked first triggers the load and later calls reuse m_CurrentShape. SetShape is the one place
 * where that shape is replaced.
 */
#include "techniques/desserts/pie/SweetFruitPieShapeLoader.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/desserts/pie/MixedFruits.h"
#include "techniques/dough/DoughCutterTool.h"

using namespace Engine;

EnumMembers MembersOf(SweetFruitPieShapeLoader::eState) {
    using enum SweetFruitPieShapeLoader::eState;
    // Pairs each state with its text name; a state added to the enum needs its entry here too.
    return {{"BAKED", int(BAKED)},
            {"DECORATING", int(DECORATING)},
            {"CRIMPED", int(CRIMPED)},
            {"UNBAKED", int(UNBAKED)},
            {"UNCRIMPED", int(UNCRIMPED)}};
}

void SweetFruitPieShape::Describe(Class<SweetFruitPieShape>& type) {
    type.Field("sprites", &SweetFruitPieShape::m_Sprites)
        .Field("decorationAnchor", &SweetFruitPieShape::m_DecorationAnchor)
        .Field("filling", &SweetFruitPieShape::m_Filling);
}

void SweetFruitPieShapeLoader::Describe(Class<SweetFruitPieShapeLoader>& type) {
    type.Field("state", &SweetFruitPieShapeLoader::m_State);
}

const std::vector<Ref<ZuvekSprite>>& SweetFruitPieShapeLoader::Sprites() {
    // Lets a reference be returned even without a shape. Otherwise the result is the current
    // shape's own list, so it must not be kept across a SetShape.
    static const std::vector<Ref<ZuvekSprite>> None;
    LoadFromRecipeStepParameters();
    return m_CurrentShape ? m_CurrentShape->m_Sprites : None;
}

SceneObject* SweetFruitPieShapeLoader::DecorationAnchor() {
    LoadFromRecipeStepParameters();
    return m_CurrentShape ? m_CurrentShape->m_DecorationAnchor.Get() : nullptr;
}

void SweetFruitPieShapeLoader::LoadFromRecipeStepParameters() {
    // A loaded shape stays, even if the stored choice changes later. An empty id or a failed load
    // leaves m_CurrentShape null, so the next call tries again.
    if (m_CurrentShape) return;
    const Value* chosen =
        RecipeManager::Instance().PersistentParameters().Find(DoughCutterTool::SHAPE_RECIPE_PARAMETER_KEY);
    const std::string shapeId = chosen ? chosen->Or<std::string>("") : "";
    if (!shapeId.empty()) SetShape(shapeId);
}

void SweetFruitPieShapeLoader::SetShape(std::string_view shapeId) {
    // The old shape goes before the new one is loaded: if that load fails, the pie has no shape at
    // all.
    if (m_CurrentShape) Destroy(&m_CurrentShape->GetObject());
    m_CurrentShape = RecipeAssetsLoader::LoadAssetItem<SweetFruitPieShape>(
        BakingEnums::EnumToAssetName(m_State), "RecipeItem/SweetFruitPie/" + std::string(shapeId));
    if (!m_CurrentShape) return;
    m_CurrentShape->GetObject().SetParent(&GetObject(), Keep::Nothing);
    if (m_CurrentShape->m_Filling) m_CurrentShape->m_Filling->TakeCutFruits();
}
