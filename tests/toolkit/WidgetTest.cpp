/*
 * These tests build small scenes from markup, touch them at canvas positions around a centre of
 * (0, 0) and check how the toolkit's widgets react. Load puts the given markup below one object
 * called Top, Get fetches components from there by object name, and Listen records button events
 * as words that Take hands over and clears. Since layouts, animations and input advance with the
 * loop, most checks follow a number of steps or a stretch of time. Some tests also write their own
 * styles, settings or pictures, and do so before loading what uses them.
 */
#include "tests/gameui/SceneTest.h"

#include "RegisterGame.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/GridLayoutGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/LineRenderer.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/input/InputFeed.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUIEventSystem.h"
#include "toolkit/widgets/ZUIExpandableLayoutElement.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIInitializer.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/ZUITextContent.h"
#include "toolkit/widgets/ZUIToggleButton.h"
#include "toolkit/widgets/ZUIToggleGroup.h"
#include "toolkit/widgets/ZUIToggleSwitch.h"
#include "toolkit/widgets/effects/FlowButtonEffect.h"
#include "toolkit/widgets/effects/ShakeButtonEffect.h"
#include "toolkit/widgets/effects/TelemetryButtonEffect.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"
#include "toolkit/widgets/navigation/NavigationLayout.h"
#include "toolkit/widgets/utilities/GraphicFader.h"
#include "toolkit/widgets/utilities/SpriteSwapper.h"

using namespace Engine;

namespace {

class WidgetTest : public SceneTest {
protected:
    WidgetTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<CanvasSystem>());
    }
    // The threshold is 24 pixels.
    void Load(const std::string& content) {
        // The content follows Top's own components, so markup that starts with a component, such
        // as a ZUIToggleGroup or a RectTransform, adds it to Top itself.
        m_Top = &LoadScene("<Object name='Top'><ZUIEventSystem dragThreshold='24'/><Canvas/>" + content + "</Object>");
    }
    // T may also be an interface or a base class, as with IZUIButton or Selectable. Both the
    // object and the component must exist, as neither is checked. The name "Top" finds the root
    // itself.
    template <class T>
    T& Get(const char* name) {
        return *m_Top->FindBelow(name)->GetComponent<T>();
    }
    void Listen(const char* name) {
        IZUIButton& button = Get<IZUIButton>(name);
        button.Selected.Add({m_Top, [this](IZUIButton&) { m_Heard += "selected "; }});
        button.Pressed.Add({m_Top, [this](IZUIButton&) { m_Heard += "pressed "; }});
        button.Released.Add({m_Top, [this](IZUIButton&) { m_Heard += "released "; }});
    }
    // Steps first so that pending input reaches the widgets, then empties the log, so each call
    // returns just what was heard since the last one.
    std::string Take() {
        Step(2);
        return std::exchange(m_Heard, {});
    }

    // Replaced by each Load. It also owns the callbacks that the tests add.
    SceneObject* m_Top = nullptr;
    std::string m_Heard;
};

TEST_F(WidgetTest, EachTapReleasesOnce) {
    Load("<Object name='b'><ZUIImage/><ZUIButton/></Object>");
    Listen("b");
    Draw({{0, 0}, {10, 0}});
    EXPECT_EQ(Take(), "selected pressed released ") << "below the threshold";
    // The 60 pixels moved are beyond the threshold of 24, which makes this a drag. With no list
    // around it, a button still takes a drag that ends on it as a tap.
    Draw({{-30, 0}, {30, 0}});
    EXPECT_EQ(Take(), "selected pressed released ") << "above it";
    // Only the start lies on the button, so it is pressed but lifting the finger elsewhere must
    // not count.
    Draw({{40, 0}, {60, 0}});
    EXPECT_EQ(Take(), "selected pressed ") << "off the button";
    Press({0, 0}), InputFeed::CancelAll();
    EXPECT_EQ(Take(), "selected pressed ") << "the window lost the player";
    Get<ZUIButton>("b").SetInteractable(false);
    Tap({0, 0});
    EXPECT_EQ(Take(), "");
}

TEST_F(WidgetTest, AButtonThatHidItselfStillTakesTheNextTap) {
    Load("<Object name='b'><ZUIImage/><ZUIButton/></Object>");
    SceneObject& object = *m_Top->FindBelow("b");
    // The object goes inactive in the middle of its own release. Press state left over from that
    // moment would spoil the next touch.
    Get<ZUIButton>("b").Released.Add({m_Top, [&](IZUIButton&) { object.SetActive(false); }});
    Tap({0, 0});
    object.SetActive(true);
    // The handler hides the object again if this second touch is released, so an inactive object
    // proves that it was.
    Draw({{-30, 0}, {30, 0}});
    EXPECT_FALSE(object.IsActive());
}

TEST_F(WidgetTest, WhatAPressChangesComesBackWithTheRelease) {
    // The button's own transition is off, so the two effects alone change the image. They share
    // it, and each must restore its own part: the colour goes from black to red and back, the
    // sprite from Card to Tick and back.
    Load(R"(<Object name='b'><ZUIImage sprite='SpriteCollections/Toolkit/Toolkit#Card' color='#000000'/>
      <ZUIButton transition='None'/><PressedButtonEffect image='.' highlightedColor='#ff0000'/>
      <PressedImageButtonEffect image='.' pressedImage='SpriteCollections/Toolkit/Toolkit#Tick'/></Object>)");
    const ZUIImage& image = Get<ZUIImage>("b");
    const auto resting = image.GetSprite();
    Press({0, 0}), Step();
    EXPECT_NE(image.GetSprite(), resting);
    EXPECT_EQ(image.GetColor().r, 1);
    Lift(), Step();
    EXPECT_EQ(image.GetSprite(), resting);
    EXPECT_EQ(image.GetColor().r, 0);
}

TEST_F(WidgetTest, AButtonShakesOnlyOnceThatIsWantedAndWhileItIsSelected) {
    Load("<Object name='b'><ZUIImage/><ZUIButton/><ShakeButtonEffect/></Object>");
    const auto isAway = [&] {
        Step(3);
        return Get<ZUIButton>("b").GetTransform().GetLocalPosition().x != 0;
    };
    // The first round leaves the effect as it was loaded, which shows that it starts switched off.
    // The second round enables it.
    for (const bool isWanted : {false, true}) {
        if (isWanted) Get<ShakeButtonEffect>("b").SetEnabled(true);
        Press({0, 0});
        EXPECT_EQ(isAway(), isWanted);
        Lift();
        // The position is compared with exactly 0, so the shake has to put the button back rather
        // than just stop.
        EXPECT_FALSE(isAway());
    }
}

TEST_F(WidgetTest, UnderlinesGrowWithTheirTextsButNotBeyondTheBox) {
    Load(R"(<Object name='world'><TextMesh text='ab'/><LineRenderer/><UnderlineText/></Object>
      <Object name='box'><RectTransform size='300 50'/><ZUIText text='ab'/><LineRenderer/>
        <UnderlineResizer text='.' underlineRenderer='.'/></Object>)");
    // The width of the line is the distance between its first two points. at() throws if the
    // renderer has fewer.
    const auto measure = [&](const char* name) {
        Step(2);
        const auto& ends = Get<LineRenderer>(name).GetPoints();
        return ends.at(1).x - ends.at(0).x;
    };
    const float once = measure("world");
    Get<TextMesh>("world").SetText("abab");
    // The text is twice as long, so its line should be about twice as wide; 1.5 leaves room for
    // spacing.
    EXPECT_GT(measure("world"), 1.5f * once);
    Get<RectTransform>("box").SetExtraSize({200, 50});
    // The box is 200 wide, but the line follows the two short letters and not the box.
    EXPECT_LT(measure("box"), 100);
    Get<ZUIText>("box").SetValue(std::string(80, 'm'));
    Get<RectTransform>("box").SetExtraSize({150, 50});
    // Eighty letters are far wider than 150, so here the box sets the limit.
    EXPECT_NEAR(measure("box"), 150, 1);
}

TEST_F(WidgetTest, ADragInAListGivesNoClick) {
    Load(R"(<Use template='Templates/Toolkit/List'><RectTransform size='400 100'/><Set object='Rows'>
      <Use template='Templates/Toolkit/ButtonRow'/><Use template='Templates/Toolkit/SwitchRow'/></Set></Use>)");
    Listen("ButtonRow"), Listen("SwitchRow");
    // The finger travels 150 units and leaves the list, which is only 100 high, before it lifts.
    Press({0, -30}), Move({0, 0}), Move({0, 120}), Step(20), Lift();
    EXPECT_EQ(Take().find("released"), std::string::npos);
    // Gives the list time to come to rest before the next touch.
    StepSeconds(1);
    // The first move of 30 exceeds the threshold and the last one of 5 does not. The touch must
    // stay a drag after that, so no release follows and the switch keeps its state.
    Draw({{0, 20}, {0, -10}, {0, -15}});
    EXPECT_EQ(Take(), "selected pressed ");
    EXPECT_FALSE(Get<ZUIToggle>("SwitchRow").IsOn());
}

TEST_F(WidgetTest, AListScrollsToWhatIsSelectedNearTheEdgeButNotUnderAFinger) {
    Load(R"(<Object name='List'><RectTransform size='400 768'/><ZUIScrollRect content='Rows'/><ZUIAutoScroller/>
      <Object name='Rows'><RectTransform anchors='0 1 1 1' pivot='0.5 1' size='0 1600'/>
        <Object name='inside'><RectTransform anchors='0.5 1 0.5 1' offset='0 -150'/><ZUIButton/></Object>
        <Object name='edge'><RectTransform anchors='0.5 1 0.5 1' offset='0 -700'/><ZUIImage/><ZUIButton/></Object></Object></Object>)");
    auto settle = [&] {
        StepSeconds(1);
        return Get<ScrollView>("List").GetNormalizedPosition(Axis::Vertical);
    };
    Get<ZUIButton>("inside").Select();
    // The list is 768 high around the centre, so its upper edge is at 384, and the button 700
    // below that is at 384 - 700 = -316. A tap there must not move the list.
    Tap({0, -316});
    EXPECT_EQ(settle(), 1);
    Get<ZUIButton>("edge").Select();
    // The rows are 1600 high in a list of 768, which leaves 832 to scroll. A position of 0.75
    // means that a quarter of it, 208, has been scrolled.
    EXPECT_NEAR(settle(), 0.75, 1e-3);
}

TEST_F(WidgetTest, TheThresholdFollowsTheScreensInches) {
    m_Camera->SetName("MainCamera");
    // The threshold is a quarter of an inch: 192 * 0.25 = 48. A density of 0 says nothing about
    // inches, so the plain 24 pixels remain.
    for (const auto& [density, pixels] : {std::pair(192.0f, 48), std::pair(0.0f, 24)}) {
        Screen::SetDensity(density);
        SceneObject& top = LoadScene("<Object name='Top'><Canvas/><ZUICanvas/><ZUIEventSystem canvas='Top'/></Object>");
        EXPECT_EQ(top.GetComponent<ZUIEventSystem>()->GetDragThreshold(), pixels) << density;
        // Each round loads an object called Top and refers to it by name, so the old one has to be
        // gone first.
        Scenes::Unload(*top.GetScene());
        Step(3);
    }
}

TEST_F(WidgetTest, ARowThatIsOpenedDuringALayoutKeepsItsContent) {
    Load(R"(<Use template='Templates/Toolkit/OpeningRow'><RectTransform size='400 100'/>
      <ZUIExpandableSection toggle='Header' expandable='Body'/>
      <Set object='Body'><CanvasElementEvents/><ZUIExpandableLayoutElement openEaseType='ExpoIn'/></Set>
      <Set object='Content'><Object name='Tall'><LayoutElement preferredHeight='176'/></Object></Set></Use>)");
    auto& body = Get<ZUIExpandableLayoutElement>("Body");
    const SceneObject& content = *m_Top->FindBelow("Content");
    // Switches the header on from inside a layout pass, which the forced rebuild below sets off.
    // Opening at that moment must not lose the content.
    Get<CanvasElementEvents>("Body").LayoutCompleted.Add({m_Top, [&] { Get<Toggle>("Header").SetOn(true); }});
    Get<CanvasElementEvents>("Body").ForceRebuild();
    Step();
    // ExpoIn starts very slowly, so after one step the body has hardly any height. It must count
    // as opening all the same.
    EXPECT_FALSE(body.IsClosed());
    StepSeconds(0.5f);
    EXPECT_TRUE(content.IsActive() && body.IsOpen());
    // The body adds 24 to its content: 176 + 24 = 200 here, and 76 + 24 = 100 after the change
    // below, once UpdateConstraints has measured it anew.
    EXPECT_EQ(body.GetPreferredHeight(), 200);

    Get<LayoutElement>("Tall").SetPreferredHeight(76);
    body.UpdateConstraints();
    EXPECT_EQ(body.GetPreferredHeight(), 100);
    Get<Toggle>("Header").SetOn(false);
    Step(3);
    EXPECT_TRUE(content.IsActive()) << "until it has closed";
    StepSeconds(0.5f);
    // The content is switched off only when the closing has finished, since it is still visible
    // while the row shrinks.
    EXPECT_TRUE(!content.IsActive() && body.IsClosed());
}

TEST_F(WidgetTest, ARowThatOpensAtTheLowerEdgeComesIntoSight) {
    Load(R"(<Use template='Templates/Toolkit/List'><RectTransform size='400 300'/><Set object='Rows'>
      <Object name='Others'><LayoutElement preferredHeight='200'/></Object>
      <Use template='Templates/Toolkit/OpeningRow'><ZUIExpandableSection toggle='Header' expandable='Body'/>
        <Set object='Content'><Object name='Tall'><LayoutElement preferredHeight='500'/></Object></Set></Use></Set></Use>)");
    Step(2);
    Get<Toggle>("Header").SetOn(true);
    StepSeconds(0.5f);
    // Corner 1 is the upper left one, and the list's upper edge is at 300 / 2 = 150. The opened
    // row holds 500 and cannot fit into 300, so its beginning is brought to the top.
    EXPECT_NEAR(Get<RectTransform>("OpeningRow").GetWorldCorners()[1].y, 150.0f, 30.0f) << "its first part";
}

TEST_F(WidgetTest, ASwitchSlidesAndReportsWhatItIsAboutToBe) {
    Load(R"(<Use template='Templates/Toolkit/SwitchRow'><RectTransform size='400 80'/>
      <ZUIToggleSwitch style='UI/Styles/DefaultStyle'/><TelemetryButtonEffect logReleasedEvent='true'/></Use>)");
    auto place = [&] { return Get<Transform>("Knob").GetLocalPosition().x; };
    EXPECT_NEAR(place(), -24, 0.01);
    Tap({0, 0}), Step(2);
    // The knob rests at -24 or 24, so a distance below 23 from the middle means that it is on its
    // way. The telemetry must report the new state already.
    EXPECT_LT(std::abs(place()), 23);
    EXPECT_EQ(Get<TelemetryButtonEffect>("SwitchRow").Parameters()["Toggled"], "True");
    StepSeconds(0.5f);
    EXPECT_NEAR(place(), 24, 0.01);
    EXPECT_GT(Get<ZUIImage>("Switch").GetColor().g, Get<ZUIImage>("Switch").GetColor().r);

    m_Top->SetActive(false);
    Get<Toggle>("SwitchRow").SetOn(false);
    m_Top->SetActive(true);
    // No step follows the reactivation, so the knob must jump to its place instead of sliding
    // there.
    EXPECT_NEAR(place(), -24, 0.01) << "flipped while it was hidden";
}

TEST_F(WidgetTest, AGroupTellsEachChangeOnce) {
    Load("<ZUIToggleGroup allowSwitchOff='true'/><Object name='a'><ZUIToggle/></Object><Object "
         "name='b'><ZUIToggle/></Object>");
    auto& group = Get<ZUIToggleGroup>("Top");
    // Toggle a is added twice on purpose; a second registration would show up as a repeated letter
    // below.
    for (const char* name : {"a", "b", "a"})
        group.AddToggle(&Get<Toggle>(name));
    // The callback gets null when no toggle is left on, written here as "-".
    group.ActiveToggleChanged.Add({m_Top, [&](Toggle* on) { m_Heard += on ? on->GetObject().GetName() : "-"; }});
    // Switching b on also switches a off, but the group reports only "b" and no empty state in
    // between.
    Get<Toggle>("a").SetOn(true), Get<Toggle>("b").SetOn(true), Get<Toggle>("b").SetOn(false);
    EXPECT_EQ(Take(), "ab-");
}

TEST_F(WidgetTest, AStyleChangesOnlyWhatThePlatformsMaskAllows) {
    WriteContent("Plain.asset", "<ZUIStyleResource scheme='FromPrimaryColor' primaryColor='#000000'/>");
    const auto style = Resources::Load<ZUIStyleResource>("Plain");
    EXPECT_EQ(style->TextColor(), Color::Black);
    EXPECT_NEAR(style->ButtonColors().pressed.g, 0.9, 1e-4);
    EXPECT_NEAR(style->ButtonTextColors().highlighted.r, 0.25, 1e-4);

    // Builds a button that is fully styled by default, with exceptions per platform given as pairs
    // of an id and a mask.
    auto button = [](const std::string& name, const std::string& pairs) {
        return "<Object name='" + name + "'><ButtonStyler/><ZUIButton defaultStyleMask='Default'>" +
               "<platformSpecificStyleMasks><pairs>" + pairs +
               "</pairs></platformSpecificStyleMasks></ZUIButton></Object>";
    };
    // The tvOS entry does not apply here, so "styled" takes the background colours. The mask Text
    // keeps them off "own". In "shifted" the same id appears twice, and the result shows that the
    // second item's mask counts.
    Load(button("styled", "<Item id='tvOS' value='Text'/>") + button("own", "<Item id='11' value='Text'/>") +
         button("shifted", "<Item id='10' value='Default'/><Item id='10' value='Text'/>"));
    // Copied before any style is set, so the copy must have taken over the masks to end up like
    // "own".
    m_Top->FindBelow("own")->Copy(m_Top).SetName("copy");
    for (IZUIStylable* stylable : m_Top->GetComponentsInChildren<IZUIStylable>(Inactive::Included))
        stylable->SetStyle(style);
    EXPECT_EQ(Get<ZUIButton>("styled").BackgroundColors(), style->ButtonColors());
    // A default ColorBlock means that the background colours were never touched.
    for (const char* name : {"own", "shifted", "copy"})
        EXPECT_EQ(Get<ZUIButton>(name).BackgroundColors(), ColorBlock()) << name;
}

TEST_F(WidgetTest, TheServerRetargetsButtons) {
    WriteContent("Configs/ZuvekUI.json", R"({"ButtonEffects": {"a": {"FlowAction": "FIRST", "UseAgeGate": "true"}}})");
    // Reads the file written above, so it has to come after it and before the buttons load.
    ZUIInitializer::OnApplicationLaunch();
    Load("<Object name='a'><FlowButtonEffect configID='a' action='OWN'/></Object>"
         "<Object name='b'><FlowButtonEffect configID='b' action='OWN'/></Object>");
    // Loading into the live configuration stands for new settings that arrive while the buttons
    // already exist. They must follow without being loaded again.
    auto& configuration = const_cast<ZuvekUIConfiguration&>(*ZUIInitializer::Configuration());
    bool isGated = false;
    configuration.ButtonEffectsSettings().Find("a")->UseAgeGate(isGated);
    EXPECT_FALSE(isGated) << "a text is no yes";
    EXPECT_EQ(Get<FlowButtonEffect>("a").Action(), "FIRST");

    configuration.LoadFromJsonString(R"({"ButtonEffects": {"a": {"FlowAction": "NEXT"}, "b": {"FlowAction": ""}}})");
    EXPECT_EQ(Get<FlowButtonEffect>("a").Action(), "NEXT");
    EXPECT_EQ(Get<FlowButtonEffect>("b").Action(), "OWN");
    DestroyNow(m_Top);
    // The event outlives the scene. An effect that stayed subscribed after its destruction would
    // be called when the next configuration arrives.
    EXPECT_TRUE(ZUIInitializer::ConfigurationUpdated().IsEmpty());
}

TEST_F(WidgetTest, ALongTextShowsOnlyPicturesOfTheContent) {
    const std::string picture = *Resources::ReadFile(Resources::Locate("SpriteCollections/Toolkit/Toolkit@1x-1.png"));
    WriteContent("Inner/Pictures/Star.png", picture);
    WriteContent("Secret.png", picture);
    std::vector<std::string> folders = Resources::GetFolders();
    // The first content folder becomes Inner, which makes Star.png part of the content and leaves
    // Secret.png one level above it.
    folders[0] = m_Folder + "/Inner";
    Load("<Use template='Templates/Toolkit/RichText' active='false'/>");
    Resources::SetFolders(folders);

    // A blank line is kept as an empty text. A picture replaces its whole line, so words beside
    // the tag are dropped; the tag's case and the file extension do not matter. Missing pictures
    // and paths that lead out of the content, whether through ".." or from an absolute folder, add
    // nothing. A tag without its closing slash is shown as text.
    const std::pair<std::string, std::string> cases[] = {
        {"a\n\nb", "a||b|"},
        {"a\nlost <IMG src='Pictures/Star.png' /> lost\nb", "a|[Star]|b|"},
        {"<img src=\"Pictures/Missing\"/>\n<img src=''/>", ""},
        {"<img src='../Secret.png'/>\n<img src='Pictures/../../Secret'/>\n<img src='" + m_Folder + "/Secret'/>", ""},
        {"<img src='Pictures/Star'>", "<img src='Pictures/Star'>|"},
    };
    for (const auto& [text, wanted] : cases) {
        Get<ZUITextContent>("RichText").SetValue(text);
        std::string shown;
        const SceneObject& block = *m_Top->FindBelow("RichText");
        // Starts at 1, so the first child is not part of the result. Texts print their value,
        // other children their name in brackets. As the same object takes each case in turn,
        // leftovers of an earlier text would show up here.
        for (int i = 1; i < block.CountChildren(); ++i) {
            const auto* line = block.GetChild(i)->GetComponent<ZUIText>();
            shown += (line ? line->Value() : "[" + block.GetChild(i)->GetName() + "]") + "|";
        }
        EXPECT_EQ(shown, wanted) << text;
    }
    // Drops whatever the missing pictures have logged, as this test is not about those messages.
    TakeProblems();
}

TEST_F(WidgetTest, NeighboursLieInsideTheWedge) {
    Load(R"(<NavigationGroup/><Object name='from'><Button/></Object>
      <Object name='none' position='110 0'><Button><navigation mode='None'/></Button></Object>
      <Object name='steep' position='60 120'><Button/></Object>
      <Object name='edge' position='250 250'><Button/></Object><Object name='twin' position='250 -250'><Button/></Object>)");
    Get<NavigationGroup>("Top").UpdateNavigationLinks();
    const Navigation links = Get<Button>("from").GetNavigation();
    // "none" lies straight to the right but takes no part in navigation. "steep" is nearer, at
    // about 134 against 354, but lies some 63 degrees off the horizontal and so counts as up.
    // "edge" is at exactly 45 degrees, which still belongs to the right. "twin" mirrors it at the
    // same distance, and the first of the two wins.
    EXPECT_EQ(links.right, &Get<Selectable>("edge"));
    EXPECT_EQ(links.up, &Get<Selectable>("steep"));
    EXPECT_FALSE(links.left);
    EXPECT_EQ(Get<Button>("none").GetNavigation().mode, NavigationMode::None);
}

TEST_F(WidgetTest, ASplitRowGivesAnEmptySideNothing) {
    struct Case {
        const char* children;
        float left, right, height;
    };
    // An inactive child counts as no child, so its side gets no width. The heights agree with the
    // inverse ratio of 0.5: one item 300 wide gives 150, and two sharing 400 are 200 wide each and
    // give 100.
    for (const Case& one :
         {Case{"leftChildren='On' rightChildren='On'", 300, 100, 150},
          Case{"leftChildren='Off' rightChildren='On, On'", 0, 400, 100}, Case{"leftChildren='Off'", 0, 0, 0}}) {
        Load(Text::Format(R"(<RectTransform size='400 400'/><Object name='On'><RectTransform/></Object>
          <Object name='Off' active='false'><RectTransform/></Object>
          <Object name='Split'><SplitLayoutGroup parentRectTransform='Top' leftTransform='L' rightTransform='R'
            defaultInverseRatio='0.5' {0}/><Object name='L'><RectTransform/></Object><Object name='R'><RectTransform/></Object></Object>)",
                          one.children));
        EXPECT_EQ(Get<RectTransform>("L").GetSize(), Vector2(one.left, one.height)) << one.children;
        EXPECT_EQ(Get<RectTransform>("R").GetSize(), Vector2(one.right, one.height)) << one.children;
        Scenes::Unload(*m_Top->GetScene());
        Step(3);
    }
}

TEST_F(WidgetTest, AGridFillsItsParentAndIsThenLeftAlone) {
    Load(R"(<RectTransform size='300 300'/><Object name='Grid'><GridLayoutGroup constraint='FixedColumnCount'
      constraintCount='3' spacing='10 10'/><GridLayoutGroupScaler parentRectTransform='Top'/><LayoutFinalizer/>
      <Object name='Cell'><LayoutElement/></Object></Object>)");
    // Three cells of 85 and two gaps of 10 take up 275 of the parent's 300.
    EXPECT_EQ(Get<RectTransform>("Cell").GetSize(), Vector2(85, 85));
    // Once the cells have their size, the layout is switched off. The smaller grid size set next
    // must therefore leave the cells as they are.
    EXPECT_FALSE(Get<GridLayoutGroup>("Grid").IsEnabled());
    Get<RectTransform>("Grid").SetSize({200, 200});
    Step(2);
    EXPECT_EQ(Get<GridLayoutGroup>("Grid").GetCellSize(), Vector2(85, 85)) << "each change of size makes it larger";
    EXPECT_TRUE(Get<LayoutElement>("Cell").IsEnabled());
}

TEST_F(WidgetTest, AFadeThatIsOvertakenNeverCompletes) {
    Load("<Object name='p'><ZUIImage/><GraphicFader targetGraphics='p'/><SpriteSwapper image='p'/></Object>");
    Get<SpriteSwapper>("p").Previous(); // it has no sprites
    // This fade is still running when the second one replaces it five steps later.
    Get<GraphicFader>("p").FadeOut();
    Step(5);
    Get<GraphicFader>("p").CrossFadeAlpha(0.5f, 0.1f, Ease::Linear);
    StepSeconds(1);
    // Had the first fade gone on, the alpha would have ended at 0 and not at the second one's
    // target.
    EXPECT_EQ(Get<ZUIImage>("p").GetColor().a, 0.5f);
    EXPECT_TRUE(Get<ZUIImage>("p").ReceivesHits());
}

} // namespace
