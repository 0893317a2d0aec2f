#pragma once
// What recipe files must keep to so that no dish locks the player in or loses something without a word.
// For the checker of the content: the game itself only refuses what it can't read or lead through.
// These rules hold for all steps; those of one kind stand in its RecipeStep::Check.

#include <string>
#include <vector>

class Recipe;
class RecipeComponent;
class RecipeStep;
struct FlowGraph;
namespace Engine {
class XmlElement;
}

class RecipeRules {
public:
    // Every recipe below "XML/Recipes/", with this graph's screens. Each fault names its place.
    static std::vector<std::string> CheckAll(const FlowGraph& flow);
    static std::vector<std::string> Check(const std::string& recipeName, const FlowGraph& flow);

private:
    RecipeRules(const Recipe& recipe, const FlowGraph& flow) : m_Recipe(recipe), m_Flow(flow) {}

    void CheckComponents(const Engine::XmlElement& root);
    void CheckWayIn();
    void CheckUnits();
    void CheckStep(const RecipeStep& step, const Engine::XmlElement& element);
    void CheckEarlierChoice(const RecipeStep& step);
    void CheckScreen(const RecipeStep& step);
    void CheckItems(const RecipeStep& step);
    void CheckCopy(const RecipeStep& step, const RecipeComponent& copy);
    void CheckCelebration(const RecipeStep& step, const Engine::XmlElement& element);
    void CheckVoices(const RecipeStep& step, const Engine::XmlElement& element);
    void CheckSheet(const RecipeStep& step);
    void CheckSheetText(const RecipeStep& sheet, const std::string& key, int (RecipeStep::*sectionIndex)() const);
    void Add(const std::string& place, const std::string& fault) { m_Faults.push_back(place + ": " + fault); }

    const Recipe& m_Recipe;
    const FlowGraph& m_Flow;
    std::vector<std::string> m_Faults;
};
