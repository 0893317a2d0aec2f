#pragma once
// A step in which the bowl's content is coloured, with one of the bottles in its tray. Its added items count the drops.
// Its element is <AddFoodColoring>.

#include "recipes/run/RecipeStep.h"

class AddFoodColoringRecipeStep : public RecipeStep {
public:
    // Where there is only one colour, the player may go on after so many.
    int NumberOfRequiredDrops() const { return m_NumberOfRequiredDrops; }
    // Its id, and its name in the player's language. Empty while nothing is coloured.
    std::string GetFoodColoringName() const;
    std::string GetSelectedItemText() const;

    std::string GetInstruction() const override;
    std::string GetIngredientText() const override;
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_FoodColoringInstruction, m_FoodColoringIngredient; // keys of texts with {0} for the colour
    int m_NumberOfRequiredDrops = 0;
};
