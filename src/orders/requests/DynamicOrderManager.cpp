#include "orders/requests/DynamicOrderManager.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/Xml.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrderManager.h"

using namespace Engine;

namespace {

std::vector<std::string> ReadNames(const XmlElement& parent, const char* tag) {
    std::vector<std::string> names;
    for (const XmlElement& element : parent.Children(tag))
        if (element.Has("name")) names.push_back(*element.Attribute("name"));
    return names;
}

} // namespace

void DynamicOrderManager::Initialize() {
    SpecialOrderManager::PrewarmInstance(); // its file is read before the catalogue changes the size of orders
    LoadDynamicOrders();
    for (const auto& [name, recipe] : m_Recipes)
        CreateNextDynamicOrder(name);
}

// --- Reading the catalogue

void DynamicOrderManager::LoadDynamicOrders() {
    const auto document = OrderHelpers::LoadXml(XML_PATH);
    if (!document)
        return Log::Error(
            "**** DynamicOrderManager, LoadDynamicOrders: The path of the dynamic order XML doesn't exist.");
    const XmlElement root = document->Root();
    m_RecipeIconPath = root.Attribute("recipeIconPath", "");
    for (const XmlElement& category : root.Children("ItemCategory"))
        LoadItemCategory(category);
    for (const XmlElement& category : root.Child("Rewards").Children("Category"))
        LoadRewards(category);
    m_Friends = ReadNames(root.Child("Friends"), "Friend");
    for (const XmlElement& recipe : root.Children("Recipe"))
        LoadRecipe(recipe);
    SpecialOrder::SetMaxRequests(m_MaxSpecialOrderRequests);
}

void DynamicOrderManager::LoadItemCategory(const XmlElement& element) {
    const auto name = element.Attribute("name"), iconPath = element.Attribute("iconPath");
    if (!name || !iconPath) return;
    m_ItemCategories.try_emplace(*name, *name, *iconPath, OrderHelpers::ReadFlag(element, "unique"),
                                 element.Attribute("type", ""), ReadNames(element, "Ignore"));
}

void DynamicOrderManager::LoadRewards(const XmlElement& category) {
    const auto categoryName = category.Attribute("name"), iconPath = category.Attribute("iconPath");
    if (!categoryName || !iconPath) return;
    for (const XmlElement& reward : category.Children("Reward"))
        if (const auto name = reward.Attribute("name"))
            m_Rewards.Set(*name, {*name, *categoryName, *iconPath, OrderHelpers::ReadFlag(reward, "free")});
}

void DynamicOrderManager::LoadRecipe(const XmlElement& element) {
    const auto name = element.Attribute("name");
    if (!name) return;
    DynamicOrderRecipe recipe(*name, m_RecipeIconPath);
    for (const std::string& categoryName : ReadNames(element.Child("Items"), "ItemCategory")) {
        if (const auto category = m_ItemCategories.find(categoryName); category != m_ItemCategories.end())
            recipe.AddCategory(category->second);
        else
            Log::Error("**** DynamicOrderManager, LoadDynamicOrders: ItemCategory {0} not defined.", categoryName);
    }
    for (const XmlElement& challenge : element.Child("Challenges").Children("Challenge")) {
        if (challenge.Attributes().empty()) continue;
        const int items = OrderHelpers::ReadNumber(challenge, "items", 1);
        m_MaxSpecialOrderRequests = std::max(m_MaxSpecialOrderRequests, items + 1);
        recipe.AddChallenge(OrderHelpers::ReadNumber(challenge, "level", 1), items,
                            OrderHelpers::ReadNumber(challenge, "lockedItems", 0), challenge.Attribute("friend", ""),
                            challenge.Attribute("reward", ""));
    }
    if (recipe.GetChallenges().empty()) return Log::Error("{0}: {1} has no challenge", element.Place(), *name);
    // A present that has moved to a challenge which was won before it is there, too.
    for (const DynamicOrderChallenge& challenge : recipe.GetChallenges())
        if (DynamicOrderReward* reward = challenge.IsComplete() ? m_Rewards.Find(challenge.Reward()) : nullptr)
            reward->Unlock();
    for (const std::string& friendKey : m_Friends)
        recipe.AddFriend(friendKey);
    m_Waiting[*name] = recipe.GetNextChallenge().Friend();
    m_Recipes.Set(*name, std::move(recipe));
}

// --- Orders

void DynamicOrderManager::CreateNextDynamicOrder(std::string_view recipe) {
    auto order = TestSpecialOrder(recipe);
    if (!order) return;
    m_Waiting[order->Recipe()] = order->Friend();
    SpecialOrderManager::Instance().AddSpecialOrder(std::move(order));
}

std::unique_ptr<SpecialOrder> DynamicOrderManager::TestSpecialOrder(std::string_view recipe) {
    DynamicOrderRecipe* found = m_Recipes.Find(recipe);
    return found ? found->GenerateSpecialOrder(m_Waiting) : nullptr;
}

void DynamicOrderManager::CompleteOrder(const SpecialOrder& completedOrder) {
    if (DynamicOrderReward* reward = m_Rewards.Find(completedOrder.RewardName())) reward->Unlock();
    const auto details = GetOrderDetails(completedOrder);
    if (!details) return;
    m_Recipes.Find(details->recipeName)->CompleteChallenge(details->challengeIndex);
    CreateNextDynamicOrder(details->recipeName);
}

std::optional<DynamicOrderManager::OrderDetails> DynamicOrderManager::GetOrderDetails(const SpecialOrder& order) const {
    const auto parts = Text::Split(order.OrderName(), '_');
    const auto index = parts.size() >= 2 ? Text::ToInt(parts[1]) : std::nullopt;
    if (!index || !m_Recipes.Has(parts[0])) return std::nullopt;
    return OrderDetails{std::string(parts[0]), *index};
}

// --- The catalogue

std::string DynamicOrderManager::ChooseRecipe() const {
    return m_Recipes.IsEmpty() ? "" : (m_Recipes.begin() + Random::Range(0, int(m_Recipes.Size())))->first;
}

int DynamicOrderManager::GetNextChallengeLevel(std::string_view recipe) const {
    const DynamicOrderRecipe* found = m_Recipes.Find(recipe);
    return found ? found->NextChallengeLevel() : -1;
}

int DynamicOrderManager::GetCompletedChallengeLevel(std::string_view recipe) const {
    const DynamicOrderRecipe* found = m_Recipes.Find(recipe);
    if (!found) return 0;
    const DynamicOrderChallenge& next = found->GetNextChallenge();
    return next.IsComplete() ? next.Level() : next.Level() - 1;
}

std::string DynamicOrderManager::GetItemCategoryIconPath(std::string_view categoryName) const {
    const auto found = m_ItemCategories.find(categoryName);
    return found == m_ItemCategories.end() ? "" : found->second.IconPath();
}

std::string DynamicOrderManager::GetItemCategoryType(std::string_view categoryName) const {
    const auto found = m_ItemCategories.find(categoryName);
    return found == m_ItemCategories.end() ? "" : found->second.Category();
}

bool DynamicOrderManager::IsRewardUnlocked(std::string_view rewardName) const {
    const DynamicOrderReward* reward = GetRewardInfo(rewardName);
    return reward && reward->IsUnlocked();
}

void DynamicOrderManager::UnlockAllRewards() {
    for (auto& [name, reward] : m_Rewards)
        reward.TemporaryUnlock();
}
