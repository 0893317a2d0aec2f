#pragma once
// One bowl is poured into another. Its element is <BowlTransfer>; the bowls are the components tagged BowlFrom and
// BowlTo. While it is played it notes what has moved, so that it can be taken back.

#include "recipes/run/RecipeStep.h"

class BowlTransferRecipeStep : public RecipeStep {
public:
    using Amounts = Engine::OrderedMap<float>;

    static constexpr const char* SourceTag = "BowlFrom";
    static constexpr const char* DestinationTag = "BowlTo";
    static constexpr float KeepFill = -1.0f;

    const std::string& BowlFrom() const { return m_BowlFrom; }
    const std::string& BowlTo() const { return m_BowlTo; }
    float TransferPercentage() const { return m_TransferPercentage; } // from 0 to 1
    // How high a full bowl is shown, or KeepFill.
    float BowlFrom_BeforeFill() const { return m_BowlFrom_BeforeFill; }
    float BowlTo_BeforeFill() const { return m_BowlTo_BeforeFill; }
    float BowlTo_AfterFill() const { return m_BowlTo_AfterFill; }
    // The source goes to its pouring place by itself, and stays there.
    bool MoveToPouringAnchor() const { return m_MoveToPouringAnchor; }

    // Millilitres, those that were taken out below 0; and drops.
    Amounts& AddedIngredientsToBowl() { return m_AddedIngredientsToBowl; }
    Amounts& RemovedIngredientsFromBowl() { return m_RemovedIngredientsFromBowl; }
    Amounts& AddedFoodColoringToBowl() { return m_AddedFoodColoringToBowl; }
    static void AddIngredient(Amounts& amounts, std::string_view id, float quantity) { amounts[id] += quantity; }

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_BowlFrom, m_BowlTo;
    float m_TransferPercentage = 1.0f;
    float m_BowlFrom_BeforeFill = KeepFill, m_BowlTo_BeforeFill = KeepFill, m_BowlTo_AfterFill = KeepFill;
    bool m_MoveToPouringAnchor = false;
    Amounts m_AddedIngredientsToBowl, m_RemovedIngredientsFromBowl, m_AddedFoodColoringToBowl;
};
