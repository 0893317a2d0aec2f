/*
 * Checks which notices buttons and drag handlers get from touches and keys, and in what order. The
 * test components append each notice they record to the shared string s_Heard; Take steps the
 * loop, so that queued input is handled, then returns the string and empties it. An expected text
 * therefore covers just what happened since the last Take, while selection carries over from one
 * to the next. Several tests switch off, add or destroy an EventSystem midway to see what becomes
 * of a press that is under way.
 */
#include "tests/support/EngineTest.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Graphic.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"

using namespace Engine;

namespace {

std::string s_Heard;

// Overrides every notice, as the game's own buttons do, and says what it was told.
class TalkingButton : public Button {
public:
    // The base goes first throughout this class, so whatever it sets off is written before the
    // notice's own word. A click handler that causes a deselection gives "b.deselected b.click".
    void OnPointerEnter(const PointerEvent& event) override { Selectable::OnPointerEnter(event), Say("enter"); }
    void OnPointerExit(const PointerEvent& event) override { Selectable::OnPointerExit(event), Say("exit"); }
    void OnPointerDown(const PointerEvent& event) override { Selectable::OnPointerDown(event), Say("down"); }
    void OnPointerUp(const PointerEvent& event) override {
        Selectable::OnPointerUp(event), Say(event.isDragging ? "up-dragging" : "up");
    }
    void OnPointerClick(const PointerEvent& event) override { Button::OnPointerClick(event), Say("click"); }
    void OnSelected() override { Selectable::OnSelected(), Say("selected"); }
    void OnDeselected() override { Selectable::OnDeselected(), Say("deselected"); }

    using Selectable::GetState;

private:
    void Say(const char* what) { s_Heard += (s_Heard.empty() ? "" : " ") + GetObject().GetName() + "." + what; }
};

class Scroller : public CanvasComponent, public DragHandler {
public:
    // The space in front is written even into an empty log, which is why the expected texts of
    // drags begin with one.
    void OnDragBegan(const PointerEvent&) override { s_Heard += " began"; }
    void OnDragged(const PointerEvent& event) override { s_Heard += Text::Format(" {0}", event.movement.y); }
    void OnDragEnded(const PointerEvent&) override { s_Heard += " ended"; }
};

class EventTest : public EngineTest {
protected:
    EventTest() {
        ClassRegistry registry;
        registry.Add<TalkingButton>("TalkingButton");
        registry.Add<Scroller>("Scroller");
        m_Loop.Add(std::make_unique<Input>());
        m_Loop.Add(std::make_unique<CanvasSystem>());
        Screen::SetSize(400, 200);
        // The log is static and would otherwise carry notices over from the test before.
        s_Heard.clear();
    }
    // A unit is a pixel, and the middle of the screen the world's origin.
    void Load(const std::string& content) {
        // The camera sees 100 units up and down on a screen 200 pixels high, which gives that
        // scale.
        WriteContent(
            "Scenes/Page.scene",
            "<Object name='Page'><Object name='Eye' position='0 0 -100'><Camera orthographicSize='100'/></Object>"
            "<Object name='Events'><EventSystem/></Object><Object name='Canvas'><Canvas/>" +
                content + "</Object></Object>");
        Scenes::Load("Page", LoadMode::Additive);
        Step(2);
    }
    template <class T>
    static T& Get(const char* name) {
        return *Scenes::FindObject(name)->GetComponent<T>();
    }
    std::string Take() {
        Step(3); // a tap that comes in one go takes two
        return std::exchange(s_Heard, {});
    }
    // Moves the origin from the middle to the corner of the screen: (-50, 0) becomes pixel (150,
    // 100).
    static void Press(Vector2 place) { InputFeed::PressFinger(1, place + Vector2(200, 100)); }
    static void Move(Vector2 place) { InputFeed::MoveFinger(1, place + Vector2(200, 100)); }
    static void Lift() { InputFeed::LiftFinger(1); }
    static void Tap(Vector2 place) {
        Press(place);
        Lift();
    }
};

// The label lies over the middle of a, so a touch there hits the child and its events have to find
// their way up to the button.
const char* const TwoButtons = "<Object name='a' position='-50 0'><ImageGraphic/><TalkingButton/>"
                               "<Object name='label'><ImageGraphic/></Object></Object>"
                               "<Object name='b' position='70 0'><ImageGraphic/><TalkingButton/></Object>";

TEST_F(EventTest, FingersGiveTheirEventsInOrder) {
    Load(TwoButtons);
    int clicks = 0;
    Get<Button>("a").Clicked.Add({&Get<Button>("a"), [&] { ++clicks; }});

    Tap({-50, 0});
    EXPECT_EQ(Take(), "a.enter a.selected a.down a.up a.click a.exit");
    EventSystem::GetCurrent()->SetSelected(nullptr); // as buttons of the toolkit do when they are released
    EXPECT_EQ(Take(), "a.deselected");
    Tap({-50, 0});
    EXPECT_EQ(Take(), "a.enter a.selected a.down a.up a.click a.exit") << "again, without moving";
    EXPECT_EQ(clicks, 2);

    // There is no "a.selected" this time, as a is still selected from the last tap. The button
    // that was pressed gets the up even though the finger lifts over b.
    Press({-50, 0});
    Move({70, 0});
    EXPECT_EQ(Take(), "a.enter a.down a.exit b.enter");
    Lift();
    EXPECT_EQ(Take(), "a.up b.exit") << "no click where it wasn't pressed";

    Press({70, 0});
    EXPECT_EQ(Take(), "b.enter a.deselected b.selected b.down");
    // Cancelling ends the press with up and exit but without a click, so the count stays at 2.
    InputFeed::CancelAll();
    EXPECT_EQ(Take(), "b.up b.exit");
    Tap({0, 90});
    EXPECT_EQ(Take(), "b.deselected") << "beside everything";
    EXPECT_EQ(clicks, 2);
}

TEST_F(EventTest, AButtonMayEndItselfOrItsScreenWhenClicked) {
    Load(TwoButtons);
    // The button is destroyed inside its own click: the notice still runs to its end, and no exit
    // follows.
    Get<Button>("a").Clicked.Add({&Get<Button>("a"), [] { DestroyNow(Scenes::FindObject("a")); }});
    Tap({-50, 0});
    EXPECT_EQ(Take(), "a.enter a.selected a.down a.up a.click");
    // Switching the event system off deselects b at once, in the middle of the click, so
    // "b.deselected" comes before "b.click". With no event system left, the next tap reaches
    // nothing.
    Get<Button>("b").Clicked.Add({&Get<Button>("b"), [] { Scenes::FindObject("Events")->SetActive(false); }});
    Tap({70, 0});
    EXPECT_EQ(Take(), "b.enter b.selected b.down b.up b.deselected b.click b.exit");
    Tap({70, 0});
    EXPECT_EQ(Take(), "");
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(EventTest, AScreenThatLosesTheFingersLetsGoOfItsButtons) {
    Load(TwoButtons);
    Press({-50, 0});
    EXPECT_EQ(Take(), "a.enter a.selected a.down");
    auto& other = SceneObject::Create("dialog").AddComponent<EventSystem>();
    // The event system that was enabled last is the current one.
    EXPECT_EQ(EventSystem::GetCurrent(), &other);
    Scenes::FindObject("Events")->SetActive(false);
    // The log is read without a step, because the release has to happen within SetActive itself.
    // No click may come of it.
    EXPECT_EQ(std::exchange(s_Heard, {}), "a.up a.exit a.deselected");
    EXPECT_EQ(Get<TalkingButton>("a").GetState(), SelectionState::Normal);
    Lift();
    EXPECT_EQ(Take(), "") << "it came down before the dialog";
    Tap({-50, 0});
    EXPECT_EQ(Take(), "a.enter a.selected a.down a.up a.click a.exit");
}

TEST_F(EventTest, AFingerThatADialogSawLeavingIsForgotten) {
    Load(TwoButtons);
    Press({-50, 0});
    Step();
    SceneObject& dialog = SceneObject::Create("dialog");
    // The first event system stays enabled here but is no longer the current one, so it lets go of
    // a in the next step, without a click and without deselecting it. That is why the last line
    // still finds "a.deselected".
    dialog.AddComponent<EventSystem>();
    EXPECT_EQ(Take(), "a.enter a.selected a.down a.up a.exit");
    Lift();
    Step();
    DestroyNow(&dialog);
    Tap({70, 0});
    EXPECT_EQ(Take(), "b.enter a.deselected b.selected b.down b.up b.click b.exit");
}

TEST_F(EventTest, TheReturnKeyPressesWhatIsSelected) {
    Load(TwoButtons);
    int clicks = 0;
    Get<Button>("a").Clicked.Add({&Get<Button>("a"), [&] { ++clicks; }});
    InputFeed::PressKey(Key::Enter);
    Step();
    EXPECT_EQ(clicks, 0);
    Get<Button>("a").Select();
    // Enter is still held from before and has to be released first for the second press to count
    // as a new one.
    InputFeed::ReleaseKey(Key::Enter);
    InputFeed::PressKey(Key::Enter);
    Step(3);
    EXPECT_EQ(clicks, 1);
}

TEST_F(EventTest, GroupsDecideWhatCanBeUsed) {
    Load("<Object name='below'><ImageGraphic/><TalkingButton/></Object>"
         "<Object name='group'><CanvasGroup/><Object name='a'><ImageGraphic/><TalkingButton/></Object></Object>");
    auto& group = Get<CanvasGroup>("group");
    auto& a = Get<TalkingButton>("a");
    int clicks = 0;
    a.Clicked.Add({&a, [&] { ++clicks; }});
    // The button keeps its own setting and is blocked by the group. It still catches the finger
    // and hears the notices, but it isn't selected and Clicked stays silent.
    group.SetInteractable(false);
    EXPECT_TRUE(a.IsInteractableSelf());
    EXPECT_FALSE(a.IsInteractable());
    StepSeconds(0.2f);
    EXPECT_EQ(Get<Graphic>("a").GetTint(), a.GetColors().disabled);
    Tap({0, 0});
    EXPECT_EQ(Take(), "a.enter a.down a.up a.click a.exit");
    EXPECT_EQ(clicks, 0);
    // Now hits pass through the group to the button behind it, at the same place.
    group.SetReceivesHits(false);
    Tap({0, 0});
    EXPECT_EQ(Take(), "below.enter below.selected below.down below.up below.click below.exit");
}

TEST_F(EventTest, APressThatBecomesADragIsNoClick) {
    Load("<Object name='list'><RectTransform size='100 200'/><Scroller/>"
         "<Object name='a'><ImageGraphic/><TalkingButton/></Object></Object>");
    Press({0, 0});
    // A way of 9 is still a press, one of 12 a drag. The list then takes over: it hears the
    // beginning, the button is released as dragging, and the first movement is 12 - 9 = 3, counted
    // from the last place.
    Move({0, 9});
    EXPECT_EQ(Take(), "a.enter a.selected a.down");
    Move({0, 12});
    EXPECT_EQ(Take(), " began a.up-dragging 3");
    Lift();
    EXPECT_EQ(Take(), " ended a.exit");
    Press({0, 0});
    Move({0, 9});
    Lift();
    EXPECT_EQ(Take(), "a.enter a.down a.up a.click a.exit") << "less than the threshold";
}

TEST_F(EventTest, MasksHideFromFingersToo) {
    Load("<Object name='window'><RectTransform size='40 40'/><RectMask/>"
         "<Object name='a'><ImageGraphic/><TalkingButton/></Object></Object>");
    // The window reaches 20 from its middle, so 25 lies outside the mask and 15 inside.
    Tap({25, 0});
    EXPECT_EQ(Take(), "");
    Tap({15, 0});
    EXPECT_EQ(Take(), "a.enter a.selected a.down a.up a.click a.exit");
}

} // namespace
