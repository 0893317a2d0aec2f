#include "orders/requests/DynamicOrderCatalogue.h"

#include "config/ActiveItemManager.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "orders/requests/OrderHelpers.h"
#include "save/SaveManager.h"

#include <algorithm>

using namespace Engine;

DynamicOrderItemCategory::DynamicOrderItemCategory(std::string name, std::string iconPath, bool isUnique,
                                                   std::string category, const std::vector<std::string>& ignored)
    : m_IconPath(std::move(iconPath)), m_Name(std::move(name)), m_IsUnique(isUnique), m_Category(std::move(category)) {
    if (const auto atlas = OrderHelpers::LoadIcons(m_IconPath))
        for (const std::string& item : atlas->GetSprites())
            if (!ActiveItemManager::Instance().IsInactive(item) && !std::ranges::count(ignored, item))
                m_AllItems.push_back(item);
    m_Items = m_AllItems;
}

std::string DynamicOrderItemCategory::DrawItem() {
    const auto place = m_Items.begin() + Random::Range(0, int(m_Items.size()));
    std::string item = std::move(*place);
    m_Items.erase(place);
    return item;
}

void DynamicOrderItemCategory::Refill(const std::vector<std::string>& leftOut) {
    m_Items = m_AllItems;
    std::erase_if(m_Items, [&](const std::string& item) { return std::ranges::count(leftOut, item); });
}

DynamicOrderChallenge::DynamicOrderChallenge(std::string recipeName, int level, int items, int lockedItems,
                                             std::string friendKey, std::string reward)
    : m_ChallengeLevel(level), m_Items(items), m_LockedItems(lockedItems), m_RecipeName(std::move(recipeName)),
      m_Friend(std::move(friendKey)), m_Reward(std::move(reward)) {
    m_IsComplete = SaveManager::Instance().Load(GetSaveString(), false);
}

void DynamicOrderChallenge::SetComplete(bool isComplete) {
    m_IsComplete = isComplete;
    SaveManager::Instance().Save(GetSaveString(), isComplete);
}

std::string DynamicOrderChallenge::GetSaveString() const {
    return Text::Format(DYNAMIC_CHALLENGE_IS_LOCKED_KEY, m_RecipeName, m_ChallengeLevel);
}

DynamicOrderReward::DynamicOrderReward(std::string rewardName, std::string rewardCategory, std::string iconPath,
                                       bool isFree)
    : m_RewardName(std::move(rewardName)), m_RewardCategory(std::move(rewardCategory)), m_IconPath(std::move(iconPath)),
      m_IsUnlocked(SaveManager::Instance().Load(Text::Format(REWARD_SAVE_KEY, m_RewardName), isFree)) {}

void DynamicOrderReward::Unlock() {
    SaveManager::Instance().Save(Text::Format(REWARD_SAVE_KEY, m_RewardName), true);
    m_IsUnlocked = true;
}
