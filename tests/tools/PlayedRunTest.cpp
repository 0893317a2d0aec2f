/*
 * Plays the real game without a window on a tiny recipe and tests the ways of running it: scripts,
 * the random toddler, the follower of hints, contact sheets, statistics and comparison with a kept
 * state. The fixture writes cook.txt and, in the folder "cook" beside it, content that replaces
 * the game's own. A test rewrites some of these files, calls Play with its options and examines
 * exit code and output. Failing runs matter as much here as good ones, since a tool that reports
 * success for an unfinished run would be useless.
 */
#include "config/json/ZuvekJson.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Image.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <chrono>
#include <filesystem>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The real game with a recipe of two steps in which there is nothing to do.
class PlayedRun : public testing::Test {
protected:
    PlayedRun() {
        Files::Write(m_Folder / "cook/XML/Recipes/Two.xml", "<Recipe><steps><Empty/><Empty/></steps></Recipe>");
        // The script brings its own option in the "with" line, so Play doesn't have to name the
        // recipe. In step 2 it also waits until the hint points at Next, which the follower
        // depends on.
        Files::Write(m_Folder / "cook.txt",
                     "with --recipe Two\nwait for step = 1\nwait 2\ntap Next\nwait for step = 2\n"
                     "wait for hint = Next\nwait 2\ntap Next\nwait for view = MAIN_MENU");
    }
    // The fixed step lets game time run without regard to real time, and the seed makes the
    // toddler's taps repeatable.
    ProgramResult Play(const std::string& options) const {
        return RunProgram("tavrin", "--headless --quiet --undrawn --size 320x240 --step 1/15 --seed 1 --data " +
                                        m_Folder / "data" + " --script " + m_Folder / "cook.txt " + options + " 2>&1");
    }

    // The bear goes on speaking, and a wall lies over Next and the pause.
    void BuildWall() const {
        // The recipe shrinks to one step, whose prompt for Next comes after 3 seconds.
        Files::Write(
            m_Folder / "cook/XML/Recipes/Two.xml",
            "<Recipe><steps><Empty><VoiceOvers><PromptVoiceOver key='Next' promptTime='3'>"
            "<VoiceOver path='Recipes_Common_NextButton'/></PromptVoiceOver></VoiceOvers></Empty></steps></Recipe>");
        // This replaces the scene behind each <Empty> step. Next is still there and can be hinted
        // at, but the wall takes the touch before it.
        Files::Write(m_Folder / "cook/Scenes/Recipes/EmptyStep.scene",
                     "<Use template='Templates/Recipes/StepBase' name='EmptyStep'><EmptyStepView nextButton='Next'/>"
                     "<Object name='Wall' layer='GUI' position='0 0 -70'><BoxCollider size='3000 2000 0'/>"
                     "<TouchBlocker priority='Critical'/></Object></Use>");
    }

    TemporaryFolder m_Folder;
};

} // namespace

TEST_F(PlayedRun, AToddlerFindsTheWayHomeAndFailsInADeadEnd) {
    // The script plays up to step 1 and then leaves the game to the toddler. The same options are
    // used again below, so the different result is due to the wall.
    const ProgramResult sound = Play("--until-step 1 --toddler 0.1");
    EXPECT_EQ(sound.exitCode, 0) << sound.output;

    BuildWall();
    const ProgramResult broken = Play("--until-step 1 --toddler 0.1");
    EXPECT_EQ(broken.exitCode, 1);
    EXPECT_NE(broken.output.find("found no way home"), std::string::npos) << broken.output;
}

TEST_F(PlayedRun, AFollowerCooksByTheHandAloneAndFailsWhereItDoesntHelp) {
    // The pause is opened and closed by the script before the follower takes over, which shows
    // that it still finds its hint after a popup.
    Files::Write(m_Folder / "cook.txt", "with --recipe Two\nwait for step = 1\nkey back\nwait for view = PAUSE_POPUP\n"
                                        "wait 3\ntap Panel/Play");
    const ProgramResult sound = Play("--follow");
    EXPECT_EQ(sound.exitCode, 0) << sound.output;

    BuildWall();
    // The wall covers the pause too, so the script may no longer use it; it would fail before the
    // follower could.
    Files::Write(m_Folder / "cook.txt", "with --recipe Two");
    const ProgramResult broken = Play("--follow");
    EXPECT_EQ(broken.exitCode, 1);
    EXPECT_NE(broken.output.find("No hint leads on"), std::string::npos) << broken.output;
}

TEST_F(PlayedRun, ToddlersAreOwedEveryStepOfTheRecipe) {
    const auto toddle = [&] {
        // The link in /proc gives the path of the running test, and the game is expected in the
        // same directory.
        const auto game = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "tavrin";
        return RunProgram(std::filesystem::absolute("tools/steps/toddle.sh"),
                          Text::Format("{0} {1}/data {1}/cook.txt 2/2", game.string(), m_Folder.Path()));
    };
    const ProgramResult whole = toddle();
    EXPECT_EQ(whole.exitCode, 0) << whole.output;

    // The script now stops in step 1 without tapping Next, so step 2 is out of its reach, and the
    // tool must name that step.
    Files::Write(m_Folder / "cook.txt", "with --recipe Two\nwait for step = 1");
    const ProgramResult cut = toddle();
    EXPECT_EQ(cut.exitCode, 1);
    EXPECT_NE(cut.output.find("In step 2"), std::string::npos) << cut.output;
}

TEST_F(PlayedRun, WhatCantBeDoneIsNoSuccess) {
    // InGamePause can't be called without an argument, so this binding causes an error as soon as
    // the step starts.
    const std::string erring = "<Telemetry><Method key='STARTED' name='InGamePause'/></Telemetry>";
    // A case sets only what differs: by default the script waits one second in step 1 and the step
    // is empty.
    const struct {
        std::string options, message, script = "wait for step = 1\nwait 1", inStep = "";
    } cases[] = {
        {"--until-step 3", "has only 2 steps"},
        {"--until-step 2", "The script ended before"},
        {"--until-step two", "needs a step's number"},
        {"--recipe Soup", "can't be started"},
        {"--seconds 0.5", "The game ended before its script"},
        {"", "not done after 9 seconds", "limit 9\nwait for step = 2"},
        {"", "it isn't so", "wait for step = 1\ncheck no errors", erring},
        {"--toddler 1", "met an error", "wait for step = 1", erring},
    };
    // Both files are written anew for each case, so nothing is left over from the one before.
    // "--recipe Soup" also shows that an option given to the program wins over the script's "with"
    // line.
    for (const auto& [options, message, script, inStep] : cases) {
        Files::Write(m_Folder / "cook.txt", "with --recipe Two\n" + script);
        Files::Write(m_Folder / "cook/XML/Recipes/Two.xml",
                     "<Recipe><steps><Empty>" + inStep + "</Empty><Empty/></steps></Recipe>");
        const ProgramResult result = Play(options);
        EXPECT_EQ(result.exitCode, 1) << message;
        EXPECT_NE(result.output.find(message), std::string::npos) << message << '\n' << result.output;
    }
}

TEST_F(PlayedRun, TheSheetShowsEachStepAndTheStatsEachView) {
    // The sheet's pages are numbered, so Two.png leads to Two-1.png.
    const ProgramResult result = Play("--stats --sheet " + m_Folder / "Two.png");
    ASSERT_EQ(result.exitCode, 0) << result.output;
    std::string error;
    const auto sheet = Image::Decode(AsBytes(Files::Read(m_Folder / "Two-1.png").value_or("")), error);
    ASSERT_TRUE(sheet);
    // The page has three columns and two rows, and the middle of each tile is probed. Tile 4 is in
    // column 1 and row 1, so its middle lies at 3/6 of the width and 3/4 of the height.
    for (int tile = 0; tile < 6; ++tile) { // drawn, although the run isn't
        const Color color = sheet->GetPixel(sheet->GetWidth() * (2 * (tile % 3) + 1) / 6,
                                            sheet->GetHeight() * (2 * (tile / 3) + 1) / 4);
        // A clear or a black pixel gives 0, so an empty tile fails.
        EXPECT_GT(color.a * (color.r + color.g + color.b), 0.3f) << tile;
    }

    EXPECT_NE(result.output.find("{\"view\": \"EMPTY_RECIPE_STEP\""), std::string::npos) << result.output;
    // The summary of the whole run is the last object printed. Searching for the last brace works
    // as long as no object is nested in it.
    const Table whole = ZuvekJsonExtensions::hashtableFromJson(result.output.substr(result.output.rfind('{')));
    for (const char* name : {"slowest_view", "slowest_view_frame_ms", "longest_frame_ms", "allocating_frames_percent"})
        EXPECT_TRUE(whole.Has(name)) << name;
}

TEST_F(PlayedRun, WhatLooksOrSoundsOtherwiseThanItWasKeptIsNamed) {
    Files::Write(m_Folder / "cook.txt", "with --recipe Two\nwait for step = 1\nlook Stage");
    // Puts one thing into the scene of the empty steps, so that the runs below differ in nothing
    // else.
    const auto setStage = [&](const std::string& thing) {
        Files::Write(m_Folder / "cook/Scenes/Recipes/EmptyStep.scene",
                     "<Use template='Templates/Recipes/StepBase' name='EmptyStep'><EmptyStepView nextButton='Next'/>"
                     "<Object name='Thing' position='0 0 70'>" +
                         thing + "</Object></Use>");
    };
    // Renewing keeps the look and sounds of this run, and comparing an unchanged scene with them
    // must find nothing.
    setStage("<ZuvekSprite atlasData='SpriteCollections/Kitchen/Surfaces' currentSprite='Board'/>");
    EXPECT_EQ(Play("--kept renew").exitCode, 0);
    const ProgramResult same = Play("--kept compare");
    EXPECT_EQ(same.exitCode, 0) << same.output;

    // Exchanging the board for a sound causes two differences at once: the stage looks different,
    // and a sound is new.
    setStage("<AudioSource clip='Audio/SFX/Sparkle' playsWhenEnabled='true'/>");
    const ProgramResult changed = Play("--kept compare");
    EXPECT_EQ(changed.exitCode, 1);
    for (const char* change : {"1 Empty:", "looks different: Stage", "new: sound Sparkle"})
        EXPECT_NE(changed.output.find(change), std::string::npos) << change << '\n' << changed.output;
    EXPECT_TRUE(Files::Exists(m_Folder / "data/Differences.png"));
    // A misspelt mode ends with 2, so it can't be mistaken for a found difference, which ends with
    // 1.
    EXPECT_EQ(Play("--kept renwe").exitCode, 2);
}

TEST_F(PlayedRun, AScriptBringsItsOwnAnswersAndASilentServerGetsRealTime) {
    // The word "Rest" on the screen proves that this answer, and not the game's own text, was
    // used.
    Files::Write(m_Folder / "cook/services/configurations/LocalizationOverrides.json", R"({"en": {"PAUSE": "Rest"}})");
    Files::Write(m_Folder / "cook.txt", "with --services --recipe Two\nservices time=silent\nwait 3\n"
                                        "tap Corner/Pause\nwait for text Rest");
    const auto start = std::chrono::steady_clock::now();
    const ProgramResult result = Play("");
    EXPECT_EQ(result.exitCode, 0) << result.output;
    // Without a window the three seconds of game time would pass much faster. While the time
    // service keeps silent they must take real time; half a second is allowed for inaccuracy.
    EXPECT_GT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(2500));
}
