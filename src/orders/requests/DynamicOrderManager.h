#pragma once
// Makes an endless row of orders out of a small catalogue: one is open for each recipe, and completing it brings the
// next. One for the whole run. Challenges and rewards are saved; the orders themselves are drawn anew at each start.

#include "core/singletons/Singleton.h"
#include "engine/base/Value.h"
#include "orders/requests/DynamicOrderRecipe.h"

#include <map>

namespace Engine {
class XmlElement;
}

class DynamicOrderManager : public Singleton<DynamicOrderManager> {
public:
    static constexpr const char* XML_PATH = "XML/Recipes/DynamicOrders";

    struct OrderDetails {
        std::string recipeName;
        int challengeIndex = 0;
    };

    // Reads the catalogue and hands each recipe's first order to the SpecialOrderManager.
    void Initialize() override;

    // --- Orders

    void CreateNextDynamicOrder(std::string_view recipe);
    // Saves its challenge, unlocks its reward and makes the next one. Of an order from a file only the reward counts.
    void CompleteOrder(const SpecialOrder& completedOrder);
    // None for an order that wasn't made here.
    std::optional<OrderDetails> GetOrderDetails(const SpecialOrder& order) const;
    // The recipe's next order, for the caller alone. None for a recipe without challenges.
    std::unique_ptr<SpecialOrder> TestSpecialOrder(std::string_view recipe);

    // --- The catalogue

    const Engine::OrderedMap<DynamicOrderRecipe>& GetRecipes() const { return m_Recipes; }
    const std::string& RecipeIconPath() const { return m_RecipeIconPath; }
    std::string ChooseRecipe() const;
    // -1 for a recipe without challenges.
    int GetNextChallengeLevel(std::string_view recipe) const;
    // The level up to which all is done; the last one counts, too, though it comes again.
    int GetCompletedChallengeLevel(std::string_view recipe) const;
    // Empty for a name that is no category.
    std::string GetItemCategoryIconPath(std::string_view categoryName) const;
    std::string GetItemCategoryType(std::string_view categoryName) const;

    const DynamicOrderReward* GetRewardInfo(std::string_view rewardName) const { return m_Rewards.Find(rewardName); }
    bool IsRewardUnlocked(std::string_view rewardName) const;
    // Until the game ends.
    void UnlockAllRewards();

private:
    void LoadDynamicOrders();
    void LoadItemCategory(const Engine::XmlElement& element);
    void LoadRewards(const Engine::XmlElement& category);
    void LoadRecipe(const Engine::XmlElement& element);

    std::map<std::string, DynamicOrderItemCategory, std::less<>> m_ItemCategories; // recipes point to them
    Engine::OrderedMap<DynamicOrderRecipe> m_Recipes;
    Engine::OrderedMap<DynamicOrderReward> m_Rewards;
    std::vector<std::string> m_Friends;
    DynamicOrderRecipe::FriendsByRecipe m_Waiting; // at first, whom the challenges name
    std::string m_RecipeIconPath;
    int m_MaxSpecialOrderRequests = 0;
};
