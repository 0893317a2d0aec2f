#include "steps/cutting/IngredientCuttingRecipeStep.h"

#include "engine/base/Log.h"
#include "input/trays/TrayData.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void IngredientCuttingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_MaxNumberOfIngredientToAdd = RecipeXml::ReadStrictInt(element, "maxNumberOfIngredientToAdd", NoLimit);
    m_MinNumberOfIngredientToAdd = RecipeXml::ReadStrictInt(element, "minNumberOfIngredientToAdd", NoLimit);
    m_WillDrop = RecipeXml::ReadBool(element, "willDrop", m_WillDrop);
    m_WillSlide = RecipeXml::ReadBool(element, "willSlide", m_WillSlide);
    m_DroppablePath = element.Attribute("droppablePath", m_DroppablePath);
    m_AddIngredientsToStep = RecipeXml::ReadBool(element, "addIngredientsToStep", m_AddIngredientsToStep);
}

void IngredientCuttingRecipeStep::Check(StepCheck& check) const {
    check.Speaks({"CHOOSE", "SLICE"}, {"ON_ITEM_ADDED", "ON_ITEM_SELECTED"});
    if (Appliances().empty()) check.Fault("it has no knife among its appliances");
    if (m_WillDrop) check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    if (!TrayData()) {
        check.Fault("it has no tray to choose from");
        return;
    }
    for (const auto& list : TrayData()->ScrollDatas()) {
        for (const auto& item : list.ScrollItems()) {
            check.NeedsTemplate(std::string(CuttablePath) + "/" + item.m_ItemId);
            if (m_WillDrop) check.NeedsTemplate(m_DroppablePath + "/" + item.m_ItemId);
        }
    }
}

void IngredientCuttingRecipeStep::AddIngredientsForStep(std::string_view type, float quantity,
                                                        BakingEnums::eIngredientUnit unit) {
    RecipeIngredient* present = m_AddedIngredients.Find(type);
    if (!present)
        m_AddedIngredients.Set(type, RecipeIngredient(type, quantity, unit));
    else if (present->QuantityUnit() == unit)
        present->SetQuantity(present->Quantity() + quantity);
    else
        Engine::Log::Error("Trying to add a different unit to an already added ingredient");
}

std::string IngredientCuttingRecipeStep::GetInstruction() const {
    if (m_AddIngredientsToStep) return GetIngredientText();
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    Ingredients taken;
    for (int i = StepIndex() + 1; recipe && i < recipe->NbRecipeSteps(); ++i)
        for (const auto& [id, ingredient] : m_AddedIngredients)
            if (recipe->GetRecipeStep(i)->AddedItems().Has(id)) taken.Set(id, ingredient);
    return GetIngredientText(taken);
}
