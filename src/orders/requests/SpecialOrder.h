#pragma once
// What one friend wants of one recipe, and the reward for it. Owned by the SpecialOrderManager for the whole game;
// whether it is completed or locked is saved under its name.

#include "orders/requests/SpecialOrderRequest.h"
#include "recipes/run/ISpecialOrders.h"

#include <memory>

class SpecialOrder : public Engine::Object, public ISpecialOrder {
public:
    static constexpr int MAX_NB_REQUESTS = 3;
    static constexpr const char* SAVE_MANAGER_IS_COMPLETED_KEY = "SPECIAL_ORDER_COMPLETED_{0}";
    static constexpr const char* SAVE_MANAGER_IS_LOCKED_KEY = "SPECIAL_ORDER_LOCKED_{0}";
    static constexpr const char* LOCALIZED_KEY_REQUEST_RECIPE = "SPECIAL_ORDER_REQUEST_RECIPE";
    using RequestList = std::vector<SpecialOrderRequest*>;

    SpecialOrder(std::string orderName, std::string recipe, std::string friendKey, bool isLocked,
                 std::vector<std::string> unlockOrderNames, std::string rewardName, int sortId);

    const std::string& OrderName() const { return m_OrderName; }
    const std::string& Recipe() const { return m_RecipeName; }
    const std::string& Friend() const override { return m_Friend; }
    const std::string& RewardName() const override { return m_RewardName; }
    int SortId() const { return m_SortId; }
    std::string GetRecipeText() const;
    // Open orders come first, then the lower sort id.
    int CompareTo(const SpecialOrder* other) const;

    // --- Progress. Completing it unlocks the orders that it names, and undoing that locks them again.

    bool IsCompleted() const override { return m_IsCompleted; }
    void SetCompleted(bool isCompleted);
    bool IsLocked() const { return m_IsLocked; }
    void SetLocked(bool isLocked);
    bool CanUnlockSpecialOrders() const;

    // --- Its requests

    // The most that any order takes.
    static int MaxRequests();
    static void SetMaxRequests(int count);
    const std::vector<std::unique_ptr<SpecialOrderRequest>>& Requests() const { return m_Requests; }
    int CountRequests() const override { return int(m_Requests.size()); }
    // False if it has no room for it.
    bool AddRequest(std::unique_ptr<SpecialOrderRequest> request);
    bool HasRequest(const SpecialOrderRequest& request) const;
    void SortRequests();

    // --- Held against the running recipe

    void UpdateRequestAccomplishment() override;
    bool IsRecipeRequestAccomplished() const;
    bool IsAllRequestsAccomplished() const override;
    RequestList FindRequestsAccomplishable(const RecipeStep* step) const;
    bool HasRequestsAccomplishable(const RecipeStep& step) const override;
    // Those before it are done, or of its own type.
    bool IsPastRequestsAccomplished(const SpecialOrderRequest& request) const;
    bool IsPastRequestsAccomplished(const RequestList& requests) const;
    bool IsPastRequestsAccomplished(const RecipeStep& step) const override;

private:
    std::string m_OrderName, m_RecipeName, m_Friend;
    std::vector<std::unique_ptr<SpecialOrderRequest>> m_Requests;
    int m_SortId;
    bool m_IsCompleted = false;
    bool m_IsLocked = false;
    std::vector<std::string> m_UnlockOrderNames;
    std::string m_RewardName;
};
