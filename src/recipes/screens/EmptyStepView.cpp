/*
 * Loads the step by putting its scene text into the text mesh, if one is assigned, and shows the
 * next button at once.
 */
#include "recipes/screens/EmptyStepView.h"

#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"

void EmptyStepView::Describe(Engine::Class<EmptyStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("textMesh", &EmptyStepView::m_TextMesh);
}

void EmptyStepView::LoadStep() {
    RecipeStepView::LoadStep();
    if (m_TextMesh) m_TextMesh->SetText(GetRecipeStep()->SceneText());
    ShowNextButton();
}
