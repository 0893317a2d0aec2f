/*
 * Reads and checks a step whose ingredients come from the player's choices in a tray. LoadStep and
 * Check each run the base class's version first and then add what concerns the choice.
 */
#include "steps/ingredients/AddDynamicIngredientsRecipeStep.h"

#include "input/trays/TrayData.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void AddDynamicIngredientsRecipeStep::LoadStep(const Engine::XmlElement& element) {
    AddIngredientsRecipeStep::LoadStep(element);
    // Read as a whole number and then kept as a float, so the element can't ask for half a unit.
    m_IngredientQuantity = float(RecipeXml::ReadStrictInt(element, "ingredientQuantity", 1));
    if (element.Has("ingredientType")) m_IngredientType = ReadUnit(element, "ingredientType");
    m_NumberOfIngredientToAdd = RecipeXml::ReadStrictInt(element, "numberToAdd", NoLimit);
}

void AddDynamicIngredientsRecipeStep::Check(StepCheck& check) const {
    AddIngredientsRecipeStep::Check(check);
    check.Speaks({"Choose"});
    if (!TrayData()) {
        check.Fault("has no tray to choose from");
        return;
    }
    // The player may choose whichever item is offered, so each one on each tab needs both a
    // template to load and an entry in the catalogue.
    for (const StepScrollData& tab : TrayData()->ScrollDatas())
        for (const auto& item : tab.ScrollItems()) {
            check.NeedsTemplate(IngredientTemplatePath() + "/" + item.m_ItemId);
            if (!RecipeManager::FindIngredient(item.m_ItemId))
                check.Fault("offers '" + item.m_ItemId + "', which isn't in the catalogue of ingredients");
        }
}

std::string AddDynamicIngredientsRecipeStep::GetUnitIngredientDescription(const NameKeys&,
                                                                          const RecipeIngredient& amount, bool,
                                                                          bool) const {
    // The quantity and the flags play no part: the text is the bare name.
    return GetName(NameKeys().neutral, amount.IngredientType(), false);
}
