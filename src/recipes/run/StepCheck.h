#pragma once
// What a kind of step is handed to tell the faults of one step of a recipe's file; each is noted with the step's place.
// The checker of the content makes one for the length of RecipeStep::Check.

#include "recipes/ingredients/BakingEnums.h"

#include <vector>

class Recipe;
class RecipeStep;

class StepCheck {
public:
    StepCheck(const Recipe& recipe, const RecipeStep& step, std::vector<std::string>& faults)
        : m_Recipe(recipe), m_Step(step), m_Faults(faults) {}

    const Recipe& GetRecipe() const { return m_Recipe; }
    const RecipeStep* GetNextStep() const; // none after the last

    void Fault(const std::string& fault);
    // Below "Templates/GameScene/".
    void NeedsTemplate(const std::string& path);
    // Among those that the step lists; without a tag any of that type will do.
    void NeedsComponent(BakingEnums::eComponentTypes type, std::string_view tag = {});
    // For kinds whose screen leads on without OnStepFinish.
    void RunsNoEndActions();
    // The keys by which its screen asks for lines. The first prompt needs none.
    using Keys = std::vector<std::string_view>;
    void Speaks(const Keys& prompts, const Keys& customs = {});

    // Names the lines that nobody asks for. Called once the kind has told all.
    void CheckLines();

private:
    const Recipe& m_Recipe;
    const RecipeStep& m_Step;
    std::vector<std::string>& m_Faults;
    Keys m_Prompts, m_Customs;
};
