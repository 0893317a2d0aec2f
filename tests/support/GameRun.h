#pragma once
// One start of the game without a window, on the player's folder of a TemporaryFolder: several in a row are restarts.
// The end of its life is the end of the game, with everything saved, unless the game was killed.

#include "engine/app/FrameLoop.h"

#include <functional>

class GameRun {
public:
    GameRun();
    ~GameRun();

    void Step(int frames = 1); // of 1/60 s
    void StepSeconds(double seconds);
    // For what other threads and processes do: steps by the clock. False if it didn't come true in time, which is long,
    // since the machine may be busy.
    bool StepUntil(const std::function<bool()>& condition, double seconds = 60.0);
    void FinishJobs(); // and those that their answers start
    // From now on nothing reaches the disk any more.
    void Kill();

private:
    Engine::FrameLoop m_Loop;
};
