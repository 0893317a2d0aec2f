/*
 * Plays short sprite clips step by step and compares the sprites shown, and the moments at which
 * clips end, with a string. The fixture builds one clip for each wrap mode from the same three
 * sprites, so what differs between the results comes from the mode alone. The later tests start a
 * new clip from inside a callback of the running one, where the player must neither end the new
 * clip nor lose its hold on the pause.
 */
#include "tests/support/EngineTest.h"

#include "RegisterGame.h"
#include "core/pause/PauseManager.h"
#include "engine/data/Template.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"

using namespace Engine;

namespace {

// Ten clip frames a second at ten game frames a second: each step shows the next one.
class AnimatedSpriteTest : public EngineTest {
protected:
    AnimatedSpriteTest() {
        RegisterGame();
        // The sample atlas lies in the tests' own data folder, which is added to the present
        // folders rather than replacing them.
        auto folders = Resources::GetFolders();
        folders.push_back("tests/data");
        Resources::SetFolders(folders);
        std::string clips;
        // Clips are named after their mode, and their order gives the ids, so SINGLE has id 4.
        for (const char* mode : {"LOOP", "ONCE", "PING_PONG", "PING_PONG_ONCE", "SINGLE"}) {
            clips += Text::Format("<Item clipName='{0}' wrapMode='{0}' FPS='10'><clipFrames>", mode);
            for (const char* sprite : {"Leaf2", "Leaf10", "Soft"})
                clips +=
                    Text::Format("<Item spriteAtlas='atlas/Sample' spriteName='{0}' triggerEvent='true'/>", sprite);
            clips += "</clipFrames></Item>";
        }
        WriteContent("Templates/Leaves.template",
                     "<Object name='Leaves'><ZuvekSpriteAnimationData><animationClips>" + clips +
                         "</animationClips></ZuvekSpriteAnimationData><ZuvekAnimatedSprite atlasData='atlas/Sample' "
                         "animationData='Leaves'/></Object>");
        m_Sprite = Resources::Load<Template>("Templates/Leaves")->Make().GetComponent<ZuvekAnimatedSprite>();
        // One frame passes before the listener is added, so nothing from the start-up gets into
        // m_Shown.
        m_Loop.Step(0.1);
        m_Sprite->AnimationCompleted.Add(
            Callback<ZuvekAnimatedSprite&, int>(&m_Owner, [this](ZuvekAnimatedSprite&, int) { m_Shown += '!'; }));
    }
    // "012!" for three frames and the end.
    std::string Play(const char* clip, int steps, bool inReverse = false) {
        // Cleared before Play and not after it, because a clip may end inside the call: for
        // "Missing" the "!" comes before the first sprite.
        m_Shown.clear();
        m_Sprite->Play(clip, inReverse);
        m_Shown += std::to_string(m_Sprite->GetSpriteId());
        for (int i = 0; i < steps; ++i) {
            // Slightly more than a frame's length, so that rounding cannot leave the clip just
            // short of the next frame.
            m_Loop.Step(0.1001);
            m_Shown += std::to_string(m_Sprite->GetSpriteId());
        }
        return m_Shown;
    }
    Ref<ZuvekAnimatedSprite> m_Sprite;
    Object m_Owner;
    std::string m_Shown;
};

TEST_F(AnimatedSpriteTest, ShowsItsFramesInTheWayOfEachMode) {
    EXPECT_EQ(Play("LOOP", 5), "012012");
    // In reverse the sprite read right after Play is still 0; the steps then go 1, 0 and round
    // again to 2, 1.
    EXPECT_EQ(Play("LOOP", 4, true), "01021");
    EXPECT_EQ(Play("ONCE", 5), "012!222");
    // Going backwards, the clip ends in the step that reaches frame 0, so "!" stands before that
    // 0.
    EXPECT_EQ(Play("ONCE", 4, true), "01!000");
    EXPECT_EQ(Play("PING_PONG", 7), "01210121");
    // Here the end is told one step after the way back has reached 0, unlike in the reversed ONCE.
    EXPECT_EQ(Play("PING_PONG_ONCE", 7), "01210!000");
    EXPECT_EQ(Play("SINGLE", 2), "0!00");
    EXPECT_EQ(Play("Missing", 1), "!00");
}

TEST_F(AnimatedSpriteTest, TellsOfEveryFrameThatWasPassedOver) {
    std::string passed;
    m_Sprite->FramePassed.Add(
        Callback<ZuvekAnimatedSprite&, const ZuvekSpriteAnimationClip&, const ZuvekSpriteAnimationFrame&, int>(
            &m_Owner, [&](ZuvekAnimatedSprite&, const ZuvekSpriteAnimationClip&, const ZuvekSpriteAnimationFrame&,
                          int frame) { passed += std::to_string(frame); }));
    m_Sprite->Play("LOOP");
    // One step covers two frame lengths, yet frame 1 has to be told of as well, not just the one
    // that ends up visible.
    m_Loop.Step(0.2001);
    EXPECT_EQ(passed, "012");
}

TEST_F(AnimatedSpriteTest, AClipStartedFromTheLastFrameOfAnotherDoesNotEndWithIt) {
    m_Sprite->Play("ONCE", true);
    m_Sprite->FramePassed.Add(
        Callback<ZuvekAnimatedSprite&, const ZuvekSpriteAnimationClip&, const ZuvekSpriteAnimationFrame&, int>(
            &m_Owner, [](ZuvekAnimatedSprite& sprite, const ZuvekSpriteAnimationClip& clip,
                         const ZuvekSpriteAnimationFrame&, int frame) {
                // Frame 0 is the last one in reverse, so the new clip starts in the very step in
                // which ONCE would end. That end must not reach LOOP: it goes on playing, and no
                // "!" is written.
                if (clip.m_ClipName == "ONCE" && frame == 0) sprite.Play("LOOP");
            }));
    m_Loop.Step(0.1001);
    m_Loop.Step(0.1001);
    EXPECT_TRUE(m_Sprite->IsPlaying());
    EXPECT_EQ(m_Shown, "");
}

TEST_F(AnimatedSpriteTest, AClipStartedAtTheEndOfAnotherStopsForThePauseToo) {
    m_Sprite->AnimationCompleted.Add(
        Callback<ZuvekAnimatedSprite&, int>(&m_Owner, [](ZuvekAnimatedSprite& sprite, int id) {
            // Id 4 is SINGLE; the check also keeps the end of another clip from starting LOOP.
            if (id == 4) sprite.Play("LOOP");
        }));
    Play("SINGLE", 2);
    ASSERT_TRUE(m_Sprite->IsPlaying());
    PauseManager::Instance().Pause();
    // LOOP was started by the callback and not by the test, and its time must stand still during
    // the pause and move on afterwards.
    const float time = m_Sprite->GetClipTime();
    m_Loop.Step(0.1);
    EXPECT_EQ(m_Sprite->GetClipTime(), time);
    PauseManager::Instance().Resume();
    m_Loop.Step(0.1);
    EXPECT_GT(m_Sprite->GetClipTime(), time);
}

} // namespace
