#include "tests/support/EngineTest.h"

#include "engine/base/Text.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/input/WindowInput.h"

#include <SDL.h>

using namespace Engine;

namespace {

class InputTest : public EngineTest {
protected:
    InputTest() { m_Loop.Add(std::make_unique<Input>()); }

    // The touches of the next frame: "0 Began 10,20; 1 Moved 30,40"
    std::string Next() {
        Step();
        static const char* const phases[] = {"Began", "Moved", "Stationary", "Ended", "Canceled"};
        std::string text;
        for (const Touch& touch : Input::GetTouches()) {
            text += Text::Format("{0}{1} {2} {3},{4}", text.empty() ? "" : "; ", touch.fingerId,
                                 phases[int(touch.phase)], touch.position.x, touch.position.y);
            EXPECT_GT(touch.deltaTime, 0.0f);
        }
        return text;
    }
};

TEST_F(InputTest, ATapInOneGoIsSeenAsTwoFrames) {
    InputFeed::PressFinger(77, {10, 20});
    InputFeed::MoveFinger(77, {11, 20});
    InputFeed::MoveFinger(77, {15, 20});
    InputFeed::LiftFinger(77);
    InputFeed::PressFinger(77, {12, 20});
    EXPECT_EQ(Next(), "0 Began 10,20");
    EXPECT_EQ(Next(), "0 Moved 15,20");
    EXPECT_EQ(Input::GetTouches()[0].movement, Vector2(5, 0));
    EXPECT_EQ(Next(), "0 Ended 15,20");
    EXPECT_EQ(Next(), "0 Began 12,20");
    EXPECT_EQ(Input::GetTouches()[0].tapCount, 2);
    EXPECT_EQ(Next(), "0 Stationary 12,20");
}

TEST_F(InputTest, OnASharperScreenAThumbMayTrembleByMorePixels) {
    Screen::SetSize(2048, 1536);
    InputFeed::PressFinger(1, {100, 100});
    StepSeconds(1);
    InputFeed::MoveFinger(1, {138, 100});
    Step();
    EXPECT_GT(Input::GetTouches()[0].restTime, 0.9f);
}

TEST_F(InputTest, FingersTakeTheLowestFreeNumber) {
    InputFeed::PressFinger(900, {1, 1});
    InputFeed::PressFinger(901, {2, 2});
    InputFeed::PressFinger(902, {3, 3});
    EXPECT_EQ(Next(), "0 Began 1,1; 1 Began 2,2; 2 Began 3,3");
    InputFeed::LiftFinger(901);
    InputFeed::PressFinger(903, {4, 4});
    EXPECT_EQ(Next(), "0 Stationary 1,1; 1 Ended 2,2; 2 Stationary 3,3; 3 Began 4,4");
    InputFeed::PressFinger(904, {5, 5});
    EXPECT_EQ(Next(), "0 Stationary 1,1; 2 Stationary 3,3; 3 Stationary 4,4; 1 Began 5,5");
}

TEST_F(InputTest, EveryTouchEnds) {
    InputFeed::PressFinger(1, {1, 1});
    Step();
    InputFeed::MoveFinger(1, {2, 2});
    InputFeed::PressFinger(2, {3, 3});
    InputFeed::CancelAll();
    EXPECT_EQ(Next(), "0 Canceled 1,1") << "the second one was never seen";
    InputFeed::MoveFinger(1, {5, 5});
    InputFeed::LiftFinger(1);
    EXPECT_EQ(Next(), "");
    // A device that forgets to tell of a finger's end.
    InputFeed::PressFinger(1, {1, 1});
    Step();
    InputFeed::PressFinger(1, {6, 6});
    EXPECT_EQ(Next(), "0 Canceled 1,1");
    EXPECT_EQ(Next(), "0 Began 6,6");
}

TEST_F(InputTest, WithoutSeveralTouchesTheNewestFingerCounts) {
    Input::SetSeveralTouches(false);
    InputFeed::PressFinger(1, {1, 1});
    EXPECT_EQ(Next(), "0 Began 1,1");
    InputFeed::MoveFinger(1, {2, 1});
    InputFeed::PressFinger(2, {2, 2});
    InputFeed::MoveFinger(1, {3, 1});
    EXPECT_EQ(Next(), "0 Canceled 2,1; 1 Began 2,2");
    InputFeed::LiftFinger(2);
    InputFeed::LiftFinger(1);
    EXPECT_EQ(Next(), "1 Ended 2,2");
}

TEST_F(InputTest, TheMouseHasASecondFinger) {
    InputFeed::MoveMouse({100, 100});
    InputFeed::PressKey(Key::SecondFinger);
    InputFeed::MoveMouse({110, 100});
    InputFeed::PressMouse(Key::MouseLeft);
    EXPECT_EQ(Next(), "0 Began 110,100; 1 Began 90,100");
    EXPECT_TRUE(Input::WentDown(Key::MouseLeft));
    InputFeed::MoveMouse({100, 120});
    EXPECT_EQ(Next(), "0 Moved 100,120; 1 Moved 100,80");
    InputFeed::ReleaseKey(Key::SecondFinger);
    EXPECT_EQ(Next(), "0 Stationary 100,120; 1 Ended 100,80");
    InputFeed::ReleaseMouse(Key::MouseLeft);
    EXPECT_EQ(Next(), "0 Ended 100,120");
}

TEST_F(InputTest, KeysTellWhenTheyChange) {
    InputFeed::PressKey(Key::Back);
    InputFeed::PressKey(Key::Back); // repeats itself
    InputFeed::ReleaseKey(Key::Back);
    Step();
    EXPECT_TRUE(Input::WentDown(Key::Back) && Input::IsHeld(Key::Back) && !Input::WasReleased(Key::Back));
    Step();
    EXPECT_TRUE(!Input::WentDown(Key::Back) && !Input::IsHeld(Key::Back) && Input::WasReleased(Key::Back));
    Step();
    EXPECT_FALSE(Input::WasReleased(Key::Back));

    InputFeed::PressKey(Key::Back);
    Step();
    InputFeed::CancelAll();
    Step();
    EXPECT_FALSE(Input::IsHeld(Key::Back) || Input::WasReleased(Key::Back)) << "losing the player isn't a press";
}

TEST_F(InputTest, TheArrowKeysTiltTheDevice) {
    EXPECT_EQ(Input::GetAcceleration(), Vector3(0, -1, 0));
    InputFeed::PressKey(Key::Left);
    StepSeconds(0.5f);
    EXPECT_EQ(Input::GetAcceleration(), Vector3(-1, 0, 0));
    InputFeed::ReleaseKey(Key::Left);
    StepSeconds(0.5f);
    EXPECT_EQ(Input::GetAcceleration().x, 0.0f);
}

TEST_F(InputTest, ThePhonesBackKeyIsEscape) {
    SDL_Event event = {};
    event.type = SDL_KEYDOWN;
    event.key.keysym.scancode = SDL_SCANCODE_AC_BACK;
    WindowInput::Take(event);
    Step();
    EXPECT_TRUE(Input::WentDown(Key::Back));
}

} // namespace
