#include "tests/support/TouchTest.h"

#include "engine/graphics/renderers/Camera.h"
#include "engine/input/InputFeed.h"
#include "engine/physics/Collider.h"
#include "input/touch/ButtonComponent.h"
#include "input/touch/DraggableComponent.h"
#include "input/touch/TouchBlocker.h"
#include "input/touch/TouchManager.h"
#include "input/touch/TouchableComponent.h"
#include "native/Utils.h"

using namespace Engine;
using Priority = TouchHandler::Priority;

namespace {

std::string s_Seen;
void Note(const SceneObject& object, const std::string& what) {
    s_Seen += (s_Seen.empty() ? "" : " ") + object.GetName() + "." + what;
}
std::string Seen() {
    return std::exchange(s_Seen, "");
}

class Toy : public Component, public ITouchable, public IButton {
public:
    static void Describe(Class<Toy>&) {}

    bool OnTouchBegan(const TouchEvent&) override { return Hear("down"), m_Claims; }
    void OnTouchMoved(const TouchEvent&) override { Hear("move"); }
    void OnTouchEnded(const TouchEvent& evt) override { Hear(evt.phase == TouchPhase::Canceled ? "cancel" : "up"); }
    bool OnButtonDown() override { return Hear("press"), true; }
    void OnButtonUp() override { Hear("off"); }
    void OnButtonFire() override { Hear("fire"); }
    void OnButtonCancel() override { Hear("cancel"); }

    bool m_Claims = true;
    std::string m_When;
    std::function<void()> m_Do;
    std::unique_ptr<BaseTouchComponent> m_Touch;

private:
    void Hear(const std::string& what) {
        Note(GetObject(), what);
        if (m_Do && what == m_When) std::exchange(m_Do, nullptr)();
    }
};

class TouchManagerTest : public TouchTest {
protected:
    TouchManagerTest() {
        ClassRegistry().Add<Toy>("Toy");
        s_Seen.clear();
    }
    template <class Touch>
    static Toy& Make(const char* name, Vector3 place, Priority priority, std::unique_ptr<Touch> (*make)(Toy&)) {
        Toy& toy = MakeBox(name, place, {100, 100}).AddComponent<Toy>();
        toy.m_Touch = make(toy);
        toy.m_Touch->GetTouchHandler().SetHandleMultipleTouch(true);
        toy.m_Touch->RegisterTouchComponent(priority);
        return toy;
    }
    static Toy& MakeToy(const char* name, Vector3 place = {}, Priority priority = Priority::Medium) {
        return Make<TouchableComponent>(name, place, priority,
                                        [](Toy& toy) { return std::make_unique<TouchableComponent>(toy, true); });
    }
    static Toy& MakeButton(const char* name, Vector3 place = {}) {
        return Make<ButtonComponent>(name, place, Priority::Medium,
                                     [](Toy& toy) { return std::make_unique<ButtonComponent>(toy); });
    }
    static TouchHandler& Handler(Toy& toy) { return toy.m_Touch->GetTouchHandler(); }
};

TEST_F(TouchManagerTest, ADraggedThingKeepsItsAxisAndItsFirstFinger) {
    Toy& toy = MakeBox("toy", {10, 20}, {100, 100}).AddComponent<Toy>();
    auto drag = std::make_unique<DraggableComponent>(toy, m_Camera->GetComponent<Camera>());
    drag->SetAxis(DraggableComponent::eDragAxis::X_AXIS);
    drag->RegisterTouchComponent(Priority::Medium);
    toy.m_Touch = std::move(drag);
    Press({30, 30});
    Draw({{0, 0}, {-200, 0}}, 1);
    Move({130, 90});
    Lift();
    EXPECT_NEAR(Distance(toy.GetTransform().GetPosition(), Vector3(110, 20)), 0.0f, 0.01f);
    EXPECT_EQ(Seen(), "toy.down toy.move toy.up");
}

TEST_F(TouchManagerTest, WhoIsOfferedAFinger) {
    struct Case {
        Priority a, b; // b lies nearer
        bool aClaims, bClaims, bSwallows;
        const char* seen;
    };
    const Case cases[] = {
        {Priority::Medium, Priority::Medium, true, true, true, "b.down b.up"},
        {Priority::High, Priority::Medium, true, true, true, "a.down a.up"},
        {Priority::Medium, Priority::Medium, true, false, true, "b.down a.down a.up"},
        {Priority::Medium, Priority::Medium, true, true, false, "b.down a.down a.up b.up"},
        {Priority::Medium, Priority::Medium, false, false, true, "b.down a.down"},
    };
    for (const Case& one : cases) {
        Toy& a = MakeToy("a", {0, 0, 5}, one.a);
        Toy& b = MakeToy("b", {0, 0, 0}, one.b);
        a.m_Claims = one.aClaims;
        b.m_Claims = one.bClaims;
        Handler(b).SetSwallowsTouches(one.bSwallows);
        Tap({10, 10});
        EXPECT_EQ(Seen(), one.seen);
        DestroyNow(&a.GetObject());
        DestroyNow(&b.GetObject());
        Step();
    }
}

TEST_F(TouchManagerTest, AClaimedFingerStaysWithItsHandler) {
    Toy& a = MakeToy("a");
    MakeToy("b", {300, 0, 0});
    Press({0, 0});
    a.GetComponent<Collider>()->SetEnabled(false);
    Move({300, 0});
    Step(3);
    Lift();
    EXPECT_EQ(Seen(), "a.down a.move a.up");
}

TEST_F(TouchManagerTest, WhatIsDestroyedInThisFrameTakesNoFinger) {
    Toy& toy = MakeToy("toy");
    Destroy(&toy.GetObject());
    Press({0, 0});
    EXPECT_EQ(Seen(), "");
}

TEST_F(TouchManagerTest, WhoGetsAFingerThatPasses) {
    const struct {
        Priority holder;
        bool holderSwallows;
        const char* seen;
    } cases[] = {
        {Priority::Medium, false, "tool.down tool.move canvas.down canvas.move tool.move canvas.up tool.up"},
        {Priority::Medium, true, "tool.down tool.move tool.move tool.up"},
        {Priority::High, false, "tool.down tool.move tool.move tool.up"},
    };
    for (const auto& one : cases) {
        Toy& tool = MakeToy("tool", {-300, 0, 0}, one.holder);
        Handler(tool).SetSwallowsTouches(one.holderSwallows);
        Toy& canvas = MakeToy("canvas");
        Handler(canvas).SetTakesPassingTouches(true);
        Draw({{-300, 0}, {0, 0}, {10, 0}});
        EXPECT_EQ(Seen(), one.seen);
        Press({300, 0});
        Move({0, 0});
        TouchManager::Instance().CancelAllTouches();
        Move({10, 0});
        Lift();
        EXPECT_EQ(Seen(), "canvas.down canvas.cancel") << "nobody held it; once canceled it has to touch anew";
        DestroyNow(&tool.GetObject());
        DestroyNow(&canvas.GetObject());
        Step();
    }
}

TEST_F(TouchManagerTest, ASecondFingerNeedsLeave) {
    Toy& single = MakeToy("single");
    Handler(single).SetHandleMultipleTouch(false);
    Toy& latest = MakeToy("latest", {300, 0, 0});
    Handler(latest).SetCancelPreviousTouches(true);
    Press({-300, 0}, 1);
    Tap({0, 0}, 2);
    EXPECT_EQ(Seen(), "single.down single.up") << "a thumb that holds the tablet is nobody's";
    Lift(1);
    Toy& other = MakeToy("other", {-300, 0, 0});
    Press({-300, 0}, 1);
    Tap({0, 0}, 2);
    EXPECT_EQ(Seen(), "other.down") << "the first finger is busy";
    EXPECT_TRUE(TouchManager::Instance().IsPlayerBusy());
    StepSeconds(6);
    EXPECT_FALSE(TouchManager::Instance().IsPlayerBusy()) << "a thumb may also rest on a button";
    Move({-260, 0}, 1);
    Step();
    EXPECT_TRUE(TouchManager::Instance().IsPlayerBusy());
    Seen();
    other.GetObject().SetActive(false);
    EXPECT_FALSE(TouchManager::Instance().IsPlayerBusy()) << "what is switched off keeps no finger";
    Tap({0, 0}, 2);
    EXPECT_EQ(Seen(), "single.down single.up");
    other.GetObject().SetActive(true);
    InputFeed::LiftFinger(1);
    Press({0, 0}, 2);
    EXPECT_EQ(Seen(), "other.up single.down") << "it lifts in the same frame";
    Lift(2);
    Seen();
    Press({300, 0}, 1);
    Press({310, 0}, 2);
    EXPECT_EQ(Seen(), "latest.down latest.cancel latest.down");
    Lift(1);
    Lift(2);
    EXPECT_EQ(Seen(), "latest.up");
}

TEST_F(TouchManagerTest, EveryFingerThatWasTakenIsLetGo) {
    Toy& button = MakeButton("button");
    const auto openPopup = [] { TouchManager::Instance().SetIsHandlingTouches(false); };
    button.m_When = "fire";
    button.m_Do = openPopup;
    Toy& toy = MakeToy("toy", {300, 0, 0});
    Press({0, 0}, 1);
    InputFeed::LiftFinger(1);
    Press({300, 0}, 2); // in the frame in which a popup opens
    Lift(2);
    EXPECT_EQ(Seen(), "button.press button.fire button.cancel");

    TouchManager::Instance().SetIsHandlingTouches(true);
    toy.m_When = "down";
    toy.m_Do = openPopup;
    Tap({300, 0});
    EXPECT_EQ(Seen(), "toy.down toy.cancel") << "it opens one itself";

    TouchManager::Instance().SetIsHandlingTouches(true);
    const auto switchOff = [&] { Handler(toy).CancelAllTouches(); }; // as one does that has had enough
    for (const bool isCanceled : {false, true}) {
        for (int finger : {1, 2, 3})
            Press({290.0f + 5 * finger, 0}, finger);
        Lift(1);
        EXPECT_EQ(Seen(), "toy.down toy.down toy.down toy.up");
        toy.m_When = isCanceled ? "cancel" : "up";
        toy.m_Do = switchOff;
        if (isCanceled)
            TouchManager::Instance().CancelAllTouches();
        else
            Lift(2);
        EXPECT_EQ(Seen(), isCanceled ? "toy.cancel toy.cancel" : "toy.up toy.cancel") << "each finger once";
        Lift(2);
        Lift(3);
        EXPECT_EQ(Seen(), "");
    }
}

TEST_F(TouchManagerTest, ButtonsFollowTheFinger) {
    MakeButton("b");
    struct Case {
        std::vector<Vector2> way;
        const char* seen;
    };
    const Case cases[] = {
        {{{0, 0}}, "b.press b.fire"},
        {{{0, 0}, {200, 0}}, "b.press b.off b.cancel"},
        {{{0, 0}, {200, 0}, {10, 0}}, "b.press b.off b.press b.fire"},
        {{{200, 0}, {0, 0}}, ""},
    };
    for (const Case& one : cases) {
        Press(one.way[0]);
        for (size_t i = 1; i < one.way.size(); ++i)
            Move(one.way[i]);
        Lift();
        EXPECT_EQ(Seen(), one.seen);
    }
    Press({0, 0}, 1);
    Press({10, 0}, 2);
    Seen();
    Lift(1);
    EXPECT_EQ(Seen(), "") << "the other finger still holds it";
    Lift(2);
    EXPECT_EQ(Seen(), "b.fire");
}

TEST_F(TouchManagerTest, ALongWayCancelsAButtonThatSaysSo) {
    Toy& toy = MakeButton("b");
    static_cast<ButtonComponent&>(*toy.m_Touch).SetCancelThreshold(40);
    Press({0, 0});
    Move({39, 0});
    Move({40, 0});
    Lift();
    EXPECT_EQ(Seen(), "b.press b.press b.cancel b.off");
}

TEST_F(TouchManagerTest, AThumbThatHasRestedOnAButtonLeavesItToOthersAndPressesNothingWhenItLifts) {
    MakeButton("b");
    Press({0, 0}, 1);
    StepSeconds(TouchManager::LongestHold + 1);
    Seen();
    Tap({10, 0}, 2);
    EXPECT_EQ(Seen(), "b.press b.fire");
    Lift(1);
    EXPECT_EQ(Seen(), "b.cancel");
}

TEST_F(TouchManagerTest, WhatAThumbHasRestedOnForLongLetsGoOfIt) {
    TouchHandler& tool = Handler(MakeToy("tool"));
    tool.SetHandleMultipleTouch(false);
    MakeButton("b", {300, 0, 0});
    using Case = std::pair<Vector2, bool>;
    for (const auto& [thumb, swallows] : {Case({10, 0}, true), Case({10, 0}, false), Case({300, 0}, true)}) {
        tool.SetSwallowsTouches(swallows);
        Press(thumb, 1);
        Tap({0, 0}, 2);
        StepSeconds(TouchManager::LongestTouch + 1);
        Seen();
        Tap({0, 0}, 2);
        Lift(1);
        EXPECT_EQ(Seen(), "tool.down tool.up");
    }
}

TEST_F(TouchManagerTest, HandlersGoInsideTheirOwnCalls) {
    for (const char* when : {"down", "move", "up"}) {
        for (int how = 0; how < 4; ++how) {
            Toy& a = MakeToy("a");
            MakeToy("b", {300, 0, 0});
            a.m_When = when;
            a.m_Do = [&] {
                if (how == 0) a.m_Touch.reset();
                if (how == 1) DestroyNow(&a.GetObject());
                if (how == 2) a.m_Touch->UnregisterTouchComponent();
                if (how == 3) TouchManager::Instance().CancelAllTouches();
            };
            Press({0, 0}, 1);
            Press({300, 0}, 2);
            Move({10, 0}, 1);
            Move({310, 0}, 2);
            Lift(1);
            Lift(2);
            const std::string seen = Seen();
            EXPECT_NE(seen.find("b.down"), std::string::npos) << when << how;
            if (how < 3) EXPECT_NE(seen.find("b.up"), std::string::npos) << when << how << seen;
            Tap({300, 0}, 1);
            EXPECT_EQ(Seen(), "b.down b.up") << when << how;
            DestroyNow(Scenes::FindObject("a"));
            DestroyNow(Scenes::FindObject("b"));
            Step();
        }
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(TouchManagerTest, OneThatLeavesAndComesBackKeepsItsFinger) {
    Toy& a = MakeToy("a");
    a.m_When = "move";
    a.m_Do = [&] {
        a.m_Touch->UnregisterTouchComponent();
        a.m_Touch->RegisterTouchComponent(Priority::High);
    };
    Draw({{0, 0}, {10, 0}, {20, 0}});
    EXPECT_EQ(Seen(), "a.down a.move a.move a.up");
    Tap({0, 0});
    EXPECT_EQ(Seen(), "a.down a.up");
}

TEST_F(TouchManagerTest, AFailingHandlerCostsNobodyElseTheirTouch) {
    Toy& a = MakeToy("a", {0, 0, 0});
    Handler(a).SetSwallowsTouches(false);
    MakeToy("b", {0, 0, 5});
    a.m_When = "up";
    a.m_Do = [] { throw std::runtime_error("oops"); };
    Tap({0, 0});
    EXPECT_EQ(Seen(), "a.down b.down b.up a.up");
    EXPECT_EQ(TakeProblems().size(), 1u);
    Tap({0, 0});
    EXPECT_EQ(Seen(), "a.down b.down b.up a.up") << "the finger was let go all the same";
}

TEST_F(TouchManagerTest, SwitchedOffNobodyHearsAnything) {
    MakeToy("a");
    TouchManager& manager = TouchManager::Instance();
    Press({0, 0});
    manager.SetIsHandlingTouches(false);
    EXPECT_EQ(Seen(), "a.down a.cancel");
    Move({5, 0});
    manager.SetIsHandlingTouches(true);
    Move({9, 0});
    Lift();
    EXPECT_EQ(Seen(), "");
    Tap({0, 0});
    EXPECT_EQ(Seen(), "a.down a.up");
}

TEST_F(TouchManagerTest, TheAllowListAndTheCameras) {
    Toy& a = MakeToy("a", {0, 0, 0});
    Toy& b = MakeToy("b", {0, 0, 5});
    TouchManager& manager = TouchManager::Instance();
    manager.AddToAllowableTouches(Handler(b));
    Tap({0, 0});
    manager.ClearAllowableTouches();
    Tap({0, 0});
    EXPECT_EQ(Seen(), "b.down b.up a.down a.up");

    // Beside the camera's picture a finger never begins.
    Camera& camera = *m_Camera->GetComponent<Camera>();
    camera.SetViewport({0.25f, 0, 0.5f, 1});
    a.GetTransform().SetPosition({400, 0, 0});
    Tap({400, 0});
    EXPECT_EQ(Seen(), "");
    camera.SetViewport({0, 0, 1, 1});
    camera.SetCullingMask(Layers::Mask("GUI"));
    Tap({400, 0});
    EXPECT_EQ(Seen(), "");
    a.GetObject().SetLayer(Layers::Find("GUI"));
    Tap({400, 0});
    EXPECT_EQ(Seen(), "a.down a.up");
}

TEST_F(TouchManagerTest, ABlockerHidesWhatLiesBehind) {
    MakeToy("a", {0, 0, 0}, Priority::High);
    SceneObject& blocker = MakeBox("Blocker", {0, 0, 50}, {400, 400});
    blocker.AddComponent<TouchBlocker>();
    Step();
    Tap({0, 0});
    EXPECT_EQ(Seen(), "");
    Handler(MakeToy("button", {0, 0, 0}, Priority::Interface1)).SetHandleMultipleTouch(false);
    Press({-150, 0}, 1);
    Tap({0, 0}, 2);
    EXPECT_EQ(Seen(), "button.down button.up") << "a thumb on it is idle";
    Lift(1);
    DestroyNow(Scenes::FindObject("button"));
    blocker.SetActive(false);
    Tap({0, 0});
    EXPECT_EQ(Seen(), "a.down a.up");
}

TEST_F(TouchManagerTest, ASecondHandlerOnAnObjectIsRefusedWhileTheFirstIsThere) {
    Toy& a = MakeToy("a");
    TouchableComponent second(a, true);
    second.RegisterTouchComponent();
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"Didn't add touch handler on scene object a since it was already registered!"});
    a.m_Touch = nullptr;
    second.RegisterTouchComponent();
    Tap({0, 0});
    EXPECT_EQ(Seen(), "a.down a.up");
}

TEST_F(TouchManagerTest, TheMouseCanBeReadByItself) {
    WriteContent("Scenes/Mouse.scene", "<Object name='TouchManager'><TouchManager readsMouse='true'/></Object>");
    Scenes::Load("Mouse", LoadMode::Additive);
    Step();
    MakeButton("b");
    InputFeed::MoveMouse({512, 384});
    InputFeed::PressMouse(Key::MouseLeft);
    Step(3);
    InputFeed::MoveMouse({520, 384});
    Step();
    InputFeed::ReleaseMouse(Key::MouseLeft);
    Step(2);
    EXPECT_EQ(Seen(), "b.press b.press b.fire");
}

} // namespace

TEST_F(TouchManagerTest, NoTouchGetsThroughWhileTheSpinnerShows) {
    Engine::Destroy(&TouchManager::Instance().GetObject());
    Step();
    Utils::ShowSpinner(true, false, "");
    EXPECT_FALSE(TouchManager::Instance().IsHandlingTouches()) << "one that is made meanwhile asks";
    Utils::ShowSpinner(false, false, "");
    EXPECT_TRUE(TouchManager::Instance().IsHandlingTouches());
    Utils::ShowSpinner(true, false, "");
    EXPECT_FALSE(TouchManager::Instance().IsHandlingTouches());
}
