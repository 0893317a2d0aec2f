/*
 * Turns the knob of the oven's close-up with a simulated finger and checks where it stops and when
 * the timer counts as set; the last test heats and cools the oven itself. ShowKnob comes first, as
 * it makes the close-up that GetTurn reads, and after TurnFinger frames must pass for the knob to
 * follow. The mark lies 6 degrees on for each unit of bake duration, so 30 puts it at 180.
 */
#include "tests/support/TouchTest.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/ovens/BakingConventionnalTimerHandle.h"
#include "techniques/ovens/OvenConventionnal.h"
#include "techniques/ovens/OvenConventionnalCloseUp.h"
#include "tests/support/Ear.h"

using namespace Engine;
using Knob = BakingConventionnalTimerHandle;

namespace {

class OvenTest : public TouchTest {
protected:
    // Can be called again within a test, as it destroys the close-up before. The notices are
    // cleared after Init, so only what comes later counts.
    void ShowKnob(float bakeDuration) {
        if (m_CloseUp) DestroyNow(&m_CloseUp->GetObject());
        m_CloseUp = RecipeAssetsLoader::LoadAssetItem<OvenConventionnalCloseUp>("OvenCloseUp", "ApplianceTool");
        m_CloseUp->RegisterObserver(m_Ear);
        m_CloseUp->Init(bakeDuration);
        m_Ear.notices.clear();
        StepSeconds(1.0f);
    }
    // From the top, clockwise.
    void TurnFinger(float degrees) {
        Press({0, 200});
        // Sine goes to x and cosine to y, so 0 is the top and 90 is the right side, at (200, 0).
        Move(Vector2(std::sin(degrees * DegreesToRadians), std::cos(degrees * DegreesToRadians)) * 200.0f);
    }
    // The engine's z angle grows counterclockwise, hence the minus sign.
    float GetTurn() const { return FoldAngle(-m_CloseUp->GetObject().FindBelow("Grip")->GetTransform().GetAngles().z); }

    OvenConventionnalCloseUp* m_CloseUp = nullptr;
    Ear m_Ear;
};

TEST_F(OvenTest, AnglesAreFoldedIntoOneClockwiseTurn) {
    // Results lie above -360 and go up to 0: 450 is 90 past a full turn, and 90 - 360 = -270.
    // Halves go to the even whole number, so 1.5 becomes 2 and then -358, while 0.5 becomes 0.
    const float cases[][2] = {{10, -350}, {-90, -90}, {360, 0}, {-360, 0}, {450, -270}, {1.5f, -358}, {0.5f, 0}};
    for (const auto& [angle, standard] : cases)
        EXPECT_EQ(Knob::GetStandardAngle(angle), standard) << angle;
}

TEST_F(OvenTest, TheKnobReachesAndKeepsItsAngleAtAnyFrameRate) {
    for (const int rate : {15, 60, 144, 240, 600}) {
        const auto run = [&](int thirdsOfASecond) {
            // Each rate is divisible by 3, so the division loses no frame: a rate of 15 gives 5
            // frames for a third of a second.
            for (int frame = 0; frame < rate * thirdsOfASecond / 3; ++frame)
                m_Loop.Step(1.0 / rate);
        };
        ShowKnob(30.0f);
        TurnFinger(130.0f);
        const float before = GetTurn();
        run(1);
        EXPECT_NEAR(GetTurn() - before, Knob::ROTATION_SPEED / 3.0f, 0.1f) << rate;
        run(2);
        Lift();
        run(1);
        EXPECT_NEAR(GetTurn(), 130.0f, 0.01f) << rate;
    }
}

TEST_F(OvenTest, TheTimerIsSetOnlyWhenTheKnobIsLetGoOnItsMark) {
    // A duration of 15 has its mark at 90: with the finger 20 degrees short the knob stays at 70,
    // with 10 short it is drawn to 90. A finger beyond the mark leaves the knob on it, as 250 does
    // with the mark at 180. 75 is a turn and a quarter, so its mark is at 90 too, and 60 is a full
    // turn, so 0.
    const struct {
        float bakeDuration, finger, knob;
        bool isSet;
    } cases[] = {{15, 70, 70, false},  {15, 80, 90, true},  {30, 190, 180, true}, {30, 250, 180, true},
                 {30, -20, 180, true}, {75, 170, 90, true}, {60, 0, 0, true}};
    for (const auto& one : cases) {
        ShowKnob(one.bakeDuration);
        TurnFinger(one.finger);
        StepSeconds(1.5f);
        EXPECT_NEAR(GetTurn(), one.knob, 0.01f) << one.finger;
        EXPECT_TRUE(m_Ear.notices.empty());
        Lift();
        EXPECT_EQ(m_Ear.Count(Knob::events::TIMER_SET), one.isSet ? 1 : 0) << one.finger;
    }
}

TEST_F(OvenTest, AfterAQuickFingerTheKnobStillReachesTheMark) {
    // 340 is the same place as the -20 in the test above, which sets the timer after being held
    // for 1.5 seconds. Let go after 0.2 seconds, it must not.
    for (const auto& [finger, isSet] : {std::pair{100.0f, false}, {180.0f, true}, {200.0f, true}, {340.0f, false}}) {
        ShowKnob(30.0f);
        TurnFinger(finger);
        StepSeconds(0.2f);
        Lift();
        // The knob is still on its way, so letting go announces nothing yet.
        EXPECT_TRUE(m_Ear.notices.empty());
        StepSeconds(1.5f);
        EXPECT_EQ(m_Ear.Count(Knob::events::TIMER_SET), isSet ? 1 : 0) << finger;
    }
}

TEST_F(OvenTest, AMereTapSetsNoTimer) {
    // With 30 the mark is at the bottom, so the second tap hits it exactly and still must not
    // count.
    for (const Vector2 place : {Vector2(200, 0), {0, -200}, {-200, -60}}) {
        ShowKnob(30.0f);
        Tap(place);
        StepSeconds(2.0f);
        EXPECT_EQ(m_Ear.Count(Knob::events::TIMER_SET), 0) << place.y;
    }
}

TEST_F(OvenTest, TheKnobPointsAtTheFingerHoweverItCameThere) {
    ShowKnob(30.0f);
    Press({200, 0});
    StepSeconds(1.0f);
    // 4 up at a distance of 200 is about 1 degree, from 90 to 89.
    Move({200, 4});
    StepSeconds(1.0f);
    EXPECT_NEAR(GetTurn(), 89.0f, 0.5f) << "a tremble doesn't send it back";
}

TEST_F(OvenTest, ItCoolsDownWhateverItIsToldAndSaysSoOnce) {
    auto& oven = *RecipeAssetsLoader::LoadAssetItem<OvenConventionnal>("ConvectionOven", "ApplianceTool");
    const auto& heat = *oven.GetObject().FindBelow("Heat")->GetComponent<ZuvekSprite>();
    oven.RegisterObserver(m_Ear);
    Step();
    oven.Init(30.0f);
    oven.UpdateRatio(0.25f);
    EXPECT_EQ(heat.GetColor().a, 0.25f);
    // A quarter of the bake is over, so 180 - 45 = 135 degrees clockwise are left, which the
    // engine gives as 360 - 135 = 225.
    EXPECT_NEAR(oven.GetObject().FindBelow("Grip")->GetTransform().GetAngles().z, 225.0f, 0.01f);
    oven.End();
    StepSeconds(1.0f);
    // This comes while the oven cools, so the full heat it asks for must not show.
    oven.UpdateRatio(1.0f);
    EXPECT_LT(heat.GetColor().a, 0.5f);
    EXPECT_TRUE(m_Ear.notices.empty());
    StepSeconds(2.0f);
    EXPECT_EQ(m_Ear.Count(OvenConventionnal::eOvenConventionnalEvent::COOLDOWN_ENDED), 1);
}

} // namespace
