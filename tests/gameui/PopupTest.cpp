/*
 * Runs the real flow from a step into its popups and back: the pause panel, the ribbon and the
 * corner button for pausing. The fixture writes its own scenes and flow file, launches the flow
 * and keeps the step's view in m_Step. The tests trigger an action, give the popup time to slide
 * in, close it in one way or another and then ask which view is on top, how often the step got the
 * focus back and whether its turning cake stood still.
 */
#include "tests/support/TouchTest.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/physics/BoxCollider.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/panels/RibbonView.h"
#include "recipes/pause/PausePanel.h"
#include "recipes/pause/PausePopupView.h"
#include "recipes/run/PausePanelController.h"
#include "save/SaveManager.h"
#include "shell/flow/FlowManager.h"

using namespace Engine;

namespace {

// Counts how often the step gets the focus back. The launch adds nothing, so the count equals the
// number of popups closed.
class StepScreen : public View {
public:
    int m_FocusGains = 0;

protected:
    void OnFocusGain() override {
        View::OnFocusGain();
        ++m_FocusGains;
    }
};

class PopupTest : public TouchTest {
protected:
    PopupTest() {
        // The order matters: the classes must be registered and all files written before the flow
        // starts, because it looks up the scenes by the view names in Flow.xml and the components
        // by their class names.
        ClassRegistry registry;
        registry.Add<StepScreen>("StepScreen");
        WriteContent("Clips/Spin.clip", R"(<Clip length="1" loops="true"><Object rotation="0: 0; 1: 90"/></Clip>)");
        WriteContent(
            "Scenes/Step.scene",
            R"(<Object name="Step"><StepScreen/><Object name="Cake"><ClipPlayer clips="Clips/Spin"/></Object></Object>)");
        WriteContent("Scenes/Pause.scene", R"(
            <Object name="Pause"><PausePopupView pausePanel="Panel" voiceOverButton="Voice" subjectsList="Panel, Voice"/>
              <Object name="Shade"/>
              <Object name="Panel" position="0 700 0"><PausePanel overlay="Shade" homeButton="Home" subjectsList="Home" closedPosition="0 700"/>
                <Object name="Home"><BoxCollider size="90 90 0"/><UIButton/></Object>
                <Object name="Voice" position="200 0 0"><BoxCollider size="90 90 0"/><UIButton/></Object></Object></Object>)");
        WriteContent("Scenes/Ribbon.scene", R"(
            <Object name="Ribbon"><RibbonView panel="Panel" closeButton="Close" panelSprite="Close" closeButtonSprite="Close" titleText="Title"/>
              <Object name="Panel"><Object name="Title"><TextMesh/><BoxCollider size="900 200 0"/><LocalizedText defaultText="Well done!" isMultiline="true"/></Object>
                <Object name="Close"><BoxCollider size="90 90 0"/><ZuvekSprite/><UIButton/></Object></Object></Object>)");
        WriteContent(
            "XML/Steps/Flow.xml",
            R"(<flow><action key="PAUSE" view="PAUSE" popup="true"/><action key="RIBBON" view="RIBBON" popup="true"/>
            <view key="STEP" name="Step"/><view key="PAUSE" name="Pause"><action key="CLOSE"/></view>
            <view key="RIBBON" name="Ribbon"><action key="CLOSE"/></view></flow>)");
        Flow().Initialize("XML/Steps", "STEP");
        Flow().Launch();
        Step(5);
        // The cast is not checked at run time. It holds because the flow starts with STEP, whose
        // scene has a StepScreen, and the steps before this let it load.
        m_Step = static_cast<StepScreen*>(Flow().CurrentView());
    }
    static FlowManager& Flow() { return FlowManager::Instance(); }
    // Gives an empty string while the flow is between two views, so comparing with a key also
    // checks that the change is finished.
    static std::string Shown() { return Flow().IsBusy() ? "" : Flow().CurrentView()->Key(); }
    void Open(const char* action, const FlowManager::Parameters& parameters = {}) {
        // A failed ASSERT leaves only this helper; the test that called it goes on.
        ASSERT_TRUE(Flow().TriggerAction(action, parameters));
        StepSeconds(1);
        ASSERT_NE(Shown(), "STEP");
    }
    // The cake turns by 90 degrees a second, so its angle shows whether the time of the game runs.
    float CakeAngle() const { return m_Step->GetObject().GetChild(0)->GetTransform().GetLocalAngles().z; }

    Ref<StepScreen> m_Step;
};

TEST_F(PopupTest, TheGameStandsStillWhileThePausePanelIsOut) {
    ASSERT_TRUE(Flow().TriggerAction("PAUSE"));
    // Far enough for the panel to have set out but not to have arrived: the pause must already
    // hold while the flow is still busy.
    Step(12);
    EXPECT_TRUE(PauseManager::Instance().IsPaused()) << "from the moment when the panel sets out";
    const float angle = CakeAngle();
    EXPECT_EQ(Shown(), "") << "the panel is still on its way";
    StepSeconds(1);
    EXPECT_EQ(Shown(), "PAUSE");
    EXPECT_NEAR(CakeAngle(), angle, 0.01f);
    EXPECT_EQ(Scenes::FindObject("Panel")->GetTransform().GetPosition().y, 0.0f);

    // Back closes the popup like any other way out, but leaves no message for the step, which
    // simply goes on.
    Flow().OnAndroidBackButton();
    StepSeconds(1);
    EXPECT_EQ(Shown(), "STEP");
    EXPECT_EQ(m_Step->m_FocusGains, 1);
    EXPECT_TRUE(m_Step->GetParameter("STEP_NAVIGATION_KEY").IsNone()) << "the player goes on";
    EXPECT_FALSE(PauseManager::Instance().IsPaused());
    EXPECT_NE(CakeAngle(), angle);
    EXPECT_FALSE(Flow().OnBackButtonPressed()) << "the step has its own back key again";
}

TEST_F(PopupTest, HomeTellsTheStepToEnd) {
    Open("PAUSE");
    // The home button lies at the middle of the panel, so this tap meets it only because Open()
    // has let the panel slide from y = 700 to 0.
    Tap({0, 0});
    StepSeconds(1);
    EXPECT_EQ(Shown(), "STEP");
    EXPECT_EQ(m_Step->GetParameter("STEP_NAVIGATION_KEY"), Value("QUIT_STEP"));
}

TEST_F(PopupTest, APanelThatClosesItselfClosesThePopup) {
    Open("PAUSE");
    // Here the panel and not the flow begins the closing, and the popup's view has to follow it.
    Scenes::FindObject("Panel")->GetComponent<PausePanel>()->Close();
    StepSeconds(1.5f);
    EXPECT_EQ(Shown(), "STEP");
}

TEST_F(PopupTest, VoicesAreSwitchedAndStaySo) {
    Open("PAUSE");
    // Voices are on at first, so the first tap turns them off and the second on again. The sound
    // and the saved setting must agree each time.
    for (const bool isOn : {false, true}) {
        Tap({200, 0});
        EXPECT_EQ(AudioManager::Instance().IsVOEnabled(), isOn);
        EXPECT_EQ(SaveManager::Instance().IsVOSFXOn(), isOn);
    }
}

TEST_F(PopupTest, TheRibbonGoesUpByItselfOrByItsButton) {
    const auto title = [] { return Scenes::FindObject("Title")->GetComponent<TextMesh>()->GetText(); };
    Open("RIBBON");
    EXPECT_EQ(title(), "Well done!");
    // With the second spent in Open() this makes 3 s, and the ribbon is still up; after 4.5 s it
    // has gone by itself.
    StepSeconds(2);
    EXPECT_EQ(Shown(), "RIBBON");
    StepSeconds(1.5f);
    EXPECT_EQ(Shown(), "STEP");

    Open("RIBBON", {{RibbonView::ORDER_COMPLETED_KEY, true}});
    EXPECT_EQ(title(), "You Won The\nBlue Ribbon");
    Tap({0, 0});
    // The second tap falls into the closing and must not close anything more. The 4 s further down
    // outlast the ribbon's own time, so a late second closing would show as a third focus gain.
    Tap({0, 0});
    StepSeconds(0.8f);
    EXPECT_EQ(Shown(), "STEP");
    StepSeconds(4);
    EXPECT_EQ(m_Step->m_FocusGains, 2) << "closed only once";
}

TEST_F(PopupTest, ThePauseCornerCanBeTappedOnlyWhereItIsShown) {
    // The template has to exist before the first call of Instance(), which is when the corner is
    // made, hidden and with its box switched off.
    WriteContent(
        "Templates/GameScene/PausePanelContainer.template",
        R"(<Object name="Corner" position="0 50 0"><Object name="Pause"><BoxCollider size="90 90 0"/></Object></Object>)");
    EXPECT_TRUE(PausePanelController::IsInstanceNull());
    PausePanelController& corner = PausePanelController::Instance();
    // The object is found by the name of the template, not by "Corner", the name that stands
    // inside it.
    const auto height = [] { return Scenes::FindObject("PausePanelContainer")->GetTransform().GetPosition().y; };
    const auto isLive = [] { return Scenes::FindObject("Pause")->GetComponent<BoxCollider>()->IsEnabled(); };
    EXPECT_TRUE(corner.IsHidden());
    EXPECT_FALSE(isLive());
    corner.Show();
    StepSeconds(0.4f);
    EXPECT_EQ(height(), 50.0f);
    EXPECT_TRUE(isLive());
    corner.Hide();
    Step(8);
    const float half = height();
    corner.Show(); // turns round
    Step(2);
    // The corner hides upwards, so once turned round it may not rise further than where it was.
    // Its box stays off until it has arrived, or it could be tapped on the way.
    EXPECT_LE(height(), half + 1.0f);
    EXPECT_FALSE(isLive());
    StepSeconds(0.4f);
    EXPECT_TRUE(isLive());

    corner.UnloadPausePanel();
    // Showing after an unload has to bring the panel back and slide it to the same height.
    corner.Show();
    StepSeconds(0.4f);
    EXPECT_EQ(height(), 50.0f);
}

} // namespace
