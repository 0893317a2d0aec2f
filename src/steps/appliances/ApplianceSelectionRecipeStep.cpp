/*
 * Reads two switches that decide what becomes of the chosen appliance; both are off when the
 * element omits them.
 */
#include "steps/appliances/ApplianceSelectionRecipeStep.h"

#include "recipes/run/RecipeXml.h"

void ApplianceSelectionRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_AddAsPersistentObject = RecipeXml::ReadBool(element, "addAsPersistentObject", false);
    m_HideApplianceAfterSelection = RecipeXml::ReadBool(element, "hideApplianceAfterSelection", false);
}
