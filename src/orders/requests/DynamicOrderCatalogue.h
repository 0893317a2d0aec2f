#pragma once
// The entries of which orders are made up: what can be wished for, a recipe's challenges, and the rewards.
// The DynamicOrderManager reads and owns them.

#include <string>
#include <vector>

// The icons of one atlas, each the id of an item. What was drawn isn't asked for again until the category is refilled.
class DynamicOrderItemCategory {
public:
    DynamicOrderItemCategory(std::string name, std::string iconPath, bool isUnique, std::string category,
                             const std::vector<std::string>& ignored);

    const std::string& Name() const { return m_Name; }
    const std::string& IconPath() const { return m_IconPath; }
    bool IsUnique() const { return m_IsUnique; } // an order asks for one of them at most
    const std::string& Category() const { return m_Category; }

    bool HasItems() const { return !m_Items.empty(); }
    std::string DrawItem();
    void Refill(const std::vector<std::string>& leftOut);

private:
    std::vector<std::string> m_AllItems, m_Items;
    std::string m_IconPath, m_Name;
    bool m_IsUnique;
    std::string m_Category;
};

class DynamicOrderChallenge {
public:
    static constexpr const char* DYNAMIC_CHALLENGE_IS_LOCKED_KEY = "DYNAMIC_ORDER_{0}_CHALLENGE_{1}";

    DynamicOrderChallenge(std::string recipeName, int level, int items, int lockedItems, std::string friendKey,
                          std::string reward);

    int Level() const { return m_ChallengeLevel; }
    int ItemCount() const { return m_Items; }
    int LockedItemCount() const { return m_LockedItems; }  // so many of them each use up their category
    const std::string& Friend() const { return m_Friend; } // empty: any friend
    const std::string& Reward() const { return m_Reward; }
    bool IsComplete() const { return m_IsComplete; }
    void SetComplete(bool isComplete);
    std::string GetSaveString() const;

private:
    int m_ChallengeLevel, m_Items, m_LockedItems;
    bool m_IsComplete = false;
    std::string m_RecipeName, m_Friend, m_Reward;
};

// A decoration for the booths; its name is also that of its icon.
class DynamicOrderReward {
public:
    static constexpr const char* REWARD_SAVE_KEY = "REWARD_{0}";

    // One that is free belongs to the player from the start.
    DynamicOrderReward(std::string rewardName, std::string rewardCategory, std::string iconPath, bool isFree);

    const std::string& RewardName() const { return m_RewardName; }
    const std::string& RewardCategory() const { return m_RewardCategory; }
    const std::string& IconPath() const { return m_IconPath; }
    bool IsUnlocked() const { return m_IsUnlocked; }
    void Unlock();
    void TemporaryUnlock() { m_IsUnlocked = true; }

private:
    std::string m_RewardName, m_RewardCategory, m_IconPath;
    bool m_IsUnlocked;
};
