#include "steps/blending/BlendRecipeStep.h"

#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void BlendRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_HasLid = RecipeXml::ReadBool(element, "hasLid", true);
}

void BlendRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    check.Speaks({"AutomaticBlender", "ManualBlender"}, {"PULSE", "ROTATE", "BLENDER_SUCCESS"});
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    if (Appliances().empty()) check.Fault("it lists no appliance to blend with");
}

void FoodProcessingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    BlendRecipeStep::LoadStep(element);
    m_AutoFill = RecipeXml::ReadBool(element, "autoFill", false);
}
