#pragma once
// One recipe's ladder of challenges, and the making of its next order. Owned by the DynamicOrderManager, whose
// categories it shares with the other recipes.

#include "orders/requests/DynamicOrderCatalogue.h"

#include <map>
#include <memory>

class SpecialOrder;

class DynamicOrderRecipe {
public:
    using FriendsByRecipe = std::map<std::string, std::string>;

    DynamicOrderRecipe(std::string name, std::string iconPath)
        : m_Name(std::move(name)), m_IconPath(std::move(iconPath)) {}

    const std::string& Name() const { return m_Name; }
    const std::vector<DynamicOrderChallenge>& GetChallenges() const { return m_Challenges; }
    void AddFriend(std::string name) { m_Friends.push_back(std::move(name)); }
    void AddCategory(DynamicOrderItemCategory& category);
    void AddChallenge(int level, int items, int lockedItems, std::string friendKey, std::string reward);

    // The first that is open. At the top of the ladder the last one comes for ever.
    const DynamicOrderChallenge& GetNextChallenge() const;
    int NextChallengeLevel() const { return GetNextChallenge().Level(); }
    // By its place in the ladder, as the names of orders tell it.
    void CompleteChallenge(int index);
    // Told who waits at the booths; at its own, that is whoever was just served.
    std::unique_ptr<SpecialOrder> GenerateSpecialOrder(const FriendsByRecipe& waiting);

private:
    using Categories = std::vector<DynamicOrderItemCategory*>;

    std::string DrawFriend(const FriendsByRecipe& waiting) const;
    std::unique_ptr<SpecialOrder> MakeOrder(const DynamicOrderChallenge& challenge, const std::string& friendKey);
    void AddNewRequest(SpecialOrder& order, Categories& usable, bool usesUpCategory);

    Categories m_ItemCategories;
    std::vector<std::string> m_Friends;
    std::vector<DynamicOrderChallenge> m_Challenges;
    std::string m_Name, m_IconPath;
    int m_OrderCount = 0;
};
