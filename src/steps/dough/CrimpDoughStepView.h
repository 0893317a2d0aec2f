#pragma once
// The screen on which a pie's rim is crimped. It stages the pie for the scene's mechanic, and leads on when no piece is
// left.

#include "recipes/screens/RecipeStepView.h"
#include "steps/dough/DoughRecipeSteps.h"

class CrimpMechanic;

class CrimpDoughStepView : public RecipeStepView<CrimpDoughRecipeStep> {
public:
    static void Describe(Engine::Class<CrimpDoughStepView>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void OnViewOpened() override;

private:
    Engine::Ref<CrimpMechanic> m_CrimpMechanic;
    Engine::Ref<RecipeItem> m_Dessert;
};
