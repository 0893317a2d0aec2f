/*
 * Steps the voice-over controller frame by frame and compares what is heard, and which callbacks
 * ran, with short expected strings. Lines go in through PlayVO; the "voice" probe tells which one
 * is sounding, and the callbacks write their names into m_Told. Listen joins both into one string
 * and empties the names, so several cases can follow one another on the same controller. The
 * window tests write their clips and templates first, because the window is built from them.
 */
#include "audio/voice/VOController.h"
#include "audio/voice/IRepeatableVOs.h"
#include "audio/voice/VOAnimation.h"
#include "engine/animation/Animation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Probes.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "gameui/buttons/UIButton.h"
#include "save/SaveManager.h"
#include "tests/audio/AudioTest.h"

using namespace Engine;

namespace {

using sVOInfo = VOController::sVOInfo;

class VOControllerTest : public AudioTest {
protected:
    VOControllerTest() {
        m_Loop.Add(std::make_unique<Animation>());
        Audio();
        // The waiting times in the tests are reckoned from this length. No sound is written for
        // other keys, so "Missing" is a line without a clip.
        for (const char* key : {"A", "B", "C"}) // one second each
            WriteSound(std::string("Audio/VO/") + key);
    }
    static VOController& Director() { return VOController::Instance(); }

    // Which lines were spoken one after the other until nothing is left, and who was told then.
    std::string Listen(float seconds = 10.0f) {
        std::string all, last;
        for (int frames = int(seconds * 60.0f); frames > 0; --frames) {
            const std::string voice = Probes::Read("voice");
            // A line sounds over many frames, so its name is added only when it differs from that
            // of the frame before. Silence resets last, so the same key spoken again after a gap
            // would count twice.
            if (voice != last && !voice.empty()) all += voice + " ";
            last = voice;
            Step();
        }
        // The told names follow the spoken ones whatever their order in time: "A B told3 told1 "
        // doesn't show that told3 came between A and B.
        return all + std::exchange(m_Told.names, "");
    }

    struct Told : Object {
        std::string names;
        void TellFirst() { names += "told1 "; }
        void TellSecond() { names += "told2 "; }
        // Offers B from inside the callback for A, so the controller must accept a new line and a
        // new callback while it is still reporting an end.
        void SpeakOn() {
            names += "told3 ";
            VOController::Instance().PlayVO({"B", "", false, false, 0.1f}, {this, &Told::TellFirst});
        }
    } m_Told;
};

constexpr bool Queued = true, Forced = true;

} // namespace

TEST_F(VOControllerTest, LinesWaitInterruptOrAreDropped) {
    const VOController::OnQueuedVOEnded first(&m_Told, &Told::TellFirst), second(&m_Told, &Told::TellSecond),
        speakOn(&m_Told, &Told::SpeakOn);
    struct Offer {
        const char* key;
        bool isQueued, isForced;
        VOController::OnQueuedVOEnded callback;
    };
    // One callback is kept, and a later offer replaces it even if its line is dropped: A with
    // first, then B with second gives told2 once, after the last line. A null callback replaces it
    // too, and then nobody is told.
    struct {
        const char* name;
        std::vector<Offer> offers;
        const char* heard;
    } cases[] = {
        {"one waits for the other", {{"A", Queued, false, first}, {"B", Queued, false, second}}, "A B told2 "},
        {"one that doesn't wait is dropped, but its callback counts",
         {{"A", false, false, first}, {"B", false, false, second}},
         "A told2 "},
        {"a forced one silences all others",
         {{"A", Queued, false, first}, {"B", Queued, false, nullptr}, {"C", false, Forced, second}},
         "C told2 "},
        {"none takes the callback away", {{"A", Queued, false, first}, {"B", Queued, false, nullptr}}, "A B "},
        {"a missing clip ends at once",
         {{"Missing", Queued, false, nullptr}, {"A", Queued, false, first}},
         "Missing A told1 "},
        {"no line at all ends as well", {{"", false, false, first}}, "told1 "},
        {"who is told speaks on, and is told again", {{"A", false, false, speakOn}}, "A B told3 told1 "},
    };
    for (const auto& [name, offers, heard] : cases) {
        for (const Offer& offer : offers)
            Director().PlayVO({offer.key, "", offer.isQueued, offer.isForced, 0.1f}, offer.callback);
        EXPECT_EQ(Listen(), heard) << name;
        EXPECT_TRUE(Director().CanPlayVO()) << name;
    }
}

TEST_F(VOControllerTest, StoppingTellsOnce) {
    Director().PlayVO({"A", "", false, false, 0.1f}, {&m_Told, &Told::TellFirst});
    // Ten frames are a sixth of a second, so A is stopped well before its end. The second StopVO
    // must not tell again.
    Step(10);
    Director().StopVO();
    Director().StopVO();
    EXPECT_EQ(HearPeak(0.1f), 0.0f);
    EXPECT_EQ(Listen(), "told1 ");
}

TEST_F(VOControllerTest, SwitchedOffEveryLineStillEnds) {
    SaveManager::Instance().SetVOSFXOn(false);
    // Three clips of a second each couldn't be over within half a second if their lengths were
    // waited for in silence. One told1 is expected for three offers, since the callback is
    // replaced and not added.
    for (const char* key : {"A", "B", "C"})
        Director().PlayVO({key, "", Queued, false, 0.0f}, {&m_Told, &Told::TellFirst});
    EXPECT_EQ(HearPeak(0.5f), 0.0f);
    EXPECT_EQ(m_Told.names, "told1 ");
}

TEST_F(VOControllerTest, APauseHoldsTheLineAndTheQueue) {
    Audio().GetObject().AddComponent<AudioManagerPauseHandler>();
    Director().PlayVO({"A", "", Queued, false, 0.1f}, {&m_Told, &Told::TellFirst});
    StepSeconds(0.5f);
    PauseManager::Instance().Pause();
    // Long enough to end the line if the pause didn't hold it. It needs 1.1 seconds, one for the
    // clip and 0.1 given with the offer: 0.5 passed before the pause, and 0.2 + 0.4 follow after
    // it.
    StepSeconds(5.0f);
    EXPECT_EQ(m_Told.names, "");
    PauseManager::Instance().Resume();
    EXPECT_GT(HearPeak(0.2f), 0.1f);
    StepSeconds(0.4f);
    EXPECT_EQ(m_Told.names, "told1 ");
}

TEST_F(VOControllerTest, TheFriendInAWindowHasHisOwnPosesAndIsCutAtItsFrame) {
    for (const char* pose : {"pose1_blink", "pose1_blink_mouth"})
        WriteContent(Text::Format("Clips/{0}.clip", pose),
                     "<Clip length='1'><Object rotation='0: 0 0 0; 1: 0 0 9'/></Clip>");
    WriteContent("Templates/Friend.template",
                 R"(<Object name="Friend"><MeshRenderer><material shader="Sprite"/></MeshRenderer>
        <ClipPlayer clips="Clips/pose1_blink, Clips/pose1_blink_mouth"/></Object>)");
    WriteContent("Templates/Window.template", R"(<Object name="Window">
        <CustomVOAnimation assetAnimationTemplate="Templates/Friend" displayedAnchor="High" hiddenAnchor="Low"
          frameAsset="Frame" clipTop="High" clipBottom="Low" clipShader="Shaders/Zuvek Studios/Clip Height Alpha"/>
        <Object name="High" position="0 90"/><Object name="Low" position="0 -40"/><Object name="Frame"/></Object>)");
    auto& window = *Resources::Load<Template>("Templates/Window")->Make().GetComponent<VOAnimation>();
    Step();
    const auto& poses = *window.GetComponentInChildren<ClipPlayer>(Inactive::Included);
    EXPECT_TRUE(poses.IsPlaying("pose1_blink"));
    window.PlayAnimation("");
    EXPECT_TRUE(poses.IsPlaying("pose1_blink_mouth"));
    // clipTop names the object High, which stands at height 90, and that height must have reached
    // the friend's material.
    EXPECT_EQ(poses.GetComponent<Renderer>()->GetSharedMaterial()->GetNumber("_PositionTop"), 90.0f);
    EXPECT_TRUE(poses.GetObject().FindChild("Frame"));
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(VOControllerTest, TheFriendSlidesInSpeaksAndGoesIdle) {
    // These clips keep the scale at 1 and move nothing, so a change of height can come only from
    // the slide.
    for (const char* clip : {"Idle", "Instruction", "Wave"})
        WriteContent(std::string("Friend/") + clip + ".clip",
                     "<Clip length='0.5'><Object scale='0: 1; 0.5: 1'/></Clip>");
    WriteContent(
        "Friend/Friend.template",
        "<Object name='Friend' position='0 -300'>"
        "<ClipPlayer clips='Friend/Idle, Friend/Instruction, Friend/Wave' playsAutomatically='false'/></Object>");
    WriteContent("Templates/VOController/VOAnimation.template",
                 "<Object name='Window'><VOAnimation assetAnimationTemplate='Friend/Friend' displayedAnchor='Shown' "
                 "hiddenAnchor='Hidden' assetAnimationOffset='0 -300 0' repeatButton='Again'/>"
                 "<Object name='Again'><BoxCollider size='80 80 0'/><UIButton/></Object>"
                 "<Object name='Shown' position='0 100'/><Object name='Hidden' position='0 -300'/></Object>");
    Director().PlayVO({"A", "Wave", Queued, false, 0.1f});
    Director().PlayVO({"B", "", Queued, false, 0.1f}, {&m_Told, &Told::TellFirst});
    Director().CreateWindow(true);
    EXPECT_TRUE(TakeProblems().empty());
    auto* clips = Director().GetVOAnimation()->GetComponentInChildren<ClipPlayer>(Inactive::Included);
    ASSERT_TRUE(clips);
    const auto height = [&] { return clips->GetTransform().GetPosition().y; };
    StepSeconds(0.3f);
    EXPECT_GT(height(), -300.0f);
    // Moves the goal from 100 to 200 during the slide. He must approach the new place by less than
    // 30 a frame and stand exactly there 0.8 seconds after the window was made.
    Director().GetVOAnimation()->GetObject().FindChild("Shown")->GetTransform().SetPosition({0, 200, 0});
    StepSeconds(0.2f);
    for (int frame = 0; frame < 18; ++frame) {
        const float before = height();
        Step();
        EXPECT_LT(height() - before, 30.0f) << "he leaps to a place that has moved meanwhile";
    }
    EXPECT_EQ(height(), 200.0f);
    EXPECT_EQ(Probes::Read("voice"), "A") << "the end of the slide doesn't cut the sentence";
    // This makes 1.5 seconds in all. A took 1.1 of them, so B is sounding; at 2.5 both are over
    // and he is idle.
    StepSeconds(0.7f);
    EXPECT_EQ(Probes::Read("voice"), "B");
    EXPECT_TRUE(clips->IsPlaying("Instruction"));
    StepSeconds(1.0f);
    EXPECT_EQ(std::exchange(m_Told.names, ""), "told1 ");
    EXPECT_TRUE(clips->IsPlaying("Idle"));

    struct Introduction : Object, IRepeatableVOs {
        std::vector<std::vector<sVOInfo>> GetRepeatableVOs() const override {
            // The empty list in the middle must leave no trace: the two presses below are heard as
            // C and then B.
            return {{{"C", "Wave", Queued, false, 0.1f}}, {}, {{"B", "", Queued, false, 0.1f}}};
        }
    };
    auto* again = clips->GetComponentInChildren<UIButton>(Inactive::Included);
    ASSERT_TRUE(again);
    again->OnButtonFire();
    EXPECT_TRUE(Director().CanPlayVO()) << "without a recipe there is nothing to repeat";
    CoreServices::Set<IRepeatableVOs>(std::make_shared<Introduction>());
    again->OnButtonFire();
    again->OnButtonFire();
    // Wave lasts 0.5 seconds, so at 0.8 it can still be playing only if it was kept going for the
    // line.
    StepSeconds(0.8f);
    EXPECT_TRUE(clips->IsPlaying("Wave")) << "it goes on as long as the line";
    EXPECT_EQ(Listen(), "C B ");

    Director().RemoveWindow(true, true);
    StepSeconds(0.7f);
    EXPECT_EQ(height(), -300.0f);
    EXPECT_FALSE(clips->GetObject().IsActive());
    Director().CreateWindow(false);
    EXPECT_FALSE(clips->GetObject().IsActive()) << "it was told to stay hidden";
    Director().CreateWindow(true);
    EXPECT_TRUE(clips->GetObject().IsActive());
    Director().UnloadVOWindow();
    Step();
    EXPECT_FALSE(Director().GetVOAnimation());
}
