#include "steps/canvases/SprinklesRecipeStep.h"

#include "engine/platform/Xml.h"

void SprinklesRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_CanvasParent = element.Attribute("canvasParent", "");
}

std::string SprinklesRecipeStep::GetInstruction() const {
    return AddedItems().IsEmpty() ? "" : SetTextToBold(RecipeStep::GetInstruction());
}
