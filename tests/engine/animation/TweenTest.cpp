/*
 * Moves, turns, shakes and counts with tweens while the loop runs, and checks values, completion
 * calls and what happens when a tween is replaced, stopped or loses its object. The fixture
 * registers Hearer first, as tweens call OnDone and OnNumber by their names, and adds Animation to
 * the loop so that they advance. Tweens works on scene objects, while FloatTweens passes plain
 * numbers to callbacks that belong to an owner.
 */
#include "tests/support/EngineTest.h"

#include "engine/animation/Animation.h"
#include "engine/animation/FloatTweens.h"
#include "engine/animation/Tweens.h"

using namespace Engine;

namespace {

class Hearer : public Component {
public:
    static void Describe(Class<Hearer>& type) {
        type.Method("OnDone", &Hearer::OnDone).Method("OnNumber", &Hearer::OnNumber);
    }
    void OnDone(SceneObject* what) {
        ++m_Done;
        m_What = what;
        // Noted during the call, so a test can tell whether the end value was already in place by
        // then.
        m_Place = GetTransform().GetPosition();
        // Emptied before it is called, so it runs once. The function is held by a temporary
        // meanwhile, and may set m_Next anew.
        if (m_Next) std::exchange(m_Next, nullptr)();
    }
    void OnNumber(float number) { m_Numbers.push_back(number); }

    int m_Done = 0;
    SceneObject* m_What = nullptr;
    Vector3 m_Place;
    std::function<void()> m_Next;
    std::vector<float> m_Numbers;
};

class TweenTest : public EngineTest {
protected:
    TweenTest() {
        ClassRegistry().Add<Hearer>("Hearer");
        m_Loop.Add(std::make_unique<Animation>());
        m_Object = &SceneObject::Create("Spoon");
        m_Hearer = &m_Object->AddComponent<Hearer>();
    }
    Vector3 GetPlace() const { return m_Object->GetTransform().GetPosition(); }

    SceneObject* m_Object;
    Hearer* m_Hearer;
};

TEST_F(TweenTest, MovesBySpeedOrTimeAndTellsAfterwards) {
    // A distance of 100 at speed 100 takes one second, so it is halfway after 0.5.
    Tweens::Move(*m_Object,
                 {.position = {100, 0, 3}, .speed = 100, .onComplete = "OnDone", .onCompleteParams = m_Object});
    StepSeconds(0.5f);
    EXPECT_NEAR(GetPlace().x, 50.0f, 2.0f);
    EXPECT_EQ(m_Hearer->m_Done, 0);
    StepSeconds(0.6f);
    EXPECT_EQ(m_Hearer->m_Place, Vector3(100, 0, 3)) << "the end value is written before the call";
    EXPECT_EQ(m_Hearer->m_What, m_Object);

    // To where it is: told in a later frame all the same, and the call may start the next one.
    m_Hearer->m_Next = [&] { Tweens::Move(*m_Object, {.position = {0, 0, 3}, .time = 0.2f, .onComplete = "OnDone"}); };
    Tweens::Move(*m_Object, {.position = {100, 0, 3}, .speed = 700, .onComplete = "OnDone"});
    EXPECT_EQ(m_Hearer->m_Done, 1);
    Step();
    EXPECT_EQ(m_Hearer->m_Done, 1);
    // With no distance to go the tween still takes a second frame to end. Its call starts the move
    // of 0.2 seconds that brings the count to 3 below.
    Step();
    EXPECT_EQ(m_Hearer->m_Done, 2);
    StepSeconds(0.3f);
    EXPECT_EQ(m_Hearer->m_Done, 3);
    EXPECT_EQ(GetPlace(), Vector3(0, 0, 3));
}

TEST_F(TweenTest, ANewMoveReplacesTheOldAndTurningGoesOn) {
    Tweens::Move(*m_Object, {.position = {100, 0}, .onComplete = "OnDone"});
    Tweens::Rotate(*m_Object, {.rotation = {0, 0, 350}, .time = 1, .onComplete = "OnDone"});
    StepSeconds(0.5f);
    // From 0 to 350 the short way is 10 degrees back; half of that is -5, which reads as 355.
    EXPECT_NEAR(m_Object->GetTransform().GetAngles().z, 355.0f, 0.5f) << "the short way";
    Tweens::Move(*m_Object, {.position = {0, 50}, .time = 0.1f});
    StepSeconds(1.0f);
    EXPECT_EQ(GetPlace(), Vector3(0, 50, 0));
    // Just the rotation reports. The first move was replaced and its completion call is dropped,
    // while the rotation is of another kind and goes on.
    EXPECT_EQ(m_Hearer->m_Done, 1);
}

TEST_F(TweenTest, ShakesLeaveNoTrace) {
    Transform& transform = m_Object->GetTransform();
    transform.SetPosition({10, 20, 30});
    Tweens::ShakePosition(*m_Object, {.amount = {5, 5, 0}, .time = 0.8f, .name = "Inactivity", .onComplete = "OnDone"});
    Tweens::PunchScale(*m_Object, {.amount = {0.5f, 0.5f, 0}, .time = 0.8f, .name = "Inactivity"});
    Step(5);
    EXPECT_NE(GetPlace(), Vector3(10, 20, 30));
    EXPECT_NE(transform.GetLocalScale(), Vector3(1, 1, 1));
    // Both share one name and end together. What they added is taken out at once, and a tween that
    // was stopped does not report completion.
    Tweens::StopNamed("Inactivity");
    EXPECT_EQ(GetPlace(), Vector3(10, 20, 30));
    EXPECT_EQ(transform.GetLocalScale(), Vector3(1, 1, 1));
    EXPECT_EQ(m_Hearer->m_Done, 0);

    // Beside a move, and dragged away meanwhile.
    Tweens::ShakePosition(*m_Object, {.amount = {5, 5, 0}, .time = 0.5f});
    Tweens::Move(*m_Object, {.position = {0, 0, 0}, .time = 0.3f});
    StepSeconds(0.4f);
    // The move is over after 0.3 seconds but the shake still runs until 0.5. At its end it may
    // take out just its own offset; going back to the place where it began would undo this
    // position.
    transform.SetPosition({70, 70, 0});
    StepSeconds(0.4f);
    EXPECT_EQ(GetPlace(), Vector3(70, 70, 0));
}

TEST_F(TweenTest, FollowsAPathFromItsFirstPoint) {
    Tweens::MoveAlong(*m_Object, {.path = {{50, 0}, {100, 0}, {150, 0}}, .speed = 100, .onComplete = "OnDone"});
    Step();
    // The object jumps from 0 to the first point, and the way there does not count: 100 units are
    // left, which take one second. After 0.75 it is at 50 + 75.
    EXPECT_EQ(GetPlace(), Vector3(50, 0, 0));
    StepSeconds(0.75f);
    EXPECT_NEAR(GetPlace().x, 125.0f, 1.0f);
    StepSeconds(0.5f);
    EXPECT_EQ(GetPlace(), Vector3(150, 0, 0));
    EXPECT_EQ(m_Hearer->m_Done, 1);
}

TEST_F(TweenTest, NumbersRunBackAndForth) {
    // One way is 0.3 at speed 3, so 0.1 seconds or 6 frames. In 200 frames it meets both ends many
    // times and reports one number in each frame.
    Tweens::Change(*m_Object, {.from = 1, .to = 1.3f, .speed = 3, .runsBackAndForth = true, .onUpdate = "OnNumber"});
    Step(200);
    auto [low, high] = std::minmax_element(m_Hearer->m_Numbers.begin(), m_Hearer->m_Numbers.end());
    EXPECT_EQ(m_Hearer->m_Numbers.size(), 200u);
    EXPECT_NEAR(*low, 1.0f, 0.001f);
    EXPECT_NEAR(*high, 1.3f, 0.001f);
    Tweens::Stop(*m_Object);
    Step();
    EXPECT_EQ(m_Hearer->m_Numbers.size(), 200u);
    EXPECT_FALSE(Tweens::IsRunning(*m_Object));
}

TEST_F(TweenTest, GoneTargetsAreDropped) {
    SceneObject& other = SceneObject::Create("Other");
    Tweens::Move(*m_Object, {.position = {9, 9}, .time = 0.1f, .onComplete = "OnDone", .onCompleteTarget = &other});
    Step();
    // The target of the completion call goes while the move is on its way, and further down the
    // moving object itself. Neither may lead to a call on something destroyed or to a reported
    // problem.
    Destroy(&other);
    StepSeconds(0.2f);
    Tweens::Move(*m_Object, {.position = {0, 0}, .time = 0.1f});
    Step();
    Destroy(m_Object);
    StepSeconds(0.2f);
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(TweenTest, FloatsBelongToTheirOwnerAndPauseTogether) {
    float value = -1.0f;
    int completed = 0;
    Callback<float> step(m_Hearer, [&](float now) { value = now; });
    Callback<> done(m_Hearer, [&] { ++completed; });
    // A length of zero skips the values between: the next frame passes the end value 7 and
    // completes.
    FloatTweens::Start(*m_Hearer, 3, 7, 0, Ease::QuadIn, step, done);
    Step();
    EXPECT_EQ(value, 7.0f);
    EXPECT_EQ(completed, 1);
    FloatTweens::Start(*m_Hearer, 0, 1, 1, Ease::QuadOut, step, done);
    StepSeconds(0.5f);
    // Halfway, QuadOut gives 1 - 0.5 * 0.5, so 0.75.
    EXPECT_NEAR(value, 0.75f, 0.001f);
    // Pausing holds the tweens that run at this moment. One started afterwards runs on, so its
    // value reaches 1 while the other stays at 0.75.
    FloatTweens::PauseAll();
    float later = 0.0f;
    FloatTweens::Start(*m_Object, 0, 1, 1, Ease::Linear, {m_Object, [&](float now) { later = now; }});
    StepSeconds(5);
    EXPECT_NEAR(value, 0.75f, 0.001f);
    EXPECT_EQ(later, 1.0f) << "a button of the pause's own panel";
    FloatTweens::ResumeAll();
    // Resumed and then stopped through its owner, the tween neither goes on nor completes. Its
    // callbacks refer to variables of this test, so it must not outlive them.
    FloatTweens::Stop(*m_Hearer);
    StepSeconds(1);
    EXPECT_EQ(completed, 1);
}

} // namespace
