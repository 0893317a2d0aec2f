#pragma once
// A fixture that runs the engine without a window: the test steps its frames. Whatever a case leaves behind ends with
// it.

#include "engine/app/FrameLoop.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

class EngineTest : public testing::Test {
protected:
    EngineTest();
    ~EngineTest() override;

    // Frames of 1/60 s.
    void Step(int frames = 1);
    void StepSeconds(float seconds);

    // What was logged as warning, error or exception since the last call.
    std::vector<std::string> TakeProblems();

    // Content that the test writes itself, looked up before the game's own. "Scenes/A.scene"
    void WriteContent(const std::string& path, const std::string& text);

    // Outlives the loop, whose end still runs hooks.
    std::string m_Folder;
    Engine::FrameLoop m_Loop;

private:
    struct LogListener : Engine::Object {
        std::vector<std::string> problems;
        void Hear(Engine::LogLevel level, const std::string& text);
    } m_Listener;
};
