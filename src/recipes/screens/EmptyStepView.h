#pragma once
// The screen of a step in which the friend speaks: the player can go on at once.

#include "recipes/screens/EmptyRecipeStep.h"
#include "recipes/screens/RecipeStepView.h"

namespace Engine {
class TextMesh;
}

class EmptyStepView : public RecipeStepView<EmptyRecipeStep> {
public:
    static void Describe(Engine::Class<EmptyStepView>& type);

protected:
    void LoadStep() override;

private:
    Engine::Ref<Engine::TextMesh> m_TextMesh;
};
