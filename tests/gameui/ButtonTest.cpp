/*
 * Drives buttons, tab groups, sliding panels and the pulsing hint with simulated touches and
 * stepped time. Most tests register m_Ear as an observer; WordFor() turns each notification into a
 * word, and Take() hands over the words gathered since the last call, so one string checks both
 * which notifications came and their order. Where a movement matters, the tests read the transform
 * once enough time has gone by.
 */
#include "tests/gameui/SceneTest.h"

#include "engine/base/Allocations.h"
#include "engine/physics/BoxCollider.h"
#include "gameui/buttons/UISwitchButton.h"
#include "gameui/buttons/UIToggleButton.h"
#include "gameui/hints/PulseHint.h"
#include "gameui/panels/SidePanel.h"
#include "gameui/panels/TabButtonGroup.h"
#include "gameui/panels/UIPanel.h"
#include "tests/support/Ear.h"

using namespace Engine;
using ButtonState = UIButton::ButtonState;

namespace {

// Chooses the word by the type held in the value: a button state gives its name, an int of 2 gives
// "tab 2", a panel state its number, and anything else its string or nothing. The names are
// indexed by the enum's value, so they must stay in the enum's order.
std::string WordFor(const Value& args) {
    static const char* const names[] = {"idle", "down", "up", "cancel", "fire"};
    if (const auto* state = args.Get<ButtonState>()) return names[int(*state)];
    if (const auto* id = args.Get<int>()) return "tab " + Text::From(*id);
    if (const auto* state = args.Get<SidePanel::eState>()) return "panel " + Text::From(int(*state));
    return args.Or<std::string>("");
}

class ButtonTest : public SceneTest {
protected:
    Ear m_Ear{WordFor};
};

TEST_F(ButtonTest, EachStateIsToldOnce) {
    auto& button = MakeBox("Button", {}, {100, 100}).AddComponent<UIButton>();
    button.RegisterObserver(m_Ear);
    Tap({0, 0});
    EXPECT_EQ(m_Ear.Take(), "down fire");
    // The button reaches 50 to each side, so a finger that ends at 200 has left it: the press ends
    // with up and cancel instead of fire.
    Draw({{0, 0}, {200, 0}});
    EXPECT_EQ(m_Ear.Take(), "down up cancel");
    EXPECT_EQ(button.GetState(), ButtonState::ButtonIdle);
    button.NotifyObservers("hello");
    EXPECT_EQ(m_Ear.Take(), "hello");
    Press({0, 0});
    // Cancelling while the finger is down is told at once, and the Lift() after it adds no further
    // word.
    button.CancelButton();
    Lift();
    EXPECT_EQ(m_Ear.Take(), "down cancel");
    Press({0, 0});
    // Switching off does not take back a press that has begun, so Lift() fires; the whole tap
    // after it is ignored.
    button.SetButtonEnabled(false);
    Lift();
    Tap({0, 0});
    EXPECT_EQ(m_Ear.Take(), "down fire") << "one that is switched off while it is held still fires";
}

TEST_F(ButtonTest, AButtonMayEndItselfWhenItFires) {
    auto& button = MakeBox("Button", {}, {100, 100}).AddComponent<UIButton>();
    // The button is destroyed from within its own response, so whatever runs after the callbacks
    // must cope with an owner that is gone.
    button.ButtonFiredResponse.Add(Callback<>(&button, [&] { DestroyNow(&button.GetObject()); }));
    Tap({0, 0});
    Step();
    EXPECT_FALSE(Scenes::FindObject("Button"));
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ButtonTest, OneTabOfAGroupIsOnAndInFront) {
    // Builds one tab from its number: "2" gives the object Tab2 at x = 200. The boxes are 90 wide
    // and stand 100 apart, so a tap meets just one of them.
    auto tab = [](const char* id) {
        return std::string("<Object name='Tab") + id + "' position='" + id +
               "00 0 0'><BoxCollider size='90 90 0'/>"
               "<UIToggleButton uiButtonID='" +
               id + "' buttonOn='false'/><PulseHint/></Object>";
    };
    SceneObject& top = LoadScene("<Object name='Top'><TabButtonGroup toggleBtnList='Tab0, Tab1, Tab2'/>" + tab("0") +
                                 tab("1") + tab("2") + "</Object>");
    auto& group = *top.GetComponent<TabButtonGroup>();
    auto isOn = [&] {
        std::string on;
        for (auto* button : top.GetComponentsInChildren<UIToggleButton>(Inactive::Included)) {
            on += button->IsButtonOn() ? "1" : "0";
            // The chosen tab is moved to z = -1 and the others to 3, so depth and state must
            // change together.
            EXPECT_EQ(button->GetTransform().GetLocalPosition().z, button->IsButtonOn() ? -1.0f : 3.0f);
        }
        return on;
    };
    group.RegisterObserver(m_Ear);
    group.SetActiveButton(0);
    EXPECT_EQ(isOn(), "100");
    Tap({200, 0});
    EXPECT_EQ(isOn(), "001");
    Tap({200, 0});
    EXPECT_EQ(isOn(), "001") << "the chosen one stays on";
    // SetActiveButton(0) came after the ear was registered and yet left no word; the two taps each
    // did, even the one on the tab that was already on.
    EXPECT_EQ(m_Ear.Take(), "tab 2 tab 2");

    const auto& hint = *top.GetChild(2)->GetComponent<PulseHint>();
    // Pulsing asked for on the open tab is held back until another tab is chosen.
    group.StartPulsing(2);
    EXPECT_FALSE(hint.IsPulsing());
    group.SetActiveButton(0);
    EXPECT_TRUE(hint.IsPulsing());
}

TEST_F(ButtonTest, PanelsSlideAndTellWhereTheyAre) {
    SceneObject& top = LoadScene("<Object name='Top' position='0 100 0'><UIPanel hiddenPositionDiff='0 -300 0' "
                                 "hideOnStart='true'/></Object>");
    auto& panel = *top.GetComponent<UIPanel>();
    panel.SetPanelAnimationComplete({&m_Ear, [&](bool isHidden) { m_Ear.Note(isHidden ? "hidden" : "shown"); }});
    EXPECT_TRUE(panel.IsHidden());
    // The panel starts at its hidden place: 100 plus the difference of -300 is -200.
    EXPECT_EQ(top.GetTransform().GetPosition().y, -200.0f);
    panel.Show(false, true, false);
    StepSeconds(0.4f);
    EXPECT_EQ(top.GetTransform().GetPosition().y, 100.0f);
    EXPECT_EQ(m_Ear.Take(), "shown");
    panel.Hide(false, true, false);
    Step(5);
    panel.Show(false, true, false);
    StepSeconds(0.4f);
    // The Hide() that was cut short reports as well, but by then the panel counts as shown, so the
    // word comes twice and "hidden" not at all.
    EXPECT_EQ(m_Ear.Take(), "shown shown") << "the first slide was replaced";
}

TEST_F(ButtonTest, ASidePanelOpensByItsButton) {
    SceneObject& top = LoadScene(R"(
        <Object name="Top"><SidePanel openButton="Open" touchBlocker="Blocker" subjectsList="Open, Blocker" openedPosition="100 0"/>
          <Object name="Open"><BoxCollider size="80 80 0"/><UIButton/></Object>
          <Object name="Blocker" position="0 0 5"><BoxCollider size="900 700 0"/><UIButton/></Object></Object>)");
    auto& panel = *top.GetComponent<SidePanel>();
    panel.RegisterObserver(m_Ear);
    SceneObject& blocker = *top.FindChild("Blocker");
    EXPECT_FALSE(blocker.IsActive());
    Tap({0, 0});
    EXPECT_TRUE(blocker.IsActive());
    Tap({0, 0}); // on its way
    StepSeconds(0.5f);
    EXPECT_EQ(top.GetTransform().GetPosition().x, 100.0f);
    Tap({100, 0});
    Step(3);
    panel.Open(); // turns round
    StepSeconds(0.5f);
    panel.Hide();
    StepSeconds(0.5f);
    // The closing that Open() turned round is not told: there is a 1 for each of the two openings
    // and a 5 for the last Hide().
    EXPECT_EQ(m_Ear.Take(), "panel 1 panel 1 panel 5");
    EXPECT_FALSE(blocker.IsActive());
}

TEST_F(ButtonTest, AHintThrobsInBurstsAndLeavesTheSizeAsItWas) {
    SceneObject& object = SceneObject::Create("Next");
    object.GetTransform().SetLocalScale({2, 2, 1});
    auto& hint = object.AddComponent<PulseHint>();
    Step();
    hint.StartPulsing(true, false);
    // Both start outside the range that can occur, so the first frame replaces them. The size of 2
    // swings by a tenth to each side, from 1.8 to 2.2.
    float largest = 0.0f, smallest = 9.0f;
    for (int i = 0; i < 180; ++i) {
        Step();
        largest = std::max(largest, object.GetTransform().GetLocalScale().x);
        smallest = std::min(smallest, object.GetTransform().GetLocalScale().x);
    }
    EXPECT_NEAR(largest, 2.2f, 0.01f);
    EXPECT_NEAR(smallest, 1.8f, 0.01f);
    EXPECT_EQ(object.GetTransform().GetLocalScale(), Vector3(2, 2, 1)) << "between two bursts";
    const int64_t allocations = CountAllocations();
    StepSeconds(5);
    EXPECT_EQ(CountAllocations(), allocations) << "Next throbs on screens that stand idle";
    EXPECT_NE(object.GetTransform().GetLocalScale().x, 2.0f) << "it comes again";
    // The last argument names the object whose hint should stop. Another object leaves this one
    // pulsing, while nullptr stops it and puts its size back.
    hint.StopPulsing(true, false, &m_Camera->GetTransform().GetObject());
    EXPECT_TRUE(hint.IsPulsing()) << "that was meant for another one";
    hint.StopPulsing(true, false, nullptr);
    EXPECT_EQ(object.GetTransform().GetLocalScale(), Vector3(2, 2, 1));
}

} // namespace
