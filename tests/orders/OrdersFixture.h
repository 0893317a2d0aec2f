#pragma once
// A kitchen with a player of its own, in which the friends order what a test's catalogue says.

#include "orders/decoration/DecorationManager.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/OrderService.h"
#include "orders/requests/SpecialOrderManager.h"
#include "tests/support/KitchenTest.h"
#include "tests/support/TemporaryFolder.h"

class OrdersFixture : TemporaryFolder, public KitchenTest {
protected:
    // The managers know only what was saved.
    static void Restart() {
        if (!SpecialOrderManager::IsInstanceNull()) SpecialOrderManager::Instance().Clear();
        if (!DynamicOrderManager::IsInstanceNull()) DynamicOrderManager::Instance().Clear();
        if (!DecorationManager::IsInstanceNull()) DecorationManager::Instance().Clear();
        Engine::Resources::ReleaseUnused();
        DynamicOrderManager::PrewarmInstance();
        OrderService::Offer();
    }
    // For the recipe "Test". There are four breads, and five glazes, of which an order takes one.
    void UseLadder(const std::string& categories, const std::string& challenges) {
        WriteContent("XML/Recipes/DynamicOrders.xml",
                     "<DynamicOrders recipeIconPath='Recipes'><ItemCategory name='Bread' iconPath='Breads'/>"
                     "<ItemCategory name='Glaze' iconPath='Glazes' unique=' TRUE '/>"
                     "<Rewards><Category name='All' iconPath='Decorations'><Reward name='StarLights'/>"
                     "<Reward name='GoldenLights' free='true'/></Category></Rewards>"
                     "<Friends><Friend name='Yissen'/></Friends><Recipe name='Test'><Items>" +
                         categories + "</Items><Challenges>" + challenges + "</Challenges></Recipe></DynamicOrders>");
        Restart();
    }
    static SpecialOrder* FindOpenOrder(std::string_view recipe = "Test") {
        return SpecialOrderManager::Instance().FindFirstIncompleteSpecialOrder(recipe);
    }
    static void CompleteOpenOrder(std::string_view recipe = "Test") {
        OrderService().CompleteOrder(*FindOpenOrder(recipe));
    }
};

inline const std::string Breads = "<ItemCategory name='Bread'/>", Glazes = "<ItemCategory name='Glaze'/>";
