#include "orders/requests/DynamicOrderRecipe.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/platform/DateTime.h"
#include "orders/requests/SpecialOrder.h"

#include <algorithm>

using namespace Engine;

namespace {

template <class T>
const T& PickAny(const std::vector<T>& list) {
    return list[size_t(Random::Range(0, int(list.size())))];
}

std::vector<DynamicOrderItemCategory*> FindStocked(std::vector<DynamicOrderItemCategory*> categories) {
    std::erase_if(categories, [](const auto* category) { return !category->HasItems(); });
    return categories;
}

} // namespace

void DynamicOrderRecipe::AddCategory(DynamicOrderItemCategory& category) {
    if (!std::ranges::count(m_ItemCategories, &category)) m_ItemCategories.push_back(&category);
}

void DynamicOrderRecipe::AddChallenge(int level, int items, int lockedItems, std::string friendKey,
                                      std::string reward) {
    m_Challenges.emplace_back(m_Name, level, items, lockedItems, std::move(friendKey), std::move(reward));
}

const DynamicOrderChallenge& DynamicOrderRecipe::GetNextChallenge() const {
    const auto open = std::ranges::find(m_Challenges, false, &DynamicOrderChallenge::IsComplete);
    return open == m_Challenges.end() ? m_Challenges.back() : *open;
}

void DynamicOrderRecipe::CompleteChallenge(int index) {
    if (index >= 0 && index < int(m_Challenges.size())) m_Challenges[size_t(index)].SetComplete(true);
}

std::unique_ptr<SpecialOrder> DynamicOrderRecipe::GenerateSpecialOrder(const FriendsByRecipe& waiting) {
    const DynamicOrderChallenge& challenge = GetNextChallenge();
    auto order = MakeOrder(challenge, challenge.Friend().empty() ? DrawFriend(waiting) : challenge.Friend());
    order->AddRequest(
        std::make_unique<SpecialOrderRequest>(SpecialOrderRequest::RECIPE_SPECIAL_ORDER, m_Name, m_IconPath, 0));
    Categories usable = m_ItemCategories;
    for (int i = 0; i < std::max(challenge.ItemCount(), challenge.LockedItemCount()); ++i)
        AddNewRequest(*order, usable, i < challenge.LockedItemCount());
    order->SortRequests();
    return order;
}

// Anybody who has time. With fewer friends than booths, somebody waits at two.
std::string DynamicOrderRecipe::DrawFriend(const FriendsByRecipe& waiting) const {
    std::vector<std::string> free = m_Friends;
    for (const auto& [recipe, friendKey] : waiting)
        std::erase(free, friendKey);
    if (free.empty()) free = m_Friends;
    return free.empty() ? "" : PickAny(free);
}

// Its name is the order's key in the save: one that a completed order bore, also before a restart, is passed over.
std::unique_ptr<SpecialOrder> DynamicOrderRecipe::MakeOrder(const DynamicOrderChallenge& challenge,
                                                            const std::string& friendKey) {
    const auto index = &challenge - m_Challenges.data();
    std::unique_ptr<SpecialOrder> order;
    do {
        const std::string name = Text::Format("{0}_{1}{2}_{3}-{4}", m_Name, index < 10 ? "0" : "", index,
                                              DateTime::Local().Format("yyyyMMddHHmmss"), ++m_OrderCount);
        order = std::make_unique<SpecialOrder>(name, m_Name, friendKey, false, std::vector<std::string>(),
                                               challenge.Reward(), 0);
    } while (order->IsCompleted());
    return order;
}

// When all is drawn out, the categories are refilled. If even that gives nothing, the order stays shorter.
void DynamicOrderRecipe::AddNewRequest(SpecialOrder& order, Categories& usable, bool usesUpCategory) {
    if (FindStocked(usable).empty()) {
        std::vector<std::string> wished;
        for (const auto& request : order.Requests())
            wished.push_back(request->RequestValue());
        for (DynamicOrderItemCategory* category : usable)
            category->Refill(wished);
    }
    const Categories stocked = FindStocked(usable);
    if (stocked.empty()) return;
    DynamicOrderItemCategory* category = PickAny(stocked);
    if (category->IsUnique() || usesUpCategory) std::erase(usable, category);
    const int position = 1 + int(std::ranges::find(m_ItemCategories, category) - m_ItemCategories.begin());
    order.AddRequest(
        std::make_unique<SpecialOrderRequest>(category->Name(), category->DrawItem(), category->IconPath(), position));
}
