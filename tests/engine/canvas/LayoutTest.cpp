/*
 * Checks where rectangles end up through anchors, pivots and layout groups, and when the layout
 * does its work. Most tests load a page, step once so that a pass runs, and compare world
 * rectangles as text through Measure. The later ones look at the passes themselves: witnesses
 * write down or count their calls, requests made during a pass have to wait for the next, and a
 * pass with nothing to do must cost nothing. A changed layout setting shows in the rectangles
 * after Layout::Rebuild or the next pass, not before.
 */
#include "tests/support/EngineTest.h"

#include "engine/base/Allocations.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearLayoutGroup.h"
#include "engine/canvas/RectTransform.h"

using namespace Engine;

namespace {

class LayoutTest : public EngineTest {
protected:
    LayoutTest() { m_Loop.Add(std::make_unique<CanvasSystem>()); }

    SceneObject& Load(const std::string& file) {
        WriteContent("Scenes/Page.scene", file);
        Scenes::Load("Page", LoadMode::Additive);
        Step();
        return *Scenes::Find("Page")->GetTopObject();
    }
    static RectTransform& RectOf(const char* name) { return *RectTransform::Of(*Scenes::FindObject(name)); }
    // "left bottom width height" in the world.
    static std::string Measure(const char* name) {
        // The corner at index 0 is the lower left and that at 2 the upper right, so their
        // difference is the size as long as the rectangle isn't turned.
        const auto corners = RectOf(name).GetWorldCorners();
        const Vector3 low = corners[0], size = corners[2] - corners[0];
        return Text::Format("{0} {1} {2} {3}", low.x, low.y, size.x, size.y);
    }
};

// Anchors are shares of the parent, and the offset leads from there to the pivot. In the third
// case both are the upper right: (200, 100) less 5 is (195, 95), and less the size of 50 by 20 the
// rectangle starts at (145, 75).
TEST_F(LayoutTest, RectanglesStandWhereTheirFilesSay) {
    // The expected texts are in the form of Measure; b is null where a case has one rectangle to
    // check.
    struct Case {
        const char* content; // of a page of 400 × 200 around the origin
        const char* a;
        const char* b;
    };
    // In the first row 400 - 40 padding - 10 spacing - 50 for a leaves 300 for b. In the second,
    // 400 lies halfway between the minimum of 100 and the preferred 700, so a gets 100 + 300 / 2 =
    // 250 and b 300 / 2 = 150. The column needs 20 + 10 + 40 = 70 and so starts at 35 above the
    // middle. In the last grid three cells take 360 and start at -180; the object without a
    // RectTransform takes no cell, so a is first and b begins the second line.
    const Case cases[] = {
        {"<Object name='a' position='10 20'><RectTransform size='40 30'/></Object>", "-10 5 40 30", nullptr},
        {"<Object name='a'><RectTransform anchors='0 0 1 1' size='-20 -40'/></Object>", "-190 -80 380 160", nullptr},
        {"<Object name='a'><RectTransform anchors='1 1 1 1' pivot='1 1' size='50 20' offset='-5 -5'/></Object>",
         "145 75 50 20", nullptr},
        {"<Object name='a' scale='2'><RectTransform size='40 40'/>"
         "<Object name='b'><RectTransform anchors='0 0 0.5 1' size='0 0'/></Object></Object>",
         "-40 -40 80 80", "-40 -40 40 80"},
        // What is left over goes to the flexible one; the height is the row's.
        {"<Object name='row'><RectTransform anchors='0 0 1 1' size='0 0'/>"
         "<HorizontalLayoutGroup spacing='10' expandHeight='true'><padding left='20' right='20' "
         "top='10'/></HorizontalLayoutGroup>"
         "<Object name='a'><LayoutElement preferredWidth='50'/></Object>"
         "<Object name='b'><LayoutElement preferredWidth='50' flexibleWidth='1'/></Object></Object>",
         "-180 -100 50 190", "-120 -100 300 190"},
        // Too little room: each shrinks towards its minimum by the same share.
        {"<Object name='row'><RectTransform anchors='0 0 1 1' size='0 0'/><HorizontalLayoutGroup/>"
         "<Object name='a'><LayoutElement minWidth='100' preferredWidth='400' preferredHeight='20'/></Object>"
         "<Object name='b'><LayoutElement preferredWidth='300' preferredHeight='20'/></Object></Object>",
         "-200 80 250 20", "50 80 150 20"},
        // A column in the middle, of children that keep their own size; hidden ones need no room.
        {"<Object name='column'><RectTransform anchors='0 0 1 1' size='0 0'/>"
         "<VerticalLayoutGroup spacing='10' childAlignment='MiddleCenter' controlWidth='false' controlHeight='false'/>"
         "<Object name='a'><RectTransform size='60 20'/></Object><Object name='hidden' "
         "active='false'><RectTransform/></Object>"
         "<Object name='b'><RectTransform size='100 40'/></Object></Object>",
         "-30 15 60 20", "-50 -35 100 40"},
        // A group tells the one around it what its children need.
        {"<Object name='column'><RectTransform anchors='0 0 1 1' size='0 0'/><VerticalLayoutGroup/>"
         "<Object name='a'><HorizontalLayoutGroup spacing='5'/>"
         "<Object name='one'><LayoutElement preferredWidth='30' preferredHeight='25'/></Object>"
         "<Object name='two'><LayoutElement preferredWidth='30' preferredHeight='35'/></Object></Object>"
         "<Object name='b'><LayoutElement preferredWidth='10' preferredHeight='10'/></Object></Object>",
         "-200 65 65 35", "-200 55 10 10"},
        {"<Object name='grid'><RectTransform anchors='0 0 1 1' size='0 0'/>"
         "<GridLayoutGroup cellSize='50 40' spacing='10 10' constraint='FixedColumnCount' constraintCount='2'/>"
         "<Object name='a'><RectTransform/></Object><Object name='two'><RectTransform/></Object>"
         "<Object name='b'><RectTransform/></Object></Object>",
         "-200 60 50 40", "-200 10 50 40"},
        // As many as fit: three of 120.
        {"<Object name='grid'><RectTransform anchors='0 0 1 1' size='0 0'/>"
         "<GridLayoutGroup cellSize='120 40' childAlignment='UpperCenter'/>"
         "<Object name='1'/><Object name='a'><RectTransform/></Object><Object name='2'><RectTransform/></Object>"
         "<Object name='3'><RectTransform/></Object><Object name='b'><RectTransform/></Object></Object>",
         "-180 60 120 40", "-180 20 120 40"},
    };
    for (const Case& one : cases) {
        // The page stands around the origin, from -200 to 200 and from -100 to 100; the expected
        // numbers count from there.
        SceneObject& page =
            Load(std::string("<Object name='Page'><RectTransform size='400 200'/>") + one.content + "</Object>");
        EXPECT_EQ(Measure("a"), one.a) << one.content;
        if (one.b) EXPECT_EQ(Measure("b"), one.b) << one.content;
        Scenes::Unload(*page.GetScene());
        // The next case uses the same names, so the old page has to be gone before they are looked
        // up again.
        Step(2);
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(LayoutTest, ARectangleKeepsItsPlaceInANewParent) {
    Load("<Object name='Page'><RectTransform size='400 200'/>"
         "<Object name='left' position='-100 0'><RectTransform size='100 100'/>"
         "<Object name='a' position='5 5'><RectTransform anchors='0 0 0 0' pivot='0 0' size='20 20'/></Object></Object>"
         "<Object name='right' position='100 0'><RectTransform size='60 60'/></Object></Object>");
    SceneObject& a = *Scenes::FindObject("a");
    EXPECT_EQ(Measure("a"), "-145 -45 20 20");
    // The offset of (5, 5) is kept and now counts from the lower left corner of right, (70, -30),
    // which gives (75, -25).
    a.SetParent(Scenes::FindObject("right"), Keep::Local);
    EXPECT_EQ(Measure("a"), "75 -25 20 20") << "as far from its anchor as before";
    // To stay where it is seen, a gets a new offset from the corner of left at (-150, -50): (225,
    // 25). The copy below takes over that offset.
    a.SetParent(Scenes::FindObject("left"), Keep::World);
    EXPECT_EQ(Measure("a"), "75 -25 20 20") << "where it is seen";

    SceneObject& copy = a.Copy(Scenes::FindObject("right"), Keep::Local);
    copy.SetName("copy");
    EXPECT_EQ(RectOf("copy").GetOffset(), RectOf("a").GetOffset());
    // Setting the position has to renew the offset too, here to (150, 50). Widening left by 100
    // moves its left border from -150 to -200, and a goes along to -50.
    a.GetTransform().SetPosition({0, 0, 0}); // moved by a tween, say
    RectOf("left").SetSize({200, 100});
    EXPECT_EQ(Measure("a"), "-50 0 20 20") << "and it went with the left border since";
}

// Takes part in passes and writes down what it is told.
class PassWitness : public Component, public CanvasElement {
public:
    std::string m_Heard;
    std::function<void()> m_OnCompleted;

    void Rebuild(RebuildPhase phase) override { m_Heard += "rebuilt" + std::to_string(int(phase)) + " "; }
    void OnLayoutCompleted() override {
        m_Heard += "completed ";
        if (m_OnCompleted) m_OnCompleted();
    }

protected:
    void OnEnabled() override { CanvasUpdates::RequestLayout(*this); }
    // Withdraws the request, so that a pass doesn't call an element that has been switched off.
    void OnDisabled() override { CanvasUpdates::Cancel(*this); }
};

TEST_F(LayoutTest, WhatIsAskedForDuringAPassWaitsForTheNext) {
    ClassRegistry().Add<PassWitness>("PassWitness");
    auto& listener = SceneObject::Create("listener").AddComponent<PassWitness>();
    // Asks for layout again from within the notice. If the running pass took that up, it wouldn't
    // end; the log must show one round for the step.
    listener.m_OnCompleted = [&] { CanvasUpdates::RequestLayout(listener); };
    Step();
    EXPECT_EQ(std::exchange(listener.m_Heard, ""), "rebuilt0 rebuilt1 rebuilt2 completed ");
    listener.m_OnCompleted = [&] { DestroyNow(&listener.GetObject()); };
    // The pass in this step comes from the request made during the last one.
    Step();
    EXPECT_EQ(std::exchange(listener.m_Heard, ""), "rebuilt0 rebuilt1 rebuilt2 completed ");
    Step(2);
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(LayoutTest, ChangesAreLaidOutOnDemandAndInTheNextPass) {
    Load("<Object name='row'><RectTransform size='400 100'/><HorizontalLayoutGroup childAlignment='UpperRight'/>"
         "<Object name='a'><LayoutElement preferredWidth='50' preferredHeight='20'/></Object>"
         "<Object name='b'><LayoutElement preferredWidth='50' preferredHeight='20'/></Object></Object>");
    // The row ends at 200 and holds 50 + 50, aligned to the right, so a starts at 100. Its top is
    // at 50, which puts the bottom at 30.
    EXPECT_EQ(Measure("a"), "100 30 50 20");
    Scenes::FindObject("b")->GetComponent<LayoutElement>()->SetPreferredWidth(80);
    // The new width just marks the row for layout; the rectangles are still the old ones.
    EXPECT_EQ(Measure("a"), "100 30 50 20");
    Layout::Rebuild(RectOf("row"));
    // Rebuild works at once, without a step: 200 - 80 - 50 = 70.
    EXPECT_EQ(Measure("a"), "70 30 50 20");
    EXPECT_EQ(Layout::GetPreferred(RectOf("row"), Axis::Horizontal), 130);
    Scenes::FindObject("b")->SetPlace(0);
    Step();
    // Order among the children decides: b is now first, which leaves the last 50 units to a.
    EXPECT_EQ(Measure("a"), "150 30 50 20");
    Scenes::FindObject("b")->SetActive(false);
    SceneObject::Create("c", Scenes::FindObject("row")).AddComponent<LayoutElement>().SetPreferredWidth(10);
    Step();
    // The hidden b needs no room, and the new c comes after a: 200 - 10 - 50 = 140.
    EXPECT_EQ(Measure("a"), "140 30 50 20");
}

// Counts the layout's work.
class LayoutWitness : public CanvasComponent {
public:
    // Shared by the instances, so the counts are sums over the four cells.
    static inline int s_Measured = 0, s_Arranged = 0;

protected:
    void MeasureLayout(Axis) override { ++s_Measured; }
    void ArrangeLayout(Axis) override { ++s_Arranged; }
};

TEST_F(LayoutTest, APassLaysOutEachElementOnceAndRestCostsNothing) {
    ClassRegistry().Add<LayoutWitness>("LayoutWitness");
    const std::string cell = "<Object name='cell'><ImageGraphic/><LayoutWitness/></Object>";
    const std::string row =
        "<Object name='row'><HorizontalLayoutGroup expandWidth='true'/>" + cell + cell + "</Object>";
    Load("<Object name='all'><RectTransform size='900 700'/><VerticalLayoutGroup expandHeight='true'/>" + row + row +
         "</Object>");
    const auto countWork = [] {
        LayoutWitness::s_Measured = LayoutWitness::s_Arranged = 0;
        // Runs one pass directly instead of stepping the loop, so the counts belong to exactly
        // that pass.
        CanvasUpdates::Run();
        return std::pair(LayoutWitness::s_Measured, LayoutWitness::s_Arranged);
    };
    constexpr std::pair Once(8, 8), Never(0, 0); // the widths of four cells, then their heights
    RectOf("all").SetSize({910, 700});
    // Four cells on two axes make 8 calls. Laying out the column resizes the rows, which asks for
    // a second pass; that one changes no size any more, so the third finds nothing to do.
    EXPECT_EQ(countWork(), Once);
    EXPECT_EQ(countWork(), Once) << "the rows have got another size";
    // Taken after the busy passes, so the comparison covers the idle one alone: it must not
    // allocate at all.
    const int64_t allocations = CountAllocations();
    EXPECT_EQ(countWork(), Never);
    EXPECT_EQ(CountAllocations(), allocations);
}

} // namespace
