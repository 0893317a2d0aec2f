#include "steps/slush/SlushRecipeSteps.h"

#include "recipes/run/RecipeXml.h"
#include "recipes/run/StepCheck.h"
#include "techniques/slush/SlushMachineBowl.h"

void SlushBowlTransferRecipeStep::LoadStep(const Engine::XmlElement& element) {
    BowlTransferRecipeStep::LoadStep(element);
    m_ExitDelayTime = RecipeXml::ReadFloat(element, "exitDelay", m_ExitDelayTime);
}

void SlushPouringRecipeStep::Check(StepCheck& check) const {
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
    if (!IsUsingComponent(SlushMachineBowl::RecipeID)) check.Fault("needs the component 'SlushMachineBowl'");
    if (StepComponents().Size() > 0 && StepComponents().begin()->first == SlushMachineBowl::RecipeID)
        check.Fault("must list the glass before the machine");
}
