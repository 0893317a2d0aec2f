#include "steps/canvases/SprinklesRecipeStep.h"

#include "engine/platform/Xml.h"
#include "recipes/run/StepCheck.h"

void SprinklesRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_CanvasParent = element.Attribute("canvasParent", "");
}

std::string SprinklesRecipeStep::GetInstruction() const {
    return AddedItems().IsEmpty() ? "" : SetTextToBold(RecipeStep::GetInstruction());
}

void SprinklesRecipeStep::Check(StepCheck& check) const {
    if (RetrieveComponentIDByTag(ITEM_TAG).empty())
        check.Fault(std::string("has nothing to sprinkle: no component has the tag '") + ITEM_TAG + "'");
    if (!TrayData()) check.Fault("needs a tray with sprinkles");
}
