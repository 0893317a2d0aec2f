#include "tests/support/Ear.h"
#include "tests/support/PlayedStepsTest.h"
#include "tests/support/TemporaryFolder.h"

#include "engine/data/Template.h"
#include "engine/graphics/device/Texture.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Files.h"
#include "engine/scene/World.h"
#include "gameui/buttons/UIButton.h"
#include "input/gestures/TransformableController.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollDataItem.h"
#include "orders/stickers/creations/CreationPersistencyManager.h"
#include "orders/stickers/creations/StickerGameCreationData.h"
#include "orders/stickers/decorating/DecoratingStickerOnStageManager.h"

using namespace Engine;
using Events = StickerOnStageManager::eStickerOnStageEvents;
using Slots = CreationPersistencyManager;
using Creation = StickerGameCreationData;

namespace {

constexpr const char* Sheet = "DefaultSheet";

// From the front to the back, which their depths must tell as well.
std::string ListStickers(StickerOnStageManager& stage) {
    std::string ids;
    float depth = -1000.0f;
    for (const Sticker* sticker : stage.StickersOnStage()) {
        ids += (ids.empty() ? "" : " ") + sticker->GetComponent<DroppedItem>()->ItemId();
        if (sticker->SheetName() != Sheet) continue;
        EXPECT_LT(depth, sticker->GetTransform().GetPosition().z) << ids;
        depth = sticker->GetTransform().GetPosition().z;
    }
    return ids;
}

} // namespace

class StickerStageTest : public PlayedStepsTest {
protected:
    StickerOnStageManager& MakeStage(const std::string& component) {
        const std::string path = "Templates/Stage" + Text::From(++m_Stages);
        WriteContent(path + ".template", "<Object name='Stage'><ScrollItemAssetManager "
                                         "templatePath='Templates/GameScene/Sticker'/>" +
                                             component + "</Object>");
        auto& stage = *Resources::Load<Template>(path)->Make().GetComponent<StickerOnStageManager>();
        stage.RegisterObserver(m_Ear);
        return stage;
    }

    int m_Stages = 0;
    Ear m_Ear{[](const Value& notice) {
        return notice == Value(Events::StickerRemoved)    ? "removed"
               : notice == Value(Events::StickerLimitHit) ? "full"
                                                          : notice.Or<std::string>("");
    }};
};

TEST_F(StickerStageTest, AStageThatIsWrittenAndRebuiltHasTheSameOrderPlacesAndSizes) {
    auto& stage = MakeStage("<StickerOnStageManager/>");
    stage.AddSticker("Kiwi_Icon", {10.5f, -20, 7}, {0, 0, 30}, {1.5f, 1.5f, 1}, {}, false, Sheet);
    stage.AddSticker("Cherry", {200, 0}, {}, {1, 1, 1}, {}, false, Sheet);
    stage.AddSticker("Cookie", {-200, 0.00001f}, {}, {1, 1, 1}, {}, false, Sheet);
    stage.AddSticker("Crown", {0, 250}, {}, {1, 1, 1}, {}, false, "<Hats>");
    Step();
    Tap({10, -20});
    ASSERT_EQ(ListStickers(stage), "Kiwi Cookie Cherry Crown");

    const std::string text = stage.CreationToXML();
    EXPECT_TRUE(
        text.starts_with("<Stickers>\n<Sticker id=\"Kiwi\"\nx=\"10.5\"\ny=\"-20\"\nz=\"0\"\nxR=\"0\"\nyR=\"0\"\n"
                         "zR=\"30\"\nxS=\"1.5\"\nyS=\"1.5\"\nzS=\"1\"\nsheetName=\"DefaultSheet\"/>\n"))
        << text;
    auto& rebuilt = MakeStage("<StickerOnStageManager/>");
    rebuilt.CanAddStickers(Sheet); // sheets keep the order of their first mention
    rebuilt.XMLToCreation(text);
    EXPECT_EQ(ListStickers(rebuilt), "Kiwi Cookie Cherry Crown");
    EXPECT_EQ(rebuilt.CreationToXML(), text);
}

TEST_F(StickerStageTest, AFullSheetRefusesOrGivesUpItsOldest) {
    for (const auto& [replaces, heard, left] : {std::tuple{"false", "Kiwi Cherry full", "Cherry Kiwi"},
                                                {"true", "Kiwi Cherry removed Cookie", "Cookie Cherry"}}) {
        auto& stage =
            MakeStage(Text::Format("<StickerOnStageManager maxNbSticker='2' replaceOldestWhenFull='{0}'/>", replaces));
        for (const char* id : {"Kiwi", "Cherry", "Cookie"})
            if (stage.CanAddStickers(Sheet)) stage.AddStickerFromTap(id, Sheet);
        EXPECT_EQ(m_Ear.Take(), heard);
        EXPECT_EQ(ListStickers(stage), left);
    }
}

TEST_F(StickerStageTest, ABadStickerInAFileCostsNoOtherItsPlace) {
    auto& stage = MakeStage("<StickerOnStageManager maxNbSticker='1' replaceOldestWhenFull='true'/>");
    const std::string rest = "y='0' z='0' xR='0' yR='0' zR='0' xS='1' yS='1' zS='1'/>";
    stage.XMLToCreation("<Any><Sticker id='Kiwi' x=' (1,000.5) ' " + rest + "</Any>");
    for (const char* bad : {"id='Nothing' x='0' ", "id='../Tray/Slot' x='0' ", "id='/etc/passwd' x='0' ", "x='0' ",
                            "id='Cherry' ", "id='Cherry' x='nan' ", "id='Cherry' x='"}) {
        stage.XMLToCreation("<Any><Sticker " + (bad + rest) + "</Any>");
        Step();
        EXPECT_FALSE(TakeProblems().empty()) << bad;
        ASSERT_EQ(ListStickers(stage), "Kiwi") << bad;
    }
    EXPECT_EQ(stage.StickersOnStage()[0]->GetTransform().GetPosition().x, -1000.5f);
    EXPECT_EQ(Scenes::FindAll<Sticker>().size(), 1u);
}

TEST_F(StickerStageTest, OnlyWhatLiesOnTheStageIsRemovedAndOnlyOnce) {
    auto& stage = MakeStage("<StickerOnStageManager/>");
    stage.m_OnStickerRemoved = {&m_Ear, [&](std::string_view id) { m_Ear.Note("-" + std::string(id)); }};
    SceneObject& sticker = stage.AddStickerFromTap("Kiwi", Sheet)->GetObject();
    Ref<SceneObject> cell = &SceneObject::Create("Cell");
    for (SceneObject* object : {cell.Get(), &sticker, &sticker})
        stage.RemoveSticker(*object);
    Step();
    EXPECT_EQ(m_Ear.Take(), "Kiwi -Kiwi removed");
    EXPECT_TRUE(cell);
}

TEST_F(StickerStageTest, AHeldStickerIsLetGoWhenAllAreThrownAway) {
    auto& stage = MakeStage("<StickerOnStageManager/>");
    auto& held = *stage.AddStickerFromTap("Kiwi", Sheet)->GetComponent<TransformableController>();
    Step();
    Ear ear;
    held.RegisterObserver(ear);
    Press(held.GetTransform().GetPosition().XY());
    stage.RemoveAllStickers();
    EXPECT_EQ(ear.Count(TransformableController::TouchStates::TouchEnd), 1) << "what has made way for it comes back";
    EXPECT_TRUE(stage.StickersOnStage().empty());
}

TEST_F(StickerStageTest, TheRecipesSizesLimitAPinch) {
    auto& stage = dynamic_cast<DecoratingStickerOnStageManager&>(MakeStage("<DecoratingStickerOnStageManager/>"));
    for (const auto& [start, most, least] : {std::tuple{0.8f, 1.5f, 0.7f}, {1.0f, 1.2f, 0.5f}}) {
        stage.SetStickerStartScale(start);
        stage.SetStickerMaxScale(most);
        auto& sticker = *stage.AddStickerFromTap("Kiwi", "Other")->GetComponent<TransformableController>();
        EXPECT_FLOAT_EQ(sticker.GetTransform().GetScale().x, start);
        sticker.SetTransformableScale(9.0f);
        EXPECT_FLOAT_EQ(sticker.GetTransform().GetScale().x, most);
        sticker.SetTransformableScale(0.0f);
        EXPECT_FLOAT_EQ(sticker.GetTransform().GetScale().x, least);
    }
}

TEST_F(StickerStageTest, DraggedStickersTakeNoFingerWhileAButtonIsHeld) {
    StickerOnStageManager& stage = MakeStage("<DecoratingStickerOnStageManager/>");
    auto& button = SceneObject::Create("Tab").AddComponent<UIButton>();
    auto& cell = SceneObject::Create("Cell").AddComponent<ItemContainer>();
    auto& entry = SceneObject::Create("Entry").AddComponent<ScrollDataItem>();
    entry.SetItemId("Kiwi");
    cell.SetScrollDataItem(&entry, false);
    const Collider& sticker = *stage.AddStickerDragged(cell, Sheet)->GetComponent<Collider>();
    stage.OnNotify(button, ButtonComponent::ButtonState::ButtonDown);
    EXPECT_FALSE(sticker.IsEnabled());
    stage.OnNotify(button, ButtonComponent::ButtonState::ButtonCancel);
    EXPECT_TRUE(sticker.IsEnabled());
}

// --- The step, on the game's own screen

class DecoratingStepTest : public PlayedStepsTest {
protected:
    DecoratingStepTest() {
        WriteContent("Templates/GameScene/RecipeItem/Cake.template", R"(<Object name="Cake">
            <RecipeItem decoratingAnchor="Food"/><FlatPolygonCollider points="-60 -90, 60 -90, 60 90, -60 90"/>
            <Object name="Food" scale="2 2 1"/></Object>)");
        WriteFlow("", "<action key='GO_TO_DECORATING_RECIPE_STEP' view='DECORATING' reload='true'/>"
                      "<view key='DECORATING' name='DecoratingStep'/>");
        const auto step = [](const char* type, const char* item) {
            return Text::Format(
                "<Decorating decorativeType='{0}' boundingObject='Cake' minRequired='2' "
                "stickerStartScale='1.2' maxStickerScale='1.5'><components>"
                "<component name='Cake' tag='DecoratingObject'/></components><Tray><ScrollData name='A'>"
                "<ScrollItem name='{1}'/></ScrollData></Tray></Decorating>",
                type, item);
        };
        Play("<Component name='Cake' templateName='Cake' type='RECIPE_ITEM'/>",
             step("Eatable", "Kiwi") + step("NonEatable", "Candle") + step("Eatable", "Cherry") +
                 "<Cook><components><component name='Cake'/></components></Cook>");
        StepSeconds(1);
    }

    static StickerOnStageManager& Stage() { return *StickerOnStageManager::Instance(); }
    static bool IsNextShown() { return Scenes::FindObject("NextPlace/Next"); }
    static float CountAdded(const char* id) {
        const float* count = Manager().GetCurrentRecipeStep()->AddedItems().Find(id);
        return count ? *count : 0.0f;
    }
    static std::vector<DroppedItem*> OnDish() {
        return Find("Cake")->GetComponentsInChildren<DroppedItem>(Inactive::Included);
    }
    static Vector2 PlaceOfFront() { return Stage().StickersOnStage().front()->GetTransform().GetPosition().XY(); }
    void TapTray(int times) {
        for (int i = 0; i < times; ++i) {
            for (const ItemContainer* cell : Scenes::FindAll<ItemContainer>())
                if (cell->GetItem()) m_Entry = cell->GetTransform().GetPosition().XY();
            Tap(m_Entry);
            Step(2);
        }
    }

    Vector2 m_Entry;
};

TEST_F(DecoratingStepTest, TappedThingsLandOnANarrowDishUntilItIsFull) {
    TapTray(26);
    ASSERT_EQ(Stage().StickersOnStage().size(), 25u);
    for (const Sticker* sticker : Stage().StickersOnStage())
        EXPECT_TRUE(Find("Cake")->GetComponent<Collider>()->Covers(sticker->GetTransform().GetPosition().XY()));
    EXPECT_EQ(CountAdded("Kiwi"), 25.0f) << "a wish is only met by what lies on the dish";
}

TEST_F(DecoratingStepTest, TheRecipeSaysHowLargeAStickerIsAndGrows) {
    TapTray(1);
    auto& sticker = *Stage().StickersOnStage()[0]->GetComponent<TransformableController>();
    EXPECT_FLOAT_EQ(sticker.GetTransform().GetScale().x, 1.2f);
    sticker.SetTransformableScale(9.0f);
    EXPECT_FLOAT_EQ(sticker.GetTransform().GetScale().x, 1.5f);
}

TEST_F(DecoratingStepTest, AStickerThatGoesBackIntoTheTrayIsCountedOffOnce) {
    TapTray(2);
    EXPECT_TRUE(IsNextShown());
    Drag(PlaceOfFront(), {300, -320});
    EXPECT_EQ(CountAdded("Kiwi"), 1.0f);
    EXPECT_FALSE(IsNextShown());
}

TEST_F(DecoratingStepTest, AStickerThatIsHeldBesideTheDishDoesNotGoOnWithIt) {
    TapTray(3);
    Press(PlaceOfFront());
    Move({-300, 0});
    InputFeed::PressFinger(1, ToPixels(PlaceOf("NextPlace/Next")));
    Step();
    InputFeed::LiftFinger(1);
    Settle();
    Lift();
    ASSERT_EQ(StepIndex(), 1);
    EXPECT_EQ(OnDish().size(), 2u);
}

TEST_F(DecoratingStepTest, GoingBackLeavesNoneOfTheStepsStickersOnTheDish) {
    Leave("NEXT_STEP");
    StepSeconds(1);
    TapTray(2);
    Leave("PREVIOUS_STEP");
    EXPECT_EQ(StepIndex(), 0);
    EXPECT_TRUE(OnDish().empty());
}

TEST_F(DecoratingStepTest, EachStepMovesAndResetsOnlyItsOwnStickers) {
    TapTray(2);
    const Vector2 kiwi = PlaceOfFront();
    Leave("NEXT_STEP");
    StepSeconds(1);
    Drag(kiwi, {-300, 0});
    ASSERT_EQ(OnDish().size(), 2u);
    EXPECT_NEAR(OnDish()[1]->GetTransform().GetPosition().x, kiwi.x, 0.01f);
    EXPECT_FLOAT_EQ(OnDish()[1]->GetTransform().GetScale().x, 1.2f);

    TapTray(1);
    Leave("NEXT_STEP");
    ASSERT_EQ(OnDish().size(), 1u); // the kiwis are on the stage again
    EXPECT_EQ(OnDish()[0]->ItemId(), "Candle");
    Leave("NEXT_STEP");
    EXPECT_EQ(OnDish().size(), 3u);
    Leave("PREVIOUS_STEP");
    EXPECT_EQ(ListStickers(Stage()), "");
    ASSERT_EQ(OnDish().size(), 1u);
    EXPECT_EQ(OnDish()[0]->ItemId(), "Candle");
}

TEST_F(DecoratingStepTest, StickersThatComeBackFromTheDishCountAndCanBeTakenOff) {
    TapTray(2);
    const Vector2 kiwi = PlaceOfFront();
    Leave("NEXT_STEP");
    Leave("NEXT_STEP");
    ASSERT_EQ(StepIndex(), 2);
    StepSeconds(1);
    EXPECT_EQ(ListStickers(Stage()), "Kiwi Kiwi");
    EXPECT_TRUE(IsNextShown());
    Drag(kiwi, {-300, 0});
    EXPECT_EQ(ListStickers(Stage()), "Kiwi");
    EXPECT_FALSE(IsNextShown());
}

// --- Slots

class CreationSlotsTest : TemporaryFolder, public EngineTest {
protected:
    CreationSlotsTest() { RegisterGame(); }

    static bool Save(const std::string& text, bool removeOlderIfFull) {
        Creation::SetCreationAsXML(text);
        return Creation::SaveDataInFirstEmptyCreationSlot(removeOlderIfFull);
    }
};

TEST_F(CreationSlotsTest, TheThirteenthShiftsTheSlots) {
    EXPECT_FALSE(Creation::LoadDataFromLastCreationSlot());
    for (int i = 1; i <= 12; ++i) {
        ASSERT_TRUE(Save(Text::From(i), false));
        Step(2);
    }
    EXPECT_FALSE(Save("refused", false));
    EXPECT_TRUE(Save("13", true));
    Step(2);
    for (int slot = 0; slot < 12; ++slot)
        EXPECT_EQ(Slots::GetCreationXML(slot), Text::From(slot + 2));
}

TEST_F(CreationSlotsTest, WhatFindsNoRoomDrivesNothingOutOfAFullAlbum) {
    Creation::SetCreationThumbnailAsTexture(std::make_shared<Texture>(Image(8, 6)));
    for (int i = 0; i < 12; ++i) {
        Save(Text::From(i), true);
        ASSERT_TRUE(Slots::WriteAll());
    }
    const auto countFolders = [] { return Files::List(Folders::Persistent() + "/StickerGame/Creations").size(); };
    for (const bool canCleanUp : {true, false})
        for (const int room : {0, 2, 7}) { // for nothing, for half a picture, for the picture without its text
            Files::FailChanges(room, canCleanUp ? 1 : 1000);
            Save("new", true);
            EXPECT_FALSE(Slots::WriteAll());
            Files::FailChanges();
            EXPECT_EQ(Slots::GetCreationXML(0), "0");
            EXPECT_EQ(Slots::GetCreationXML(11), "11");
            if (canCleanUp) EXPECT_EQ(countFolders(), 12u) << "it takes the room that is missing";
        }
    Save("12", true);
    EXPECT_TRUE(Slots::WriteAll());
    EXPECT_EQ(Slots::GetCreationXML(0), "1");
    EXPECT_EQ(Slots::GetCreationXML(11), "12");
    EXPECT_EQ(countFolders(), 12u);
}

TEST_F(CreationSlotsTest, ACrashWhileAFullAlbumMovesDownCostsNoOtherPicture) {
    for (int i = 0; i < 12; ++i) {
        Save(Text::From(i), true);
        ASSERT_TRUE(Slots::WriteAll());
    }
    bool isKept = false;
    for (int changes = 0; changes < 100 && !isKept; ++changes) { // that still reach the disk
        const int newest = Text::ToInt(Slots::GetCreationXML(11)).value_or(-1);
        Files::FailChanges(changes, 1000);
        Save(Text::From(newest + 1), true);
        isKept = Slots::WriteAll();
        Files::FailChanges();
        ForgetStatics();
        const int oldest = Text::ToInt(Slots::GetCreationXML(0)).value_or(-1);
        EXPECT_GE(oldest + 11, newest + isKept) << changes;
        for (int slot = 0; slot < 12; ++slot)
            EXPECT_EQ(Slots::GetCreationXML(slot), Text::From(oldest + slot)) << changes;
    }
}

TEST_F(CreationSlotsTest, WhatIsSavedInTheFrameOfLeavingIsThereAfterARestart) {
    Creation::SetBackgroundTexture(std::make_shared<Texture>(Image(8, 6)));
    ASSERT_TRUE(Save("<Stickers/>", true));
    Creation::Clear(); // as the screen does when it goes
    World::Quit();
    ForgetStatics();

    ASSERT_TRUE(Creation::LoadDataFromLastCreationSlot());
    EXPECT_EQ(Creation::CreationAsXML(), "<Stickers/>");
    ASSERT_TRUE(Creation::BackgroundTexture());
    EXPECT_EQ(Creation::BackgroundTexture()->GetWidth(), 8);
    EXPECT_TRUE(Files::Exists(Folders::Persistent() + "/StickerGame/Creations/0/CreationBackground.png"));
}
