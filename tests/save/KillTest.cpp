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
    int stars = 0, roundsWithProgress = 0;
    constexpr int Rounds = 12;
    for (int round = 0; round < Rounds; ++round) {
        const pid_t player = fork();
        if (player == 0) {
            GameRun run;
            SaveManager::Instance().AddEncryptedKey("Stars");
            while (true) {
                SaveManager::Instance().Save("Stars", SaveManager::Instance().Load("Stars", 0) + 1);
                SaveManager::Instance().Save("Plain", SaveManager::Instance().Load("Plain", 0) + 1);
                run.Step();
            }
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(100 + chance() % 150));
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);

        GameRun run;
        SaveManager::Instance().AddEncryptedKey("Stars");
        const int now = SaveManager::Instance().Load("Stars", 0);
        EXPECT_GE(now, stars) << "progress was lost in round " << round;
        EXPECT_FALSE(Engine::Files::Exists(SaveManager::GetSignedSaveFilePath() + ".damaged"));
        roundsWithProgress += now > stars;
        stars = now;
    }
    EXPECT_GT(roundsWithProgress, Rounds / 2) << "too slow to prove anything";
}
