#include "steps/threading/ThreadingRecipeStep.h"

#include "engine/platform/Xml.h"
#include "recipes/run/StepCheck.h"

void ThreadingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_SkewerTemplatePath = element.Attribute(SKEWER_OBJECT_PATH_TAG).value_or("");
}

void ThreadingRecipeStep::Check(StepCheck& check) const {
    check.Speaks({"Thread", "FULL"}, {"FULL"});
    if (RetrieveComponentIDByTag(SKEWER_RECIPE_ITEM_TAG).empty()) check.Fault("it has no component tagged 'Skewer'");
    if (!TrayData()) check.Fault("it has no tray");
}
