/*
 * Drives the flow manager through a graph of four small screens and compares the order in which
 * their views are loaded, opened, covered, closed and destroyed. The views write each step into
 * one shared text, which a test takes and empties to see what happened since the last look. Most
 * changes need frames to finish, so a test triggers an action, steps the loop and only then looks
 * at the view on top. Further tests cover refused and queued actions, failures, the back key, the
 * loading screen and button input during a change.
 */
#include "shell/flow/FlowManager.h"
#include "RegisterGame.h"
#include "engine/animation/Animation.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "input/touch/TouchManager.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/View.h"
#include "shell/flow/ViewComponent.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

// Shared by the views and the callbacks of the tests. It outlives a single test, so the fixture
// clears it before launching.
std::string s_Walk;

void Note(const std::string& what) {
    s_Walk += (s_Walk.empty() ? "" : " ") + what;
}

// Writes down its life. One that waits ends its sequences only when it is told to.
class RecordingView : public View {
public:
    static void Describe(Class<RecordingView>& type) {
        type.Base<View>().Field("waits", &RecordingView::m_Waits).Field("fails", &RecordingView::m_Fails);
    }
    // The note is written before the failure, so a view that fails still shows up in the walk.
    void OnViewLoaded(const Parameters& parameters) override {
        Note(Key() + ".loaded");
        if (m_Fails) throw std::runtime_error("no milk");
        View::OnViewLoaded(parameters);
    }
    // This is reached when an action leads to the view that is already on top. The base is not
    // called, so the action ends here.
    void HandleAction(std::string_view action, const Parameters& parameters) override {
        Note(Key() + ".handles " + std::string(action));
    }
    // Ends the sequence a waiting view is held in. Call it only while the view is opening, closing
    // or losing focus, because whatever is neither opening nor closing is taken as losing focus.
    // Waiting is switched off first, so later sequences of this view end at once.
    void Go() {
        m_Waits = false;
        switch (State()) {
        case eStateId::OPENING:
            OnViewOpened();
            break;
        case eStateId::CLOSING:
            OnViewClosed();
            break;
        default:
            OnFocusLost();
        }
    }

protected:
    void StartOpeningSequence() override { Start("opens", &RecordingView::OnViewOpened); }
    void StartFocusGainingSequence() override { Start("gains", &RecordingView::OnFocusGain); }
    void StartClosingSequence() override { Start("closes", &RecordingView::OnViewClosed); }
    void StartFocusLosingSequence() override { Start("loses", &RecordingView::OnFocusLost); }
    void OnDestroyed() override {
        Note(Key() + ".gone");
        View::OnDestroyed();
    }

private:
    // Without waiting, the end is called inside the start. A whole change can therefore run
    // through within one call of the manager, which some tests count on.
    void Start(const char* what, void (RecordingView::*end)()) {
        Note(Key() + "." + what);
        if (!m_Waits) (this->*end)();
    }
    bool m_Waits = false;
    bool m_Fails = false;
};

// Refuses a single action. Every scene made by WriteScene has one on a child object, so the
// refusal must also be found below the view's own object.
class Guard : public ViewComponent {
public:
    bool OnTriggerAction(std::string_view action, const Parameters&) override { return action != "FORBIDDEN"; }
};

class FlowManagerTest : public EngineTest {
protected:
    // Two files in one folder make up the graph: the actions in Menu.xml lead to views described
    // in Cook.xml, so both have to be read before the launch. Three ways are meant to fail: Broken
    // is a scene without a view, NoScene is a view whose scene is never written, and NOWHERE is a
    // view that neither file describes.
    FlowManagerTest() {
        RegisterGame();
        ClassRegistry registry;
        registry.Add<RecordingView>("RecordingView");
        registry.Add<Guard>("Guard");
        for (const char* view : {"Menu", "Cook", "Pause", "Help"})
            WriteScene(view, "");
        WriteContent("Scenes/Broken.scene", "<Object name='Broken'/>");
        WriteContent("XML/Walk/Menu.xml", R"(<flow>
            <action key="MENU" view="MENU"/><action key="COOK" view="COOK"/><action key="COOK_LOADING" view="COOK" loading="true"/>
            <action key="AGAIN" view="COOK" reload="true"/><action key="CLOSE"/>
            <action key="PAUSE" view="PAUSE" popup="true"/><action key="HELP" view="HELP" popup="true" overlay="false"/>
            <action key="HELP_ALONE" view="HELP" popup="true" unstackAllPopup="true"/>
            <action key="HELP_INSTEAD" view="HELP" popup="true" unstackPreviousPopup="true"/>
            <action key="BROKEN" view="BROKEN"/><action key="NO_SCENE" view="NO_SCENE"/><action key="NO_VIEW" view="NOWHERE"/>
            <action key="LATER" view="PAUSE" popup="true" queue="true"/><action key="COOK_LATER" view="COOK" queue="true"/>
            <action key="FORBIDDEN" view="COOK"/>
            <view key="MENU" name="Menu"><parameter key="FROM" type="string">nowhere</parameter>
              <parameter key="speed" type="float">1.5</parameter>
              <action key="HELP_IN_MENU" view="HELP" popup="true" queue="true"/></view>
            <view key="BROKEN" name="Broken"/><view key="NO_SCENE" name="NoScene"/></flow>)");
        WriteContent("XML/Walk/Cook.xml", R"(<flow>
            <view key="COOK" name="Cook"/><view key="PAUSE" name="Pause"/><view key="HELP" name="Help"/></flow>)");
        s_Walk.clear();
        Flow().Initialize("XML/Walk", "MENU");
        Flow().Launch();
        // The first view needs frames to load. Taking its notes here lets each test begin with an
        // empty walk.
        Step(3);
        EXPECT_EQ(Take(), "MENU.loaded MENU.opens");
    }
    // A test may call this again to replace a scene with one that waits or fails, as long as it
    // does so before that scene is loaded.
    void WriteScene(const std::string& name, const std::string& attributes) {
        WriteContent("Scenes/" + name + ".scene", "<Object name='" + name + "'><RecordingView " + attributes +
                                                      "/><Object name='Guard'><Guard/></Object></Object>");
    }
    static FlowManager& Flow() { return FlowManager::Instance(); }
    // Needs a current view, and one that is a RecordingView, since the cast is not checked.
    static RecordingView& Top() { return static_cast<RecordingView&>(*Flow().CurrentView()); }
    static std::string Take() { return std::exchange(s_Walk, {}); }
    // For changes that are accepted and come to rest within six frames. It also checks that
    // touches are handled again, so a test that stops in the middle of a change has to call
    // TriggerAction itself.
    std::string Go(const char* action) {
        EXPECT_TRUE(Flow().TriggerAction(action)) << action;
        Step(6);
        EXPECT_FALSE(Flow().IsBusy()) << action;
        EXPECT_TRUE(TouchManager::Instance().IsHandlingTouches()) << action;
        return Take();
    }
};

TEST_F(FlowManagerTest, AWalkThroughScreensAndPopups) {
    // Each row starts where the one before ended, so rows can't be moved alone. HELP shows three
    // outcomes: loaded anew over PAUSE, returned to when it lies below PAUSE, and merely handed
    // the action when it is on top. AGAIN reloads COOK although it is on top. With COOK_LOADING
    // the old view is gone before the new one is loaded, while an ordinary change removes it after
    // the new one has opened.
    const char* walk[][3] = {
        // action, what the views see, who is on top
        {"PAUSE", "MENU.loses PAUSE.loaded PAUSE.opens", "PAUSE"},
        {"HELP", "PAUSE.loses HELP.loaded HELP.opens", "HELP"},
        {"CLOSE", "HELP.closes PAUSE.gains HELP.gone", "PAUSE"},
        {"HELP_INSTEAD", "PAUSE.closes HELP.loaded HELP.opens PAUSE.gone", "HELP"},
        {"PAUSE", "HELP.loses PAUSE.loaded PAUSE.opens", "PAUSE"},
        {"HELP", "PAUSE.closes HELP.gains PAUSE.gone", "HELP"},
        {"HELP", "HELP.handles HELP", "HELP"},
        {"MENU", "HELP.closes MENU.gains HELP.gone", "MENU"},
        {"PAUSE", "MENU.loses PAUSE.loaded PAUSE.opens", "PAUSE"},
        {"HELP_ALONE", "PAUSE.closes HELP.loaded HELP.opens PAUSE.gone", "HELP"},
        {"COOK", "COOK.loaded COOK.opens HELP.gone MENU.gone", "COOK"},
        {"AGAIN", "COOK.closes COOK.loaded COOK.opens COOK.gone", "COOK"},
        {"COOK", "COOK.handles COOK", "COOK"},
        {"MENU", "COOK.closes MENU.loaded MENU.opens COOK.gone", "MENU"},
        {"COOK_LOADING", "MENU.closes MENU.gone COOK.loaded COOK.opens", "COOK"},
    };
    for (auto [action, seen, top] : walk) {
        EXPECT_EQ(Go(action), seen) << action;
        EXPECT_EQ(Top().Key(), top);
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(FlowManagerTest, APopupChangesNothingInTheSizeOfTheScreenBelow) {
    // The setup is for COOK alone and has no glide, so its size can be checked without waiting for
    // a movement to end.
    WriteContent("Templates/Cameras/SceneCameraSetup.asset", "<SceneCameraSetup sceneKeys='COOK' glideDuration='0'/>");
    Screen::SetSize(1600, 720);
    CameraManager::Init();
    // PAUSE and HELP have no setup of their own, yet the size must stay at the 320 of COOK while
    // they open and close above it. Only the way to MENU brings 384.
    for (const char* way : {"COOK", "PAUSE", "HELP", "CLOSE", "CLOSE"}) {
        Go(way);
        EXPECT_EQ(CameraManager::Instance().MainCamera()->GetOrthographicSize(), 320.0f) << way;
    }
    Go("MENU");
    EXPECT_EQ(CameraManager::Instance().MainCamera()->GetOrthographicSize(), 384.0f);
    Screen::SetSize(1024, 768);
}

TEST_F(FlowManagerTest, APopupClosesWithinTheCall) {
    Go("PAUSE");
    EXPECT_EQ(Top().GetTransform().GetLocalPosition().z, -4.0f);
    Go("HELP");
    // HELP lies one unit further along negative z than PAUSE, so stacked popups don't share a
    // depth.
    EXPECT_EQ(Top().GetTransform().GetLocalPosition().z, -5.0f);
    EXPECT_TRUE(Flow().TriggerAction("CLOSE"));
    // No frame is run between the call and this check. It holds because these views end their
    // sequences at once.
    EXPECT_EQ(Top().Key(), "PAUSE");
    EXPECT_FALSE(Flow().IsBusy());
    EXPECT_TRUE(Flow().TriggerAction("CLOSE"));
    EXPECT_EQ(Top().Key(), "MENU");
}

TEST_F(FlowManagerTest, NobodyCanOverwriteWhereThePlayerComesFrom) {
    Go("COOK");
    // FROM is given three times: "nowhere" in the graph, "space" by the caller and COOK by the
    // manager, which wins. The other parameters of the caller and of the graph are kept side by
    // side.
    Flow().TriggerAction("MENU", {{"FROM", "space"}, {"dish", "pie"}});
    Step(5);
    EXPECT_EQ(Top().GetParameter("FROM"), Value("COOK"));
    EXPECT_EQ(Top().GetParameter("ACTION"), Value("MENU"));
    EXPECT_EQ(Top().GetParameter("dish"), Value("pie"));
    EXPECT_EQ(Top().GetParameter("speed"), Value(1.5f));
    EXPECT_TRUE(Top().GetParameter("drink").IsNone());
    EXPECT_EQ(Top().FromViewKey(), "COOK");
    EXPECT_EQ(Top().FromActionKey(), "MENU");
}

TEST_F(FlowManagerTest, ASecondWishWaitsOnlyIfTheGraphSaysSo) {
    // The scene is written again before COOK is first loaded, so that the view stays in its
    // opening until Go is called.
    WriteScene("Cook", "waits='true'");
    struct Listener : Object {
        void Hear() { ++displayed; }
        int displayed = 0;
    } listener;
    EXPECT_TRUE(Flow().TriggerAction("COOK", {}, {&listener, &Listener::Hear}));
    // Both calls return false, but they differ: PAUSE is dropped, while LATER is marked as queued
    // in the graph. False therefore means "not now" and doesn't tell whether the wish was kept.
    EXPECT_FALSE(Flow().TriggerAction("PAUSE"));
    EXPECT_FALSE(Flow().TriggerAction("LATER"));
    EXPECT_FALSE(TouchManager::Instance().IsHandlingTouches());
    Step(6);
    EXPECT_TRUE(Flow().IsBusy()) << "it is still opening";
    // By now COOK is the current view, and this action belongs to MENU only.
    EXPECT_FALSE(Flow().TriggerAction("HELP_IN_MENU"));
    EXPECT_EQ(listener.displayed, 0);
    Top().Go();
    // The callback comes when the view has opened, not when it has been loaded.
    EXPECT_EQ(listener.displayed, 1);
    EXPECT_TRUE(TouchManager::Instance().IsHandlingTouches());
    Step(6);
    EXPECT_EQ(Top().Key(), "COOK") << "the queue was emptied when the view came while it was still opening";

    EXPECT_TRUE(Flow().TriggerAction("MENU"));
    // The same wish as before, but now no view waits. MENU opens as soon as it comes, and the
    // queued popup follows.
    EXPECT_FALSE(Flow().TriggerAction("LATER"));
    Step(10);
    EXPECT_EQ(Top().Key(), "PAUSE") << "what only the menu knows was no wish for the kitchen";
}

TEST_F(FlowManagerTest, WhateverGoesWrongThePlayerCanGoOn) {
    struct Case {
        const char* action;
        bool isAccepted;
        const char* top;
    };
    // The first five are refused within the call. BROKEN is accepted, because its scene exists and
    // the lack of a view shows only after loading, and then the manager has to find its way back
    // to MENU. COOK comes last to show that a normal change still works after all of them.
    const Case cases[] = {
        {"NO_SCENE", false, "MENU"},  {"NO_VIEW", false, "MENU"}, {"UNKNOWN", false, "MENU"},
        {"FORBIDDEN", false, "MENU"}, {"CLOSE", false, "MENU"},   {"BROKEN", true, "MENU"},
        {"COOK", true, "COOK"},
    };
    int arrivals = 0;
    for (const Case& one : cases) {
        // The callback counts arrivals only, so neither a refusal nor the return from BROKEN may
        // raise the number.
        EXPECT_EQ(Flow().TriggerAction(one.action, {}, {&Flow(), [&] { ++arrivals; }}), one.isAccepted) << one.action;
        Step(8);
        ASSERT_TRUE(Flow().CurrentView()) << one.action;
        EXPECT_EQ(Top().Key(), one.top) << one.action;
        EXPECT_EQ(Top().State(), View::eStateId::OPENED) << one.action;
        EXPECT_FALSE(Flow().IsBusy()) << one.action;
        EXPECT_TRUE(TouchManager::Instance().IsHandlingTouches()) << one.action;
    }
    EXPECT_EQ(arrivals, 1) << "only the last one led where it should";
    // The scene that was loaded in vain must not stay behind.
    EXPECT_FALSE(Scenes::Find("Broken"));
    // Here the scene has a view, but it throws while being loaded. COOK has to be opened again,
    // not just be on top.
    WriteScene("Pause", "fails='true'");
    Go("PAUSE");
    EXPECT_EQ(Top().Key(), "COOK");
    EXPECT_EQ(Top().State(), View::eStateId::OPENED);
}

TEST_F(FlowManagerTest, ANewLaunchGoesOnByItsAction) {
    struct Listener : Object {
        void Hear() { ++displayed; }
        int displayed = 0;
    } listener;
    Go("PAUSE");
    // The launch starts from COOK and then follows HELP by itself. The old MENU and PAUSE go
    // without a closing sequence, and the parameters reach the view that HELP leads to. The
    // callback is called once, although two views open on the way.
    Flow().LaunchWithAction("XML/Walk", "COOK", true, {&listener, &Listener::Hear}, "HELP", {{"dish", "pie"}});
    Step(10);
    EXPECT_EQ(Take(), "COOK.loaded COOK.opens COOK.loses PAUSE.gone MENU.gone HELP.loaded HELP.opens");
    EXPECT_EQ(Top().GetParameter("dish"), Value("pie"));
    EXPECT_EQ(listener.displayed, 1);
    EXPECT_TRUE(TouchManager::Instance().IsHandlingTouches());
}

TEST_F(FlowManagerTest, WhoeverFailsWhenToldOfAChangeHoldsNobodyUp) {
    // Throws in two places: as an observer when MENU loses its focus, and as the callback of the
    // finished change. Either one could leave the manager busy or touches switched off if the
    // exception got through.
    struct Grumbler : Object, IObserver {
        void OnNotify(ISubject& subject, const Value&) override {
            if (dynamic_cast<View&>(subject).State() == View::eStateId::FOCUS_LOST) Fail();
        }
        void Fail() { throw std::runtime_error("no sugar"); }
    } grumbler;
    Flow().CurrentView()->RegisterObserver(grumbler);
    EXPECT_TRUE(Flow().TriggerAction("PAUSE", {}, {&grumbler, &Grumbler::Fail}));
    Step(6);
    EXPECT_EQ(Top().Key(), "PAUSE");
    EXPECT_FALSE(Flow().IsBusy());
    EXPECT_TRUE(TouchManager::Instance().IsHandlingTouches());
}

TEST_F(FlowManagerTest, TheBackKeyFollowsTheGraph) {
    struct Listener : Object {
        void Hear() { ++pressed; }
        int pressed = 0;
    } listener;
    Flow().SetOnBackButtonPressed({&listener, &Listener::Hear});
    Flow().OnAndroidBackButton();
    EXPECT_EQ(listener.pressed, 1);
    Flow().TriggerAction("COOK");
    // No frame has run since COOK was triggered, so the change is still under way and the listener
    // must not hear this press.
    Flow().OnAndroidBackButton();
    EXPECT_EQ(listener.pressed, 1) << "ignored on the way";
}

TEST_F(FlowManagerTest, WhileTheCurtainOpensTheWayIsNotFree) {
    // The loading screen moves by animation clips, so without this system it would not get any
    // further.
    m_Loop.Add(std::make_unique<Animation>());
    Flow().SetLoadingScreenTemplate(Resources::Load<Template>("Templates/Shell/LoadingScreen"));
    Flow().OnLoadingScreenShown.Add({&Flow(), [] { Note("shown"); }});
    Flow().OnLoadingScreenHidden.Add({&Flow(), [] { Note("hidden"); }});
    Flow().TriggerAction("COOK_LOADING");
    StepSeconds(0.8f);
    // COOK is loaded but doesn't open until the curtain is away. The old view is removed only once
    // the curtain covers it.
    ASSERT_EQ(Take(), "MENU.closes shown MENU.gone COOK.loaded");
    EXPECT_TRUE(Flow().IsBusy());
    EXPECT_FALSE(Flow().TriggerAction("HELP"));
    // Unlike HELP just before, this one is queued. It is carried out after COOK has opened, as the
    // second walk shows.
    Flow().TriggerAction("LATER");
    StepSeconds(2.0f);
    EXPECT_EQ(Take(), "hidden COOK.opens COOK.loses PAUSE.loaded PAUSE.opens");
}

TEST_F(FlowManagerTest, ButtonsOfACanvasRestDuringAChange) {
    m_Loop.Add(std::make_unique<Input>());
    m_Loop.Add(std::make_unique<CanvasSystem>());
    // The view waits, which keeps the change going for as long as the test needs. The button is
    // 300 wide and high, so a tap in the middle of the screen hits it.
    WriteContent("Scenes/Cook.scene", R"(<Object name="Cook"><RecordingView waits="true"/><EventSystem/>
        <Object name="Eye" position="0 0 -100"><Camera/></Object><Object name="Canvas"><Canvas/>
        <Object name="Button"><RectTransform size="300 300"/><ImageGraphic/><Button/></Object></Object></Object>)");
    Flow().TriggerAction("COOK");
    Step(6);
    Scenes::FindObject("Button")->GetComponent<Button>()->Clicked.Add({&Flow(), [] { Note("click"); }});
    // Old notes are thrown away first, so the result holds only what this tap caused. Pressing and
    // lifting get a frame each, so that both are seen as separate events.
    const auto tap = [&] {
        Take();
        InputFeed::PressFinger(0, {float(Screen::GetWidth()) / 2, float(Screen::GetHeight()) / 2});
        Step();
        InputFeed::LiftFinger(0);
        Step();
        return Take();
    };
    EXPECT_EQ(tap(), "");
    Top().Go();
    EXPECT_EQ(tap(), "click");
}

} // namespace

TEST_F(FlowManagerTest, AViewLoadedSinglyTakesThePlaceOfAllScenes) {
    WriteContent("Scenes/Beside.scene", "<Object name='Beside'/>");
    // With this setting touches stay on during a change, which is why they can be checked right
    // after the action below.
    Flow().SetIgnoringTouches(false);
    for (const char* action : {"COOK", "COOK_LATER"}) {
        Scenes::Load("Beside", LoadMode::Additive);
        // The comparison needs a std::string on one side, as two plain pointers would compare
        // addresses instead of text.
        const bool waits = action == std::string("COOK_LATER");
        // A change to MENU is started first, so that COOK_LATER has to wait in the queue. The
        // single mode must be kept along with it, or Beside would survive.
        if (waits) Flow().TriggerAction("MENU");
        EXPECT_EQ(Flow().TriggerAction(action, {}, {}, LoadMode::Single), !waits);
        EXPECT_TRUE(TouchManager::Instance().IsHandlingTouches());
        Step(12);
        EXPECT_EQ(Top().Key(), "COOK");
        EXPECT_FALSE(Scenes::FindObject("Beside")) << action;
    }
    EXPECT_TRUE(TakeProblems().empty());
    // If the single mode stuck, loading the popup would remove COOK and CLOSE would have nothing
    // to return to.
    Go("PAUSE");
    Go("CLOSE");
    EXPECT_EQ(Top().Key(), "COOK") << "the next change is an ordinary one";
}
