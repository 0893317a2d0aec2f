#include "steps/canvases/RevealingRecipeStep.h"

#include "engine/base/Text.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"

void RevealingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_CompletionThreshold = RecipeXml::ReadFloat(element, "completionThreshold", 0.0f);
    m_CanvasParent = element.Attribute("canvasParent", "");
    m_CompleteOnAllCanvasFilled = Engine::Text::Lower(element.Attribute("mustFillAllCanvas", "")) == "true";
}

void RevealingRecipeStep::Check(StepCheck& check) const {
    if (RetrieveComponentIDByTag(GetItemTag()).empty())
        check.Fault(std::string("has nothing to paint: no component has the tag '") + GetItemTag() + "'");
    if (Appliances().empty()) check.Fault("needs an appliance, which brings the brush");
}

void GreaseRecipeStep::Check(StepCheck& check) const {
    RevealingRecipeStep::Check(check);
    check.RunsNoEndActions();
}

void FryGreaseRecipeStep::LoadStep(const Engine::XmlElement& element) {
    GreaseRecipeStep::LoadStep(element);
    m_ApplianceComponentType = element.Attribute("applianceComponentType", "");
}

void FryGreaseRecipeStep::Check(StepCheck& check) const {
    GreaseRecipeStep::Check(check);
    if (!ApplianceType().empty()) check.Fault("must have no applianceType: its butter would count as the chosen one");
}

void IcingRecipeStep::Check(StepCheck& check) const {
    RevealingRecipeStep::Check(check);
    if (Appliances().size() < 2) return;
    for (const std::string& tool : Appliances())
        check.NeedsTemplate("ApplianceButton/" + tool);
}
