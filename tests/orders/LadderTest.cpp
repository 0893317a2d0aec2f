// The game's own catalogues, held against its recipes and booths.

#include "tests/orders/OrdersFixture.h"

#include "engine/base/Random.h"
#include "engine/data/Template.h"
#include "engine/platform/Xml.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/trays/TrayData.h"
#include "orders/decoration/StallDecorationController.h"
#include "orders/requests/KabobSpecialOrderUtility.h"
#include "orders/requests/OrderHelpers.h"
#include "save/SaveManager.h"

#include <set>

using namespace Engine;

namespace {

using LadderTest = OrdersFixture;
using Ids = std::set<std::string>;

// Each family lists its choices in an element of its own.
void CollectValues(const XmlElement& element, Ids& values) {
    for (const auto& attribute : element.Attributes())
        values.insert(attribute.value());
    for (const XmlElement& child : element.Children())
        CollectValues(child, values);
}

void CollectTray(const TrayData& tray, Ids& ids) {
    for (const StepScrollData& tab : tray.ScrollDatas())
        if (const auto list = Resources::Load<Template>(Recipe::SCROLLDATA_PATH + tab.ScrollDataTemplate()))
            for (const auto* entry : list->GetRoot().GetComponentsInChildren<ScrollDataItem>(Inactive::Included))
                ids.insert(entry->GetItemId());
}

// What the player can choose, by category.
std::map<std::string, Ids> FindOffers(const std::string& name) {
    const Recipe recipe(name, RecipeManager::PATH + name);
    const auto document = OrderHelpers::LoadXml(RecipeManager::PATH + name);
    std::map<std::string, Ids> offers;
    Ids cut; // kabobs are threaded of what was cut before
    int index = 0;
    for (const XmlElement& element : document->Root().Child("steps").Children()) {
        const RecipeStep& step = *Ref(recipe.GetRecipeStep(index++));
        if (step.StepName() == KabobSpecialOrderUtility::STEP_NAME) CollectValues(element, cut);
        if (step.SpecialOrderType().empty()) continue;
        Ids& offer = offers[step.SpecialOrderType()];
        CollectValues(element, offer);
        if (step.TrayData()) CollectTray(*step.TrayData(), offer);
        if (step.SpecialOrderType() == KabobSpecialOrderUtility::REQUEST_TYPE) offer.insert(cut.begin(), cut.end());
    }
    return offers;
}

TEST_F(LadderTest, EveryOrderCanBeFulfilledInItsRecipe) {
    Restart();
    DynamicOrderManager& orders = DynamicOrderManager::Instance();
    EXPECT_EQ(orders.GetRecipes().Size(), GetMembers<BakingEnums::eDessertTypes>().size());
    for (const auto& [name, ladder] : orders.GetRecipes()) {
        auto offers = FindOffers(name);
        const auto document = OrderHelpers::LoadXml(RecipeManager::PATH + name);
        const XmlElement steps = document->Root().Child("steps");
        EXPECT_TRUE(steps.Child("Intro") && steps.Child("StallDecorating")) << name << " can't be ordered or won";
        Ids missing;
        for (const DynamicOrderChallenge& challenge : ladder.GetChallenges()) {
            for (int i = 0; i < 40; ++i) {
                const auto order = orders.TestSpecialOrder(name);
                ASSERT_EQ(order->CountRequests(), challenge.ItemCount() + 1) << name << " " << challenge.Level();
                for (const auto& wish : order->Requests())
                    if (wish->PositionIndex() > 0 && !offers[wish->RequestType()].contains(wish->RequestValue()))
                        missing.insert(wish->RequestType() + ":" + wish->RequestValue());
            }
            CompleteOpenOrder(name);
        }
        EXPECT_EQ(missing, Ids()) << name << " offers none of these";
    }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(LadderTest, EachChallengeHasItsFriendItsRibbonAnchorAndARewardOfItsOwn) {
    Restart();
    const DynamicOrderManager& orders = DynamicOrderManager::Instance();
    const auto friends = Resources::Load<ZuvekSpriteAtlasData>("SpriteCollections/Friends/Friends");
    Ids won;
    for (const auto& [name, ladder] : orders.GetRecipes()) {
        EXPECT_GE(OrderHelpers::LoadIcons(orders.RecipeIconPath())->FindSprite(name), 0) << name;
        const auto* booth = StallDecorationController::Load(name, SceneObject::Create("Place"));
        EXPECT_EQ(booth->ControllerId(), name);
        EXPECT_EQ(booth->MaxUnlockableRibbons(), int(ladder.GetChallenges().size())) << name;
        for (const DynamicOrderChallenge& challenge : ladder.GetChallenges()) {
            if (!challenge.Friend().empty())
                EXPECT_GE(friends->FindSprite(challenge.Friend()), 0) << challenge.Friend();
            EXPECT_FALSE(orders.IsRewardUnlocked(challenge.Reward())) << challenge.Reward();
            EXPECT_TRUE(won.insert(challenge.Reward()).second) << challenge.Reward();
        }
    }
    Ids tabsWithSomethingFree;
    for (const auto& [id, data] : DecorationManager::Instance().GetCatalogue()) {
        if (id == StallDecorationController::RIBBON_ITEM_ID) continue;
        ASSERT_TRUE(orders.GetRewardInfo(id)) << id;
        EXPECT_GE(OrderHelpers::LoadIcons(orders.GetRewardInfo(id)->IconPath())->FindSprite(id), 0) << id;
        if (orders.IsRewardUnlocked(id))
            tabsWithSomethingFree.insert(data.m_ControllerId);
        else
            EXPECT_EQ(won.erase(id), 1u) << id << " can't be won";
    }
    EXPECT_EQ(won, Ids()) << "these are no decorations";
    EXPECT_EQ(tabsWithSomethingFree.size(), 6u) << "five tabs, and the styles below them";
}

TEST_F(LadderTest, WhoeverWonTheFirstChallengeLongAgoHasItsPresentOfToday) {
    Restart();
    const auto& challenges = DynamicOrderManager::Instance().GetRecipes().Find("SweetFruitPie")->GetChallenges();
    const std::string present = challenges[0].Reward(), next = challenges[1].Reward();
    SaveManager::Instance().Save(challenges[0].GetSaveString(), true);
    Restart();
    EXPECT_TRUE(DynamicOrderManager::Instance().IsRewardUnlocked(present));
    EXPECT_FALSE(DynamicOrderManager::Instance().IsRewardUnlocked(next));
}

TEST_F(LadderTest, WhoeverComesNextWaitsAtNoOtherBoothAndWasNotJustServed) {
    Random::Seed(1);
    Ids drawnAtStart;
    for (int day = 0; day < 60; ++day) {
        Restart();
        DynamicOrderManager& orders = DynamicOrderManager::Instance();
        Ids waiting;
        for (const auto& [name, ladder] : orders.GetRecipes())
            EXPECT_TRUE(waiting.insert(FindOpenOrder(name)->Friend()).second) << name << " on day " << day;
        drawnAtStart.insert(FindOpenOrder("BerryDoughnuts")->Friend());

        const std::string recipe = orders.ChooseRecipe();
        CompleteOpenOrder(recipe);
        const std::string next = FindOpenOrder(recipe)->Friend();
        EXPECT_FALSE(waiting.contains(next)) << next << " was just served, or waits at two booths";
    }
    EXPECT_GT(drawnAtStart.size(), 3u);
}

} // namespace
