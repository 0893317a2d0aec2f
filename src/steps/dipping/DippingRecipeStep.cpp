/*
 * Reads whether an appliance or the dessert is dipped, and checks the step to match: a bowl in
 * either case, plus an appliance or a dessert.
 */
#include "steps/dipping/DippingRecipeStep.h"

#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void DippingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_UseApplianceForDipping = RecipeXml::ReadBool(element, "useApplianceForDipping", false);
}

void DippingRecipeStep::Check(StepCheck& check) const {
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    if (!m_UseApplianceForDipping)
        check.NeedsComponent(BakingEnums::eComponentTypes::DESSERT);
    else if (Appliances().empty())
        check.Fault("it dips an appliance, but lists none");
}
