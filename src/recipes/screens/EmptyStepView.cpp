#include "recipes/screens/EmptyStepView.h"

#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/Transform.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/screens/SceneSetup.h"

void EmptyStepView::Describe(Engine::Class<EmptyStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("textMesh", &EmptyStepView::m_TextMesh);
}

void EmptyStepView::LoadStep() {
    RecipeStepView::LoadStep();
    if (m_TextMesh) m_TextMesh->SetText(GetRecipeStep()->SceneText());
    StageThings();
    ShowNextButton();
}

// What the set-up shows slides in, but lies there already when the curtain opens on the first step.
void EmptyStepView::StageThings() {
    SceneSetup* setup = GetSceneSetup();
    if (!setup) return;
    for (RecipeItem* things : setup->GetComponentsInChildren<RecipeItem>(Engine::Inactive::Included)) {
        RegisterRecipeItem(*things, things->GetTransform().GetPosition(), things->GetTransform().GetLocalScale(), false,
                           true);
        if (!IsPreviousViewMainMenu()) things->GetObject().SetActive(false);
    }
}
