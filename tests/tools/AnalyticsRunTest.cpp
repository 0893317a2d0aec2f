/*
 * These tests run the whole program without a window, let a script play it and judge the run by
 * its printed output. Lines that start with "event" are the analytics events; the first test also
 * compares them with the file of events that arrived in the data folder. Each test has a temporary
 * data folder of its own, and a fixed time step keeps the runs alike.
 */
#include "config/json/ZuvekJson.h"
#include "engine/base/Text.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <algorithm>
#include <filesystem>
#include <gtest/gtest.h>

using namespace Engine;

TEST(AnalyticsRun, EveryEventOfACookedDishReachesTheCollectorOnceAndInOrderAndNoKeyIsLogged) {
    const TemporaryFolder folder;
    Files::Write(folder / "cook/services/configurations/AdvertisementHelper.json", R"({"Enabled": false})");
    // The script lies in the temporary folder, so the one it includes is named by its absolute
    // path.
    Files::Write(folder / "cook.txt", "include " +
                                          std::filesystem::absolute("tests/scripts/cook-BerryDoughnuts.txt").string() +
                                          R"(
        tap Newest
        tap GalleryItem_0/Touch
        wait for view = GALLERY_RECIPE_SHEET
        tap Save
        wait for view = MESSAGE_BOX
        wait 8)");
    const ProgramResult run = RunProgram(
        "tavrin",
        "--headless --undrawn --size 320x240 --step 1/15 --seed 1 --recipe BerryDoughnuts --events --services --data " +
            folder / "data" + " --script " + folder / "cook.txt 2>&1");
    ASSERT_EQ(run.exitCode, 0) << run.output;

    std::vector<std::string> logged, arrived;
    // A line reads "event", two spaces, the name, two spaces and the parameters, so the name
    // starts at 7. "event  Pause  result=Home" gives "Pause". Without parameters the search finds
    // nothing and the rest of the line is taken.
    for (const std::string_view line : Text::Split(run.output, '\n'))
        if (line.starts_with("event  ")) logged.emplace_back(line.substr(7, line.find("  ", 7) - 7));
    // A missing file counts as empty, so the comparison below fails with a readable difference.
    const std::string lines = Files::Read(folder / "data/services/events.jsonl").value_or("");
    for (const std::string_view line : Text::Split(Text::Trimmed(lines), '\n'))
        arrived.push_back(ZuvekJsonExtensions::hashtableFromJson(line)["event"].Or<std::string>(""));
    for (const char* event : {"Doughnuts_Started", "Doughnuts_Completed", "Album_Picture_Device_Tap"})
        EXPECT_EQ(std::ranges::count(logged, event), 1) << event;
    // Comparing whole lists catches lost, repeated and reordered events at once.
    EXPECT_EQ(arrived, logged);
    EXPECT_EQ(run.output.find("sample-"), std::string::npos);
}

TEST(AnalyticsRun, TheMakersFilmIsNoIntro) {
    const TemporaryFolder folder;
    const ProgramResult run =
        RunProgram("tavrin", "--headless --undrawn --size 320x240 --step 1/15 --events --data " + folder / "data" +
                                 " --script tests/scripts/parts/cold-start.txt 2>&1");
    ASSERT_EQ(run.exitCode, 0) << run.output;
    const size_t first = run.output.find("event  Intro_Completed");
    ASSERT_NE(first, std::string::npos) << run.output;
    // Searching on from just behind the first hit shows that the event comes only once.
    EXPECT_EQ(run.output.find("event  Intro_Completed", first + 1), std::string::npos) << run.output;
}

TEST(AnalyticsRun, APauseTellsHowItEnded) {
    const TemporaryFolder folder;
    const ProgramResult run = RunProgram("tavrin", "--headless --undrawn --size 320x240 --step 1/15 --events --data " +
                                                       folder / "data" + " --script tests/scripts/pause.txt 2>&1");
    ASSERT_EQ(run.exitCode, 0) << run.output;
    std::string ends;
    for (const std::string_view line : Text::Split(run.output, '\n'))
        if (line.starts_with("event  Pause  result=")) ends += std::string(line.substr(21)) + " ";
    EXPECT_EQ(ends, "Cancel Cancel SoundOff Home ") << "the back key tells nothing";
}
