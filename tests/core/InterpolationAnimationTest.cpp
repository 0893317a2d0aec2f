/*
 * Moves, turns and scales objects over time and checks where they are after a number of frames and
 * when the owner hears of the end. Animate prepares a linear animation with m_Owner as listener,
 * and nothing moves until StartAnimation is called and frames are stepped. A step is a sixtieth of
 * a second, so a way of 60 in one second makes one unit a frame. The owner collects the names of
 * finished objects in completed, which shows their order as well.
 */
#include "core/timing/InterpolationAnimation.h"
#include "RegisterGame.h"
#include "core/pause/PauseManager.h"
#include "tests/support/EngineTest.h"

using namespace Engine;
using Ease = InterpolationAnimation::EaseInOutType;

namespace {

struct Owner : Object {
    void OnComplete(SceneObject& object) { completed += object.GetName(); }
    std::string completed;
};

class InterpolationAnimationTest : public EngineTest {
protected:
    InterpolationAnimationTest() { RegisterGame(); }

    InterpolationAnimation& Animate(SceneObject& object, Vector3 position, Vector3 angles, float seconds,
                                    bool canPause = true) {
        return InterpolationAnimation::InterpolateObject(object, position, angles, {1, 1, 1}, seconds, Ease::Linear,
                                                         {&m_Owner, &Owner::OnComplete}, canPause);
    }
    Owner m_Owner;
};

TEST_F(InterpolationAnimationTest, GlidesTheShortWayAndEndsOnItsTarget) {
    SceneObject& pot = SceneObject::Create("pot");
    Transform& place = pot.GetTransform();
    place.SetLocalAngles({0, 0, 350});
    Animate(pot, {60, 0, 0}, {0, 0, 10}, 1.0f).StartAnimation();
    EXPECT_EQ(place.GetLocalPosition().x, 0.0f);
    Step(30);
    EXPECT_NEAR(place.GetLocalPosition().x, 30.0f, 0.01f);
    // The way from 350 to 10 leads over 360 and is 20 degrees long, so half of it ends at 0. The
    // angle may be read as 0 or as nearly 360, hence the comparison by difference.
    EXPECT_NEAR(std::abs(AngleBetween(0, place.GetLocalAngles().z)), 0.0f, 0.01f);
    Step(30);
    // The 60 frames are over, but the end is only reported in one of the next two.
    EXPECT_EQ(m_Owner.completed, "");
    Step(2);
    EXPECT_EQ(place.GetLocalPosition(), Vector3(60, 0, 0));
    EXPECT_EQ(m_Owner.completed, "pot");
    // Nothing of the finished animation may stay behind among the children of the object.
    EXPECT_EQ(pot.CountChildren(), 0);
}

TEST_F(InterpolationAnimationTest, NoLengthStillCompletesInALaterFrame) {
    SceneObject& pot = SceneObject::Create("pot");
    Animate(pot, {5, 0, 0}, {}, 0.0f).StartAnimation();
    // Even with no time to fill, the owner isn't called from inside StartAnimation, so a caller
    // can finish its own work first.
    EXPECT_EQ(m_Owner.completed, "");
    Step(2);
    EXPECT_EQ(m_Owner.completed, "pot");
    EXPECT_EQ(pot.GetTransform().GetLocalPosition().x, 5.0f);
}

TEST_F(InterpolationAnimationTest, ThePauseHoldsWhatCanPauseAndWhatHadStarted) {
    SceneObject &held = SceneObject::Create("held"), &free = SceneObject::Create("free"),
                &panel = SceneObject::Create("panel");
    Animate(held, {60, 0, 0}, {}, 1.0f).StartAnimation();
    Animate(free, {60, 0, 0}, {}, 1.0f, false).StartAnimation();
    Step(10);
    PauseManager::Instance().Pause();
    // It could be paused, but it starts when the pause is already on, so it runs: a pause holds
    // only what was under way when it began.
    Animate(panel, {60, 0, 0}, {}, 0.5f).StartAnimation();
    Step(70);
    EXPECT_NEAR(held.GetTransform().GetLocalPosition().x, 10.0f, 0.01f);
    // panel needs about 30 frames and free has 50 left, which gives this order.
    EXPECT_EQ(m_Owner.completed, "panelfree");
    PauseManager::Instance().Resume();
    // held has 50 of its 60 frames to go, and the rest leaves room for the late report.
    Step(55);
    EXPECT_EQ(m_Owner.completed, "panelfreeheld");
}

TEST_F(InterpolationAnimationTest, StoppedOrDestroyedOnTheWay) {
    SceneObject& pot = SceneObject::Create("pot");
    auto& quiet = Animate(pot, {60, 0, 0}, {}, 1.0f);
    quiet.StartAnimation();
    Step(30);
    quiet.StopAnimation(false);
    // It has already stopped, so asking for the report now has no effect.
    quiet.StopAnimation(true);
    EXPECT_EQ(m_Owner.completed, "");
    Step(5);
    EXPECT_NEAR(pot.GetTransform().GetLocalPosition().x, 30.0f, 0.01f);

    auto& told = Animate(pot, {60, 0, 0}, {}, 1.0f);
    told.StartAnimation();
    told.StopAnimation(true);
    // Stopping with true tells the owner at once, without another frame.
    EXPECT_EQ(m_Owner.completed, "pot");

    Animate(pot, {0, 0, 0}, {}, 1.0f).StartAnimation();
    Step(10);
    SceneObject& copy = pot.Copy();
    Destroy(&pot);
    Step(70);
    // Neither the destroyed pot nor its copy reports an end, so the name from before stays the
    // only one.
    EXPECT_EQ(m_Owner.completed, "pot");
    EXPECT_EQ(copy.CountChildren(), 0) << "an animation has nothing to do in a copy";
}

TEST_F(InterpolationAnimationTest, InTheWorldItIgnoresTheParent) {
    SceneObject& parent = SceneObject::Create("parent");
    parent.GetTransform().SetLocalPosition({100, 0, 0});
    SceneObject& child = SceneObject::Create("child", &parent);
    auto& animation = Animate(child, {10, 0, 0}, {}, 0.1f);
    animation.SetLocal(false);
    animation.StartAnimation();
    Step(10);
    // The target 10 is a place in the world, and under a parent at 100 that is -90.
    EXPECT_NEAR(child.GetTransform().GetLocalPosition().x, -90.0f, 0.01f);
}

TEST_F(InterpolationAnimationTest, Easing) {
    struct Case {
        float start, end, current;
        Ease type;
        float ratio;
    };
    // Halfway, at 0.5, Expo gives the square 0.25, Cubique the cube 0.125 and QuadEaseOut 1 - 0.25
    // = 0.75. Values outside the range are held at 0 or 1. A current below start gives 0 even if
    // end is lower still, as in the last case.
    const Case cases[] = {
        {0, 2, 1, Ease::Linear, 0.5f},    {0, 2, 1, Ease::Quad, 0.5f},         {0, 2, 1, Ease::Expo, 0.25f},
        {0, 2, 1, Ease::Cubique, 0.125f}, {0, 2, 1, Ease::QuadEaseOut, 0.75f}, {0, 2, 3, Ease::Cubique, 1.0f},
        {0, 2, -1, Ease::Quad, 0.0f},     {2, 0, 3, Ease::Linear, 1.0f},       {2, 0, 1, Ease::Linear, 0.0f},
    };
    for (const Case& one : cases)
        EXPECT_NEAR(InterpolationAnimation::GetInterpolationRatio(one.start, one.end, one.current, one.type), one.ratio,
                    1e-6f)
            << one.current << " by " << int(one.type);
    // The first angle is shifted by full turns until it is nearest to the second: 350 becomes -10,
    // which is 20 degrees from 10 instead of 340.
    EXPECT_EQ(InterpolationAnimation::GetUniversalAngle(350, 10), -10.0f);
    EXPECT_EQ(InterpolationAnimation::GetUniversalAngle(10, 350), 370.0f);
    EXPECT_EQ(InterpolationAnimation::GetUniversalAngle(-30, 20), 330.0f - 360.0f);
}

} // namespace
