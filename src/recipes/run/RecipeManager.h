#pragma once
// Runs the recipe that is played: leads from step to step, keeps what lives across them, and ends it.
// It also keeps the catalogue of all ingredients. Made when it is first asked for; it stays for the whole game.

#include "engine/base/Value.h"
#include "engine/scene/Component.h"
#include "recipes/ingredients/BakingEnums.h"
#include "recipes/ingredients/RecipeIngredient.h"

#include <map>
#include <memory>

class ApplianceTool;
class Ingredient;
class ISpecialOrder;
class Recipe;
class RecipeComponent;
class RecipeItem;
class RecipeStep;
namespace Engine {
class Texture;
}

class RecipeManager : public Engine::Component {
public:
    enum class eEndEvents {
        STOPPED = 0, // the player went away
        FINISHED = 1 // there was nothing left to do
    };
    static constexpr const char* RECIPE_END_EVENT_KEY = "END_EVENT";
    static constexpr const char* SPECIAL_ORDER_STATUS = "SpecialOrderStatus";
    static constexpr const char* PATH = "XML/Recipes/";
    static constexpr const char* FOOD_COLORING_PREFIX = "FoodColoring";
    static constexpr const char* SINGLE_ITEM_ATTRIBUTE = "isSingleItem";
    using eComponentTypes = BakingEnums::eComponentTypes;
    using ItemMap = Engine::OrderedMap<Engine::Ref<RecipeItem>>;
    using Parameters = Engine::Table;

    RecipeManager();
    ~RecipeManager() override;
    static RecipeManager& Instance();
    static bool IsInstanceNull(); // never makes one

    // --- The run

    // Opens the first step. A recipe that can't be played to its end is refused, with an error in the log; the player
    // stays where he is.
    void LoadRecipe(const std::string& recipeName);
    // Each step screen reports; the first one brings the kitchen's music.
    void RecipeLoaded();
    // Outside of the recipe it ends.
    void GoToStep(int index, bool isGoToNext, Parameters parameters);
    void GoToNextStep(Parameters parametersStep = {});
    void GoToPreviousStep();
    // Back to the menu. What was played is kept until EndRecipe.
    void ExitRecipe(bool playerAbandonned);
    static void EndRecipe();
    void UnloadRecipe();
    void UnloadGameManagers();
    // The menu does it whenever it comes: whatever happened, nothing is left over.
    void Dispose();

    Recipe* CurrentRecipe() const { return m_Recipe.get(); }
    RecipeStep* GetCurrentRecipeStep() const;
    RecipeStep* GetPreviousRecipeStep() const;
    RecipeStep* GetNextRecipeStep() const;
    virtual bool IsLastStep() const;
    // The one that is played, or was played last.
    const std::string& LastRecipeName() const;

    // --- What a run keeps

    Parameters& PersistentParameters() { return m_PersistentParameters; }
    const std::string& DefaultDessertType() const { return m_DefaultDessertType; }
    // The language of the recipe's texts.
    const std::string& RecipeLang() const { return m_RecipeLang; }
    void SetRecipeLang(std::string_view locale) { m_RecipeLang = locale; }
    const std::shared_ptr<Engine::Texture>& RecipePhoto() const { return m_RecipePhoto; }
    void SetRecipePhoto(std::shared_ptr<Engine::Texture> photo) { m_RecipePhoto = std::move(photo); }
    bool CompletedSpecialOrder() const { return m_CompletedSpecialOrder; }
    void SetCompletedSpecialOrder(bool isCompleted) { m_CompletedSpecialOrder = isCompleted; }
    ISpecialOrder* NewlyCompletedSpecialOrder() const { return m_NewlyCompletedSpecialOrder.Get(); }
    void SetNewlyCompletedSpecialOrder(ISpecialOrder* order);

    // --- All that the recipe's steps add, summed up by ingredient

    const Engine::OrderedMap<RecipeIngredient>& CurrentRecipeIngredients() const { return m_RecipeIngredients; }
    // In the unit that the ingredient has there already.
    void AddIngredientToRecipe(std::string_view ingredientType, float quantity, BakingEnums::eIngredientUnit unit);
    void RemoveIngredientFromRecipe(std::string_view ingredientType, float quantity);
    // In millilitres. Bowls are full when they hold that much.
    float GetRecipeCategoryMaxQuantity(BakingEnums::eIngredientCategory category) const;
    virtual bool ContainsFoodColoring() const;

    // --- Items that live across steps

    const std::map<eComponentTypes, ItemMap>& PersistentItems() const { return m_PersistentItems; }
    // None for a type without a map: there is no recipe then.
    const ItemMap* GetItems(eComponentTypes type) const;
    const ItemMap* BowlsInRecipe() const { return GetItems(eComponentTypes::BOWL); }
    const ItemMap* DessertsInRecipe() const { return GetItems(eComponentTypes::DESSERT); }
    const ItemMap* ToolsInRecipe() const { return GetItems(eComponentTypes::APPLIANCE_TOOL); }
    const ItemMap* PersistantIngredients() const { return GetItems(eComponentTypes::INGREDIENT); }
    const ItemMap* CustomRecipeItemsInRecipe() const { return GetItems(eComponentTypes::RECIPE_ITEM); }

    const RecipeComponent* GetRecipeComponent(std::string_view componentName) const;
    // Made if it isn't there yet.
    RecipeItem* GetRecipeItem(std::string_view itemID);
    // Never made.
    RecipeItem* GetRecipeItem(std::string_view itemId, eComponentTypes itemType) const;
    template <class T>
    T* GetRecipeItem(std::string_view itemId, eComponentTypes itemType) const {
        return dynamic_cast<T*>(GetRecipeItem(itemId, itemType));
    }
    // Made asleep. None if it is there already, or can't be made.
    RecipeItem* LoadStepPersistantObject(std::string_view componentName);
    // All that the present step lists.
    void LoadStepPersistantObject();

    // A new one, which belongs to the caller, unless the recipe keeps it.
    ApplianceTool* GetTool(std::string_view toolName);
    void AddTool(std::string_view applianceName, ApplianceTool& appliance); // a taken name keeps its tool
    virtual bool IsPersistentTool(std::string_view toolName) const;
    // Only bowls count.
    virtual void RegisterRecipeItem(std::string_view itemName, RecipeItem& item);
    virtual void UnregisterRecipeItem(std::string_view itemName, RecipeItem& item);
    virtual void DestroyItem(RecipeItem& recipeItem, eComponentTypes itemType);
    virtual void DestroyItem(RecipeItem& recipeItem);
    // Keeps what the player chose for the next step, which is handed its amount. A taken id keeps its item.
    void AddPersistantIngredient(std::string_view ingredientType, RecipeItem& ingredient);
    // One that a step was handed over; the step's scene may have destroyed it already.
    void DestroyPersistantIngredient(std::string_view ingredientType);
    void UnloadPersistentObjects();
    // What isn't needed after that step, unless the present one uses it.
    void UnloadStepPersistentObjects(int index);

    // --- The catalogue of the whole game

    static const std::map<std::string, Ingredient, std::less<>>& Ingredients();
    static const Ingredient* FindIngredient(std::string_view id);
    static float GetIngredientUnitToMillimeter(std::string_view ingredient);
    static void LoadIngredients();
    static void UnloadIngredients();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    static void Init();
    bool CanBePlayed() const;
    void PrepareRecipeIngredients();
    void InitializeComponentDictionnary();

    Engine::OrderedMap<RecipeIngredient> m_RecipeIngredients;
    std::map<eComponentTypes, ItemMap> m_PersistentItems;
    Parameters m_PersistentParameters;
    std::unique_ptr<Recipe> m_Recipe;
    int m_CurrentRecipeStepIndex = -1;
    std::string m_DefaultDessertType;
    Engine::Ref<ISpecialOrder> m_NewlyCompletedSpecialOrder;
    bool m_IsLoadingRecipe = false;
    std::string m_LastRecipeName;
    bool m_CompletedSpecialOrder = false;
    std::string m_RecipeLang = "en";
    std::shared_ptr<Engine::Texture> m_RecipePhoto;
};
