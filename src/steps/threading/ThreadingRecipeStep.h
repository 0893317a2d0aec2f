#pragma once
// Pieces from the tray are threaded until all sticks are full. Its element is <Threading>.

#include "recipes/run/RecipeStep.h"

class ThreadingRecipeStep : public RecipeStep {
public:
    static constexpr const char* SKEWER_OBJECT_PATH_TAG = "skewerTemplatePath";
    static constexpr const char* SKEWER_RECIPE_ITEM_TAG = "Skewer";

    const std::string& SkewerTemplatePath() const { return m_SkewerTemplatePath; }
    // The names of what is on the sticks.
    std::string GetIngredientText() const override { return NameIngredients(AddedItems()); }
    std::string GetInstruction() const override { return GetIngredientText(); }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_SkewerTemplatePath;
};
