/*
 * Adds the friend's portrait, the ribbon and the spoken lines to the common sheet page. Each
 * override lets FinalStepView do its work first and then adds its own part. Apart from that, it
 * can build an ingredient list in which the amounts from all cutting steps of the current recipe
 * are summed up.
 */
#include "orders/gallery/CustomFinalStepView.h"

#include "audio/voice/VOData.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "orders/gallery/GalleryView.h"
#include "orders/gallery/RecipeGallerySaver.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "steps/cutting/IngredientCuttingRecipeStep.h"

void CustomFinalStepView::Describe(Engine::Class<CustomFinalStepView>& type) {
    using Self = CustomFinalStepView;
    type.Base<FinalStepView>().Field("characterFrame", &Self::m_CharacterFrame);
    type.Field("characterSprite", &Self::m_CharacterSprite).Field("ribbonSprite", &Self::m_RibbonSprite);
}

void CustomFinalStepView::OnViewLoaded(const Parameters& parameters) {
    // With a sheet at hand, this call already reaches UpdateVisual below, so the portrait is set
    // before any voice is asked for.
    FinalStepView::OnViewLoaded(parameters);
    if (!IsFromGallery()) return;
    VOController::Instance().PlayVO(VOData::ALBUM_PARENTS_ALBUM_PHOTO_VIEW);
    VOController::Instance().PlayVO(VOData::ALBUM_PARENTS_ALBUM_SAVE_TO_DEVICE);
}

void CustomFinalStepView::UpdateVisual() {
    FinalStepView::UpdateVisual();
    // Frame and ribbon are only ever switched on here; without a friend they stay as the scene has
    // them.
    if (!m_CharacterFrame || !m_CharacterSprite || !m_RibbonSprite || GetSheet().SpecialOrderFriend().empty()) return;
    m_RibbonSprite->GetObject().SetActive(true);
    m_CharacterSprite->SwitchSprite(GetSheet().SpecialOrderFriend());
    m_CharacterFrame->SetActive(true);
}

void CustomFinalStepView::OnViewOpened() {
    FinalStepView::OnViewOpened();
    GalleryView::ResumeSounds();
}

std::string CustomFinalStepView::GetSweetFruitPieIngredients() const {
    Engine::OrderedMap<RecipeIngredient> combined;
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    // Steps of other kinds are passed over, and without a current recipe nothing is combined.
    for (int i = 0; recipe && i < recipe->NbRecipeSteps(); ++i)
        if (const auto* cutting = dynamic_cast<const IngredientCuttingRecipeStep*>(recipe->GetRecipeStep(i)))
            CombineIngredients(cutting->AddedIngredients(), combined);
    return "• " + IngredientCuttingRecipeStep::GetIngredientText(combined) + RecipeGallerySaver::LineEnd +
           RecipeGallerySaver::GetIngredients();
}

void CustomFinalStepView::CombineIngredients(const Engine::OrderedMap<RecipeIngredient>& toAdd,
                                             Engine::OrderedMap<RecipeIngredient>& addedToDate) const {
    // Amounts under the same id are added up: 2 from one step and 3 from a later one make 5.
    for (const auto& [id, ingredient] : toAdd)
        if (RecipeIngredient* known = addedToDate.Find(id))
            known->AddQuantity(ingredient.Quantity());
        else
            addedToDate.Set(id, ingredient); // a copy: the step keeps its own amount
}
