/*
 * Reads the type of layers to close and requires a dish; a missing attribute leaves the type
 * empty.
 */
#include "steps/assembling/AssemblingRecipeStep.h"

#include "engine/platform/Xml.h"
#include "recipes/run/StepCheck.h"

void AssemblingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_AssemblingType = element.Attribute(ASSEMBLING_TYPE_TAG).value_or("");
}

void AssemblingRecipeStep::Check(StepCheck& check) const {
    check.NeedsComponent(BakingEnums::eComponentTypes::DESSERT);
    check.RunsNoEndActions();
}
