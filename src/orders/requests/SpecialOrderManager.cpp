/*
 * Loads the orders from XML, or takes generated ones if the file gave none, and answers which of
 * them fits the running recipe. Initialize must come before AddSpecialOrder, as it settles which
 * source is used. The searches skip locked and completed orders and return the first match in the
 * list's present sequence, which SpecialOrders() changes by sorting it. Orders are held by
 * pointer, so sorting or growth doesn't move the orders themselves.
 */
#include "orders/requests/SpecialOrderManager.h"

#include "engine/base/Log.h"
#include "engine/platform/Xml.h"
#include "orders/requests/OrderHelpers.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"

#include <algorithm>

using namespace Engine;

namespace {

bool IsOpen(const SpecialOrder& order) {
    return !order.IsLocked() && !order.IsCompleted();
}

} // namespace

void SpecialOrderManager::Initialize() {
    const auto document = OrderHelpers::LoadXml(XML_PATH);
    if (!document) // no fault: this is how generated orders are switched on
        return Log::Information(
            "**** SpecialOrderManager, LoadSpecialOrders: The path of the special order XML doesn't exist.");
    int sortId = 0;
    for (const XmlElement& element : document->Root().Children("order"))
        LoadOrder(element, sortId++);
    // A file without a single usable order leaves this false, so generated orders are still
    // accepted.
    m_OrdersLoadedFromFile = !m_SpecialOrders.empty();
}

void SpecialOrderManager::LoadOrder(const XmlElement& element, int sortId) {
    const std::string name = element.Attribute("name", "");
    // An order without a name couldn't be saved or unlocked by name, so it is skipped, as is one
    // that lacks its recipe or friend.
    if (name.empty() || !element.Has("recipe") || !element.Has("friend")) return;
    std::vector<std::string> toUnlock;
    for (const XmlElement& unlock : element.Children("unlockOrder"))
        if (unlock.Has("name")) toUnlock.push_back(*unlock.Attribute("name"));
    SpecialOrder& order = *m_SpecialOrders.emplace_back(std::make_unique<SpecialOrder>(
        name, *element.Attribute("recipe"), *element.Attribute("friend"), OrderHelpers::ReadFlag(element, "locked"),
        std::move(toUnlock), element.Attribute("reward", ""), sortId));

    for (const XmlElement& request : element.Children("request")) {
        const std::string type = request.Attribute("type", ""), value = request.Attribute("value", ""),
                          iconPath = request.Attribute("iconPath", "");
        if (type.empty() || value.empty() || iconPath.empty()) continue;
        // The order itself stays; only the requests beyond its limit are dropped, with a warning
        // for each.
        if (!order.AddRequest(std::make_unique<SpecialOrderRequest>(type, value, iconPath, 0)))
            Log::Warning("**** SpecialOrderManager, LoadSpecialOrders: Too many requests for special order {0}", name);
    }
}

// Sorts at each call, since completing an order changes its rank. An index or iterator from an
// earlier call may then point at another order.
const std::vector<std::unique_ptr<SpecialOrder>>& SpecialOrderManager::SpecialOrders() {
    std::ranges::stable_sort(m_SpecialOrders, [](const auto& a, const auto& b) { return a->CompareTo(b.get()) < 0; });
    return m_SpecialOrders;
}

void SpecialOrderManager::AddSpecialOrder(std::unique_ptr<SpecialOrder> order) {
    // Orders from the file and generated ones don't mix; a refused order is destroyed on return.
    if (m_OrdersLoadedFromFile)
        return Log::Error("**** SpecialOrderManager, AddSpecialOrder: Special Orders can only be added via this method "
                          "if XML empty.");
    m_SpecialOrders.push_back(std::move(order));
}

SpecialOrder* SpecialOrderManager::FindFirstIncompleteSpecialOrder() const {
    const Recipe* recipe = OrderHelpers::FindRunningRecipe();
    if (!recipe) return nullptr;
    auto* newlyCompleted = dynamic_cast<SpecialOrder*>(RecipeManager::Instance().NewlyCompletedSpecialOrder());
    // An order that has just been completed is no longer open, so the search below would pass it
    // over. It is preferred here so that the screens after its completion still find it, provided
    // that it belongs to the running recipe.
    if (newlyCompleted && newlyCompleted->Recipe() == recipe->RecipeName()) return newlyCompleted;
    return FindFirstIncompleteSpecialOrder(recipe->RecipeName());
}

SpecialOrder* SpecialOrderManager::FindFirstIncompleteSpecialOrder(std::string_view recipe) const {
    for (const auto& order : m_SpecialOrders)
        if (IsOpen(*order) && order->Recipe() == recipe) return order.get();
    return nullptr;
}

SpecialOrder* SpecialOrderManager::FindFirstAccomplishedSpecialOrder() const {
    // The recipe is checked within IsAllRequestsAccomplished, so with no recipe running this finds
    // nothing.
    for (const auto& order : m_SpecialOrders)
        if (IsOpen(*order) && order->IsAllRequestsAccomplished()) return order.get();
    return nullptr;
}

// With unlock false it locks the named orders again. Names that match no order have no effect, and
// each change is saved by SetLocked.
void SpecialOrderManager::UnlockSpecialOrders(const std::vector<std::string>& orderNames, bool unlock) {
    for (const auto& order : m_SpecialOrders)
        if (std::ranges::count(orderNames, order->OrderName())) order->SetLocked(!unlock);
}

// One named order that is still locked is enough; an empty list gives false.
bool SpecialOrderManager::CanUnlockSpecialOrders(const std::vector<std::string>& orderNames) const {
    return std::ranges::any_of(m_SpecialOrders, [&](const auto& order) {
        return order->IsLocked() && std::ranges::count(orderNames, order->OrderName());
    });
}
