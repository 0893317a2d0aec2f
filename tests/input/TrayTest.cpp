#include "tests/support/TouchTest.h"

#include "engine/base/Allocations.h"
#include "engine/base/Random.h"
#include "engine/data/Template.h"
#include "engine/input/InputFeed.h"
#include "engine/physics/BoxCollider.h"
#include "input/dragout/DraggableItemContainer.h"
#include "input/dragout/DraggableScrollItemController.h"
#include "input/scrolling/ItemManager.h"
#include "input/scrolling/ParallaxBackground.h"
#include "input/scrolling/ParallaxOneSlideScrollBehaviour.h"
#include "input/scrolling/ScaleScrollBehaviour.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollTouchController.h"

using namespace Engine;

namespace {

// Writes down what a tray's manager is told.
class TrayWitness : public ItemManager {
public:
    static void Describe(Class<TrayWitness>& type) { type.Base<ItemManager>(); }
    std::string m_Seen;
    bool m_HearsScrolling = false;

protected:
    void OnItemTouchTap(ItemContainer& cell) override { Note("tap " + cell.GetItemId()); }
    void OnItemTouchDrop(ItemContainer& cell) override { Note("drop " + cell.GetItemId()); }
    void OnItemTouchDrag(ItemContainer& cell) override {
        if (!m_Seen.ends_with("drag " + cell.GetItemId())) Note("drag " + cell.GetItemId());
    }
    void OnItemTouchCancel(ItemContainer& cell) override { Note("cancel " + cell.GetItemId()); }
    void OnScrollTouchEnd(ScrollTouchController&) override { Note("scrolled"); }
    void OnScrollStarted(ScrollDataItem*) override {
        if (m_HearsScrolling) Note("started");
    }
    void OnItemSnap(ScrollDataItem* item) override {
        if (m_HearsScrolling) Note("snapped " + item->GetItemId());
    }
    void OnScrollFinished() override {
        if (m_HearsScrolling) Note("finished");
    }

private:
    void Note(const std::string& what) { m_Seen += (m_Seen.empty() ? "" : ", ") + what; }
};

class TrayTest : public TouchTest {
protected:
    TrayTest() {
        ClassRegistry().Add<TrayWitness>("TrayWitness");
        WriteContent("Scenes/More.scene", ""); // files are looked for once
    }

    // A band from -400 to 400 with entries of 100 and gaps of 50, named a, b, c …
    void MakeTray(int count, const std::string& settings = "", bool isVertical = false) {
        const std::string ends[2] = {isVertical ? "0 400" : "-400 0", isVertical ? "0 -400" : "400 0"};
        WriteContent(
            "Scenes/Tray.scene",
            "<Object name='Tray'><Object name='Begin' position='" + ends[0] + "'/><Object name='End' position='" +
                ends[1] + "'/><Object name='Cells'><DraggableItemContainerManager/></Object>" + MakeList(count) +
                "<Object name='Carousel'><DraggableScrollItemController beginClippingPoint='Begin' "
                "endClippingPoint='End' itemContainersManager='Cells' initialScrollData='List' isVertical='" +
                (isVertical ? "true' " : "false' ") + settings + "/></Object>" +
                "<Object name='Surface' position='0 0 -1'><BoxCollider size='" + (isVertical ? "200 800" : "800 200") +
                " 0'/><ScrollTouchController "
                "scrollItemController='Carousel'/></Object><TrayWitness subjectsList='Carousel'/></Object>");
        Scenes::Load("Tray", LoadMode::Additive);
        Step(2);
        m_Tray = Scenes::FindObject("Carousel")->GetComponent<DraggableScrollItemController>();
        m_Witness = Scenes::FindObject("Tray")->GetComponent<TrayWitness>();
        EXPECT_EQ(TakeProblems(), std::vector<std::string>());
    }
    static std::string MakeList(int count, const char* name = "List") {
        std::string text = std::string("<Object name='") + name + "'><ScrollData/>";
        for (int i = 0; i < count; ++i) {
            const char id[2] = {char('a' + i), 0};
            text += std::string("<Object name='Entry_") + id + "'><DraggableScrollDataItem itemId='" + id +
                    "' toBeDisplayed='Shown' itemCollider='Shown'/><Object name='Shown'><BoxCollider size='100 100 0'/>"
                    "</Object></Object>";
        }
        return text + "</Object>";
    }

    // "c-250 d-100 e50": what is seen from the tray's begin on, and where. Fails if cells overlap or entries are
    // missed.
    std::string Look() const {
        std::vector<ItemContainer*> cells;
        for (const auto& cell : m_Tray->GetItemContainers())
            cells.push_back(cell.Get());
        auto along = [&](ItemContainer* cell) { return m_Tray->Along(cell->GetTransform().GetPosition()); };
        std::sort(cells.begin(), cells.end(), [&](auto* a, auto* b) { return along(a) < along(b); });
        std::string text;
        for (size_t i = 0; i < cells.size(); ++i) {
            if (i > 0) {
                EXPECT_NEAR(along(cells[i]) - along(cells[i - 1]), 100 + m_Tray->GetPaddingPerItem(), 0.1f);
                const int step = cells[i]->GetItemId()[0] - cells[i - 1]->GetItemId()[0];
                EXPECT_TRUE(step == 1 || (m_Tray->IsLoopable() && step == 1 - m_Tray->CountItems()));
            }
            EXPECT_EQ(cells[i]->GetItem()->GetParent(), &cells[i]->GetObject());
            EXPECT_TRUE(cells[i]->GetItem()->IsActive());
            if (std::abs(along(cells[i])) > 450) continue;
            text += (text.empty() ? "" : " ") + cells[i]->GetItemId() + Text::From(std::round(along(cells[i])));
        }
        return text;
    }
    std::string GetSelected() const { return m_Tray->GetSelectedComponent()->GetItemId(); }
    std::string Seen() { return std::exchange(m_Witness->m_Seen, ""); }

    DraggableScrollItemController* m_Tray;
    TrayWitness* m_Witness;
};

TEST_F(TrayTest, EndsStopOneGapInside) {
    for (bool isVertical : {false, true}) {
        MakeTray(20, "", isVertical);
        auto swipe = [&](float way) {
            const Vector2 end = isVertical ? Vector2(0, -way) : Vector2(way, 0);
            for (int i = 0; i < 8; ++i)
                Draw({-end, Vector2(), end});
        };
        EXPECT_EQ(Look(), "a-300 b-150 c0 d150 e300 f450");
        swipe(-300);
        EXPECT_EQ(Look(), "o-450 p-300 q-150 r0 s150 t300") << isVertical;
        swipe(300);
        EXPECT_EQ(Look(), "a-300 b-150 c0 d150 e300 f450");
        DestroyNow(Scenes::FindObject("Tray"));
        Step();
    }
}

TEST_F(TrayTest, CellsFollowOneAnotherWhateverTheFingerDoes) {
    for (const char* settings : {"", "isLoopable='true'", "scrollBehaviourType='MOMENTUM' isLoopable='true'",
                                 "snapItems='true' scrollBehaviourType='MOMENTUM'", "scrollBehaviourType='ONESLIDE'"}) {
        for (double seconds : {1.0 / 60.0, 1.0 / 8.0}) {
            MakeTray(13, settings);
            Random::Seed(7);
            for (int i = 0; i < 60; ++i) {
                InputFeed::PressFinger(1, {512, 384});
                const int moves = Random::Range(1, 5);
                for (int move = 0; move < moves; ++move) {
                    m_Loop.Step(seconds);
                    InputFeed::MoveFinger(1, {512 + Random::Range(-500.0f, 500.0f), 384});
                }
                InputFeed::LiftFinger(1);
                for (int wait = Random::Range(1, 30); wait > 0; --wait)
                    m_Loop.Step(seconds);
                Look();
                ASSERT_FALSE(HasFailure()) << settings << " at " << seconds << ", gesture " << i;
            }
            DestroyNow(Scenes::FindObject("Tray"));
            Step();
        }
    }
}

TEST_F(TrayTest, OneGestureIsOneEvent) {
    MakeTray(20);
    const struct {
        std::vector<Vector2> way;
        int rest;
        const char* seen;
    } cases[] = {
        {{{0, 0}}, 1, "tap c"},
        {{{0, 0}}, 100, "tap c"},
        {{{0, 0}, {-5, 2}}, 1, "tap c"},
        {{{0, 0}, {-50, 2}, {-150, 4}}, 1, "cancel c, scrolled"},
        {{{0, 0}, {2, 20}, {4, 60}, {8, 200}}, 1, "drag d, drop d"},
    };
    for (const auto& one : cases) {
        Press(one.way[0]);
        for (size_t i = 1; i < one.way.size(); ++i)
            Move(one.way[i]);
        Step(one.rest);
        Lift();
        Step();
        EXPECT_EQ(Seen(), one.seen);
    }
}

TEST_F(TrayTest, AnimatedScrollsArriveAtAnySpeed) {
    for (double seconds : {1.0 / 60.0, 1.0 / 10.0, 1.0 / 4.0}) {
        MakeTray(20, "isLoopable='true' snapItems='true'");
        m_Witness->m_HearsScrolling = true;
        Seen();
        m_Tray->ScrollTo(3000, "k", true, false);
        for (int i = 0; i < int(5 / seconds); ++i)
            m_Loop.Step(seconds);
        EXPECT_EQ(GetSelected(), "k");
        EXPECT_EQ(Look(), "h-450 i-300 j-150 k0 l150 m300 n450");
        EXPECT_EQ(Seen(), "started, snapped k, finished");
        m_Tray->ScrollTo(3000, "k", true, false);
        EXPECT_EQ(Seen(), "") << "it is there";
        m_Tray->ScrollTo(3000, "k", false, true);
        m_Loop.Step(seconds);
        EXPECT_TRUE(m_Tray->IsScrolling()) << "once round";
        for (int i = 0; i < int(5 / seconds); ++i)
            m_Loop.Step(seconds);
        EXPECT_EQ(GetSelected(), "k");
        EXPECT_FALSE(m_Tray->IsScrolling());
        DestroyNow(Scenes::FindObject("Tray"));
        Step();
    }
}

TEST_F(TrayTest, ALoopTakesTheShorterWay) {
    MakeTray(8, "isLoopable='true' snapItems='true' nbItemContainer='8'");
    const struct {
        const char *from, *to;
        float way; // of the cells; 0 if both are equally long
    } cases[] = {{"b", "g", 1}, {"b", "d", -1}, {"g", "b", -1}, {"f", "d", 1}, {"b", "f", -1}};
    for (const auto& one : cases) {
        m_Tray->ScrollTo(9000, one.from, true, false);
        StepSeconds(2);
        ASSERT_EQ(GetSelected(), one.from);
        const ItemContainer* cell = m_Tray->GetItemContainer(m_Tray->GetSelectedIndex());
        m_Tray->ScrollTo(600, one.to, true, false);
        Step(2);
        EXPECT_GT(cell->GetTransform().GetPosition().x * one.way, 0.0f) << one.from << " to " << one.to;
    }
}

TEST_F(TrayTest, SwipesTurnOnePage) {
    MakeTray(20, "scrollBehaviourType='ONESLIDE' snapItems='true' areLimitItemsCentered='true' isLoopable='true'");
    const struct {
        float way;
        int frames;
        const char* selected;
    } cases[] = {{-50, 30, "c"}, {-74, 60, "d"}, {60, 3, "c"}, {-30, 1, "d"}, {0, 1, "d"}};
    m_Tray->ScrollTo(9000, "c", true, false);
    StepSeconds(2);
    for (const auto& one : cases) {
        Press({0, 0});
        for (int i = 1; i <= one.frames; ++i)
            Move({one.way * float(i) / float(one.frames), 0});
        Lift();
        StepSeconds(1);
        EXPECT_EQ(GetSelected(), one.selected) << one.way << " in " << one.frames;
        EXPECT_NEAR(m_Tray->GetItemContainer(m_Tray->GetSelectedIndex())->GetTransform().GetPosition().x, 0.0f, 0.1f);
    }
}

TEST_F(TrayTest, ADragThatEndsExactlyOnAnEntryTellsSoToo) {
    for (const std::string settings : {"scrollBehaviourType='ONESLIDE'", "snapSpeed='500'"}) {
        MakeTray(20, settings + " snapItems='true' isLoopable='true'");
        m_Witness->m_HearsScrolling = true;
        Draw({{0, 0}, {-50, 0}, {-150, 0}});
        StepSeconds(1);
        EXPECT_NE(Seen().find("snapped " + GetSelected()), std::string::npos) << settings;
        DestroyNow(Scenes::FindObject("Tray"));
    }
}

TEST_F(TrayTest, AFingerThatStopsTheTrayLeavesNoEntryBesideTheMiddle) {
    MakeTray(20, "scrollBehaviourType='ONESLIDE' snapItems='true' isLoopable='true' scrollVelocity='300'");
    m_Tray->ScrollToNext();
    StepSeconds(0.2f);
    Tap({0, 0});
    StepSeconds(1);
    EXPECT_NEAR(m_Tray->GetItemContainer(m_Tray->GetSelectedIndex())->GetTransform().GetPosition().x, 0.0f, 0.1f);

    m_Tray->ScrollToNext();
    StepSeconds(0.2f);
    Press({300, 0}); // and stays
    StepSeconds(2);
    const Transform& cell = m_Tray->GetItemContainer(m_Tray->GetSelectedIndex())->GetTransform();
    EXPECT_NEAR(cell.GetPosition().x, 0.0f, 0.1f);
    Move({280, 0});
    Move({220, 0});
    EXPECT_NEAR(cell.GetPosition().x, -60.0f, 0.1f) << "it was no thumb, and drags on";
}

TEST_F(TrayTest, AThumbThatRestsHoldsNothingThatHasScrolledAway) {
    MakeTray(20, "isLoopable='true'");
    Press({300, 0}, 1);
    Draw({{0, 0}, {-100, 0}, {-250, 0}, {-300, 0}}, 2);
    Step(2);
    Seen();
    Tap({0, 0}, 2); // where the thumb's entry is now
    EXPECT_NE(Seen().find("tap"), std::string::npos);
    Lift(1);
    EXPECT_EQ(Seen().find("tap"), std::string::npos);
}

TEST_F(TrayTest, AThumbThatRestsOnAnEntryLeavesItToANewFinger) {
    MakeTray(20, "isLoopable='true'");
    for (const bool isResting : {false, true}) {
        Press({300, 0}, 1);
        if (isResting) StepSeconds(1.1f);
        Tap({280, 0}, 2);
        EXPECT_EQ(Seen().find("tap") != std::string::npos, isResting);
        Lift(1);
        EXPECT_EQ(Seen().find("tap") != std::string::npos, !isResting);
    }
}

TEST_F(TrayTest, AReleasedTrayCoastsAndStops) {
    MakeTray(20, "scrollBehaviourType='MOMENTUM' isLoopable='true'");
    const float speed = 2000.0f / 60.0f;
    Press({300, 0});
    for (int i = 1; i <= 12; ++i)
        Move({300 - speed * float(i), 0});
    const ItemContainer* cell = m_Tray->GetItemContainer(m_Tray->GetSelectedIndex());
    const float place = cell->GetTransform().GetPosition().x;
    Lift();
    EXPECT_TRUE(m_Tray->IsScrollingMomentum());
    StepSeconds(1);
    EXPECT_FALSE(m_Tray->IsScrolling());
    const float way = place - cell->GetTransform().GetPosition().x;
    EXPECT_NEAR(way, 400.0f, 30.0f) << "2000 units a second, 5000 less in each";
}

TEST_F(TrayTest, AFullTurnGoesToTheRightOrUpwardsAndEnds) {
    for (const bool isVertical : {false, true}) {
        MakeTray(20, "scrollBehaviourType='MOMENTUM' isLoopable='true'", isVertical);
        const Transform& cell = m_Tray->GetItemContainer(m_Tray->GetSelectedIndex())->GetTransform();
        const Vector3 place = cell.GetPosition();
        m_Tray->Scroll360Momentum();
        Step(2);
        EXPECT_GT(isVertical ? cell.GetPosition().y - place.y : cell.GetPosition().x - place.x, 0.0f) << isVertical;
        StepSeconds(3);
        EXPECT_FALSE(m_Tray->IsScrolling());
        DestroyNow(Scenes::FindObject("Tray"));
        Step();
    }
}

TEST_F(TrayTest, ScrollingAllocatesNothing) {
    MakeTray(20, "isLoopable='true' scrollBehaviourType='MOMENTUM'");
    m_Witness->m_Seen.reserve(1000);
    auto countWhileItRolls = [&] {
        Draw({{200, 0}, {100, 0}, {0, 0}, {-100, 0}});
        const int64_t before = CountAllocations();
        Step(60);
        return CountAllocations() - before;
    };
    for (int i = 0; i < 8; ++i) // rooms grow once
        countWhileItRolls();
    EXPECT_LE(countWhileItRolls(), 2) << "it tells that it begins and that it has come to rest";
}

TEST_F(TrayTest, APulledEntryLeavesACopy) {
    MakeTray(20);
    ItemContainer* cell = m_Tray->GetItemContainer(2);
    const std::string before = Look();
    Press({10, 10});
    Move({12, 60});
    EXPECT_NE(m_Tray->GetItemContainer(2), cell);
    EXPECT_EQ(Look(), before) << "the tray stays full";
    EXPECT_NEAR(cell->GetTransform().GetPosition().y, 50.0f, 0.01f) << "it is held where it was grabbed";
    EXPECT_NEAR(cell->GetTransform().GetPosition().z, -0.01f, 0.001f);
    Move({200, 300});
    EXPECT_NEAR(cell->GetTransform().GetPosition().x, 190.0f, 0.01f);
    Tap({-150, 0}, 5); // meanwhile another finger
    Ref<ItemContainer> dragged = cell;
    Lift();
    EXPECT_FALSE(dragged);
    EXPECT_EQ(Seen(), "drag c, tap b, drop c");
    EXPECT_EQ(Look(), before);
    Step();
    Tap({0, 0});
    EXPECT_EQ(Seen(), "tap c") << "the copy is a cell like the others";
}

TEST_F(TrayTest, TheTrayChangesWhileAnEntryIsDragged) {
    MakeTray(20);
    Press({0, 0});
    Move({0, 100});
    EXPECT_EQ(Scenes::FindAll<DraggableItemContainer>().size(), 11u);
    World::TellPause(true);
    InputFeed::CancelAll();
    World::TellPause(false);
    Step(2);
    EXPECT_EQ(Look(), "a-300 b-150 c0 d150 e300 f450");
    EXPECT_EQ(Scenes::FindAll<DraggableItemContainer>().size(), 10u);

    Press({0, 0});
    Move({0, 100});
    DestroyNow(Scenes::FindObject("List"));
    Move({0, 150});
    Lift();
    Step();
    EXPECT_EQ(Scenes::FindAll<DraggableItemContainer>().size(), 10u) << "the dragged one is gone";
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(TrayTest, AnEntryThatMovedWithTheTrayWasNotTapped) {
    MakeTray(7);
    Press({0, 0}); // on c, which arrives at the tray's end in front of the finger
    for (int x = -50; x >= -300; x -= 50)
        Move({float(x), 0});
    Step(30);
    Lift();
    EXPECT_EQ(Seen().find("tap"), std::string::npos);
    Tap({0, 0});
    EXPECT_NE(Seen().find("tap"), std::string::npos);
}

TEST_F(TrayTest, ListsOfAnyLengthTakeEachOthersPlace) {
    MakeTray(12);
    for (int count : {3, 12, 1, 5}) {
        WriteContent("Scenes/More.scene", MakeList(count, "More"));
        Scenes::Load("More", LoadMode::Additive);
        Step();
        m_Tray->SetScrollData(Scenes::FindObject("More")->GetComponent<ScrollData>());
        Step();
        EXPECT_EQ(m_Tray->CountContainers(), std::min(count, 10));
        EXPECT_EQ(m_Tray->IsScrollable(), count > 5);
        Look();
        DestroyNow(Scenes::FindObject("More"));
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(TrayTest, ItsRoomForCellsCanChange) {
    MakeTray(20);
    for (int room : {7, 12, 0, 10}) {
        m_Tray->AdjustNbItemContainer(room);
        m_Tray->ResetScrollController();
        Step();
        EXPECT_EQ(m_Tray->CountContainers(), room);
        Look();
    }
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(TrayTest, SnappingShowsTheWantedEntry) {
    MakeTray(20);
    m_Tray->SnapToItem("h");
    EXPECT_EQ(Look(), "h-300 i-150 j0 k150 l300 m450");
    m_Tray->SnapToItem("t");
    EXPECT_EQ(Look(), "o-450 p-300 q-150 r0 s150 t300");
    m_Tray->SnapToItem("nothing");
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"SnapToItem: Invalid index to snap to, requested name was: nothing"});
}

TEST_F(TrayTest, ACarouselScalesItsEntries) {
    MakeTray(8, "isLoopable='true' snapItems='true' nbItemContainer='8'");
    m_Tray->SetScrollBehaviour(std::make_unique<ScaleScrollBehaviour>(*m_Tray));
    Draw({{0, 0}, {-20, 0}, {-40, 0}});
    StepSeconds(1);
    for (const auto& cell : m_Tray->GetItemContainers()) {
        const float away = std::abs(cell->GetTransform().GetPosition().x);
        EXPECT_NEAR(cell->GetTransform().GetLocalScale().x, std::max(1.0f - away / 800.0f, 0.5f), 0.001f);
        EXPECT_EQ(cell->GetItem()->GetTransform().GetLocalScale(), Vector3(1, 1, 1));
    }
    Look();
}

TEST_F(TrayTest, FarLayersFollowTheTrayAndComeBackWithIt) {
    MakeTray(10, "isLoopable='true'");
    WriteContent("Templates/Hills.template",
                 "<Object name='Hills'><ParallaxBackground parallaxObjects='Far'/>"
                 "<Object name='Far'><ParallaxObject parallaxInfluence='20'/></Object></Object>");
    SceneObject& hills = Resources::Load<Template>("Templates/Hills")->Make();
    auto behaviour = std::make_unique<ParallaxOneSlideScrollBehaviour>(*m_Tray);
    behaviour->SetParallaxBackground(hills.GetComponent<ParallaxBackground>());
    m_Tray->SetScrollBehaviour(std::move(behaviour));
    const auto swipe = [&](float way) {
        Draw({{0, 0}, {way, 0}, {2 * way, 0}});
        StepSeconds(1);
        return hills.FindChild("Far")->GetTransform().GetPosition().x;
    };
    EXPECT_NEAR(swipe(-20), -30, 1.5f) << "a fifth of one entry's way";
    EXPECT_NEAR(swipe(20), 0, 1.5f);
}

} // namespace
