/*
 * Watches the hints of the game over time: when they show, how long they wait, what a pause does
 * to them and whether they leave their objects as they found them. Most tests build a small scene,
 * start a hint and let Watch() take a sample each half second, so that a string such as "##...."
 * reads as a timeline. Those on the pause stop and resume PauseManager between two such strings
 * and expect the timeline to go on where it stood. Others read positions, colours or callbacks
 * directly after a span of time.
 */
#include "tests/gameui/SceneTest.h"

#include "RegisterGame.h"
#include "core/pause/PauseManager.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "gameui/hints/DragHintAnimation.h"
#include "gameui/hints/FadingHint.h"
#include "gameui/hints/HintArrowPointing.h"
#include "gameui/hints/InactivityManager.h"
#include "gameui/hints/InactivityObject.h"
#include "gameui/hints/KabobCanvasSprinkleHint.h"
#include "gameui/hints/MultiHintAnimation.h"
#include "gameui/hints/NumberHintAnimation.h"
#include "gameui/hints/SprinklesHint.h"
#include "gameui/hints/TiltHint.h"
#include "gameui/panels/Checkmark.h"
#include "gameui/panels/Meter.h"

using namespace Engine;
using Kind = InactivityObject::InactivityAnimation;

namespace {

// Makes the showing and hiding of the base class visible as a flag, without any graphics. As a
// registered class it can also stand in scene text, where its durations are set as attributes.
class SeenHint : public HintAnimation {
public:
    bool m_IsSeen = false;

protected:
    void HideItems() override { m_IsSeen = false; }
    void ShowItems() override {
        HintAnimation::ShowItems();
        m_IsSeen = true;
    }
};

class HintTest : public SceneTest {
protected:
    HintTest() {
        ClassRegistry registry;
        registry.Add<SeenHint>("SeenHint");
    }
    // What is true in each half second.
    std::string Watch(int halfSeconds, const std::function<std::string()>& look) {
        // Time is stepped before each look, so the first sample belongs to 0.5 s and not to the
        // start. A look may return nothing, which makes the string shorter than the count.
        std::string seen;
        for (int i = 0; i < halfSeconds; ++i) {
            StepSeconds(0.5f);
            seen += look();
        }
        return seen;
    }
    static InactivityObject& MakeIdler(const char* name, Vector3 place = {}) {
        SceneObject& object = SceneObject::Create(name);
        object.GetTransform().SetPosition(place);
        return object.AddComponent<InactivityObject>();
    }
};

TEST_F(HintTest, AHintComesAndGoesUntilItIsStopped) {
    auto& hint = SceneObject::Create("Hint").AddComponent<SeenHint>();
    const auto look = [&] { return hint.m_IsSeen ? "#" : "."; };
    EXPECT_EQ(Watch(4, look), "....") << "nobody asked for it";
    hint.StartAnimation();
    // Each mark is half a second: the hint shows for 2 s, waits 5 s and shows again, a round of 7
    // s.
    EXPECT_EQ(Watch(20, look), "####..........####..");
    hint.StartAnimation();
    EXPECT_EQ(Watch(2, look), "##") << "it begins anew";
    PauseManager::Instance().Pause();
    // The pause falls 1 s into the showing. The hint stays visible for all 4 s of it and has its
    // other second left after Resume(), which gives the "##" that follows.
    EXPECT_EQ(Watch(8, look), "########") << "it stands still";
    PauseManager::Instance().Resume();
    EXPECT_EQ(Watch(6, look), "##....");
    PauseManager::Instance().Pause();
    EXPECT_EQ(Watch(20, look), "....................");
    PauseManager::Instance().Resume();
    // Before the second pause 2 s of the wait had gone by. The 3 s seen here make up the 5, so the
    // 10 s of the pause did not count.
    EXPECT_EQ(Watch(8, look), "......##") << "its wait stood still, too";
    hint.StopAnimation();
    EXPECT_EQ(Watch(16, look), "................");
}

TEST_F(HintTest, TheHandOfATurnedHintIsUprightFromItsFirstFrame) {
    SceneObject& top = LoadScene(
        R"(<Object name="Top" rotation="90"><Object name="Hand" active="false"><KeepUpright/></Object></Object>)");
    SceneObject& hand = *top.FindChild("Hand");
    // No frame is stepped between this and the check, so the hand must be turned upright as part
    // of becoming active, against the 90 degrees of its parent.
    hand.SetActive(true);
    EXPECT_NEAR(hand.GetTransform().GetAngles().z, 0.0f, 0.01f);
}

TEST_F(HintTest, AnArrowThatPointsWaitsInThePauseToo) {
    SceneObject& top = LoadScene(R"(<Object name="Top"><HintArrowPointing pointingArrow="Arrow"/>
        <Object name="Arrow"/></Object>)");
    const auto look = [&] { return top.FindChild("Arrow")->IsActive() ? "#" : "."; };
    top.GetComponent<HintArrowPointing>()->StartAnimation();
    EXPECT_EQ(Watch(8, look), "######..");
    PauseManager::Instance().Pause();
    // Unlike the hint itself, the arrow is hidden here when the pause begins. It had waited 1 s,
    // and the 4 s after Resume() complete the 5.
    EXPECT_EQ(Watch(20, look), "....................");
    PauseManager::Instance().Resume();
    EXPECT_EQ(Watch(10, look), "........##");
}

TEST_F(HintTest, TheCurvesHandIsSeenOnlyWhileItDraws) {
    RegisterGame();
    // The clip lasts 2 s, so the hand is looked at once in the middle of it, at 1 s, and once
    // after its end, at 2.5 s.
    WriteContent("Clips/CurveHint.clip", "<Clip length='2'><Object rotation='0: 0 0 0; 2: 0 0 90'/></Clip>");
    SceneObject& top = LoadScene(R"(<Object name="Top"><CurveHint animation="Hand" sprite="Hand"/>
        <Object name="Hand"><MeshRenderer/><ClipPlayer clips="Clips/CurveHint"/></Object></Object>)");
    const auto& hand = *top.FindChild("Hand")->GetComponent<Renderer>();
    EXPECT_FALSE(hand.IsEnabled());
    // The hint is reached through its base class, since the test knows CurveHint only by its name
    // in the scene text.
    top.GetComponent<HintAnimation>()->StartAnimation();
    StepSeconds(1.0f);
    EXPECT_TRUE(hand.IsEnabled());
    StepSeconds(1.5f);
    EXPECT_FALSE(hand.IsEnabled());
}

TEST_F(HintTest, SeveralHintsTakeTurns) {
    SceneObject& top = LoadScene(R"(
        <Object name="Top"><MultiHintAnimation animations="A, B" firstInactivityDelay="0"/>
          <Object name="A"><SeenHint animationDuration="1" firstInactivityDelay="0"/></Object>
          <Object name="B"><SeenHint animationDuration="1.5" firstInactivityDelay="0"/></Object></Object>)");
    const auto look = [&] {
        return std::string(top.FindChild("A")->GetComponent<SeenHint>()->m_IsSeen ? "a" : "") +
               (top.FindChild("B")->GetComponent<SeenHint>()->m_IsSeen ? "b" : "");
    };
    auto& hints = *top.GetComponent<MultiHintAnimation>();
    hints.StartAnimation();
    // Moves the samples away from the moments of change. A shows for 1 s and B for 1.5 s, so the
    // looks at 0.7, 1.2, 1.7, 2.2 and 2.7 s give a, b, b, b, a. Without the shift they would fall
    // right on the switches.
    StepSeconds(0.2f);
    EXPECT_EQ(Watch(9, look), "abbbaabbb");
    hints.StopAnimation();
    // An empty string after ten looks means that neither hint showed in any of them.
    EXPECT_EQ(Watch(10, look), "") << "the one that showed is stopped, too";
}

TEST_F(HintTest, APromptStoppedHalfWayLeavesItsObjectStraight) {
    auto& cup = MakeIdler("Cup", {10, 20, 0});
    Transform& place = cup.GetTransform();
    cup.InitInactivityObject(Kind::SHAKE_ANIMATION);
    // By now the prompt has come and is half way through its shake, which the next check makes
    // sure of; otherwise the stop would have nothing to undo.
    StepSeconds(5.3f);
    EXPECT_NE(place.GetPosition(), Vector3(10, 20, 0));
    cup.StopAnimation();
    EXPECT_EQ(place.GetPosition(), Vector3(10, 20, 0));

    cup.StartInactivityAnimation();
    StepSeconds(5.3f);
    // The object is moved by someone else during the shake. Stopping may put back only what the
    // shake itself changed, or the object would jump to its old place.
    place.SetPosition({200, 0, 0});
    cup.StopAnimation();
    Step(3);
    EXPECT_EQ(place.GetPosition(), Vector3(200, 0, 0)) << "a finger has dragged it there";

    cup.InitInactivityObject(Kind::PULSE_ANIMATION);
    StepSeconds(5.2f);
    EXPECT_NE(place.GetLocalScale(), Vector3(1, 1, 1));
    // The stop is called on another object, yet the cup's pulse ends and its size is put back:
    // stopping works on all idlers together.
    MakeIdler("Spoon").StopAnimation();
    EXPECT_EQ(place.GetLocalScale(), Vector3(1, 1, 1)) << "one that stops ends them all";
}

TEST_F(HintTest, OneThingAtATimeCallsForAttention) {
    std::vector<InactivityObject*> idlers = {&MakeIdler("Egg"), &MakeIdler("Milk", {100, 0, 0}), &MakeIdler("Off")};
    // One idler is inactive, and below an object without the component is added, too. Neither may
    // be prompted or upset the turns of the other two.
    idlers[2]->GetObject().SetActive(false);
    InactivityManager& manager = InactivityManager::Instance();
    for (auto* idler : idlers)
        manager.AddInactivityObject(idler->GetObject());
    manager.AddInactivityObject(SceneObject::Create("Without"));
    manager.StartInactivityObject();

    int prompts = 0, mostAtOnce = 0;
    std::vector<bool> wasMoving(2), hasMoved(2);
    // 3600 frames of a sixtieth of a second are one minute, and 60 / 5.8 gives about 10 prompts.
    for (int frame = 0; frame < 60 * 60; ++frame) {
        Step();
        int moving = 0;
        for (int i = 0; i < 2; ++i) {
            const bool isMoving = idlers[i]->GetTransform().GetPosition() != Vector3(i * 100.0f, 0, 0);
            // Counts only the frame in which a movement begins. A shake lasts many frames and
            // would otherwise be counted in each of them. This relies on the object resting
            // exactly at its place between prompts, x = 0 for the first and 100 for the second.
            prompts += isMoving && !wasMoving[i];
            wasMoving[i] = isMoving;
            hasMoved[i] = hasMoved[i] || isMoving;
            moving += isMoving;
        }
        mostAtOnce = std::max(mostAtOnce, moving);
    }
    EXPECT_EQ(mostAtOnce, 1);
    EXPECT_NEAR(prompts, 10, 1) << "one every 5.8 s";
    EXPECT_TRUE(hasMoved[0] && hasMoved[1]);

    // The manager was given this object and must get over its end when it stops them all. The 7 s
    // after that are longer than the 5.8 s between prompts, so one that was still due would have
    // come.
    DestroyNow(&idlers[0]->GetObject());
    manager.StopAllInactivityObjects();
    StepSeconds(7);
    EXPECT_EQ(idlers[1]->GetTransform().GetPosition(), Vector3(100, 0, 0));
}

TEST_F(HintTest, ThePhoneRocksToShowHowToPour) {
    SceneObject& top = LoadScene(R"(<Object name="Top"><TiltHint tiltObject="Phone"/>
        <Object name="Phone" rotation="10" active="false"/></Object>)");
    SceneObject& phone = *top.FindChild("Phone");
    auto& hint = *top.GetComponent<TiltHint>();
    hint.StartAnimation();
    // The first wait is 3 s, then the phone rocks for 3 s, and the wait after that is 5 s.
    EXPECT_EQ(Watch(24, [&] { return phone.IsActive() ? "#" : "."; }), "......######..........##");
    // The angle is compared as a difference, since a small turn past zero may be read as one close
    // to 360.
    EXPECT_GT(std::abs(AngleBetween(10, phone.GetTransform().GetLocalAngles().z)), 1.0f);
    // A restart in the middle of a showing hides the phone at once and puts it back to its 10
    // degrees, without waiting for a frame.
    hint.StartAnimation();
    EXPECT_FALSE(phone.IsActive());
    EXPECT_EQ(phone.GetTransform().GetLocalAngles().z, 10.0f);
}

TEST_F(HintTest, TheOvensNumberPopsUpAndTellsWhenItIsGone) {
    SceneObject& top =
        LoadScene(R"(<Object name="Top"><NumberHintAnimation numbers="N15, N30, N45, N60" sparkles="Sparkles"/>
        <Object name="N15"/><Object name="N30"/><Object name="N45"/><Object name="N60"/><Object name="Sparkles"/></Object>)");
    // Lists the names of the active children in the order of the scene, each followed by a space,
    // as the expected strings below have it.
    const auto shown = [&] {
        std::string names;
        for (int i = 0; i < top.CountChildren(); ++i)
            if (top.GetChild(i)->IsActive()) names += top.GetChild(i)->GetName() + " ";
        return names;
    };
    auto& hint = *top.GetComponent<NumberHintAnimation>();
    int told = 0;
    hint.m_OnNumberAnimationOver = {&hint, [&] { ++told; }};
    // The angle picks the number to show. There is none for 55, so only the sparkles appear;
    // without activation nothing appears at all. Each case still tells that it is over, which
    // makes four calls.
    const struct {
        int angle;
        bool isActivated;
        const char* shown;
    } cases[] = {{HintArrowPointing::FIFTEEN_DEGREES, true, "N15 Sparkles "},
                 {HintArrowPointing::SIXTY_DEGREES, true, "N60 Sparkles "},
                 {HintArrowPointing::FIFTHYFIVE_DEGREES, true, "Sparkles "},
                 {HintArrowPointing::FIFTEEN_DEGREES, false, ""}};
    for (const auto& one : cases) {
        hint.ShowAnimation(float(one.angle), one.isActivated);
        Step();
        EXPECT_EQ(shown(), one.shown) << one.angle;
        StepSeconds(0.7f);
        EXPECT_EQ(shown(), "") << one.angle;
    }
    EXPECT_EQ(told, 4);
}

TEST_F(HintTest, TheCheckmarkFadesAndTellsWhenItIsGone) {
    auto& mark = SceneObject::Create("Mark").AddComponent<Checkmark>();
    std::string told;
    // The inner function keeps a reference to told, which lives as long as the test, but a copy of
    // what, a parameter that ends with this call.
    const auto tell = [&](const char* what) { return Callback<>(&mark, [&told, what] { told += what; }); };
    mark.Show(tell("early "));
    StepSeconds(2.0f);
    // A second Show() begins the time anew and takes the place of the first callback, so "early"
    // is not told. The 5 s of pause do not count: the end comes between 2.4 and 2.7 s of running
    // time.
    mark.Show(tell("late "));
    PauseManager::Instance().Pause();
    StepSeconds(5.0f);
    PauseManager::Instance().Resume();
    StepSeconds(2.4f);
    EXPECT_EQ(told, "");
    StepSeconds(0.3f);
    EXPECT_EQ(told, "late ");
    StepSeconds(5.0f);
    EXPECT_EQ(told, "late ");
}

TEST_F(HintTest, ANeedleStaysOnItsDial) {
    SceneObject& top =
        LoadScene(R"(<Object name="Top"><CircularMeter rotationObject="Needle"/><Object name="Needle"/></Object>)");
    // The dial spans 180 degrees, so a half gives 90. Ratios outside 0 to 1 are held at the ends:
    // 2 gives 180 and -1 gives 0.
    for (const auto& [ratio, angle] : {std::pair(0.5f, 90.0f), {2.0f, 180.0f}, {-1.0f, 0.0f}}) {
        top.GetComponent<CircularMeter>()->UpdateRatio(ratio);
        EXPECT_NEAR(top.GetChild(0)->GetTransform().GetLocalAngles().z, angle, 0.01f);
    }
}

TEST_F(HintTest, ACanvasHintFadesInAndOutUntilItIsSwitchedOff) {
    SceneObject& top = LoadScene(R"(<Object name="Top"><MeshRenderer material="Textures/Sparkle"/>
        <RevealCanvasHint endAlpha="0.8" hintWaitingTime="1"/></Object>)");
    auto& hint = *top.GetComponent<RevealCanvasHint>();
    Renderer& renderer = *top.GetComponent<Renderer>();
    // Writes the alpha in fifths, so the end value of 0.8 reads as 4 and half of it as 2; a dash
    // means that the renderer is off.
    const auto look = [&] {
        return renderer.IsEnabled() ? std::to_string(std::lround(renderer.GetMaterial()->GetColor().a * 5)) : "-";
    };
    EXPECT_EQ(Watch(2, look), "--");
    hint.SetHintActive(true);
    EXPECT_EQ(Watch(3, look), "242");
    hint.SetHintActive(true);
    // The fade takes 1 s up and 1 s down, then 1 s of waiting at zero. The looks at 2, 2.5 and 3 s
    // give 0, and at 3.5 s it is half way up again. Had the second call restarted it, this would
    // begin with 2.
    EXPECT_EQ(Watch(4, look), "0002") << "it goes on as it was";
    PauseManager::Instance().Pause();
    EXPECT_EQ(Watch(2, look), "22");
    PauseManager::Instance().Resume();
    hint.SetHintActive(false);
    EXPECT_EQ(Watch(1, look), "-");
    // White has an alpha of 1, which would be seen as a flash if switching on did not set it to
    // zero before the next frame.
    renderer.GetMaterial()->SetColor(Color::White); // as of a piece that was carried
    hint.SetHintActive(true);
    EXPECT_EQ(look(), "0") << "it flashes";
    EXPECT_EQ(Watch(2, look), "24");
}

TEST_F(HintTest, OnlyADynamicCanvasHintTakesTheIcingsPicture) {
    SceneObject& top = LoadScene(R"(<Object name="Top">
        <Object name="Fixed"><MeshRenderer material="Textures/Sparkle"/><KabobCanvasSprinkleHint/></Object>
        <Object name="Dynamic"><MeshRenderer material="Textures/Sparkle"/><KabobCanvasSprinkleHint isMainTextureDynamic="true"/></Object></Object>)");
    for (auto* hint : top.GetComponentsInChildren<KabobCanvasSprinkleHint>(Inactive::Included)) {
        const bool isDynamic = hint->GetObject().GetName() == "Dynamic";
        const Material& material = *hint->GetComponent<Renderer>()->GetMaterial();
        hint->SetTexture(nullptr, {-0.5f, 1});
        EXPECT_EQ(material.GetTextureScale(), Vector2(isDynamic ? -0.5f : 1, 1));
        // A negative scale needs an offset to stay inside the picture: with -0.5 and 0.5 the
        // coordinates run from 0.5 down to 0 instead of below zero.
        EXPECT_EQ(material.GetTextureOffset(), Vector2(isDynamic ? 0.5f : 0, 0));
        hint->ResetMainTextureProperties();
        // Reset means a scale of 1 and an offset of 0 on both axes, so their sum is (1, 1).
        EXPECT_EQ(material.GetTextureScale() + material.GetTextureOffset(), Vector2(1, 1));
    }
}

TEST_F(HintTest, SprinklesTwinkleByTheAreaAndAVeilBreathes) {
    SceneObject& top = LoadScene(R"(<Object name="Top">
        <Object name="Small" scale="10 10 1"><MeshRenderer material="Textures/Sparkle"/><SprinklesHint/></Object>
        <Object name="Large" scale="500 400 1"><MeshRenderer material="Textures/Sparkle"/><SprinklesHint/></Object>
        <Object name="Veil"><MeshRenderer material="Textures/Sparkle"/><FadingHint hint="Veil"/></Object></Object>)");
    // The rate grows with the area but not in step with it: 500 by 400 is 2000 times as large as
    // 10 by 10 and gets about six times the rate. It is already set before the hint starts.
    for (const auto& [name, rate] : {std::pair("Small", 3.0f), std::pair("Large", 18.41f)}) {
        auto& hint = *top.FindChild(name)->GetComponent<SprinklesHint>();
        const auto& particles = *hint.GetComponentInChildren<ParticleSystem>(Inactive::Included);
        EXPECT_NEAR(particles.GetRate(), rate, 0.01f);
        EXPECT_FALSE(particles.IsAlive());
        hint.StartAnimation();
        StepSeconds(1.0f);
        EXPECT_GE(particles.CountParticles(), 2);
        hint.StopAnimation();
        EXPECT_FALSE(particles.GetObject().IsActive());
    }
    auto& veil = *top.FindChild("Veil")->GetComponent<FadingHint>();
    veil.StartHint();
    // After Pi / 2 seconds the veil stands at its highest alpha, so that is when it is measured.
    StepSeconds(Pi / 2);
    EXPECT_NEAR(veil.Target()->GetMaterial()->GetColor().a, FadingHint::HINT_MAX_ALPHA_VALUE, 0.01f);
    veil.StopHint();
    Step();
    EXPECT_EQ(veil.Target()->GetMaterial()->GetColor().a, 0.0f);
}

TEST_F(HintTest, AHandShowsTheWayOnlyToSomeoneWhoDoesNothing) {
    SceneObject& top =
        LoadScene(R"(<Object name="Top"><Object name="Egg" position="300 0"/><Object name="Bowl" position="-100 50"/>
        <Use template="Templates/GameScene/Hints/DragHint" name="Hint"><DragHintAnimation firstInactivityDelay="1"/><IdleHintTrigger hint="Hint"/></Use></Object>)");
    top.FindChild("Hint")->GetComponent<DragHintAnimation>()->SetWay(top.FindChild("Egg")->GetTransform(),
                                                                     top.FindChild("Bowl")->GetTransform());
    const SceneObject& hand = *top.FindBelow("Hand");
    // Tells where the hand is: E at the egg (x = 300), B at the bowl (x = -100), a dash between
    // them and a dot while it is hidden.
    const auto look = [&] {
        const float x = hand.GetTransform().GetPosition().x;
        return !hand.IsActive() ? "." : x > 299 ? "E" : x < -99 ? "B" : "-";
    };
    StepSeconds(0.9f);
    EXPECT_EQ(Watch(6, look), "E--B..");
    float x = 0;
    Press({x, 0});
    // Moves the finger by 20 and then looks. Called by Watch(), it moves every half second, which
    // is less than the delay of 1 s, so the hand stays away.
    const auto move = [&] { return Move({x += 20, 0}), look(); };
    EXPECT_EQ(Watch(8, move), "........");
    // The finger is still down but no longer moves, and that counts as doing nothing once the
    // delay is over.
    StepSeconds(1.2f);
    EXPECT_TRUE(hand.IsActive()) << "a thumb may rest on the screen";
    Lift();
    StepSeconds(1.2f);
    EXPECT_TRUE(hand.IsActive());
    // The hand's way starts at this object. When it is gone the hint must hide the hand in the
    // next frame and report no problem.
    DestroyNow(top.FindChild("Egg"));
    Step();
    EXPECT_FALSE(hand.IsActive());
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

} // namespace
