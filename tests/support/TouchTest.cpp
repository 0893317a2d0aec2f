/*
 * Turns places of the world into finger input for a fixed camera. Press, Move and Lift each feed
 * one event and step one frame, so the game sees them one after the other; Tap and Draw are made
 * of these.
 */
#include "tests/support/TouchTest.h"

#include "RegisterGame.h"
#include "engine/animation/Animation.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/physics/BoxCollider.h"

using namespace Engine;

// (-100, 100) becomes (412, 484). The camera isn't asked, so this holds only while it stays over
// the origin and the screen keeps the size set below.
static Vector2 ToPixels(Vector2 place) {
    return place + Vector2(512, 384);
}

TouchTest::TouchTest() {
    RegisterGame();
    Screen::SetSize(1024, 768);
    m_Loop.Add(std::make_unique<Input>());
    m_Loop.Add(std::make_unique<Animation>());
    m_Camera = &SceneObject::Create("MainCamera");
    m_Camera->GetTransform().SetPosition({0, 0, -100});
    m_Camera->AddComponent<Camera>();
}

void TouchTest::Press(Vector2 place, int finger) {
    InputFeed::PressFinger(finger, ToPixels(place));
    Step();
}
void TouchTest::Move(Vector2 place, int finger) {
    InputFeed::MoveFinger(finger, ToPixels(place));
    Step();
}
void TouchTest::Lift(int finger) {
    InputFeed::LiftFinger(finger);
    Step();
}
void TouchTest::Tap(Vector2 place, int finger) {
    Press(place, finger);
    Lift(finger);
}
void TouchTest::Draw(std::initializer_list<Vector2> places, int finger) {
    // Needs at least one place. Three places take four frames: a press, two moves and the lift.
    Press(*places.begin(), finger);
    for (const Vector2* place = places.begin() + 1; place != places.end(); ++place)
        Move(*place, finger);
    Lift(finger);
}

SceneObject& TouchTest::MakeBox(const char* name, Vector3 place, Vector2 size, SceneObject* parent) {
    SceneObject& object = SceneObject::Create(name, parent);
    object.GetTransform().SetPosition(place);
    object.AddComponent<BoxCollider>().SetSize(size);
    return object;
}
