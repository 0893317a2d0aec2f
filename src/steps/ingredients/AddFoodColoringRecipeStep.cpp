/*
 * Holds the texts and the drop count of a colouring step and checks that its tray can be used. The
 * texts are built from the added items, so they are empty until a drop has been counted and follow
 * the colour when the screen clears those items for a new one.
 */
#include "steps/ingredients/AddFoodColoringRecipeStep.h"

#include "engine/base/Text.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "input/trays/TrayData.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

using namespace Engine;

namespace {

std::string Localized(const std::string& key) {
    return LocalizedTextUtility::GetLocalizedText(key, key);
}

} // namespace

void AddFoodColoringRecipeStep::LoadStep(const XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_FoodColoringInstruction = element.Attribute("foodColoringInstruction", "");
    m_FoodColoringIngredient = element.Attribute("foodColoringIngredient", "");
    // Left at 0, the first drop is already enough for the screen to offer the way on, since 1 >=
    // 0.
    m_NumberOfRequiredDrops = RecipeXml::ReadStrictInt(element, "requiredDrops", 0);
}

void AddFoodColoringRecipeStep::Check(StepCheck& check) const {
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    // Without a tray there are no items to go through, so the check ends with this fault.
    if (!TrayData()) {
        check.Fault("has no tray with colours");
        return;
    }
    for (const StepScrollData& tab : TrayData()->ScrollDatas())
        for (const auto& item : tab.ScrollItems())
            check.NeedsTemplate("FoodColoringIngredientObject/" + item.m_ItemId);
}

// Takes the first added item. The screen clears the items before it counts a new colour, so the
// first is the current one.
std::string AddFoodColoringRecipeStep::GetFoodColoringName() const {
    return AddedItems().IsEmpty() ? "" : AddedItems().begin()->first;
}

std::string AddFoodColoringRecipeStep::GetSelectedItemText() const {
    return AddedItems().IsEmpty() ? "" : Localized(BakingEnums::AssetNameToEnum(GetFoodColoringName()));
}

std::string AddFoodColoringRecipeStep::GetInstruction() const {
    if (AddedItems().IsEmpty() || m_FoodColoringInstruction.empty()) return "";
    return Text::Format(Localized(m_FoodColoringInstruction), SetTextToBold(GetSelectedItemText()));
}

std::string AddFoodColoringRecipeStep::GetIngredientText() const {
    if (AddedItems().IsEmpty() || m_FoodColoringIngredient.empty()) return "";
    std::string names;
    // Unlike the instruction, this names each added item, joined into one list before it goes into
    // the text.
    for (const auto& [id, drops] : AddedItems())
        LocalizedTextUtility::AddToList(names, Localized(BakingEnums::AssetNameToEnum(id)));
    return "• " + Text::Format(Localized(m_FoodColoringIngredient), SetTextToBold(names));
}
