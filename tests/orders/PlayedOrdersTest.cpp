// The real game, started more than once for one player.

#include "engine/graphics/device/Image.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace Files = Engine::Files;

namespace {

class PlayedOrders : public testing::Test {
protected:
    PlayedOrders() {
        std::filesystem::create_directory_symlink(std::filesystem::absolute("tests/scripts/parts"), m_Folder / "parts");
    }
    std::string PlayFile(const std::string& script) const {
        const ProgramResult run =
            RunProgram("tavrin", "--headless --undrawn --events --size 320x240 --step 1/15 --data " +
                                     m_Folder / "data" + " --script " + script + " 2>&1");
        EXPECT_EQ(run.exitCode, 0) << run.output;
        return run.output;
    }
    std::string Play(const std::string& commands) const {
        Files::Write(m_Folder / "visit.txt", "limit 200\n" + commands);
        return PlayFile(m_Folder / "visit.txt");
    }
    // The pie is ordered and served at once.
    void UseShortPie(const std::string& challenges) const {
        Files::Write(m_Folder / "visit/XML/Recipes/SweetFruitPie.xml",
                     "<Recipe><steps><Intro/>" + m_Podium +
                         "<StallDecorating><Telemetry>"
                         "<Method key='BOOTH_COMPLETED_PAID' name='InGameTotal_Booths_Completed_Paid'/>"
                         "</Telemetry></StallDecorating></steps></Recipe>");
        Files::Write(m_Folder / "visit/XML/Recipes/DynamicOrders.xml",
                     "<DynamicOrders><Rewards><Category name='All' iconPath='Decorations'><Reward name='StarLights'/>"
                     "<Reward name='TeddyBear' free='true'/></Category></Rewards>" +
                         (challenges.empty()
                              ? ""
                              : "<Recipe name='SweetFruitPie'><Challenges>" + challenges + "</Challenges></Recipe>") +
                         "</DynamicOrders>");
    }
    static std::string Challenge(int level, const std::string& reward) {
        return "<Challenge level='" + std::to_string(level) + "' items='0' friend='Yissen' reward='" + reward + "'/>";
    }

    TemporaryFolder m_Folder;
    std::string m_Podium; // left out, so that the tests are quick
};

const std::string OrderPie = "with --recipe SweetFruitPie\ninclude parts/order.txt\n";
const std::string OnTheFair = "wait for view = MAIN_MENU\ncheck no errors\n";

TEST_F(PlayedOrders, WhatWasWonIsOnTheFairAfterARestart) {
    PlayFile("tests/scripts/orders.txt");
    Play("with --scene MainMenu\n" + OnTheFair +
         "drag 0.6 0.5 to 0.3 0.5 in 0.2\nwait for booth = BerryDoughnuts\n"
         "include parts/decorated-booth.txt\ncheck no errors");
}

TEST_F(PlayedOrders, WhoLeavesDuringThePayoffKeepsTheRibbon) {
    UseShortPie(Challenge(1, "StarLights") + Challenge(2, "StarLights"));
    Play(OrderPie + "wait for object BigRibbon\nkey back\n" + OnTheFair +
         "check object Ribbon1/BlueRibbon*\ncheck no object Ribbon2/BlueRibbon*");
    Play(OrderPie + "wait for object BigRibbon\ncheck no object Ribbon2/BlueRibbon*"); // the game ends here
    Play("with --scene MainMenu\n" + OnTheFair +
         "check object Ribbon2/BlueRibbon*\ncheck no object Ribbon3/BlueRibbon*");
}

TEST_F(PlayedOrders, TheLastChallengeBringsItsPresentAgainAndTheHandLeavesItWhereItHangs) {
    UseShortPie(Challenge(5, "StarLights"));
    Play(OrderPie + "wait for object Lid\nwait for hint = RewardHint\ntap StarLightsButton*\ntap Next\n" + OnTheFair);
    const std::string events =
        Play(OrderPie +
             "wait for object BigRibbon\ncheck object Ribbon5/BlueRibbon*\nwait for object Lid\nwait for touchable "
             "Next\nrepeat 10\n    wait 1\n    check no hint = RewardHint\nend\ncheck object Lights/StarLights*\n"
             "tap Next\n" +
             OnTheFair);
    EXPECT_NE(events.find("Total_Booths_Completed_Paid"), std::string::npos) << events;
}

TEST_F(PlayedOrders, TapsSkipTheFeastAndLoseNothing) {
    m_Podium = "<Podium/>";
    UseShortPie(Challenge(1, "StarLights"));
    Play(OrderPie +
         "wait for object First/Bear\nlimit 8\nwait 1.2\ntap 0.2 0.3\nwait for view = RIBBON_POPUP\n"
         "wait 0.8\ntap 0.2 0.3\nwait for view = STALL_DECORATING_RECIPE_STEP\nwait 0.7\ntap 0.2 0.3\n"
         "wait for touchable Next\ncheck object Ribbon1/BlueRibbon*\nlimit 60\ntap StarLightsButton*\n"
         "check object Lights/StarLights*\ntap Next\n" +
         OnTheFair);
}

TEST_F(PlayedOrders, WithoutARewardTheRibbonIsHungUpAtTheEnd) {
    UseShortPie(Challenge(1, "") + Challenge(2, ""));
    Play(OrderPie + "wait for object BigRibbon\nwait for touchable Next\ncheck no object BlueRibbon*\ntap Next\n" +
         OnTheFair + "check object Ribbon1/BlueRibbon*");
}

TEST_F(PlayedOrders, WithoutAnyOrderTheWayGoesOnAndTheBoothCanBeDecorated) {
    UseShortPie("");
    Play("with --recipe SweetFruitPie\nwait for view = STALL_DECORATING_RECIPE_STEP\ntap TeddyBearButton*\ntap Next\n" +
         OnTheFair + "check object Mascot/TeddyBear*\ncheck no object BlueRibbon*");
}

TEST_F(PlayedOrders, ADishThatFindsNoRoomIsntSaidToBeInTheAlbum) {
    std::filesystem::create_directory_symlink(std::filesystem::absolute("tests/scripts/serving"), m_Folder / "visit");
    Files::Write(m_Folder / "data/files/Gallery", "where the folder would be");
    Play("with --recipe Snack\ninclude parts/eaten.txt\nwait for view = FINAL_RECIPE_STEP\ntap Next\n"
         "wait for view = MESSAGE_BOX\ncheck text \"Not enough room\"\ncheck voice = MainMenu_Return\n"
         "tap Close\nwait for view = MAIN_MENU\ncheck no booth = Gallery");
}

class PlayedStudio : public PlayedOrders {
protected:
    PlayedStudio() {
        const std::vector<uint8_t> photo = Engine::Image(40, 30).EncodePng(); // without any, the gallery has no booth
        Files::Write(m_Folder / "data/files/Gallery/Thumbnail_0.png", std::string(photo.begin(), photo.end()));
    }
    void Visit(const std::string& commands) const {
        Play("with --scene MainMenu\nwait for view = MAIN_MENU\n"
             "repeat until booth = Gallery\ninclude parts/next-booth.txt\nend\n"
             "tap Newest\ntap Stickers\nwait for view = STICKER_STUDIO\n" +
             commands);
    }
    bool HasCreation(const std::string& slot) const {
        return Files::Exists(m_Folder / "data/files/StickerGame/Creations/" + slot);
    }
};

TEST_F(PlayedStudio, ACreationSavedAsTheGameEndsIsThereAfterARestart) {
    Visit("tap tray Cherry_Icon\ntap Keep");
    Visit("wait for object Stage/Sticker*/Cherry*\ntap Keep\ntap Background\ntap Keep");
    EXPECT_TRUE(HasCreation("1")) << "a picture whose background alone was changed is lost";
    EXPECT_FALSE(HasCreation("2")) << "one picture is kept twice, and drives others out of the album";
}

TEST_F(PlayedStudio, TheBinLeavesABlankSheetWhichIsNoPictureUntilAStickerLiesOnIt) {
    Visit("repeat 2\n    tap Bin\n    tap Keep\nend\nwait for voice = Stickers_Prompt_Drag\ncheck no touchable Album\n"
          "tap tray Cherry_Icon\ntap Keep");
    Visit("wait for object Stage/Sticker*/Cherry*\ntap Keep");
    EXPECT_TRUE(HasCreation("0"));
    EXPECT_FALSE(HasCreation("1"));
}

TEST_F(PlayedStudio, OnlyTheCameraPutsPicturesIntoTheAlbum) {
    for (int i = 0; i < 11; ++i)
        Files::Write(m_Folder / "data/files/StickerGame/Creations/" + std::to_string(i) + "/Was" + std::to_string(i),
                     "");
    Visit("tap tray Cherry_Icon\ntap Bin\ntap tray Kiwi_Icon\napplication pause\napplication resume\n"
          "tap Home\nwait for view = MAIN_MENU");
    EXPECT_FALSE(HasCreation("11"));
    Visit("tap tray Cherry_Icon\ntap Keep\ntap tray Kiwi_Icon\ntap Keep\ntap tray Banana_Icon");
    EXPECT_TRUE(HasCreation("0/Was1"));
    EXPECT_TRUE(HasCreation("9/Was10"));
    EXPECT_TRUE(HasCreation("11"));
}

TEST_F(PlayedStudio, APictureThatFindsNoRoomIsntSaidToBeInTheAlbum) {
    Files::Write(m_Folder / "data/files/StickerGame", "where the folder would be");
    const std::string refused = "tap Keep\nwait for view = MESSAGE_BOX\ncheck text \"picture\"\n"
                                "check no voice = Stickers_Kept\ntap Close\nwait for view = STICKER_STUDIO\n";
    Visit("tap tray Cherry_Icon\n" + refused + refused + "check no touchable Album");
}

} // namespace
