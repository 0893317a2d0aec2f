/*
 * Plays flashes, confetti and looping animations through simulated time and checks when each tells
 * of its stages. Callbacks and notices are tied to one listener owned by the fixture, and stepping
 * the loop is what moves an effect from one stage to the next. The checks therefore depend on the
 * order of play, step and look, and on how much time each step covers.
 */
#include "tests/support/EngineTest.h"

#include "RegisterGame.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/Animation.h"
#include "engine/base/Value.h"
#include "engine/data/Template.h"
#include "graphics/animations/CycleAnimation.h"
#include "graphics/effects/Confetti.h"
#include "graphics/effects/ConfettiMaker.h"
#include "graphics/effects/Flash.h"
#include "tests/support/Ear.h"

using namespace Engine;

namespace {

class EffectsTest : public EngineTest {
protected:
    EffectsTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<Animation>());
    }

    Ear m_Ear;
};

TEST_F(EffectsTest, AFlashWhoseEndStartsTheNextOneIsNotForgotten) {
    auto& flash = SceneObject::Create("Flash").AddComponent<Flash>();
    std::string told;
    flash.Play({&m_Ear,
                [&] {
                    told += "a";
                    flash.Play({&m_Ear, [&] { told += "b"; }}, {&m_Ear, [&] {
                                                                    told += "c";
                                                                    flash.Play({&m_Ear, [&] { told += "d"; }});
                                                                }});
                }},
               {&m_Ear, [&] { told += "never"; }});
    StepSeconds(0.6f);
    EXPECT_EQ(told, "a");
    StepSeconds(0.5f);
    EXPECT_EQ(told, "ab");
    StepSeconds(1.0f);
    EXPECT_EQ(told, "abc");
    StepSeconds(0.6f);
    EXPECT_EQ(told, "abcd");
    flash.Play({&m_Ear, [&] { told += "stopped"; }});
    // Stopping discards the waiting callback, so a full second later nothing has been added.
    flash.Stop();
    StepSeconds(1.0f);
    EXPECT_EQ(told, "abcd");
}

TEST_F(EffectsTest, ConfettiFallsHangsInThePauseAndTellsOfItsEnd) {
    WriteContent("Templates/Piece.template", "<Object name='Piece'><MeshRenderer/><Confetti/></Object>");
    WriteContent("Templates/Maker.template", "<Object name='Maker'><BoxCollider size='100 300 0'/><ConfettiMaker "
                                             "confettiTemplates='Templates/Piece' randomColors='#ff0000'/></Object>");
    auto& maker = *Resources::Load<Template>("Templates/Maker")->Make().GetComponent<ConfettiMaker>();
    maker.RegisterObserver(m_Ear);
    auto countFalling = [] { return Scenes::FindAll<Confetti>().size(); };
    Step();
    EXPECT_EQ(countFalling(), 0u);
    maker.Begin();
    Step(20);
    EXPECT_EQ(countFalling(), 10u) << "every second frame";

    PauseManager::Instance().Pause();
    // Kept from before the next frames: during the pause y must stay at this value while z grows,
    // and after resuming z must come back to it.
    const Vector3 place = Scenes::FindFirst<Confetti>()->GetTransform().GetPosition();
    Step(20);
    EXPECT_EQ(countFalling(), 10u);
    EXPECT_EQ(Scenes::FindFirst<Confetti>()->GetTransform().GetPosition().y, place.y);
    EXPECT_GT(Scenes::FindFirst<Confetti>()->GetTransform().GetPosition().z, place.z) << "it covers the pause's panel";
    PauseManager::Instance().Resume();
    Step();
    EXPECT_EQ(Scenes::FindFirst<Confetti>()->GetTransform().GetPosition().z, place.z);

    // Ending only stops new pieces. After 0.3 seconds some still fall and nothing has been told;
    // the single notice is there once the last piece is gone.
    maker.End();
    StepSeconds(0.3f);
    EXPECT_GT(countFalling(), 0u);
    EXPECT_TRUE(m_Ear.notices.empty());
    StepSeconds(1.0f);
    EXPECT_EQ(countFalling(), 0u);
    EXPECT_EQ(m_Ear.notices.size(), 1u);
}

TEST_F(EffectsTest, ACycleGoesRoundUntilItIsStopped) {
    // The atlas used below isn't written by the test, so tests/data joins the folders that are
    // searched.
    auto folders = Resources::GetFolders();
    folders.push_back("tests/data");
    Resources::SetFolders(folders);
    WriteContent("Templates/Milk.template", R"(
        <Object name="Milk" active="false"><ZuvekSpriteAnimationData><animationClips>
            <Item clipName="start" wrapMode="ONCE" FPS="10" spriteAtlas="atlas/Sample" spriteNames="Leaf2, Leaf10"/>
            <Item clipName="cycle" wrapMode="LOOP" FPS="10" spriteAtlas="atlas/Sample" spriteNames="Leaf2, Leaf10"/>
            <Item clipName="end" wrapMode="ONCE" FPS="10" spriteAtlas="atlas/Sample" spriteNames="Leaf2, Leaf10"/>
          </animationClips></ZuvekSpriteAnimationData>
          <ZuvekAnimatedSprite atlasData="atlas/Sample" animationData="Milk"/><ZuvekCycleAnimation/></Object>)");
    WriteContent("Clips/Pour/start.clip", "<Clip length='0.2'><Object position='0: 0 0; 0.2: 0 5'/></Clip>");
    WriteContent("Clips/Pour/cycle.clip",
                 "<Clip length='0.2' loops='true'><Object position='0: 0 0; 0.2: 0 5'/></Clip>");
    WriteContent("Templates/Cream.template", R"(
        <Object name="Cream" active="false"><ClipPlayer playsAutomatically="false" clips="Clips/Pour/start, Clips/Pour/cycle"/>
          <EngineCycleAnimation/></Object>)");
    using enum CycleAnimation::eState;
    // One set of checks runs over both kinds of cycle, the one made of sprite frames and the one
    // made of clips, through their common base. Both have a start stage of 0.2 seconds: two frames
    // at 10 a second, or a clip of that length.
    for (const char* name : {"Templates/Milk", "Templates/Cream"}) { // the second one has no end to play
        SCOPED_TRACE(name);
        SceneObject& object = Resources::Load<Template>(name)->Make();
        auto& cycle = *object.GetComponent<CycleAnimation>();
        cycle.RegisterObserver(m_Ear);
        // The second round plays the same object again after it has switched itself off, so Play
        // must also bring it back to life. Notices are cleared first to count each round alone.
        for (float stopAfter : {0.1f, 1.0f}) { // in the midst of the first stage, and of the second
            m_Ear.notices.clear();
            cycle.Play();
            EXPECT_TRUE(object.IsActive());
            StepSeconds(stopAfter);
            // After 0.1 seconds the start stage is still running and nothing is told; after 1.0 it
            // has ended once, and the loop's many rounds have added nothing.
            EXPECT_EQ(m_Ear.notices.size(), stopAfter > 0.5f ? 1u : 0u);
            cycle.Stop();
            StepSeconds(0.5f);
            EXPECT_FALSE(object.IsActive());
            // An assertion that stops the test, because the lines after it read the last two
            // entries.
            ASSERT_GE(m_Ear.notices.size(), 2u);
            EXPECT_EQ(m_Ear.notices.back(), Value(END_COMPLETED));
            EXPECT_EQ(m_Ear.notices[m_Ear.notices.size() - 2], Value(CYCLE_COMPLETED));
            // Stopped in the start stage, the object tells only of the cycle's and the end's
            // completion, which makes 2. Stopped in the loop, it has told of the start as well,
            // which makes 3.
            EXPECT_EQ(m_Ear.notices.size(), stopAfter > 0.5f ? 3u : 2u) << "each end is told once";
        }
    }
    // A missing end clip isn't a problem: its completion is told all the same and nothing is
    // reported.
    EXPECT_TRUE(TakeProblems().empty());
}

} // namespace
