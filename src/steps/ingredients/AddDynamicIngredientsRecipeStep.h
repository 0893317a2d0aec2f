#pragma once
// A step in which the player chooses from the tray what goes into the bowl, the same amount each time.
// Its element is <AddDynamicIngredients>.

#include "cooking/ingredients/AddIngredientsRecipeStep.h"

class AddDynamicIngredientsRecipeStep : public AddIngredientsRecipeStep {
public:
    static constexpr int NoLimit = -1; // the player ends the step

    float IngredientQuantity() const { return m_IngredientQuantity; }
    BakingEnums::eIngredientUnit IngredientType() const { return m_IngredientType; }
    int NumberToAdd() const { return m_NumberOfIngredientToAdd; } // different ones

    std::string GetInstruction() const override { return SetTextToBold(GetAddedNames()); }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;
    std::string GetUnitIngredientDescription(const NameKeys& keys, const RecipeIngredient& amount,
                                             bool displayQuantities, bool setToBold) const override;

private:
    float m_IngredientQuantity = 1.0f;
    BakingEnums::eIngredientUnit m_IngredientType = BakingEnums::eIngredientUnit::UNIT;
    int m_NumberOfIngredientToAdd = NoLimit;
};
