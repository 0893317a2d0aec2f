#pragma once
// A recipe while it is played: what it shows, its steps in their order, and what the player has chosen so far.
// Read from its file when it is made; the recipe manager owns it until it ends.

#include "recipes/ingredients/BakingEnums.h"
#include "recipes/run/RecipeComponent.h"

#include <map>
#include <memory>

class ISpecialOrder;
class RecipeStep;
namespace Engine {
class XmlElement;
}

class Recipe : public Engine::Object {
public:
    static constexpr const char* INGREDIENT_KEY = "ingredientKey";
    static constexpr const char* INSTRUCTION_KEY = "instructionKey";
    static constexpr const char* BoothColorKey = "boothColor";
    static constexpr const char* SCROLLDATA_PATH = "Templates/GameScene/Tray/ScrollData/";
    using ComponentMap = Engine::OrderedMap<RecipeComponent>;

    // A file that is missing or has a fault leaves a recipe without steps and an error in the log: never half a recipe.
    Recipe(std::string recipeName, const std::string& path);
    ~Recipe() override;

    const std::string& RecipeName() const { return m_RecipeName; }
    // The headers of the recipe sheet.
    const std::string& InstructionKey() const { return m_InstructionKey; }
    const std::string& IngredientKey() const { return m_IngredientKey; }

    // "A0B0C0"; empty for a recipe without a booth.
    const std::string& BoothColor() const { return m_BoothColor; }

    int NbRecipeSteps() const { return int(m_RecipeSteps.size()); }
    RecipeStep* GetRecipeStep(int index) const; // none outside
    RecipeStep* GetRecipeStep(std::string_view nickName) const;

    const std::map<BakingEnums::eComponentTypes, ComponentMap>& Components() const { return m_Components; }
    // None for a type that the recipe doesn't have.
    const ComponentMap* GetComponents(BakingEnums::eComponentTypes type) const;
    const ComponentMap* Bowls() const { return GetComponents(BakingEnums::eComponentTypes::BOWL); }
    const ComponentMap* Desserts() const { return GetComponents(BakingEnums::eComponentTypes::DESSERT); }
    const ComponentMap* Tools() const { return GetComponents(BakingEnums::eComponentTypes::APPLIANCE_TOOL); }
    const ComponentMap* CustomRecipeItems() const { return GetComponents(BakingEnums::eComponentTypes::RECIPE_ITEM); }
    const RecipeComponent* FindComponent(std::string_view name) const;

    // By the appliances' type.
    Engine::OrderedMap<std::string>& SelectedAppliances() { return m_SelectedAppliances; }

    // What a friend ordered, if anybody did.
    ISpecialOrder* CurrentSpecialOrder();
    static ISpecialOrder* FindNextRecipeOrder();

    // Of what the player chose in an earlier step, in that order.
    std::vector<Engine::Color> GetIcingColors(std::string_view icingStepNickName,
                                              std::string_view scrollDataName) const;
    std::vector<Engine::Color> GetFruitsColors(std::string_view fruitCuttingStepNickName) const;

private:
    void LoadRecipe(const std::string& path);
    void LoadComponents(const Engine::XmlElement& root);
    void LoadSteps(const Engine::XmlElement& root);
    void AssignUnloadIndexToRecipeComponent();

    std::string m_RecipeName;
    std::map<BakingEnums::eComponentTypes, ComponentMap> m_Components;
    std::vector<std::unique_ptr<RecipeStep>> m_RecipeSteps;
    Engine::OrderedMap<std::string> m_SelectedAppliances;
    std::string m_InstructionKey, m_IngredientKey, m_BoothColor;
    Engine::Ref<ISpecialOrder> m_CurrentSpecialOrder;
};
