/*
 * Loads the base step, then its scene text, empty if absent.
 */
#include "recipes/screens/EmptyRecipeStep.h"

#include "engine/platform/Xml.h"

void EmptyRecipeStep::LoadStep(const Engine::XmlElement& element) {
    RecipeStep::LoadStep(element);
    m_SceneText = element.Attribute(SCENE_TEXT_TAG, "");
}
