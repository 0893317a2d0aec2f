#pragma once
// One recipe's ladder of challenges, and the making of its next order. Owned by the DynamicOrderManager, whose
// categories it shares with the other recipes.

#include "orders/requests/DynamicOrderCatalogue.h"

#include <memory>

class SpecialOrder;

class DynamicOrderRecipe {
public:
    static constexpr const char* STAND_IN_SAVE_KEY = "DYNAMIC_ORDER_{0}_FRIEND";

    DynamicOrderRecipe(std::string name, std::string iconPath);

    const std::string& Name() const { return m_Name; }
    const std::vector<DynamicOrderChallenge>& GetChallenges() const { return m_Challenges; }
    void AddFriend(std::string name) { m_Friends.push_back(std::move(name)); }
    const std::vector<std::string>& GetFriends() const { return m_Friends; }
    void AddCategory(DynamicOrderItemCategory& category);
    void AddChallenge(int level, int items, int lockedItems, std::string friendKey, std::string reward);

    // The first that is open. At the top of the ladder the last one comes for ever.
    const DynamicOrderChallenge& GetNextChallenge() const;
    int NextChallengeLevel() const { return GetNextChallenge().Level(); }
    // Whom that challenge names, while it is open. Else somebody stands in, and still waits after a restart.
    std::string GetFriend() const;
    bool NeedsStandIn() const { return GetNextChallenge().IsComplete() || GetNextChallenge().Friend().empty(); }
    void SetStandIn(const std::string& friendKey);
    // Whether the challenge after that one names him.
    bool IsNamedNext(std::string_view friendKey) const;
    // By its place in the ladder, as the names of orders tell it.
    void CompleteChallenge(int index);
    std::unique_ptr<SpecialOrder> GenerateSpecialOrder();

private:
    using Categories = std::vector<DynamicOrderItemCategory*>;

    std::unique_ptr<SpecialOrder> MakeOrder(const DynamicOrderChallenge& challenge);
    void AddNewRequest(SpecialOrder& order, Categories& usable, bool usesUpCategory);

    Categories m_ItemCategories;
    std::vector<std::string> m_Friends;
    std::vector<DynamicOrderChallenge> m_Challenges;
    std::string m_Name, m_IconPath, m_StandIn;
    int m_OrderCount = 0;
};
