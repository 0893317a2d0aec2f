/*
 * Registers the game, runs its start hooks and plays a first frame, so a case begins with a
 * running game. After that there are two kinds of time: Step counts fixed sixtieths, while
 * StepUntil gives the loop the time that really passed.
 */
#include "tests/support/GameRun.h"

#include "engine/base/Threads.h"
#include "engine/platform/Files.h"
#include "src/LoadHooks.h"
#include "src/RegisterGame.h"

#include <chrono>
#include <climits>
#include <cmath>
#include <thread>

GameRun::GameRun() {
    RegisterGame();
    RunHooksBeforeFirstScene();
    Step();
}

GameRun::~GameRun() = default;

void GameRun::Step(int frames) {
    for (int i = 0; i < frames; ++i)
        m_Loop.Step(1.0 / 60.0);
}

void GameRun::StepSeconds(double seconds) {
    Step(int(std::lround(seconds * 60.0)));
}

bool GameRun::StepUntil(const std::function<bool()>& condition, double seconds) {
    using Clock = std::chrono::steady_clock;
    const auto end = Clock::now() + std::chrono::duration<double>(seconds);
    auto last = Clock::now();
    // Asked before the first frame: a condition that already holds costs no step.
    while (!condition()) {
        if (Clock::now() > end) return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        const auto now = Clock::now();
        // The measured time includes the sleep and the frame before.
        m_Loop.Step(std::chrono::duration<double>(now - last).count());
        last = now;
    }
    return true;
}

void GameRun::FinishJobs() {
    StepUntil([] { return !Engine::Jobs::IsBusy(); });
}

void GameRun::Kill() {
    Engine::Files::FailChanges(0, INT_MAX);
}
