#pragma once
// All orders of the game: those that a file spells out, or, without such a file, those that the DynamicOrderManager
// makes up. One for the whole run; its list only grows.

#include "core/singletons/Singleton.h"
#include "orders/requests/SpecialOrder.h"

namespace Engine {
class XmlElement;
}

class SpecialOrderManager : public Singleton<SpecialOrderManager> {
public:
    static constexpr const char* XML_PATH = "XML/Recipes/SpecialOrders";

    // Reads the file.
    void Initialize() override;

    // Sorted anew: the open ones first.
    const std::vector<std::unique_ptr<SpecialOrder>>& SpecialOrders();
    // Refused, with an error in the log, if the file has orders.
    void AddSpecialOrder(std::unique_ptr<SpecialOrder> order);

    // None of these finds a locked one. Without a name: of the running recipe.
    SpecialOrder* FindFirstIncompleteSpecialOrder() const;
    SpecialOrder* FindFirstIncompleteSpecialOrder(std::string_view recipe) const;
    SpecialOrder* FindFirstAccomplishedSpecialOrder() const;

    void UnlockSpecialOrders(const std::vector<std::string>& orderNames, bool unlock);
    bool CanUnlockSpecialOrders(const std::vector<std::string>& orderNames) const;

private:
    void LoadOrder(const Engine::XmlElement& element, int sortId);

    bool m_OrdersLoadedFromFile = false;
    std::vector<std::unique_ptr<SpecialOrder>> m_SpecialOrders;
};
