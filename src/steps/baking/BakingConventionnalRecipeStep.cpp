/*
 * Reads the baking time and checks that the step has an oven, a timer to turn and a close-up for
 * each oven.
 */
#include "steps/baking/BakingConventionnalRecipeStep.h"

#include "engine/base/Text.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"
#include "techniques/ovens/BakingConventionnalTimerVisual.h"

void BakingConventionnalRecipeStep::Check(StepCheck& check) const {
    if (Appliances().empty()) check.Fault("it has no oven among its appliances");
    if (BakingConventionnalTimerVisual::GetAngleOf(m_BakeDuration) == 0.0f)
        check.Fault("its timer is where the knob already stands, so there is nothing to turn");
    // An oven "Oven_1" needs the template "ApplianceTool/Oven_1CloseUp".
    for (const std::string& oven : Appliances())
        check.NeedsTemplate("ApplianceTool/" + oven + CLOSEUP_SUFFIX);
}

void BakingConventionnalRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    const auto text = element.Attribute(ATTRIBUTE_TIMER);
    // Without a timer the default of 15 seconds stays.
    if (!text) return;
    const auto seconds = Engine::Text::ToFloat(Engine::Text::Trimmed(*text));
    if (!seconds) RecipeXml::Fail(element, "timer=\"" + *text + "\" is no number");
    // Reading the value relies on Fail not returning.
    m_BakeDuration = *seconds;
}
