/*
 * Starts the game as a process of its own and judges it from outside, by its exit code, its output
 * and the files it leaves. The fixture gives each test a fresh folder, the common options and a
 * script that waits for the main menu. Most tests first damage something or choose an awkward
 * folder, then call Start. Two run the program directly, as they need it without that script.
 */
#include "engine/base/Text.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <chrono>
#include <csignal>
#include <gtest/gtest.h>
#include <thread>

using namespace Engine;

namespace {

// The real game, through all modules of its start, up to the fair.
class StartRun : public testing::Test {
protected:
    // Start passes this file each time, so a test that wants another script writes over it before
    // it calls Start.
    StartRun() { Files::Write(m_Folder / "start.txt", "limit 10\nwait for view = MAIN_MENU"); }

    static std::string Options(const std::string& data) {
        return "--headless --undrawn --size 320x240 --scene MainMenu --data " + data;
    }
    // The space after "start.txt" belongs to the joined path, as / binds before +, and parts it
    // from what follows. As "more" stands before the last redirection, it may hold a pipe of its
    // own.
    ProgramResult Start(const std::string& data, const std::string& more = "") const {
        return RunProgram("tavrin",
                          Options(data) + " --step 1/15 --script " + m_Folder / "start.txt " + more + " 2>&1");
    }
    template <class Condition>
    static bool WaitUntil(Condition condition) {
        // Up to 1000 pauses of 50 ms, so it gives up after about 50 seconds. The condition is
        // asked once more at the end.
        for (int tries = 0; tries < 1000 && !condition(); ++tries)
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
        return condition();
    }

    TemporaryFolder m_Folder;
};

} // namespace

TEST_F(StartRun, ASecondCopyOnTheSameFolderSaysSoAndEnds) {
    const std::string data = m_Folder / "data";
    // The shell puts the game in the background and prints its process number, the only output
    // left to read. The game's own output must go elsewhere, or it would hold the pipe open for as
    // long as it runs.
    const ProgramResult first = RunProgram("tavrin", Options(data) + " --seconds 100 >/dev/null 2>&1 & echo $!");
    const int process = Text::ToInt(Text::Trimmed(first.output)).value_or(0);
    // Stops here if no number was read, since kill with 0 would strike the test's own process
    // group.
    ASSERT_GT(process, 0);
    // Shows that the first copy has reached its folder. Without this wait the second might get
    // there first.
    EXPECT_TRUE(WaitUntil([&] { return Files::Exists(data + "/device"); }));

    const ProgramResult second = Start(data);
    EXPECT_EQ(second.exitCode, 1);
    EXPECT_NE(second.output.find("is running already"), std::string::npos) << second.output;

    // SIGKILL can't be caught, so no code of the game gets to release the lock. The process may
    // outlive the call for a moment, hence the wait.
    kill(process, SIGKILL);
    EXPECT_TRUE(WaitUntil([&] { return !Files::FolderLock(data).IsTakenByAnother(); })) << "a crash leaves no lock";
}

TEST_F(StartRun, WhoeverReadsItsLogMayStop) {
    const std::string picture = m_Folder / "end.png";
    // "true" ends without reading, so the game soon writes into a closed pipe, which by default
    // ends a process. The exit code would be that of "true", so the picture made at the end is the
    // proof.
    Start(m_Folder / "data", "--screenshot " + picture + " 2>&1 | true");
    EXPECT_TRUE(Files::Exists(picture)) << "the next line ended the game";
}

TEST_F(StartRun, ABrokenTextFileIsNamedAndTheGameStarts) {
    for (const char* language : {"DE", "EN"}) // the player's, and the last one to fall back on
        Files::Write(m_Folder / "start/XML/LocalizedStrings/" + language + "/Shell.xml", "<A><LocalizedString>");
    const ProgramResult result = Start(m_Folder / "data", "--language de");
    EXPECT_EQ(result.exitCode, 0) << result.output;
    EXPECT_NE(result.output.find("DE/Shell"), std::string::npos) << result.output;
}

TEST_F(StartRun, PicturesThatArentBuiltAreNamedAndTheRecipeStarts) {
    Files::Write(m_Folder / "start/SpriteCollections/Loading/Curtain.atlas", "");
    Files::Write(m_Folder / "start.txt", "limit 20\nwait for view = INTRO_RECIPE_STEP");
    const ProgramResult result = Start(m_Folder / "data", "--recipe SweetFruitPie");
    EXPECT_EQ(result.exitCode, 0) << result.output;
    EXPECT_NE(result.output.find("Loading/Curtain"), std::string::npos) << result.output;
}

TEST_F(StartRun, AFolderThatCantBeMadeIsNoFullDisk) {
    // The first path leads through a plain file and the second into /proc, where not even root can
    // make a folder. Exit code 0 means that the script still reached the menu.
    for (const std::string& data : {m_Folder / "start.txt/data", std::string("/proc/tavrin")}) {
        const ProgramResult result = Start(data);
        EXPECT_EQ(result.exitCode, 0) << result.output;
        EXPECT_NE(result.output.find("Can't make the folder"), std::string::npos) << result.output;
    }
}

TEST_F(StartRun, ABrokenFlowFileIsNamedAndTheGameEnds) {
    Files::Write(m_Folder / "start/XML/Flow/Shell.xml", "<flow>\n<view");
    // No script is given here, so the game has to end by itself. The XML breaks off in its second
    // line, which is the line expected in the message.
    const ProgramResult result =
        RunProgram("tavrin", "--headless --undrawn --size 320x240 --step 1/15 --seconds 60 --content " +
                                 m_Folder / "start" + " --data " + m_Folder / "data" + " 2>&1");
    EXPECT_EQ(result.exitCode, 1) << "it waits before an empty screen";
    EXPECT_NE(result.output.find("Flow/Shell.xml:2"), std::string::npos) << result.output;
}
