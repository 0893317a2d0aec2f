#pragma once
// A fixture with a camera and fingers. Places are those of the world, whose origin is the middle of a screen of
// 1024 × 768; each movement of a finger takes one frame.

#include "tests/support/EngineTest.h"

class TouchTest : public EngineTest {
protected:
    TouchTest();

    void Press(Engine::Vector2 place, int finger = 0);
    void Move(Engine::Vector2 place, int finger = 0);
    void Lift(int finger = 0);
    void Tap(Engine::Vector2 place, int finger = 0);
    // Down at the first place, along the others, and up.
    void Draw(std::initializer_list<Engine::Vector2> places, int finger = 0);

    // A named box of the world that can be touched.
    static Engine::SceneObject& MakeBox(const char* name, Engine::Vector3 place, Engine::Vector2 size,
                                        Engine::SceneObject* parent = nullptr);

    Engine::SceneObject* m_Camera;
};
