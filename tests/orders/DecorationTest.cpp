/*
 * Builds the pie's booth with its decoration panel and checks what can be hung, saved, restored
 * and offered there. Presses on the panel change the booth and the save, and a new visit rebuilds
 * both from that save, so most tests press, visit again and compare. The managers are singletons
 * shared with the fixture, which is why the restart belongs to each visit. The tab tests instead
 * watch the panel frame by frame.
 */
#include "tests/orders/OrdersFixture.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/data/Template.h"
#include "engine/scene/Scene.h"
#include "gameui/buttons/UIButton.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/decoration/StallDecorationController.h"
#include "orders/decoration/StallDecorationDataItem.h"
#include "orders/decoration/StallDecorationItemManager.h"
#include "save/SaveManager.h"

using namespace Engine;

namespace {

class BoothTest : public OrdersFixture {
protected:
    // The pie's booth as the fair puts it up after a restart, with a panel beside it.
    void Visit() {
        // The old booth and panel go before the restart, so that nothing built on the former state
        // lives on beside the new one.
        Destroy(m_Place.Get());
        Restart();
        m_Place = &SceneObject::Create("Place");
        m_Booth = StallDecorationController::Load("SweetFruitPie", *m_Place);
        // Adds ribbons that were earned but never put up, before the panel is attached to the
        // booth.
        m_Booth->CheckRibbons();
        m_Panel = RecipeAssetsLoader::LoadAsset<StallDecorationItemManager>("StallRewardsPanel", "Stall");
        m_Panel->GetObject().SetParent(m_Place.Get(), Keep::World);
        // The panel needs its booth before Initialize() and before it is shown.
        m_Panel->SetDecorationController(m_Booth.Get());
        m_Panel->Initialize();
        m_Panel->SetActive(true);
        Step(2);
    }
    // Turns to the tab of the item first and then fires its button directly, without touch input.
    // The id must be in the catalogue.
    void Press(const std::string& id) {
        m_Panel->SwitchCategory(DecorationManager::Instance().GetControllerId(id), nullptr);
        Ref(m_Panel->GetDecorationDataItemByID(id))->GetComponent<UIButton>()->OnButtonFire();
    }
    // Notes the tab at the start and then each change during 240 frames. Only the end of the
    // string is compared, which works as long as no tab name ends with the name of another.
    std::string WatchTabs() {
        std::string seen = m_Panel->CurrentCategory();
        for (int frame = 0; frame < 240; ++frame) {
            Step();
            if (!seen.ends_with(m_Panel->CurrentCategory())) seen += " " + m_Panel->CurrentCategory();
        }
        return seen;
    }

    Ref<SceneObject> m_Place;
    Ref<StallDecorationController> m_Booth;
    Ref<StallDecorationItemManager> m_Panel;
};

TEST_F(BoothTest, AMenusAnchorTakesDecorationsFromItsOwnCategory) {
    Visit();
    const std::string category = DecorationManager::Instance().GetControllerId("StarLights");
    // Category and type come from the catalogue, so that the hook fits whatever it says about the
    // lights.
    const std::string type = DecorationManager::Instance().GetCatalogue().Find("StarLights")->m_AnchorType;
    WriteContent("Templates/Hook.template",
                 "<Object name='Hook'><BoxCollider/><StallDecorationMenuAnchor anchorCategory='" + category +
                     "'/></Object>");
    auto& anchor = *Resources::Load<Template>("Templates/Hook")->Make().GetComponent<DecorationAnchor>();
    // The call names "Elsewhere", yet the lights hang, so for this anchor its own anchorCategory
    // counts.
    anchor.SetItem("Elsewhere", type, "StarLights");
    EXPECT_EQ(anchor.ItemID(), "StarLights");
}

TEST_F(BoothTest, EveryDecorationIsOnAllItsAnchorsAfterARestart) {
    Visit();
    // A copy, because Visit() restarts the game inside the loop that walks through it.
    const auto catalogue = DecorationManager::Instance().GetCatalogue();
    for (const auto& [id, data] : catalogue) {
        if (id == StallDecorationController::RIBBON_ITEM_ID) continue;
        // Unlocked anew in each round, since the visit at its end restarts the game.
        DynamicOrderManager::Instance().UnlockAllRewards();
        Press(id);
        Visit();
        // Without this, a type with no anchors would pass the loop below unnoticed.
        EXPECT_FALSE(m_Booth->GetAnchors(data.m_AnchorType).empty()) << id;
        for (const DecorationAnchor* anchor : m_Booth->GetAnchors(data.m_AnchorType))
            EXPECT_EQ(anchor->ItemID(), id);
    }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(BoothTest, PressesPutOnTakeOffAndLeaveWhatIsWrapped) {
    Visit();
    // Still locked, so the press must leave the save untouched.
    Press("YissenTurtle");
    EXPECT_EQ(SaveManager::Instance().Load("decorations", ""), "");
    Press("TeddyBear");
    EXPECT_EQ(SaveManager::Instance().Load("decorations", ""), R"({"SweetFruitPie_000_000":"TeddyBear"})");
    DynamicOrderManager::Instance().UnlockAllRewards();
    Press("YissenTurtle");
    // Going back restores the bear that the turtle had replaced.
    m_Panel->RevertPreviousSelection();
    EXPECT_EQ(m_Booth->GetItemId("Mascot"), "TeddyBear");
    Press("TeddyBear");
    // A second press takes the bear off. The place stays in the save with an empty value instead
    // of vanishing.
    EXPECT_EQ(SaveManager::Instance().Load("decorations", ""), R"({"SweetFruitPie_000_000":""})");
    Press("HeartStyle");
    EXPECT_FALSE(m_Panel->GetDecorationDataItemByID("HeartStyle")->GetObject().FindBelow("Tick")->IsActive());
    m_Panel->SetActive(false);
    // A panel that isn't active ignores presses, so the place of the mascot stays empty.
    Press("TeddyBear");
    EXPECT_EQ(m_Booth->GetItemId("Mascot"), "");
}

TEST_F(BoothTest, ASpoiltSaveCostsNoMoreThanWhatIsSpoilt) {
    // The first two saves can't be parsed and give an empty booth. The third can: an id that isn't
    // a decoration and a number are dropped, while the lights beside them are kept. Each save is
    // reported as one problem, also the one with two bad entries.
    const struct {
        const char *saved, *lights;
    } cases[] = {
        {"[1, 2", ""},
        {R"({"a": 1e})", ""},
        {R"({"SweetFruitPie_000_000": "../Gone", "SweetFruitPie_000_001": 7, "SweetFruitPie_000_006": "StarLights"})",
         "StarLights"},
    };
    for (const auto& [saved, lights] : cases) {
        SaveManager::Instance().Save("decorations", saved);
        Visit();
        EXPECT_EQ(m_Booth->GetItemId("Lights") + m_Booth->GetItemId("Mascot"), lights) << saved;
        EXPECT_EQ(TakeProblems().size(), 1u) << saved;
    }
}

TEST_F(BoothTest, RibbonsThatNeverArrivedAreAddedAlsoTheLast) {
    Visit();
    // Two orders a round would make 2, 4, 6 and 8 ribbons, but the booth stops at 5. Each visit
    // has to catch up on both at once.
    for (const int ribbons : {2, 4, 5, 5}) {
        for (int i = 0; i < 2; ++i)
            CompleteOpenOrder("SweetFruitPie");
        Visit();
        EXPECT_EQ(m_Booth->NbRibbonsUnlocked(), ribbons);
    }
}

TEST_F(BoothTest, TheTabsShowThemselvesInTurn) {
    Visit();
    m_Panel->CycleCategories("Lights");
    // The round begins with the tab asked for, passes through all the others and ends where it
    // began.
    EXPECT_EQ(WatchTabs(), "Mascots Lights Flags Mascots Stickers Balloons Lights");
    m_Panel->SwitchCategory(0);
    m_Panel->CycleToCategory("Balloons", nullptr);
    // On the way to one tab the tour stops there and doesn't come back to the start.
    EXPECT_EQ(WatchTabs(), "Mascots Flags Mascots Stickers Balloons");
    m_Panel->CycleCategories("Balloons");
    // The finger goes down shortly after the round has begun, and from then on the tab must stay.
    StepSeconds(0.3f);
    Ref(m_Panel->GetDecorationDataItemByID("PartyBalloons"))->GetComponent<UIButton>()->OnButtonDown();
    EXPECT_EQ(WatchTabs(), "Balloons") << "nothing goes from under a finger";
    // The finger stops at the flags. If it has chosen nothing there, the lights are shown again.
    for (const auto& [pressed, shown] : {std::pair("DottedFlags", "Lights"), {"PartyFlags", "Flags"}}) {
        m_Panel->CycleCategories("Lights");
        // Long enough for the round to have moved from the lights to the flags.
        StepSeconds(1.3f);
        auto& button = *Ref(m_Panel->GetDecorationDataItemByID(pressed))->GetComponent<UIButton>();
        button.OnButtonDown();
        button.OnButtonFire();
        EXPECT_EQ(m_Panel->CurrentCategory(), shown) << pressed;
    }
}

TEST_F(BoothTest, TheHandNeverPointsAtWhatHangsThere) {
    Visit();
    EXPECT_EQ(Ref(m_Panel->FindItemForEmptyPlace())->ItemID(), "TeddyBear");
    Press("TeddyBear");
    // The only item offered is hung now, so nothing is left to point at.
    EXPECT_FALSE(m_Panel->FindItemForEmptyPlace());
}

TEST_F(BoothTest, AStyleHasItsOwnSlotAndIsFoundThere) {
    // These files take the place of the shipped ones and must be written before Visit() loads
    // them. The panel here has no slots but "Style", named by stallStyleAnchors.
    WriteContent("XML/Decorations.xml", "<decorations><c id='Mascots'><a anchorType='StallStyle'><i id='Blue'/></a></c>"
                                        "</decorations>");
    WriteContent("Templates/DecorationSystem/DecorationDataItem/Mascots/StallStyle/Blue.template",
                 "<Use template='Templates/DecorationSystem/Button'/>");
    WriteContent("Templates/GameScene/Stall/StallRewardsPanel.template",
                 "<Object name='Panel'><ToggleButtonGroup/><Object name='Style'/>"
                 "<StallDecorationItemManager categoryButtons='Panel' stallStyleAnchors='Style'/></Object>");
    Visit();
    ASSERT_TRUE(m_Panel->GetDecorationDataItemByID("Blue"));
    EXPECT_EQ(m_Panel->GetDecorationDataItemByID("Blue")->GetObject().GetParent()->GetName(), "Style");
}

} // namespace
