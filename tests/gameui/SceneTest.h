#pragma once
// A fixture for what is authored: a scene written in the test, with fingers to touch it.

#include "tests/support/TouchTest.h"

class SceneTest : public TouchTest {
protected:
    // Its top object is called "Top".
    Engine::SceneObject& LoadScene(const std::string& text) {
        WriteContent("Scenes/Authored.scene", text);
        Engine::Scenes::Load("Authored", Engine::LoadMode::Additive);
        Step(2);
        EXPECT_EQ(TakeProblems(), std::vector<std::string>());
        return *Engine::Scenes::FindObject("Top");
    }
};
