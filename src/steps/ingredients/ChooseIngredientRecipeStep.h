#pragma once
// A step in which the player picks one of a few ingredients, which the next step then adds. Its element is
// <ChooseIngredient>, with <ingredients> in the order in which they stand.

#include "recipes/ingredients/RecipeIngredient.h"
#include "recipes/run/RecipeStep.h"

class ChooseIngredientRecipeStep : public RecipeStep {
public:
    const Engine::OrderedMap<RecipeIngredient>& ToChooseIngredientsList() const { return m_ToChooseIngredients; }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    Engine::OrderedMap<RecipeIngredient> m_ToChooseIngredients;
};
