#include "tests/orders/OrdersFixture.h"

#include "engine/base/Random.h"

#include <set>

using namespace Engine;

namespace {

using OrderTest = OrdersFixture;

std::string ListTypes(const SpecialOrder& order) {
    std::string types;
    for (const auto& request : order.Requests())
        types += request->RequestType() + " ";
    return types;
}

TEST_F(OrderTest, TheLadderIsClimbedAcrossRestartsAndItsTopComesForEver) {
    UseLadder(Breads, "<Challenge level='1' items='0' friend='Amvelle' reward='StarLights'/>"
                      "<Challenge level='2' items='1'/>");
    EXPECT_EQ(ListTypes(*FindOpenOrder()) + FindOpenOrder()->Friend(), "Recipe Amvelle");
    EXPECT_FALSE(DynamicOrderManager::Instance().IsRewardUnlocked("StarLights"));
    EXPECT_TRUE(DynamicOrderManager::Instance().IsRewardUnlocked("GoldenLights"));
    CompleteOpenOrder();

    // All within one second of the clock: no order may bear the name of one that is completed.
    for (int round = 0; round < 6; ++round) {
        if (round % 2 == 0) Restart();
        ASSERT_TRUE(FindOpenOrder()) << round;
        EXPECT_EQ(ListTypes(*FindOpenOrder()) + FindOpenOrder()->Friend(), "Recipe Bread Yissen");
        EXPECT_EQ(DynamicOrderManager::Instance().GetCompletedChallengeLevel("Test"), round == 0 ? 1 : 2);
        CompleteOpenOrder();
    }
    EXPECT_TRUE(DynamicOrderManager::Instance().IsRewardUnlocked("StarLights"));
    EXPECT_EQ(DynamicOrderManager::Instance().GetNextChallengeLevel("Test"), 2);
    EXPECT_EQ(DynamicOrderManager::Instance().GetNextChallengeLevel("Soup"), -1);
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(OrderTest, DrainedCategoriesStillGiveOrdersThatKeepTheRules) {
    const struct {
        std::string categories, challenge;
        std::set<std::string> orders;
    } cases[] = {
        {Breads, "items='3'", {"Recipe Bread Bread Bread "}},
        {Glazes, "items='3'", {"Recipe Glaze "}},
        {"", "items='2'", {"Recipe "}},
        {Glazes + Breads, "items='2' lockedItems='1'", {"Recipe Glaze Bread "}},
        {Breads + Glazes, "items='2'", {"Recipe Bread Bread ", "Recipe Bread Glaze "}},
    };
    Random::Seed(1);
    for (const auto& [categories, challenge, expected] : cases) {
        UseLadder(categories, "<Challenge " + challenge + "/>");
        std::set<std::string> seen;
        for (int i = 0; i < 60; ++i) {
            const auto order = DynamicOrderManager::Instance().TestSpecialOrder("Test");
            seen.insert(ListTypes(*order));
            std::set<std::string> values;
            for (const auto& request : order->Requests())
                EXPECT_TRUE(values.insert(request->RequestValue()).second) << "wished for twice";
        }
        EXPECT_EQ(seen, expected) << challenge;
    }
}

TEST_F(OrderTest, NothingIsAskedForAgainBeforeAllElseWas) {
    UseLadder(Glazes, "<Challenge items='1'/>");
    std::set<std::string> wishes;
    for (int i = 0; i < 5; ++i) {
        wishes.insert(FindOpenOrder()->Requests().back()->RequestValue());
        CompleteOpenOrder();
    }
    EXPECT_EQ(wishes.size(), 5u);
}

TEST_F(OrderTest, AFileOfOrdersSwitchesGeneratedOnesOff) {
    const std::string request = "<request type='Bread' value='WhiteBread' iconPath='Breads'/>";
    WriteContent("XML/Recipes/SpecialOrders.xml",
                 "<orders><order name='NoFriend' recipe='Test'/>"
                 "<order name='First' recipe='Test' friend='Idrune' reward='StarLights'><unlockOrder name='Second'/>" +
                     request + request + "<request type='Bread'/>" + request + request +
                     "</order><order name='Second' recipe='Test' friend='Ulvaro' locked='True'/></orders>");
    UseLadder(Breads, "<Challenge items='3'/>");
    const auto problems = TakeProblems();
    ASSERT_EQ(problems.size(), 2u);
    EXPECT_TRUE(problems[0].ends_with("Too many requests for special order First"));
    EXPECT_TRUE(problems[1].ends_with("can only be added via this method if XML empty."));
    EXPECT_EQ(FindOpenOrder()->CountRequests(), 3);
    EXPECT_EQ(FindOpenOrder()->SortId(), 1);
    EXPECT_TRUE(FindOpenOrder()->CanUnlockSpecialOrders());

    CompleteOpenOrder();
    Restart();
    EXPECT_TRUE(DynamicOrderManager::Instance().IsRewardUnlocked("StarLights"));
    EXPECT_EQ(SpecialOrderManager::Instance().SpecialOrders().front().get(), FindOpenOrder());
    EXPECT_EQ(FindOpenOrder()->OrderName(), "Second");
    CompleteOpenOrder();
    EXPECT_FALSE(FindOpenOrder());
}

TEST_F(OrderTest, AWishIsMetByAnyStepAndPointedOutOnlyInItsTurn) {
    UseLadder(Glazes + Breads, "<Challenge items='2' lockedItems='2'/>");
    SpecialOrder& order = *FindOpenOrder();
    const std::string glaze = order.Requests()[1]->RequestValue(), bread = order.Requests()[2]->RequestValue();
    EXPECT_FALSE(order.IsAllRequestsAccomplished());
    Play("", "<Cook/><Cook specialOrderType='Bread'/>");
    const RecipeStep& breadStep = *Manager().GetNextRecipeStep();
    EXPECT_FALSE(order.HasRequestsAccomplishable(*Screen().GetStep()));
    EXPECT_TRUE(order.HasRequestsAccomplishable(breadStep));
    EXPECT_FALSE(order.IsPastRequestsAccomplished(breadStep));

    Screen().AddItem(glaze, 1.0f);
    EXPECT_TRUE(order.IsPastRequestsAccomplished(breadStep));
    EXPECT_FALSE(order.IsAllRequestsAccomplished());
    Screen().AddItem(bread, 1.0f);
    EXPECT_EQ(SpecialOrderManager::Instance().FindFirstAccomplishedSpecialOrder(), &order);
    Screen().RemoveItem(glaze, 1.0f);
    EXPECT_FALSE(order.IsAllRequestsAccomplished());
}

} // namespace
