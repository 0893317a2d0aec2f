/*
 * Holds one order's wishes and progress and judges them against the running recipe. Completion and
 * lock are read from the save in the constructor and written back at each change, and completing
 * an order passes on to the manager, which unlocks the orders named here. Judging refreshes a
 * request before it reads it, so even the const queries that judge change the state of the
 * requests.
 */
#include "orders/requests/SpecialOrder.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrderManager.h"
#include "recipes/run/Recipe.h"
#include "save/SaveManager.h"

#include <algorithm>

using namespace Engine;

namespace {

// Empty until SetMaxRequests is called; until then MAX_NB_REQUESTS, which is 3, applies.
Static<std::optional<int>> s_MaxRequests;

// The key is declared encrypted before it is read. The constructor does this for both of its keys,
// so they are declared before SetCompleted or SetLocked can save under them.
bool LoadSecure(const std::string& key, bool defaultValue) {
    SaveManager::Instance().AddEncryptedKey(key);
    return SaveManager::Instance().Load(key, defaultValue);
}

bool Judge(const std::unique_ptr<SpecialOrderRequest>& request) {
    request->UpdateRequestAccomplishment();
    return request->IsAccomplished();
}

} // namespace

// The saved values win; isLocked counts only while nothing is saved. The keys are built from
// m_OrderName, not from the parameter, which has been moved from by then, so m_OrderName must stay
// declared before the two flags.
SpecialOrder::SpecialOrder(std::string orderName, std::string recipe, std::string friendKey, bool isLocked,
                           std::vector<std::string> unlockOrderNames, std::string rewardName, int sortId)
    : m_OrderName(std::move(orderName)), m_RecipeName(std::move(recipe)), m_Friend(std::move(friendKey)),
      m_SortId(sortId), m_IsCompleted(LoadSecure(Text::Format(SAVE_MANAGER_IS_COMPLETED_KEY, m_OrderName), false)),
      m_IsLocked(LoadSecure(Text::Format(SAVE_MANAGER_IS_LOCKED_KEY, m_OrderName), isLocked)),
      m_UnlockOrderNames(std::move(unlockOrderNames)), m_RewardName(std::move(rewardName)) {}

std::string SpecialOrder::GetRecipeText() const {
    return Text::Format(
        LocalizedTextUtility::GetLocalizedText(LOCALIZED_KEY_REQUEST_RECIPE, "{0}"),
        LocalizedTextUtility::GetLocalizedText(BakingEnums::AssetNameToEnum(m_RecipeName), m_RecipeName));
}

// False sorts before true, so an open order with sort id 7 comes before a completed one with sort
// id 2: (false, 7) < (true, 2) gives -1. Null counts as equal.
int SpecialOrder::CompareTo(const SpecialOrder* other) const {
    if (!other) return 0;
    const std::pair mine(m_IsCompleted, m_SortId), others(other->m_IsCompleted, other->m_SortId);
    return (mine > others) - (mine < others);
}

// --- Progress

void SpecialOrder::SetCompleted(bool isCompleted) {
    m_IsCompleted = isCompleted;
    SaveManager::Instance().Save(Text::Format(SAVE_MANAGER_IS_COMPLETED_KEY, m_OrderName), isCompleted);
    if (!m_UnlockOrderNames.empty())
        SpecialOrderManager::Instance().UnlockSpecialOrders(m_UnlockOrderNames, isCompleted);
}

void SpecialOrder::SetLocked(bool isLocked) {
    m_IsLocked = isLocked;
    SaveManager::Instance().Save(Text::Format(SAVE_MANAGER_IS_LOCKED_KEY, m_OrderName), isLocked);
}

bool SpecialOrder::CanUnlockSpecialOrders() const {
    return SpecialOrderManager::Instance().CanUnlockSpecialOrders(m_UnlockOrderNames);
}

// --- Its requests

int SpecialOrder::MaxRequests() {
    return s_MaxRequests->value_or(MAX_NB_REQUESTS);
}

void SpecialOrder::SetMaxRequests(int count) {
    *s_MaxRequests = count;
}

// A refused request is destroyed here, since the order has taken it by value. With the limit at 3,
// the fourth is refused.
bool SpecialOrder::AddRequest(std::unique_ptr<SpecialOrderRequest> request) {
    if (CountRequests() >= MaxRequests()) return false;
    m_Requests.push_back(std::move(request));
    return true;
}

// Compares addresses, so a request with equal type and value from another order doesn't count.
bool SpecialOrder::HasRequest(const SpecialOrderRequest& request) const {
    return std::ranges::any_of(m_Requests, [&](const auto& own) { return own.get() == &request; });
}

void SpecialOrder::SortRequests() {
    std::ranges::stable_sort(m_Requests, {}, &SpecialOrderRequest::PositionIndex);
}

// --- Held against the running recipe

void SpecialOrder::UpdateRequestAccomplishment() {
    std::ranges::for_each(m_Requests, Judge);
}

bool SpecialOrder::IsRecipeRequestAccomplished() const {
    // The global scope is needed because the method Recipe() hides the type of that name inside
    // this class.
    const ::Recipe* recipe = OrderHelpers::FindRunningRecipe();
    return recipe && recipe->RecipeName() == m_RecipeName;
}

bool SpecialOrder::IsAllRequestsAccomplished() const {
    // Stops at the first failure: with another recipe no request is judged, and those after a
    // failed one keep their former state. UpdateRequestAccomplishment refreshes them all.
    return IsRecipeRequestAccomplished() && std::ranges::all_of(m_Requests, Judge);
}

// The pointers are borrowed; they hold as long as this order lives and keeps its requests.
SpecialOrder::RequestList SpecialOrder::FindRequestsAccomplishable(const RecipeStep* step) const {
    RequestList found;
    for (const auto& request : m_Requests)
        if (request->IsRequestAccomplishable(step)) found.push_back(request.get());
    return found;
}

bool SpecialOrder::HasRequestsAccomplishable(const RecipeStep& step) const {
    return !FindRequestsAccomplishable(&step).empty();
}

// A request that isn't this order's own has nothing before it and passes. An earlier unfinished
// one blocks only if its type differs: with types A, A, B and nothing done, the second passes but
// the third doesn't.
bool SpecialOrder::IsPastRequestsAccomplished(const SpecialOrderRequest& request) const {
    if (!HasRequest(request)) return true;
    for (const auto& earlier : m_Requests) {
        if (earlier.get() == &request) break;
        if (!Judge(earlier) && earlier->RequestType() != request.RequestType()) return false;
    }
    return true;
}

// An empty list passes, so a step at which no request can come true counts as having its past ones
// done.
bool SpecialOrder::IsPastRequestsAccomplished(const RequestList& requests) const {
    return std::ranges::all_of(requests, [this](const auto* request) { return IsPastRequestsAccomplished(*request); });
}

bool SpecialOrder::IsPastRequestsAccomplished(const RecipeStep& step) const {
    return IsPastRequestsAccomplished(FindRequestsAccomplishable(&step));
}
