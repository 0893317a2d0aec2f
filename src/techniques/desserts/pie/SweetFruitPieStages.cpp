/*
 * Gives each stage of the pie its look, from the cut dough to the oven. The dough swaps whole
 * sheets for cut ones, the bowl refreshes its fruit at each state, and the later items get their
 * shape from a SweetFruitPieShapeLoader. The loader fetches the shape on demand, so these items
 * need only ask it for sprites or an anchor.
 */
#include "techniques/desserts/pie/SweetFruitPieStages.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "shell/flow/GameConstants.h"
#include "techniques/desserts/pie/FruitJuice.h"
#include "techniques/desserts/pie/FruitSpoonAndBowl.h"
#include "techniques/desserts/pie/MixedFruits.h"
#include "techniques/desserts/pie/SweetFruitPieShapeLoader.h"

using namespace Engine;

// --- The dough

void SweetFruitPieCuttableDough::Describe(Class<SweetFruitPieCuttableDough>& type) {
    using Dough = SweetFruitPieCuttableDough;
    type.Base<CuttableDough>()
        .Field("uncutTop", &Dough::m_UncutTop)
        .Field("uncutBottom", &Dough::m_UncutBottom)
        .Field("circleCutTop", &Dough::m_CircleCutTop)
        .Field("circleCutBottom", &Dough::m_CircleCutBottom)
        .Field("heartCutTop", &Dough::m_HeartCutTop)
        .Field("heartCutBottom", &Dough::m_HeartCutBottom)
        .Field("strawberryTopCut", &Dough::m_StrawberryTopCut)
        .Field("strawberryBottomCut", &Dough::m_StrawberryBottomCut);
}

// Picks the pair of cut sheets for the shape; Reveal then picks the sheet within the pair. An
// unknown id is logged and leaves the dough as it was.
void SweetFruitPieCuttableDough::CutShape(std::string_view shapeId, int cutNumber) {
    if (shapeId == GameConstants::SHAPE_CIRCLE)
        Reveal(m_CircleCutTop, m_CircleCutBottom, cutNumber);
    else if (shapeId == GameConstants::SHAPE_HEART)
        Reveal(m_HeartCutTop, m_HeartCutBottom, cutNumber);
    else if (shapeId == GameConstants::SHAPE_STRAWBERRY)
        Reveal(m_StrawberryTopCut, m_StrawberryBottomCut, cutNumber);
    else
        Log::Error("Invalid Shape ID: {0}", shapeId);
}

void SweetFruitPieCuttableDough::Reveal(const Sheet& cutTop, const Sheet& cutBottom, int cutNumber) {
    // Cut 1 swaps the top sheet and cut 2 the bottom one; other numbers change nothing. For a
    // heart, cut 2 shows m_HeartCutBottom and hides m_UncutBottom.
    if (cutNumber != 1 && cutNumber != 2) return;
    // A sheet that is not set is passed over, and its counterpart is still switched.
    if (const Sheet& cut = cutNumber == 1 ? cutTop : cutBottom) cut->SetActive(true);
    if (const Sheet& uncut = cutNumber == 1 ? m_UncutTop : m_UncutBottom) uncut->SetActive(false);
}

// --- The filling

void SweetPieMixingBowl::Describe(Class<SweetPieMixingBowl>& type) {
    type.Base<Bowl>().Field("fruitLayer", &SweetPieMixingBowl::m_FruitLayer);
    type.Field("juiceColor", &SweetPieMixingBowl::m_JuiceColor);
}

Color SweetPieMixingBowl::GetAverageTint() const {
    // The juice's colour wins whenever there is one; m_JuiceColor is only the fallback.
    return FruitJuice::GetJuiceColor().value_or(m_JuiceColor);
}

void SweetPieMixingBowl::UpdateState(int stateIndex) {
    Bowl::UpdateState(stateIndex);
    // Runs at every state, whatever the index, so the layer follows fruit that was cut since the
    // last one.
    if (m_FruitLayer) m_FruitLayer->TakeCutFruits();
}

// --- Filled and crimped

void SweetFruitPieTransferPlate::SetupRecipeItem(Vector3 displayPosition, Vector3 displayScale,
                                                 bool displayFromLeftSide, bool shouldHideOnPrevious,
                                                 bool shouldHideOnNext, bool shouldMove) {
    TransferPlate::SetupRecipeItem(displayPosition, displayScale, displayFromLeftSide, shouldHideOnPrevious,
                                   shouldHideOnNext, shouldMove);
    // Loads the shape at setup, since nothing else here asks the loader for sprites or an anchor.
    if (auto* loader = GetComponent<SweetFruitPieShapeLoader>()) loader->LoadFromRecipeStepParameters();
}

void SweetFruitPieTransferPlate::StartTransfer(const std::vector<std::string>&) {
    // The list of fruits plays no part: only an anchor of type FruitTransferAnchor starts the
    // transfer. The cast gives null for another type or for no anchor, and then nothing happens.
    if (dynamic_cast<FruitTransferAnchor*>(GetCurrentAnchor())) OnTransferStarted();
}

void SweetFruitPieRecipeItem::SetupRecipeItem(Vector3 displayPosition, Vector3 displayScale, bool displayFromLeftSide,
                                              bool shouldHideOnPrevious, bool shouldHideOnNext, bool shouldMove) {
    RecipeItem::SetupRecipeItem(displayPosition, displayScale, displayFromLeftSide, shouldHideOnPrevious,
                                shouldHideOnNext, shouldMove);
    // Comes after the base setup and may be the call that loads the shape.
    if (auto* loader = GetComponent<SweetFruitPieShapeLoader>()) SetDecorativeAnchor(loader->DecorationAnchor());
}

// --- In the oven

void SweetFruitPieBakingItem::Describe(Class<SweetFruitPieBakingItem>& type) {
    type.Base<RecipeItem>().Field("scaleInOven", &SweetFruitPieBakingItem::m_ScaleInOven);
    // Both loaders are used without a null test, hence Needed.
    type.Field("bakedShapeLoader", &SweetFruitPieBakingItem::m_BakedShapeLoader).Needed();
    type.Field("crimpedShapeLoader", &SweetFruitPieBakingItem::m_CrimpedShapeLoader).Needed();
}

void SweetFruitPieBakingItem::Reset() {
    RecipeItem::Reset();
    for (const auto& sprite : m_CrimpedShapeLoader->Sprites())
        sprite->ChangeAlpha(1.0f);
    // Baked sprites go back to alpha 0 while the crimped ones are opaque, so only the crimped look
    // is left.
    OnBaking(0.0f);
}

void SweetFruitPieBakingItem::OnBaking(float ratio) {
    // The ratio is the alpha itself: 0.25 shows the baked look at a quarter. The crimped sprites
    // keep their alpha meanwhile.
    for (const auto& sprite : m_BakedShapeLoader->Sprites())
        sprite->ChangeAlpha(ratio);
}
