#pragma once
// The kitchen fixture with fingers, for steps that are played on the game's own screens. Places are those of the world;
// each movement of a finger takes one frame.

#include "tests/support/KitchenTest.h"

#include "cooking/bowls/Bowl.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"

class PlayedStepsTest : public KitchenTest {
protected:
    PlayedStepsTest() { m_Loop.Add(std::make_unique<Engine::Input>()); }

    static Bowl& GetBowl(const char* name) { return *Find(name)->GetComponent<Bowl>(); }
    static int StepIndex() { return Manager().GetCurrentRecipeStep()->StepIndex(); }
    static Engine::Vector2 PlaceOf(const char* path) {
        return Engine::Scenes::FindObject(path)->GetTransform().GetPosition().XY();
    }
    static Engine::Vector2 ToPixels(Engine::Vector2 place) {
        return CameraManager::Instance().MainCamera()->WorldToScreen({place, 0.0f}).XY();
    }
    void Press(Engine::Vector2 place, int finger = 0) {
        Engine::InputFeed::PressFinger(finger, ToPixels(place));
        Step();
    }
    void Move(Engine::Vector2 place, int finger = 0) {
        Engine::InputFeed::MoveFinger(finger, ToPixels(place));
        Step();
    }
    void Lift(int finger = 0) {
        Engine::InputFeed::LiftFinger(finger);
        Step();
    }
    void Tap(Engine::Vector2 place) {
        Press(place);
        Lift();
    }
    void Drag(Engine::Vector2 from, Engine::Vector2 to) {
        Press(from);
        Move(to);
        Lift();
    }
    // By the pause popup: "NEXT_STEP", "PREVIOUS_STEP" or "QUIT_STEP".
    void Leave(const char* way) {
        Flow().TriggerAction("PAUSE");
        Settle();
        Answer("STEP_NAVIGATION_KEY", way);
    }
};
