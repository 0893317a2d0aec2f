#pragma once
// The player chooses foods from the tray and cuts them, one after another. Its element is <IngredientCutting>.
// It keeps a list of what was cut, also where that doesn't count as added to the dish.

#include "recipes/ingredients/ICutsIngredients.h"
#include "recipes/run/RecipeStep.h"

class IngredientCuttingRecipeStep : public RecipeStep, public ICutsIngredients {
public:
    using Ingredients = Engine::OrderedMap<RecipeIngredient>;
    static constexpr int NoLimit = -1;
    static constexpr const char* CuttablePath = "IngredientObject/Cuttable";

    int MaxNbIngredientsToAdd() const { return m_MaxNumberOfIngredientToAdd; }
    // Only says whether the player may go on before the maximum; what he has cut is never held against it.
    int MinNbIngredientsToAdd() const { return m_MinNumberOfIngredientToAdd; }
    bool WillDrop() const { return m_WillDrop; }
    // The pieces leave with the board, even if there is a bowl.
    bool WillSlide() const { return m_WillSlide; }
    const std::string& DroppablePath() const { return m_DroppablePath; }
    // What was cut counts as added, for friends' orders and later steps.
    bool AddIngredientsToStep() const { return m_AddIngredientsToStep; }

    const Ingredients& AddedIngredients() const override { return m_AddedIngredients; }
    virtual void AddIngredientsForStep(std::string_view type, float quantity, BakingEnums::eIngredientUnit unit);
    void ClearAddedIngredients() { m_AddedIngredients.Clear(); }

    static std::string GetIngredientText(const Ingredients& addedItems) { return NameIngredients(addedItems); }
    std::string GetIngredientText() const override { return GetIngredientText(m_AddedIngredients); }
    // What was cut only to be offered again counts once a later step has taken it.
    std::string GetInstruction() const override;

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    int m_MaxNumberOfIngredientToAdd = NoLimit, m_MinNumberOfIngredientToAdd = NoLimit;
    bool m_WillDrop = true, m_WillSlide = false;
    std::string m_DroppablePath = "IngredientObject/Droppable";
    bool m_AddIngredientsToStep = true;
    Ingredients m_AddedIngredients;
};
