#pragma once
// The orders as the rooms below know them: recipes judge and complete them, trays scroll to what is wanted.
// Owned by the CoreServices from the game's start on.

#include "input/trays/TraySources.h"
#include "recipes/run/ISpecialOrders.h"

class OrderService : public Engine::Object, public ISpecialOrders, public ITrayOrder {
public:
    static void Offer();

    ISpecialOrder* FindFirstIncompleteSpecialOrder() override;
    ISpecialOrder* FindFirstIncompleteSpecialOrder(std::string_view recipeName) override;
    void CompleteOrder(ISpecialOrder& order) override;
    bool IsFruitKabobCuttingStep() const override;

    void Show() override;
    void Hide() override;
    void UpdateRequests(ISpecialOrder& order) override;
    void UnloadSpecialOrderPanel() override;

    bool IsInProgress() const override;
    std::vector<ITrayRequest*> GetRequests() const override;
    std::vector<ITrayRequest*> FindRequestsAccomplishable() const override;
};
