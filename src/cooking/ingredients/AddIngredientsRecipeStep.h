#pragma once
// A step in which listed ingredients go into the bowl: what it asks for, and what really went in. Its element is
// <AddIngredients>, with <ingredients><ingredient name="Flour"><quantity value="1 1/2" type="CUP"/>…

#include "recipes/ingredients/IAddsIngredients.h"
#include "recipes/run/RecipeStep.h"

class AddIngredientsRecipeStep : public RecipeStep, public IAddsIngredients {
public:
    static constexpr const char* DefaultTemplatePath = "IngredientObject";

    using Amounts = Engine::OrderedMap<RecipeIngredient>;

    // The lines of an <ingredients> element, without those that the catalogue lacks.
    static std::vector<RecipeIngredient> ReadIngredients(const Engine::XmlElement& ingredients);
    static BakingEnums::eIngredientUnit ReadUnit(const Engine::XmlElement& element, const char* attribute);

    // --- What it asks for. Props pour from copies, so the amounts stay.

    const Engine::OrderedMap<std::vector<RecipeIngredient>>& ToAddIngredientsList() const override {
        return m_ToAddIngredients;
    }
    // What the player chose in the step before is listed too, until he goes back.
    void ListHandedOver(const RecipeIngredient& ingredient);
    void UnlistHandedOver();
    const std::string& IngredientTemplatePath() const { return m_IngredientTemplatePath; } // the folder of its props

    // What the player chose isn't in the recipe's totals yet. It enters them here, and leaves them when he goes back.
    void AddToTotals(const RecipeIngredient& ingredient);
    void RemoveFromTotals();

    // --- What went in

    // Props report each amount that they move.
    virtual void AddIngredientsForStep(std::string_view id, float quantity, BakingEnums::eIngredientUnit unit);
    const Amounts& AddedIngredientsForInstruction() const { return m_AddedIngredientsForInstructions; }
    void ClearAddedIngredientsForInstruction() { m_AddedIngredientsForInstructions.Clear(); }

    // --- For the recipe's sheet

    std::string GetIngredientText() const override;
    std::string GetInstruction() const override;
    // A line for each: "- 2 cups of flour".
    std::string GetNonIngredient(const Amounts& ingredients, bool displayQuantities) const;
    // The three keys have {0} for the ingredient.
    struct NameKeys {
        std::string_view neutral = "INGREDIENT_{0}", singular = "INGREDIENT_{0}_SINGULAR",
                         plural = "INGREDIENT_{0}_PLURIAL";
    };
    virtual std::string GetIngredientDescription(const NameKeys& keys, const RecipeIngredient& amount,
                                                 bool displayQuantities, bool setToBold) const;

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

    virtual std::string GetUnitIngredientDescription(const NameKeys& keys, const RecipeIngredient& amount,
                                                     bool displayQuantities, bool setToBold) const;
    virtual std::string GetNonUnitIngredientDescription(const NameKeys& keys, const RecipeIngredient& amount,
                                                        bool displayQuantities, bool setToBold) const;
    static std::string GetName(std::string_view keyPattern, std::string_view id, bool setToBold);
    std::string GetAddedNames() const; // "flour, sugar"

private:
    Engine::OrderedMap<std::vector<RecipeIngredient>> m_ToAddIngredients;
    std::string m_HandedOver; // listed for that reason only
    std::vector<RecipeIngredient> m_AddedToTotals;
    Amounts m_AddedIngredientsForInstructions;
    bool m_SetInstructionBold = false;
    std::string m_IngredientTemplatePath = DefaultTemplatePath;
};
