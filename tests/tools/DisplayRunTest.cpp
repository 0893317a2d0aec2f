/*
 * Starts the game in a real window on a virtual X server and checks its window size, its exit code
 * and its messages. The fixture starts the server and points DISPLAY at it, and the tests run the
 * game through the shell, which inherits that variable. The environment belongs to the whole
 * process, so these tests can't run beside others in the same process.
 */
#include "engine/graphics/device/Image.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <csignal>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The real game in a window, on a small screen of its own.
class DisplayRun : public testing::Test {
protected:
    DisplayRun() {
        // The first number read is the process id from echo, the second the display number that
        // Xvfb writes once it accepts clients. Reading both therefore also waits for the server.
        m_Output = popen("Xvfb -displayfd 1 -screen 0 800x600x24 2>/dev/null & echo $!", "r");
        int number = 0;
        if (fscanf(m_Output, "%d %d", &m_Display, &number) != 2) throw std::runtime_error("Xvfb can't be started.");
        // Otherwise the game could open its window on the desktop of whoever runs the tests.
        unsetenv("WAYLAND_DISPLAY");
        setenv("DISPLAY", (":" + std::to_string(number)).c_str(), true);
    }
    ~DisplayRun() override {
        unsetenv("DISPLAY");
        kill(m_Display, SIGKILL);
        pclose(m_Output);
    }
    // The operator / binds before +, so the folder and "data" are joined first. The space at the
    // end lets a test append its own options.
    std::string Options() const { return "--scene MainMenu --data " + m_Folder / "data" + " "; }

    TemporaryFolder m_Folder;
    int m_Display = 0; // its process

private:
    FILE* m_Output;
};

} // namespace

TEST_F(DisplayRun, AllOfTheWindowFitsOnASmallScreenUnlessItsSizeIsAskedFor) {
    for (const auto& [size, isWhole] : {std::pair("", true), {"--size 1024x768 ", false}}) {
        const std::string picture = m_Folder / "seen.png";
        const ProgramResult result = RunProgram(
            "tavrin", Options() + size + "--undrawn --step 1/15 --seconds 1 --screenshot " + picture + " 2>&1");
        ASSERT_EQ(result.exitCode, 0) << result.output;
        std::string error;
        const auto seen = Image::Decode(AsBytes(Files::Read(picture).value_or("")), error);
        ASSERT_TRUE(seen) << error;
        // Without a size, both sides must stay below the screen's 800 by 600. A size of 1024x768
        // that was asked for must be kept, although it doesn't fit.
        EXPECT_EQ(seen->GetWidth() < 800 && seen->GetHeight() < 600, isWhole) << size;
    }
}

TEST_F(DisplayRun, WithoutAnyDisplayTheGameSaysSoAndEnds) {
    unsetenv("DISPLAY");
    const ProgramResult result = RunProgram("tavrin", Options() + "--seconds 1 2>&1");
    EXPECT_EQ(result.exitCode, 1) << "nobody can see it";
    EXPECT_NE(result.output.find("There is no display"), std::string::npos) << result.output;
}

TEST_F(DisplayRun, WhenItsTerminalOrItsDisplayGoesTheGameEndsAsItShould) {
    // Killing the server has to come last, since no later pass would find a display.
    for (const std::string& end : {std::string("kill -HUP $!"), "kill -KILL " + std::to_string(m_Display)}) {
        // The preferences file shows that the game is up. "kill -0" sends no signal but tests
        // whether the process lives, so a game that ends early doesn't leave the loop waiting
        // forever.
        const std::string isBeginning = "[ ! -e " + m_Folder / "data/preferences" + " ] && kill -0 $!";
        // The game runs in the background of the same shell, so $! is its process id, and the
        // final "wait $!" hands its exit code on to the result.
        const ProgramResult result = RunProgram("tavrin", Options() + "2>&1 & while " + isBeginning +
                                                              "; do sleep 0.1; done; " + end + "; wait $!");
        EXPECT_EQ(result.exitCode, 0) << end << result.output;
        // With the old preferences file in place, the next pass would end the game before it had
        // started up.
        Files::DeleteTree(m_Folder / "data");
    }
}
