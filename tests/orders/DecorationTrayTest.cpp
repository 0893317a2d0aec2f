/*
 * Hangs decorations on a small wall by tapping and dragging, through the same touch input that a
 * player uses. Pressing an anchor fills the tray with items of its type, and an item tapped or
 * dropped there ends on an anchor that the test reads back. The tray needs a few frames to fill,
 * and an item needs time to arrive, so each look waits first.
 */
#include "tests/support/TouchTest.h"

#include "engine/data/Template.h"
#include "input/scrolling/ScrollItemController.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/decoration/DecorationController.h"
#include "orders/decoration/DecorationItemManager.h"
#include "tests/support/TemporaryFolder.h"

using namespace Engine;

namespace {

// Two anchors for stickers and one for flags; a tray below offers what fits the one that was pressed.
class DecorationTrayTest : TemporaryFolder, public TouchTest {
protected:
    DecorationTrayTest() {
        WriteContent("XML/Decorations.xml", "<decorations><c id='Wall'><a anchorType='Sticker'><i id='Sun'/></a>"
                                            "<a anchorType='Flag'><i id='Red'/></a></c></decorations>");
        // Each item needs two templates: one for the decoration on the wall and one for its button
        // in the tray.
        for (const std::string item : {"Wall/Sticker/Sun.template", "Wall/Flag/Red.template"}) {
            WriteContent("Templates/DecorationSystem/Decoration/" + item, "<Object name='It'><Decoration/></Object>");
            WriteContent("Templates/DecorationSystem/DecorationDataItem/" + item,
                         "<Object name='It'><DecorationDataItem/><BoxCollider size='100 100 0'/></Object>");
        }
        // The anchors lie at depth 9, away from the tray, so a drop has to be matched by its place
        // on the screen and not by depth.
        WriteContent("Templates/Wall.template", R"(<Object name="Wall">
            <DecorationController controllerId="Wall" anchors="A, B, C" subjectsList="A, B, C" decorationBuilder="Wall"/>
            <DecorationTrayBuilder scrollData="List" scrollItemController="Tray"/><DecorationItemManager subjectsList="Tray"/>
            <Object name="A" position="-200 200 9"><BoxCollider size="150 150 0"/><DecorationAnchor anchorType="Sticker"/></Object>
            <Object name="B" position="0 200 9"><BoxCollider size="150 150 0"/><DecorationAnchor anchorType="Sticker"/></Object>
            <Object name="C" position="200 200 9"><BoxCollider size="150 150 0"/><DecorationAnchor anchorType="Flag"/></Object>
            <Object name="List"><ScrollData/></Object><Object name="Begin" position="-400 0"/><Object name="End" position="400 0"/>
            <Object name="Tray"><DraggableItemContainerManager/>
              <DraggableScrollItemController beginClippingPoint="Begin" endClippingPoint="End" itemContainersManager="Tray" layerMask="Default"
                                             autoDestroyDraggableItemContainer="true"/></Object>
          </Object>)");
        SceneObject& wall = Resources::Load<Template>("Templates/Wall")->Make();
        m_Wall = wall.GetComponent<DecorationController>();
        // The manager of the tray is told by hand which wall it serves.
        wall.GetComponent<DecorationItemManager>()->SetDecorationController(m_Wall);
        Step(2);
    }
    // Waits a second for an item to land, then lists the anchors in the order A, B, C with a comma
    // after each: ",Sun,," means that only B is filled.
    std::string Look() {
        StepSeconds(1.0f);
        std::string items;
        for (const auto& anchor : m_Wall->Anchors())
            items += anchor->ItemID() + ",";
        return items;
    }

    // The wall belongs to the scene; this is just a way to reach it.
    DecorationController* m_Wall;
};

TEST_F(DecorationTrayTest, TapsFillTheAnchorsOfThePressedTypeInTurn) {
    // Presses B. The first tap on the tray therefore fills B, and the next goes on to A, the other
    // sticker anchor. C is passed over because it takes flags.
    Tap({0, 200});
    Step(2);
    Tap({0, 0});
    EXPECT_EQ(Look(), ",Sun,,");
    Tap({0, 0});
    EXPECT_EQ(Look(), "Sun,Sun,,");
    Tap({200, 200});
    Step(2);
    Tap({0, 0});
    EXPECT_EQ(Look(), "Sun,Sun,Red,");
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(DecorationTrayTest, ADropCountsOnlyOverAnAnchorOfItsTypeAtAnyDepth) {
    Tap({0, 200});
    Step(2);
    // The first points pull the item up out of the tray. This path ends on C, which refuses a
    // sticker, and the next one ends on A.
    Draw({{0, 0}, {0, 60}, {0, 120}, {200, 200}});
    EXPECT_EQ(Look(), ",,,");
    Draw({{0, 0}, {0, 60}, {0, 120}, {-200, 200}});
    EXPECT_EQ(Look(), "Sun,,,");
}

} // namespace
