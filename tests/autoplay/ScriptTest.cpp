/*
 * Writes short scripts to a file, runs them on a stepped loop and checks either the failure they
 * report or the touches that arrived. Play does the writing, reading and running, and answers with
 * an empty string on success. The touches land on a Pad, which keeps their places and shows its
 * phase as a probe, so that a script can ask for it as well as the test.
 */
#include "engine/app/Script.h"
#include "autoplay/GameGuide.h"
#include "engine/app/CommandLine.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Probes.h"
#include "engine/graphics/device/Texture.h"
#include "engine/input/Input.h"
#include "engine/platform/Files.h"
#include "input/touch/TouchBlocker.h"
#include "input/touch/TouchableComponent.h"
#include "tests/support/TouchTest.h"

using namespace Engine;

namespace {

// A thing of 200 × 100 that remembers where it was touched, in the world.
struct Pad : Component, ITouchable {
    enum class Phase { Idle, Held };

    void OnCreated() override {
        touchable = std::make_unique<TouchableComponent>(*this, true);
        touchable->RegisterTouchComponent(TouchHandler::Priority::Medium);
        touchable->GetTouchHandler().SetHandleMultipleTouch(true);
        Probes::RegisterPhase(this, phase, "Idle Held");
    }
    bool OnTouchBegan(const TouchEvent& evt) override {
        // The screen's centre is at (512, 384), so this turns the touch into a distance from the
        // middle, where the world's origin lies.
        presses.push_back(evt.position - Vector2(512, 384));
        mostFingers = std::max(mostFingers, ++fingers);
        phase = Phase::Held;
        return true;
    }
    void OnTouchMoved(const TouchEvent& evt) override { moves.push_back(evt.position - Vector2(512, 384)); }
    void OnTouchEnded(const TouchEvent&) override { phase = --fingers ? Phase::Held : Phase::Idle; }

    std::unique_ptr<TouchableComponent> touchable;
    std::vector<Vector2> presses, moves;
    int fingers = 0, mostFingers = 0;
    Phase phase = Phase::Idle;
};

class ScriptTest : public TouchTest {
protected:
    ScriptTest() {
        [[maybe_unused]] static const bool isKnown = (ClassRegistry().Add<Pad>("ScriptPad"), true);
        m_Pad = &MakePad("Pad", {0, 0});
    }
    static Pad& MakePad(const char* name, Vector2 place) {
        return MakeBox(name, place, {200, 100}).AddComponent<Pad>();
    }

    // The answer is its failure.
    std::string Play(const std::string& text, double step = 1.0 / 60) {
        WriteContent("script.txt", text);
        const std::string path = m_Folder + "/script.txt";
        std::string error;
        auto file = ScriptFile::Read(path, error);
        // A mistake found while reading comes back the same way as one met while running, so a
        // test needn't know which of the two it was.
        if (!file) return error;
        const Script& script = m_Loop.Add(std::make_unique<Script>(file->commands, m_Guide));
        while (!script.IsOver())
            m_Loop.Step(step);
        return script.GetFailure();
    }
    static void ExpectNear(Vector2 seen, Vector2 wanted) {
        EXPECT_LT(Distance(seen, wanted), 0.5f) << seen.x << ' ' << seen.y;
    }

    GameGuide m_Guide{CommandLine()};
    Pad* m_Pad;
};

} // namespace

TEST_F(ScriptTest, AWrongLineIsNamedWithItsPlace) {
    const std::pair<const char*, const char*> cases[] = {
        {"stir Bowl", "there is no command 'stir'"},
        {"drag Pad to Pad", "expected 'in' at the end"},
        {"circle Pad radius 0 turns 1 in 1", "expected units above 0"},
        {"tap Pad now", "expected the end of the line"},
        {"repeat 2", "it has no 'end'"},
        {"end", "'end' without 'repeat'"},
        {"finger 6", "from 1 to 5"},
        {"include script.txt", "it includes itself"},
        {"move to Pad in 1", "this finger isn't down"},
        {"check phase = Held", "it isn't so"},
        {"check no fase = Held", "it isn't so"},
        {"check no object Pad", "it isn't so"},
        {"check text Pad or errors", "it isn't so"},
        {"wait for phase = Held", "not done after 60 seconds"},
        {"services time=silent", "without --services"},
    };
    for (const auto& [line, message] : cases) {
        const std::string failure = Play(std::string("# first\n") + line);
        EXPECT_NE(failure.find("script.txt:2: "), failure.npos) << failure;
        EXPECT_NE(failure.find(message), failure.npos) << failure;
    }
}

TEST_F(ScriptTest, WhatIsLeftBehindIsNamedUnlessItIsAccountedForExactly) {
    struct Leaker : Object {
        std::vector<std::shared_ptr<Resource>> held;
    } leaker;
    // Reading this probe is what leaves things behind: "check leak = Done" makes them between the
    // two checks of the stock. The leaker holds the texture and the sound so that they stay alive
    // to be counted.
    Probes::Register("leak", &leaker, [&] {
        SceneObject::Create("Shell", &SceneObject::Create("Egg(Clone)")).SetActive(false);
        leaker.held.push_back(std::make_shared<Texture>(Image(2, 3)));
        leaker.held.push_back(AudioClip::FromSamples("Crack", 8000, 1, std::vector<int16_t>(8)));
        return "Done";
    });
    // An allowance for Egg covers Egg(Clone) together with the Shell below it. One that is too
    // large fails as well: two eggs allowed and one found leaves one too many.
    const std::pair<const char*, const char*> cases[] = {
        {"", "+1 object Egg(Clone)/Shell"},
        {"plus 1 object Egg plus 1 sound Crack", "+1 texture 2x3"},
        {"plus 1 object Egg plus 1 texture 2x3", "+1 sound Crack"},
        {"plus 2 object Egg", "there are 1 more of 'object Egg'"},
    };
    const std::string start = "take stock\ncheck stock\ncheck leak = Done\ncheck stock ";
    for (const auto& [additions, message] : cases)
        EXPECT_NE(Play(start + additions).find(message), std::string::npos) << message;
    EXPECT_EQ(Play(start + "plus 1 object Egg plus 1 texture 2x3 plus 1 sound Crack"), "");
}

TEST_F(ScriptTest, ATapWaitsUntilAFingerGetsItsObject) {
    SceneObject& lid = MakeBox("Lid", {0, 0, -5}, {400, 400});
    lid.AddComponent<TouchBlocker>();
    Step();
    EXPECT_NE(Play("limit 1\ntap Pad").find("something lies over it"), std::string::npos);
    lid.SetActive(false);
    m_Pad->GetTransform().SetLocalScale({});
    EXPECT_NE(Play("limit 1\ntap Pad"), "");
    EXPECT_TRUE(m_Pad->presses.empty());

    const Pad& copy = MakePad("Pad(Clone)", {300, 200});
    // The first pad still has the scale that made the tap above fail, so the pattern must pass
    // over it and settle on the copy.
    EXPECT_EQ(Play("tap Pad*"), "");
    EXPECT_EQ(copy.presses.size(), 1u);
}

TEST_F(ScriptTest, PlacesCanBeMovedAndFingersHeld) {
    EXPECT_EQ(Play("press Pad + 30 -20\nfinger 2\ndrag Pad at 0.25 0.75 to here + 0 100 in 0.1\n"
                   "check phase = Held\nfinger 1\nmove to 0.75 0.5 in 0.1\nlift\ncheck phase = Idle"),
              "");
    ExpectNear(m_Pad->presses.at(0), {30, -20});
    // Places on an object are fractions of its size: (0.25 - 0.5) × 200 = -50 and (0.75 - 0.5) ×
    // 100 = 25. The drag takes 0.1 seconds, six frames, so the sixth move is at its end, 100
    // higher.
    ExpectNear(m_Pad->presses.at(1), {-50, 25});
    ExpectNear(m_Pad->moves.at(5), {-50, 125});
    // Without an object the fractions are of the screen: (0.75 - 0.5) × 1024 = 256.
    ExpectNear(m_Pad->moves.back(), {256, 0});
    EXPECT_EQ(m_Pad->mostFingers, 2);
}

TEST_F(ScriptTest, ACircleIsClockwiseAndCountsForACrankAtAnyFrameRate) {
    // Two turns of radius 40 are about 503 units. Over 2400 frames that is 0.2 a frame, so small
    // steps must be gathered until they reach 2 units; over three frames it is 240 degrees a
    // frame, so points in between are needed to keep the direction clear.
    for (const auto& [step, seconds] : {std::pair(1.0 / 120, "20"), std::pair(1.0 / 15, "0.2")}) {
        // Puts the start at the top of the circle in front of the moves, since the press itself
        // isn't recorded among them.
        m_Pad->moves = {{0, 40}};
        EXPECT_EQ(Play(std::string("circle Pad radius 40 turns 2 in ") + seconds, step), "");
        float turned = 0.0f;
        for (size_t i = 1; i < m_Pad->moves.size(); ++i) {
            const Vector2 from = m_Pad->moves[i - 1], to = m_Pad->moves[i];
            EXPECT_GE(Distance(from, to), 2.0f);
            turned +=
                AngleBetween(std::atan2(from.y, from.x) * RadiansToDegrees, std::atan2(to.y, to.x) * RadiansToDegrees);
        }
        EXPECT_NEAR(turned, -720.0f, 1.0f);
    }
}

TEST_F(ScriptTest, RubbingAndTappingOverLeaveNoGaps) {
    EXPECT_EQ(Play("rub Pad in 0.1\ntap over Pad every 30", 1.0 / 15), "");
    for (const auto* points : {&m_Pad->moves, &m_Pad->presses})
        for (float y = -50; y <= 50; y += 10)
            for (float x = -100; x <= 100; x += 10)
                EXPECT_TRUE(std::ranges::any_of(*points, [&](Vector2 point) { return Distance(point, {x, y}) < 35; }))
                    << x << ' ' << y;
}

TEST_F(ScriptTest, ARepetitionEndsWithItsFactAndLiftsItsFinger) {
    EXPECT_EQ(Play("limit 3\nrepeat 3\ntap Pad\nend\nrepeat until object Nothing or phase = Held\nhold Pad "
                   "30\nend\nwait for phase = Idle"),
              "");
    // Three taps and one hold. The second repetition breaks off its long hold as soon as the phase
    // is Held, within the limit of 3, and the last wait passes only if the finger was lifted.
    EXPECT_EQ(m_Pad->presses.size(), 4u);
}

TEST_F(ScriptTest, TiltLaysTheDeviceOnItsSide) {
    // The probe reads the acceleration anew whenever it is asked, so the script can wait for the
    // tilt to arrive.
    Probes::Register("side", m_Pad, [] { return Input::GetAcceleration().x < -0.9f ? "left" : "up"; });
    EXPECT_EQ(Play("limit 2\ntilt -1\nwait for side = left\ntilt 0\nwait for side = up"), "");
}
