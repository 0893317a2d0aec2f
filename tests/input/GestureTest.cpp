#include "tests/support/TouchTest.h"

#include "core/observers/SubjectObserver.h"
#include "engine/input/InputFeed.h"
#include "engine/physics/BoxCollider.h"
#include "input/gestures/CrankingBehaviour.h"
#include "input/gestures/DragLimitedBehaviour.h"
#include "input/gestures/FlickBehaviour.h"
#include "input/gestures/MovementController.h"
#include "input/gestures/TouchController.h"
#include "input/gestures/TouchableObject.h"
#include "input/gestures/TransformableController.h"
#include "input/touch/TouchManager.h"
#include "tests/support/Ear.h"

#include <cmath>

using namespace Engine;
using Gesture = TouchController::eTouchBehaviour;
using Outcome = TouchController::eTouchBehaviourSuccessEvent;
using DragEvent = DragLimitedBehaviour::eDragEvent;
using Crank = CrankingBehaviour::eStates;

namespace {

// What a subject tells, without the plain touch states.
std::string WordFor(const Value& args) {
    if (const auto* outcome = args.Get<Outcome>()) return *outcome == Outcome::SUCCESS ? "success" : "fail";
    if (const auto* event = args.Get<DragEvent>()) return std::array{"hit", "nearer", "pause", "back"}[int(*event)];
    if (const auto* state = args.Get<Crank>()) return *state == Crank::COMPLETED_REQUIRED_REVOLUTIONS ? "complete" : "";
    if (const auto* state = args.Get<TransformableController::TouchStates>()) return std::to_string(int(*state));
    return "";
}

class GestureTest : public TouchTest {
protected:
    TouchController& MakeController(Gesture gesture, Vector3 place = {}) {
        auto& controller = MakeBox("Thing", place, {100, 100}).AddComponent<TouchController>();
        controller.SetTouchBehaviourType(gesture);
        controller.RegisterObserver(m_Ear);
        Step();
        return controller;
    }
    // From one angle to another around a point, in steps of so many degrees.
    void Circle(Vector2 center, float radius, float from, float to, float step) {
        auto at = [&](float degrees) {
            const float angle = degrees * DegreesToRadians;
            return center + Vector2(std::cos(angle), std::sin(angle)) * radius;
        };
        Press(at(from));
        const int steps = int(std::abs(to - from) / step);
        for (int i = 1; i <= steps; ++i)
            Move(at(from + (to - from) * float(i) / float(steps)));
        Lift();
    }
    Ear m_Ear{WordFor};
};

TEST_F(GestureTest, AFlickIsQuickAndGoesTheRightWay) {
    auto& controller = MakeController(Gesture::Flick);
    controller.GetTouchBehaviour<FlickBehaviour>()->SetTargetPosition({300, 0, 0});
    const struct {
        Vector2 end;
        int frames;
        const char* heard;
    } cases[] = {
        {{100, 0}, 20, "success"}, {{100, 80}, 20, "success"}, {{80, 100}, 20, "fail"},
        {{-100, 0}, 20, "fail"},   {{100, 0}, 70, "fail"},     {{0, 0}, 1, "fail"},
    };
    for (const auto& one : cases) {
        Press({0, 0});
        for (int i = 1; i <= one.frames; ++i)
            Move(one.end * (float(i) / float(one.frames)));
        Lift();
        EXPECT_EQ(m_Ear.Take(), one.heard) << one.end.x << ", " << one.end.y << " in " << one.frames;
    }
}

TEST_F(GestureTest, CirclesCountOneWayOnly) {
    MakeController(Gesture::CrankFlick);
    Circle({0, 0}, 40, 180, 20, 10);
    EXPECT_EQ(m_Ear.Take(), "success") << "160 degrees clockwise";
    Circle({0, 0}, 40, 20, 180, 10);
    EXPECT_EQ(m_Ear.Take(), "fail");
    Circle({0, 0}, 40, 180, 20, 1);
    EXPECT_EQ(m_Ear.Take(), "fail") << "slowly, in steps that don't count";
}

TEST_F(GestureTest, ALimitedDragOnlyComesNearer) {
    auto& controller = MakeController(Gesture::DragLimited);
    auto& drag = *controller.GetTouchBehaviour<DragLimitedBehaviour>();
    drag.SetDraggable(true);
    drag.SetTargetPosition({200, 0, 0});
    Transform& transform = controller.GetTransform();
    Press({0, 0});
    Move({-30, 0});
    EXPECT_EQ(transform.GetPosition().x, 0.0f);
    Move({50, 70});
    EXPECT_NEAR(transform.GetPosition().x, 50.0f, 0.01f) << "along its line";
    EXPECT_EQ(transform.GetPosition().y, 0.0f);
    Lift();
    EXPECT_EQ(m_Ear.Take(), "nearer pause");
    Draw({{50, 0}, {60, 0}, {45, 0}, {30, 0}});
    EXPECT_EQ(m_Ear.Take(), "nearer back pause") << "a finger that only trembles doesn't turn round";
    Draw({{60, 0}, {190, 0}, {230, 0}, {231, 0}, {240, 0}});
    EXPECT_EQ(transform.GetPosition().x, 200.0f);
    EXPECT_EQ(m_Ear.Take(), "nearer nearer hit");

    // One that stands on its target already is there, too.
    drag.SetTargetPosition(transform.GetPosition());
    Draw({{200, 0}, {210, 0}});
    EXPECT_EQ(m_Ear.Take(), "hit");
}

TEST_F(GestureTest, ANewGestureBeginsWhereTheFingerLands) {
    auto& controller = MakeController(Gesture::Standard);
    Draw({{-40, 0}, {-30, 0}});
    Press({40, 0});
    Move({43, 0});
    EXPECT_EQ(controller.GetTouchBehaviour().GetDeltaPosition(), Vector2(3, 0));
}

TEST_F(GestureTest, ATypeWithoutAGestureKeepsThePresentOne) {
    auto& controller = MakeController(Gesture::Drag);
    for (const Gesture none : {Gesture::Swipe, Gesture::Crank}) {
        const TouchBehaviour* drag = &controller.GetTouchBehaviour();
        controller.SetTouchBehaviourType(none);
        EXPECT_EQ(&controller.GetTouchBehaviour(), drag);
    }
}

TEST_F(GestureTest, ACrankTurnsItsHandle) {
    SceneObject& center = SceneObject::Create("Center");
    center.GetTransform().SetPosition({100, 0, 7});
    SceneObject& handle = SceneObject::Create("Handle");
    handle.GetTransform().SetPosition({150, 0, 3});
    WriteContent("Scenes/Mill.scene", R"(
        <Object name="Mill" position="100 0"><BoxCollider size="200 200 0"/>
          <CrankingBehaviour numRevolutionsToComplete="2" rotationDirection="COUNTER_CLOCKWISE" handle="Handle"
                             centerPositionAnchor="Center"/>
          <Object name="Center"/><Object name="Handle" position="50 0 3"/></Object>)");
    Scenes::Load("Mill", LoadMode::Additive);
    Step();
    SceneObject& mill = *Scenes::FindObject("Mill");
    auto& crank = *mill.GetComponent<CrankingBehaviour>();
    crank.RegisterObserver(m_Ear);
    Transform& turned = mill.FindChild("Handle")->GetTransform();
    Circle({100, 0}, 50, 0, 90, 10);
    EXPECT_NEAR(turned.GetPosition().y, 50.0f, 0.1f);
    EXPECT_NEAR(crank.CompletionRatio(), 0.125f, 0.001f);
    Circle({100, 0}, 50, 90, 0, 10);
    EXPECT_NEAR(turned.GetPosition().y, 50.0f, 0.1f) << "not back";
    EXPECT_EQ(m_Ear.Take(), "");
    Circle({100, 0}, 50, 0, 720, 10);
    EXPECT_EQ(m_Ear.Take(), "complete");
    EXPECT_EQ(turned.GetPosition().z, 3.0f);
    crank.Reset();
    Press({150, 0}, 1);
    Press({100, -50}, 2); // a palm
    Move({100, 50}, 1);
    EXPECT_GT(crank.CompletionRatio(), 0.0f) << "the finger at work keeps it";
    crank.Reset();
    StepSeconds(1);
    Press({100, 50}, 3);
    Move({150, 0}, 1);
    EXPECT_EQ(crank.CompletionRatio(), 0.0f) << "a new finger takes over from one that rests";
    StepSeconds(1);
    Move({100, 50}, 1);
    Move({50, 0}, 1);
    EXPECT_GT(crank.CompletionRatio(), 0.0f) << "and the old one has it again when it goes on";
}

TEST_F(GestureTest, ADraggedObjectKeepsItsGrabAndItsAxis) {
    SceneObject& object = MakeBox("Spoon", {0, 0, 5}, {100, 100});
    auto& touchable = object.AddComponent<TouchableObject>();
    Step();
    Draw({{10, 10}, {60, 110}});
    const Vector3 place = object.GetTransform().GetPosition();
    EXPECT_NEAR(Distance(place, Vector3(50, 100, 5)), 0.0f, 0.001f);
    touchable.SetActive(false);
    Draw({{50, 100}, {0, 0}});
    EXPECT_EQ(object.GetTransform().GetPosition(), place);
}

TEST_F(GestureTest, ADragEndsInItsZoneOrGoesBack) {
    WriteContent("Scenes/Grill.scene", R"(
        <Object name="Grill"><Object name="Food"><BoxCollider size="50 50 0"/><TouchController touchBehaviourType="Drag"/></Object>
          <Object name="Zone" position="300 0 8"><BoxCollider size="100 100 0"/></Object>
          <MovementController dragTarget="300 20 1" dragTargetCollider="Zone" touchController="Food"/></Object>)");
    Scenes::Load("Grill", LoadMode::Additive);
    Step();
    auto& movement = *Scenes::FindObject("Grill")->GetComponent<MovementController>();
    auto& food = *movement.GetTouchController();
    movement.SetTouchController(food);
    Draw({{0, 0}, {100, 0}});
    EXPECT_FALSE(food.IsActive());
    EXPECT_NEAR(food.GetTransform().GetPosition().z, -20.0f, 1.0f);
    StepSeconds(0.2f);
    EXPECT_TRUE(food.IsActive());
    EXPECT_EQ(food.GetTransform().GetPosition(), Vector3());

    Press({0, 0});
    Move({260, 0});
    Move({0, 300}); // too late: the zone has it
    StepSeconds(0.3f);
    EXPECT_EQ(food.GetTransform().GetPosition(), Vector3(300, 20, 1));
    Lift();
    EXPECT_FALSE(food.IsActive());
}

class PinchTest : public GestureTest {
protected:
    TransformableController& MakeSticker(Vector3 place) {
        auto& sticker = MakeBox("Sticker", place, {100, 100}).AddComponent<TransformableController>();
        sticker.RegisterObserver(m_Ear);
        Step();
        return sticker;
    }
};

TEST_F(PinchTest, TwoFingersScaleAndTurn) {
    auto& sticker = MakeSticker({});
    Press({0, 0}, 1);
    Press({200, 0}, 2); // beside it
    Step();
    Move({300, 0}, 2);
    Step();
    EXPECT_NEAR(sticker.GetTransform().GetLocalScale().x, 1.5f, 0.001f);
    Move({0, 300}, 2);
    Step();
    EXPECT_NEAR(sticker.GetTransform().GetLocalAngles().z, 90.0f, 0.01f);
    Move({0, 1200}, 2);
    Step();
    EXPECT_NEAR(sticker.GetTransform().GetLocalScale().x, 2.0f, 0.001f);
    EXPECT_NEAR(sticker.GetUnclampedScaleRatio(), 6.0f, 0.01f);
    Lift(2);
    EXPECT_FALSE(sticker.IsUsingTwoFingers());
    Move({50, 0}, 1);
    Step();
    EXPECT_NEAR(sticker.GetTransform().GetPosition().x, 50.0f, 0.01f);
    EXPECT_NEAR(sticker.GetTransform().GetLocalScale().x, 2.0f, 0.001f);
    Lift(1);
}

TEST_F(PinchTest, AThumbThatRestsPinchesNothingUntilItMoves) {
    auto& sticker = MakeSticker({});
    Press({300, 0}, 2); // it holds the tablet
    Press({0, 0}, 1);
    for (const float x : {50.0f, 100.0f}) {
        Move({x, 0}, 1);
        Move({300, x / 20}, 2);
    }
    Step();
    EXPECT_EQ(sticker.GetTransform().GetLocalScale().x, 1.0f);
    Move({340, 0}, 2);
    Step();
    Move({580, 0}, 2);
    Step();
    EXPECT_NEAR(sticker.GetTransform().GetLocalScale().x, 2.0f, 0.01f);
    Lift(2);
    Lift(1);
}

TEST_F(PinchTest, OneIsHeldAtATime) {
    auto& first = MakeSticker({-300, 0, 0});
    auto& second = MakeSticker({300, 0, 0});
    Press({-300, 0}, 1);
    Press({300, 0}, 2);
    second.Reset(); // lets go of nothing that it doesn't hold
    Lift(2);
    Press({300, 0}, 2);
    EXPECT_EQ(m_Ear.Take(), "0") << "only the first one has a finger";
    Lift(2);
    // Gone while it is held: the next one can be taken.
    DestroyNow(&first.GetObject());
    Step();
    Lift(1);
    Tap({300, 0}, 1);
    EXPECT_EQ(m_Ear.Take(), "0 2");
    EXPECT_TRUE(TakeProblems().empty());
}

} // namespace
