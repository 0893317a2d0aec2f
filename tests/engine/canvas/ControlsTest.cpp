/*
 * Drives lists, bars, toggles, buttons, sliders, text fields and fitters with simulated input and
 * checks the state they end in. Load wraps a snippet of markup in a page with an event system and
 * a canvas; the test then feeds touches, keys or window events and steps the loop, since input
 * takes effect in a step. Results are read back from the components, found by object name. Fingers
 * are placed in units around the middle of the page, the mouse in screen coordinates.
 */
#include "tests/support/TouchTest.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Sprite.h"
#include "engine/canvas/Toggle.h"
#include "engine/graphics/device/Texture.h"
#include "engine/input/InputFeed.h"

#include <SDL.h>

#include "engine/input/WindowInput.h"

using namespace Engine;

namespace {

class ControlsTest : public TouchTest {
protected:
    ControlsTest() { m_Loop.Add(std::make_unique<CanvasSystem>()); }
    void Load(const std::string& content) {
        WriteContent("Scenes/Page.scene", "<Object name='Page'><EventSystem/><Object name='Canvas'><Canvas/>" +
                                              content + "</Object></Object>");
        Scenes::Load("Page", LoadMode::Additive);
        Step(3);
    }
    template <class T>
    static T& Get(const char* name) {
        return *Scenes::FindObject(name)->GetComponent<T>();
    }
    // The name of what is selected afterwards.
    std::string Hit(Key key) {
        // Both calls come before a step, so the two steps have to deal with the press and the
        // release before the selection is read.
        InputFeed::PressKey(key);
        InputFeed::ReleaseKey(key);
        Step(2);
        const SceneObject* selected = EventSystem::GetCurrent()->GetSelected();
        return selected ? selected->GetName() : "";
    }
};

// A window of 200 on a content of 1000.
const char* const LongList = R"(
  <Object name='List'><RectTransform size='200 200'/><ImageGraphic/><ScrollView content='Rows' verticalBar='Bar'/>
    <Object name='Rows'><RectTransform anchors='0 1 1 1' pivot='0.5 1' size='0 0'/>
      <VerticalLayoutGroup expandWidth='true'/><ContentSizeFitter vertical='Preferred'/>
      <Object name='Row'><LayoutElement preferredHeight='1000'/></Object></Object></Object>
  <Object name='Bar' position='200 0'><RectTransform size='20 200'/><ImageGraphic/><ScrollBar vertical='true' handleRect='Grip'/>
    <Object name='Grip'><RectTransform anchors='0 0 1 1' size='0 0'/></Object></Object>)";

TEST_F(ControlsTest, AListFollowsTheFingerGlidesOnAndComesBackFromBeyondItsEnds) {
    Load(LongList);
    auto way = [] { return Get<RectTransform>("Rows").GetOffset().y; };
    // The first move of 20 starts the drag and doesn't count; the content follows from there, so
    // 40 - (-60) gives 100.
    Press({0, -80}), Move({0, -60}), Move({0, 40});
    EXPECT_NEAR(way(), 100, 0.1);
    // Holding still for 30 steps lets the finger's speed die away before it lifts; otherwise the
    // list would glide on.
    Step(30), Lift(), Step(30);
    EXPECT_NEAR(way(), 100, 0.1) << "a finger that has come to rest throws nothing";

    // The finger itself brings at most 60, from 100 to 160, so passing 200 takes the glide after
    // it.
    Draw({{0, -80}, {0, -60}, {0, -40}, {0, -20}});
    Step(10);
    EXPECT_GT(way(), 200);
    Press({0, 0});
    const float caught = way();
    Step(10), Lift();
    EXPECT_EQ(way(), caught);

    Draw({{0, -90}, {0, -50}, {0, 100}, {0, 300}});
    StepSeconds(2);
    // The far end is at 1000 of content less 200 of window; the normalized position is 0 there and
    // 1 at the top.
    EXPECT_NEAR(way(), 800, 0.1);
    EXPECT_NEAR(Get<ScrollView>("List").GetNormalizedPosition(Axis::Vertical), 0, 1e-4);

    Get<ScrollView>("List").SetNormalizedPosition(Axis::Vertical, 1);
    // From its second point the finger pulls down by 360, yet the content gives way by less than
    // 120: beyond an end it resists.
    Press({0, 80}), Move({0, 60}), Move({0, -300});
    EXPECT_TRUE(way() < -20 && way() > -120) << way();
    Lift(), StepSeconds(1);
    EXPECT_NEAR(way(), 0, 0.1);
}

TEST_F(ControlsTest, WheelBarAndListAgree) {
    Load(LongList);
    SDL_Event wheel{};
    wheel.type = SDL_MOUSEWHEEL;
    wheel.wheel.preciseY = -5;
    InputFeed::MoveMouse({20, 20});
    WindowInput::Take(wheel), Step();
    EXPECT_EQ(Get<ScrollBar>("Bar").GetValue(), 1) << "the mouse is elsewhere";
    InputFeed::MoveMouse({512, 384});
    WindowInput::Take(wheel), Step();
    EXPECT_NEAR(Get<ScrollBar>("Bar").GetValue(), 0.5, 1e-4);
    // The grip takes the share of the bar that the window shows of the content: 200 / 1000 of 200
    // is 40.
    EXPECT_NEAR(Get<RectTransform>("Grip").GetSize().y, 40, 0.01);

    // A grip of 40 on a bar of 200 has 160 to travel, so dragging down by 40 takes a quarter off:
    // 0.5 becomes 0.25. Pressing away from the grip's middle must not make it jump.
    Draw({{200, 15}, {200, -25}}); // by the grip's edge
    EXPECT_NEAR(Get<ScrollView>("List").GetNormalizedPosition(Axis::Vertical), 0.25, 1e-3);

    DestroyNow(Scenes::FindObject("Row"));
    StepSeconds(1);
    EXPECT_FALSE(Scenes::FindObject("Canvas")->FindChild("Bar")->IsActive());
    EXPECT_NEAR(Get<RectTransform>("Rows").GetOffset().y, 0, 0.1) << "a content that shrinks doesn't stay out of sight";
}

TEST_F(ControlsTest, OfAGroupOneIsOn) {
    Load(
        "<Object name='g'><ToggleGroup/><Object name='a' position='-100 0'><ImageGraphic/><Toggle group='g' on='true'/>"
        "</Object><Object name='b' position='100 0'><ImageGraphic/><Toggle group='g'/></Object></Object>");
    std::string heard;
    for (const char* name : {"a", "b"})
        Get<Toggle>(name).Toggled.Add(
            {m_Camera, [&, name](bool isOn) { heard += name + std::string(isOn ? "+" : "-"); }});
    // The first tap on b switches a off before b reports on. The second changes nothing, because
    // the group doesn't let its last one go off.
    Tap({100, 0}), Tap({100, 0});
    EXPECT_EQ(heard, "a-b+");
    Get<ToggleGroup>("g").SetAllowSwitchOff(true);
    Tap({100, 0});
    EXPECT_EQ(heard, "a-b+b-");
}

TEST_F(ControlsTest, KeysLeadFromOneToTheNext) {
    // Down from wide has to pass over off, which can't be used, and Left must not reach none,
    // whose mode takes it out of the navigation.
    Load(R"(<Object name='none' position='-400 200'><Button><navigation mode='None'/></Button></Object>
      <Object name='wide' position='0 200'><RectTransform size='600 80'/><Button focusMark='Ring'/><Object name='Ring'/></Object>
      <Object name='off' position='0 100'><Button interactable='false'/></Object>
      <Object name='row' position='-280 0'><Button><navigation mode='Horizontal'/></Button></Object>
      <Object name='slider' position='300 0'><Slider maximum='2' wholeNumbers='true' value='1'>
        <navigation mode='Explicit' right='wide'/></Slider></Object>)");
    const SceneObject& ring = *Scenes::FindObject("wide")->FindChild("Ring");
    EXPECT_EQ(Hit(Key::Down), "wide") << "the first key selects something";
    EXPECT_TRUE(ring.IsActive());
    EXPECT_EQ(Hit(Key::Left), "wide");
    EXPECT_EQ(Hit(Key::Down), "row");
    EXPECT_FALSE(ring.IsActive());
    EXPECT_EQ(Hit(Key::Up), "row");
    Get<Slider>("slider").Select();
    EXPECT_EQ(Hit(Key::Right), "slider");
    EXPECT_EQ(Get<Slider>("slider").GetValue(), 2);
    Tap({0, -300});
    EXPECT_EQ(Hit(Key::Right), "slider") << "they go on where they were";

    SDL_Event cross{};
    cross.type = SDL_CONTROLLERBUTTONDOWN;
    cross.cbutton.button = SDL_CONTROLLER_BUTTON_DPAD_RIGHT;
    // The slider already stands at its maximum of 2, so the press to the right follows its
    // explicit link to wide. Hit supplies the steps in which this event is handled.
    WindowInput::Take(cross);
    EXPECT_EQ(Hit(Key::Space), "wide");
}

TEST_F(ControlsTest, OnlyASelectedFieldTakesWhatIsTyped) {
    Load("<Object name='f'><TextGraphic/><InputField label='f'/></Object>");
    InputFeed::Type("lost"), Step();
    Tap({0, 0});
    // The control character in front leaves nothing in the text, and the key afterwards removes é
    // whole, though UTF-8 needs two bytes for it.
    InputFeed::Type("\bcafé");
    Hit(Key::Backspace);
    EXPECT_EQ(Get<InputField>("f").GetText(), "caf");
}

// The ratio is width over height. In 400 by 100, fitting is bound by the height (200 by 100) and
// enveloping by the width (400 by 200). No step follows SetSize, so the fitters have to answer at
// once.
TEST_F(ControlsTest, ARatioFollowsItsParent) {
    Load("<Object name='p'><RectTransform size='400 100'/>"
         "<Object name='in'><AspectRatioFitter mode='FitInParent' ratio='2'/></Object>"
         "<Object name='over'><AspectRatioFitter mode='EnvelopeParent' ratio='2'/></Object></Object>");
    EXPECT_EQ(Get<RectTransform>("in").GetSize(), Vector2(200, 100));
    EXPECT_EQ(Get<RectTransform>("over").GetSize(), Vector2(400, 200));
    Get<RectTransform>("p").SetSize({100, 300});
    EXPECT_EQ(Get<RectTransform>("in").GetSize(), Vector2(100, 50));
    EXPECT_EQ(Get<RectTransform>("over").GetSize(), Vector2(600, 300));
}

TEST_F(ControlsTest, BordersKeepTheirSizeUntilThereIsNoRoom) {
    // The upper and lower borders want 20 + 20 of a height of 20, so each shrinks to 10, leaving
    // three columns in two rows. Those at the sides, 10 and 30, have room in 400 and keep their
    // width.
    Load("<Object name='p'><RectTransform size='400 20' pivot='0 0'/><ImageGraphic borders='10 20 30 20'/></Object>");
    auto& image = Get<ImageGraphic>("p");
    // A picture of 100 whose shadow reaches 10 beyond its right edge.
    image.SetSprite(
        std::make_shared<Sprite>("", nullptr, Sprite::Placement{{0, 0, 1, 1}, {0, 0, 1.1f, 1}, {100, 100}}));
    Step();
    ASSERT_EQ(image.GetPieces().size(), 6u) << "no room for a middle row";
    EXPECT_NEAR(image.GetPieces()[0].place.width, 10, 0.01);
    EXPECT_NEAR(image.GetPieces()[0].place.height, 10, 0.01);
    // The right border starts at 400 - 30 and is 30 + 10 wide with the shadow. In the texture it
    // starts at 70 of 110, hence 0.7 / 1.1.
    EXPECT_NEAR(image.GetPieces()[2].place.x, 370, 0.01);
    EXPECT_NEAR(image.GetPieces()[2].place.width, 40, 0.01);
    EXPECT_NEAR(image.GetPieces()[2].picture.x, 0.7 / 1.1, 0.001);
}

} // namespace
