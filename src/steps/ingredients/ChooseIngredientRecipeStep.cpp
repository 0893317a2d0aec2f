/*
 * Reads the ingredients on offer into a map keyed by ingredient type, then checks that the recipe
 * around the step can use them. LoadStep looks at the element itself, Check at what lies outside
 * it: the templates and the step that follows.
 */
#include "steps/ingredients/ChooseIngredientRecipeStep.h"

#include "cooking/ingredients/AddIngredientsRecipeStep.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void ChooseIngredientRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    if (!element.Child("ingredients")) RecipeXml::Fail(element, "there are no <ingredients> to choose from");
    for (const RecipeIngredient& line : AddIngredientsRecipeStep::ReadIngredients(element.Child("ingredients"))) {
        // The type is the key, so two lines of one type could not both be kept.
        if (m_ToChooseIngredients.Has(line.IngredientType()))
            RecipeXml::Fail(element, "'" + line.IngredientType() + "' is offered twice");
        m_ToChooseIngredients.Set(line.IngredientType(), line);
    }
}

void ChooseIngredientRecipeStep::Check(StepCheck& check) const {
    check.RunsNoEndActions();
    for (const auto& [id, amount] : m_ToChooseIngredients)
        check.NeedsTemplate(std::string(AddIngredientsRecipeStep::DefaultTemplatePath) + "/" + id);
    // A step derived from AddIngredientsRecipeStep passes too, while a null next step is a fault.
    if (!dynamic_cast<const AddIngredientsRecipeStep*>(check.GetNextStep()))
        check.Fault("must be followed at once by <AddIngredients>, or what was chosen is never added");
}
