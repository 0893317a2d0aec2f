#include "steps/blending/BlendRecipeStep.h"

#include "engine/base/Text.h"
#include "engine/platform/Xml.h"
#include "recipes/run/StepCheck.h"

// Any other word is a no.
static bool IsTrue(const Engine::XmlElement& element, const char* attribute, const char* fallback) {
    const std::string word = element.Attribute(attribute, fallback);
    return Engine::Text::EqualsIgnoringCase(Engine::Text::Trimmed(word), "true");
}

void BlendRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_HasLid = IsTrue(element, "hasLid", "true");
}

void BlendRecipeStep::Check(StepCheck& check) const {
    RecipeStep::Check(check);
    check.Speaks({"AutomaticBlender", "ManualBlender"}, {"PULSE", "ROTATE", "BLENDER_SUCCESS"});
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    if (Appliances().empty()) check.Fault("it lists no appliance to blend with");
}

void FoodProcessingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    BlendRecipeStep::LoadStep(element);
    m_AutoFill = IsTrue(element, "autoFill", "false");
}
