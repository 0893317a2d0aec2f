#include "engine/platform/Files.h"
#include "save/SaveManager.h"
#include "tests/support/GameRun.h"
#include "tests/support/TemporaryFolder.h"

#include <chrono>
#include <csignal>
#include <gtest/gtest.h>
#include <random>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

// A game in a process of its own saves more and more stars, and is killed in the middle of it again and again.
TEST(SaveManager, SurvivesSigkillAtAnyMoment) {
    TemporaryFolder folder;
    std::mt19937 chance(7);
    int stars = 0;
    for (int round = 0; round < 12; ++round) {
        int hasBegun[2];
        ASSERT_EQ(pipe(hasBegun), 0);
        const pid_t player = fork();
        if (player == 0) {
            GameRun run;
            SaveManager::Instance().AddEncryptedKey("Stars");
            const auto play = [&run] {
                SaveManager::Instance().Save("Stars", SaveManager::Instance().Load("Stars", 0) + 1);
                SaveManager::Instance().Save("Plain", SaveManager::Instance().Load("Plain", 0) + 1);
                run.Step();
            };
            const std::string file = SaveManager::GetSignedSaveFilePath();
            while (Engine::Files::Read(file).value_or("").find("Stars") == std::string::npos)
                play();
            close(hasBegun[0]);
            close(hasBegun[1]);
            while (true)
                play();
        }
        close(hasBegun[1]);
        char nothing;
        EXPECT_EQ(read(hasBegun[0], &nothing, 1), 0); // returns when the player has closed its end
        close(hasBegun[0]);
        std::this_thread::sleep_for(std::chrono::milliseconds(chance() % 200));
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);

        GameRun run;
        SaveManager::Instance().AddEncryptedKey("Stars");
        const int now = SaveManager::Instance().Load("Stars", 0);
        EXPECT_GE(now, stars) << "progress was lost in round " << round;
        EXPECT_FALSE(Engine::Files::Exists(SaveManager::GetSignedSaveFilePath() + ".damaged"));
        stars = now;
    }
    EXPECT_GT(stars, 0);
}
