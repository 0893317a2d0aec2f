/*
 * Reads the two settings of the dip-and-flip step from its element and checks its prompts and
 * tagged components.
 */
#include "steps/frying/DipAndFlipRecipeStep.h"

#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void DipAndFlipRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    // The attribute says Pan where the member says Enters; recipes must use the attribute's
    // spelling.
    m_DippedItemEntersFromLeft = RecipeXml::ReadBool(element, "dippedItemPanFromLeft", true);
    m_NumberOfDipsRequired = RecipeXml::ReadInt(element, "numberOfDipsRequired", 0);
}

void DipAndFlipRecipeStep::Check(StepCheck& check) const {
    check.Speaks({"ADDING", "FLIP"}, {"FLIP"});
    check.NeedsComponent(BakingEnums::eComponentTypes::DESSERT, ITEM_TAG);
    check.NeedsComponent(BakingEnums::eComponentTypes::RECIPE_ITEM, BOWL_TAG);
}
