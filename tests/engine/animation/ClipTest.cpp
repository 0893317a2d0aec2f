/*
 * Plays clips written as XML on an object from a scene and checks the pose, the fields and the
 * events frame by frame. The fixture registers Lamp, adds Animation to the loop, writes the clips
 * and the scene, and then loads the scene, which needs all of these in place. ClipPlayer drives
 * the object, its child "Lid" and the Lamp, whose Hear method collects the events. The first step
 * after Play shows the clip's start, so n frames of progress take n + 1 steps, at 60 frames a
 * second.
 */
#include "tests/support/EngineTest.h"

#include "engine/animation/Animation.h"
#include "engine/animation/ClipFile.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tweens.h"

using namespace Engine;

namespace {

class Lamp : public Component {
public:
    // Clips and events reach the lamp through these names. The text field is listed too, but a
    // clip can't play it, which the test of broken clips relies on.
    static void Describe(Class<Lamp>& type) {
        type.Field("color", &Lamp::m_Color).Property("power", &Lamp::GetPower, &Lamp::SetPower);
        type.Field("text", &Lamp::m_Text).Method("Hear", &Lamp::Hear);
    }
    float GetPower() const { return m_Power; }
    void SetPower(float power) { m_Power = power; }
    void Hear(std::string text) {
        m_Heard += text;
        // Runs after the text was added, so the callback can decide by what has been heard so far.
        // It may destroy this lamp, so nothing may follow it here.
        if (m_OnHeard) m_OnHeard();
    }

    Color m_Color;
    float m_Power = 0.0f;
    std::string m_Text, m_Heard;
    std::function<void()> m_OnHeard;
};

class ClipTest : public EngineTest {
protected:
    ClipTest() {
        ClassRegistry().Add<Lamp>("Lamp");
        m_Loop.Add(std::make_unique<Animation>());
        // The height rises by one per frame, so it can be read as a frame count. The events are
        // out of order on purpose: "c" is written before "b" but belongs after it.
        WriteContent("Clips/Rise.clip", R"(
            <Clip>
              <Object position="0: 0 0; 1: 0 60" rotation="0: 0; 1: 720">
                <Lamp color="0: #000000; 0.5: #ff0000" power="0.5: 1; 1: 3"/>
                <Object name="Lid" active="0: false; 0.5: true; 1: true"/>
              </Object>
              <Event time="0" method="Hear" text="a"/><Event time="1" method="Hear" text="c"/>
              <Event time="0.5" method="Hear" text="b"/>
            </Clip>)");
        WriteContent("Clips/Turn.clip", R"(
            <Clip length="0.5" loops="true"><Object scale="0: 1; 0.5: 2"/><Event time="0.25" method="Hear" text="t"/></Clip>)");
        WriteContent("Scenes/Room.scene", R"(
            <Object name="Room" position="5 5 -7"><Lamp/>
              <ClipPlayer clips="Clips/Rise, Clips/Turn" playsAutomatically="false"/><Object name="Lid"/></Object>)");
        Scenes::Load("Room", LoadMode::Additive);
        Step();
        m_Room = Scenes::FindObject("Room");
        m_Player = m_Room->GetComponent<ClipPlayer>();
        m_Lamp = m_Room->GetComponent<Lamp>();
        // Takes the list of problems as well, so that what a test finds there later comes from the
        // test itself.
        EXPECT_TRUE(TakeProblems().empty());
    }
    float GetHeight() const { return m_Room->GetTransform().GetLocalPosition().y; }

    SceneObject* m_Room;
    ClipPlayer* m_Player;
    Lamp* m_Lamp;
};

TEST_F(ClipTest, DrivesPlacesSwitchesAndFields) {
    SceneObject& lid = *m_Room->GetChild(0);
    m_Player->Play();
    Step();
    EXPECT_EQ(m_Room->GetTransform().GetLocalPosition(), Vector3(0, 0, -7)) << "what the file leaves out stays";
    EXPECT_FALSE(lid.IsActive());
    EXPECT_EQ(m_Lamp->m_Power, 1.0f) << "before the first key";
    // A quarter of a second: height 15, 720 degrees times 0.25 is 180, and the red is halfway to
    // its key at 0.5.
    Step(15);
    EXPECT_NEAR(GetHeight(), 15.0f, 0.01f);
    EXPECT_NEAR(m_Room->GetTransform().GetLocalAngles().z, 180.0f, 0.1f);
    EXPECT_NEAR(m_Lamp->m_Color.r, 0.5f, 0.001f);
    // Now at 0.75 seconds, halfway between the keys of the power: 1 + (3 - 1) * 0.5 is 2.
    Step(30);
    EXPECT_TRUE(lid.IsActive());
    EXPECT_NEAR(m_Lamp->m_Power, 2.0f, 0.001f);
    EXPECT_TRUE(m_Player->IsPlaying("Rise"));
    // Step 62 in all, past the last frame. The clip has ended and its time is back at 0, though
    // the pose is not.
    Step(16);
    EXPECT_FALSE(m_Player->IsPlaying());
    EXPECT_EQ(GetHeight(), 60.0f) << "the last pose stays";
    EXPECT_EQ(m_Player->GetState("Rise")->GetTime(), 0.0f);
    EXPECT_EQ(m_Lamp->m_Heard, "abc");
}

TEST_F(ClipTest, RunsBackwardsStandsStillAndLoops) {
    ClipState& rise = *m_Player->GetState("Rise");
    // With a negative speed Play begins at the clip's end, so the first frame shows height 60.
    rise.SetSpeed(-1.0f);
    m_Player->Play("Rise");
    Step();
    EXPECT_EQ(GetHeight(), 60.0f);
    Step(30);
    EXPECT_NEAR(GetHeight(), 30.0f, 0.01f);
    rise.SetSpeed(0.0f);
    Step(30);
    // A speed of zero holds the clip without ending it.
    EXPECT_TRUE(m_Player->IsPlaying());
    rise.SetTime(1.0f);
    Step(3);
    EXPECT_EQ(GetHeight(), 60.0f) << "a clip set to its length stays there";

    m_Lamp->m_Heard.clear();
    m_Player->Play("Turn");
    // Starting another clip ends the one before and rewinds it.
    EXPECT_FALSE(m_Player->IsPlaying("Rise"));
    EXPECT_EQ(rise.GetTime(), 0.0f);
    // One step shows the start, 90 frames make three rounds of 0.5 seconds, and 7 are left over.
    // The event at 0.25 is due on frame 15 of a round, so the fourth round has not reached it.
    Step(1 + 30 * 3 + 7);
    EXPECT_EQ(m_Lamp->m_Heard, "ttt");
    EXPECT_NEAR(m_Player->GetCurrent()->GetTime(), 7.0f / 60.0f, 0.001f);
}

TEST_F(ClipTest, AQueuedClipFollows) {
    m_Player->Play("Rise");
    m_Player->PlayQueued("Turn");
    StepSeconds(0.5f);
    EXPECT_TRUE(m_Player->IsPlaying("Rise"));
    // 1.2 seconds in all: Rise ended at 1 and Turn took over by itself.
    StepSeconds(0.7f);
    EXPECT_TRUE(m_Player->IsPlaying("Turn"));
}

TEST_F(ClipTest, FrozenByThePauseItStillPlays) {
    m_Player->Play("Rise");
    Step(16);
    m_Player->SetEnabled(false);
    // While the component is off the clip's time stands still but it counts as playing; 15 more
    // frames then lead from height 15 to 30.
    Step(100);
    EXPECT_TRUE(m_Player->IsPlaying());
    EXPECT_NEAR(GetHeight(), 15.0f, 0.01f);
    m_Player->SetEnabled(true);
    Step(15);
    EXPECT_NEAR(GetHeight(), 30.0f, 0.01f);
}

TEST_F(ClipTest, WhatBeginsAfterTheClipsHaveRunIsNotDrawnInItsRestingPose) {
    Tweens::Move(*m_Room, {.position = {},
                           .time = 0.0f,
                           .onComplete = "Hear",
                           .onCompleteTarget = m_Room,
                           .onCompleteParams = std::string("x")});
    // The tween's completion calls Hear, and from there the clip starts in a frame whose clips
    // were already moved on. Play has to apply the first pose at once, or the power of 9 would be
    // drawn for a frame.
    m_Lamp->m_OnHeard = [&] { m_Player->Play("Rise"); };
    m_Lamp->m_Power = 9.0f;
    Step(2);
    EXPECT_EQ(m_Lamp->m_Power, 1.0f);
    EXPECT_EQ(m_Lamp->m_Heard, "x") << "its events begin with the next frame";
}

TEST_F(ClipTest, EventsMayChangeWhatPlays) {
    // The first change comes from inside an event of Rise at 0.5, so "c" must not be heard any
    // more. The second destroys the room, with player and lamp, from inside an event of Turn. The
    // player has to stop its work at that point, and the lambda must not use m_Lamp afterwards.
    m_Lamp->m_OnHeard = [&] {
        if (m_Lamp->m_Heard == "ab") m_Player->Play("Turn");
        if (m_Lamp->m_Heard == "abt") DestroyNow(m_Room);
    };
    m_Player->Play("Rise");
    StepSeconds(2.0f);
    EXPECT_FALSE(Scenes::FindObject("Room"));
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ClipTest, BrokenClipsAreExplained) {
    const std::pair<const char*, const char*> cases[] = {
        {"<Clip><Object>\n<Lamp colour='0: 1'/></Object></Clip>", ":2: \"0: 1\" - Lamp has no field 'colour'"},
        {"<Clip><Object><Lamp text='0: a'/></Object></Clip>", "the field 'text' can't be played"},
        {"<Clip><Object position='0 0; 1 1'/></Clip>", "expected values behind their times"},
        {"<Clip><Object position='1: 0 0; 0: 1 1'/></Clip>", "the times must not run back"},
        {"<Clip><Object position='0: up'/></Clip>", "expected 2 or 3 numbers between blanks"},
        {"<Clip ease='Fast'/>", "expected one of Linear"},
        {"<Clip><Object name='A' layer='3'/></Clip>", "an object's 'layer' can't be played"},
        {"<Clip><Object></Clip>", "broken XML"},
    };
    for (const auto& [file, error] : cases) {
        WriteContent("Clips/Broken.clip", file);
        auto errors = ClipFile::Check(m_Folder + "/Clips/Broken.clip");
        ASSERT_EQ(errors.size(), 1u) << file;
        EXPECT_NE(errors[0].find(error), std::string::npos) << errors[0];
    }
}

} // namespace
