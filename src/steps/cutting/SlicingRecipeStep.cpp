/*
 * Reads the slicing step's flag from its element, and checks that the step has a dessert and at
 * least one appliance.
 */
#include "steps/cutting/SlicingRecipeStep.h"

#include "engine/base/Text.h"
#include "engine/platform/Xml.h"
#include "recipes/run/StepCheck.h"

void SlicingRecipeStep::Check(StepCheck& check) const {
    check.NeedsComponent(BakingEnums::eComponentTypes::DESSERT);
    if (Appliances().empty()) check.Fault("it has no knife among its appliances");
}

void SlicingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    // A missing attribute counts as false.
    m_UseFlippedKnifes = Engine::Text::EqualsIgnoringCase(element.Attribute("useFlippedKnifes", ""), "true");
}
