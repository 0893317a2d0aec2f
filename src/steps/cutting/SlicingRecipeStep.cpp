#include "steps/cutting/SlicingRecipeStep.h"

#include "engine/base/Text.h"
#include "engine/platform/Xml.h"

void SlicingRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_UseFlippedKnifes = Engine::Text::EqualsIgnoringCase(element.Attribute("useFlippedKnifes", ""), "true");
}
