#include "tests/support/PlayedStepsTest.h"

#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "input/scrolling/ItemContainer.h"
#include "input/touch/TouchManager.h"
#include "techniques/desserts/kabob/FruitKabob.h"
#include "techniques/threading/LaceLayout.h"
#include "techniques/threading/ThreadController.h"
#include "techniques/threading/ThreadableObject.h"
#include "techniques/threading/ThreadingLace.h"

#include <map>
#include <random>

using namespace Engine;
using enum LaceLayout::eAlignment;

namespace {

TEST(LaceLayoutTest, PiecesPackByTheirAlignment) {
    const struct {
        LaceLayout::eAlignment alignment;
        std::vector<float> widths;
        std::optional<size_t> spacer;
        std::vector<float> ratios;
        float room; // the widest piece that still fits
    } cases[] = {{LEFT_OR_TOP, {100, 60}, {}, {0.15f, 0.23f}, 540},
                 {RIGHT_OR_BOTTOM, {100, 60}, {}, {0.69f, 0.77f}, 540},
                 {MIDDLE, {100}, {}, {0.5f}, 350},
                 {MIDDLE, {100, 100}, {}, {0.45f, 0.55f}, 300},
                 {MIDDLE, {100, 20, 60, 40}, 1, {0.44f, 0.5f, 0.54f, 0.59f}, 290}};
    for (const auto& one : cases) {
        const LaceLayout layout{one.alignment, 0.1f, 0.8f, 1000.0f, one.widths, one.spacer};
        for (size_t i = 0; i < one.ratios.size(); ++i)
            EXPECT_NEAR(layout.GetRatio(i), one.ratios[i], 1e-5f) << &one - cases;
        EXPECT_FALSE(layout.IsFull(one.room)) << &one - cases;
        EXPECT_TRUE(layout.IsFull(one.room + 0.1f)) << &one - cases;
    }
    EXPECT_FALSE(LaceLayout().IsFull(1e9f)) << "an empty lace";
}

class ThreadingTest : public PlayedStepsTest {
protected:
    static constexpr float Top = 50.0f, Bottom = -94.0f, FirstX = -146.0f, Width = 92.0f;
    static constexpr Vector2 Away = {0.0f, 340.0f};

    ThreadingTest() {
        SpeakEnglish();
        WriteFlow("", "<action key='GO_TO_THREADING_RECIPE_STEP' view='T'/><view key='T' name='ThreadingStep'/>");
        Play("<Component name='Kabob' templateName='GrilledFruitKabobs' type='DESSERT'/>",
             "<Threading><components><component name='Kabob' tag='Skewer'/></components>"
             "<Tray><ScrollData name='A' scrollDataTemplate='KabobScrollData' spacing='14'/></Tray>"
             "<Actions><Action type='UpdateState' itemID='Kabob' actionTime='End'/></Actions></Threading>"
             "<Cook><components><component name='Kabob'/></components></Cook><Cook/>");
        StepSeconds(4.0f);
    }
    static Vector2 InTray(std::string_view id) {
        for (const ItemContainer* cell : Scenes::FindAll<ItemContainer>())
            if (cell->GetItemId() == id) return cell->GetTransform().GetPosition().XY();
        ADD_FAILURE() << id << " isn't in view";
        return {};
    }
    static std::vector<ThreadableObject*> On(const char* stick) {
        return Scenes::FindObject(stick)->GetComponent<ThreadingLace>()->ThreadableObjectsList();
    }
    static std::string Read(const char* stick) {
        std::string ids;
        for (const ThreadableObject* piece : On(stick))
            ids += piece->ItemId() + " ";
        return ids;
    }
    static bool IsNextShown() { return Scenes::FindObject("ThreadingStep")->FindBelow("Next")->IsActive(); }
    void Carry(Vector2 from, Vector2 to) {
        Press(from);
        Move(from + Vector2(0, 70));
        Move(to);
        StepSeconds(0.4f);
    }
    void Thread(std::initializer_list<const char*> ids) {
        for (const char* id : ids)
            Tap(InTray(id));
    }
    void Rest() { StepSeconds(1.0f); }
};

TEST_F(ThreadingTest, AHoveringPieceOpensAGapAndWhatNoLongerFitsFallsOff) {
    Thread({"Apple", "Banana", "Kiwi", "Mango"});
    Rest();
    const ThreadableObject& banana = *On("TopStick")[1];
    Carry(InTray("Peach"), {FirstX + 30, Top});
    EXPECT_NEAR(banana.GetTransform().GetPosition().x, FirstX + 2 * Width, 1.0f);
    Move(Away);
    Rest();
    EXPECT_NEAR(banana.GetTransform().GetPosition().x, FirstX + Width, 1.0f) << "the gap closes again";
    Move({FirstX + 30, Top});
    Lift();
    EXPECT_EQ(Read("TopStick"), "Apple Peach Banana Kiwi Mango ");
    Rest();
    Carry(InTray("Pear"), {FirstX - 30, Top});
    Lift();
    EXPECT_EQ(Read("TopStick"), "Pear Apple Peach Banana Kiwi ");
    Thread({"Apple", "Apple", "Apple", "Apple", "Apple", "Mango"});
    EXPECT_EQ(Read("BottomStick"), "Apple Apple Apple Apple Mango ") << "a tap always finds room";
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ThreadingTest, WhateverThePlayerDoesTheStepCountsWhatIsOnTheSticks) {
    std::mt19937 chance(7);
    const char* ids[] = {"Apple", "Banana", "Kiwi", "Mango"};
    const auto onStick = [&] { return Vector2(FirstX + float(chance() % 420), chance() % 2 ? Top : Bottom); };
    int timesFull = 0;
    for (int turn = 0; turn < 150; ++turn) {
        SCOPED_TRACE(turn);
        const Vector2 entry = InTray(ids[chance() % 4]);
        if (chance() % 3 == 0) {
            Tap(entry);
        } else {
            // Also beside the piece, on the rim of its cell.
            const Vector2 from = chance() % 2 ? entry + Vector2(float(chance() % 2) * 42.0f, 0.0f) : onStick();
            Carry(from, chance() % 5 ? onStick() : Away);
            if (chance() % 4 == 0) TouchManager::Instance().CancelAllTouches();
            Lift();
        }
        Rest();

        std::map<std::string, float> threaded, counted;
        for (const char* stick : {"TopStick", "BottomStick"})
            for (const ThreadableObject* piece : On(stick))
                ++threaded[piece->ItemId()];
        for (const auto& [id, count] : Manager().GetCurrentRecipeStep()->AddedItems())
            counted[id] = count;
        ASSERT_EQ(counted, threaded);
        const size_t count = On("TopStick").size() + On("BottomStick").size();
        ASSERT_EQ(IsNextShown(), count == 10);
        timesFull += count == 10;
        const auto isOutOfTray = [](auto* piece) {
            return !piece->GetObject().GetParent()->template GetComponent<ItemContainer>();
        };
        ASSERT_EQ(size_t(std::ranges::count_if(Scenes::FindAll<ThreadableObject>(), isOutOfTray)), count)
            << "one hangs in the air";
    }
    EXPECT_GT(timesFull, 10);
    EXPECT_LT(timesFull, 140);
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ThreadingTest, TwoHandsPullTwoFruitsOutOfTheTrayAtOnce) {
    const Vector2 kiwi = InTray("Kiwi") + Vector2(42.0f, 0.0f), pear = InTray("Pear"); // one by the rim of its cell
    Press(kiwi);
    Press(pear, 1);
    for (float height : {Away.y, Top}) {
        Move({kiwi.x, height});
        Move({pear.x, height}, 1);
    }
    Lift();
    Lift(1);
    Rest();
    EXPECT_EQ(Read("TopStick"), "Kiwi Pear ");
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ThreadingTest, WhatTwoHandsHoldOverTheSticksGetsInWhereEachLetsGo) {
    const auto dropBoth = [&](Vector2 pear, Vector2 kiwi) {
        Carry(InTray("Pear"), pear);
        const Vector2 start = InTray("Kiwi");
        Press(start, 1);
        Move(start + Vector2(0, 70), 1);
        Move(kiwi, 1);
        Lift(1);
        Lift();
        Rest();
    };
    Thread({"Apple", "Banana", "Mango", "Mango", "Mango", "Apple", "Banana"});
    Rest();
    dropBoth({FirstX + 30, Top}, {FirstX + 30, Bottom});
    EXPECT_EQ(Read("TopStick"), "Apple Pear Banana Mango Mango ");
    EXPECT_EQ(Read("BottomStick"), "Apple Kiwi Banana ");
    dropBoth({FirstX - 30, Top}, {FirstX + 2 * Width + 30, Top});
    EXPECT_EQ(Read("TopStick"), "Pear Apple Pear Kiwi Banana ");
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ThreadingTest, AFruitFollowsOnlyTheFingerThatPullsItOut) {
    const Vector2 kiwi = InTray("Kiwi"), place(FirstX + 30, Top);
    Press(kiwi, 1); // a thumb that holds the tablet
    StepSeconds(2.0f);
    Carry(kiwi, place);
    Press(place, 2);
    Lift(2);
    EXPECT_EQ(Read("TopStick"), "") << "it is still carried";
    Move(place + Vector2(Width, 0));
    Lift();
    Rest();
    EXPECT_EQ(Read("TopStick"), "Kiwi ");
    Lift(1);
    EXPECT_EQ(Read("TopStick"), "Kiwi ");
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ThreadingTest, AStickForgetsAFruitThatIsGone) {
    Thread({"Apple", "Kiwi"});
    Destroy(&On("TopStick").front()->GetObject());
    Rest();
    EXPECT_EQ(Read("TopStick"), "Kiwi ");
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ThreadingTest, PiecesThatStillSlideAtNextGoAlongAndKeepTheirPlacesThroughAFlip) {
    Thread({"Apple", "Banana", "Kiwi", "Mango", "Pear", "Apple", "Banana", "Kiwi", "Mango", "Pear"});
    Tap(PlaceOf("NextPlace"));
    Settle();
    Rest();
    ASSERT_EQ(StepIndex(), 1);
    for (size_t i = 0; i < 5; ++i)
        EXPECT_NEAR(On("BottomStick")[i]->GetTransform().GetLocalPosition().x, -176.0f + Width * float(i), 1.0f);

    auto& kabob = *Scenes::FindFirst<FruitKabob>();
    const Transform& first = On("TopStick").front()->GetTransform();
    const Vector3 place = first.GetPosition();
    kabob.OnFlipping();
    kabob.OnReset();
    EXPECT_LT(Distance(first.GetPosition(), place), 0.01f);
    EXPECT_GT(first.GetScale().x, 0.0f);
    EXPECT_GT(first.GetScale().y, 0.0f);

    kabob.UpdateState(0);
    EXPECT_EQ(first.GetObject().FindChild("Glaze")->GetComponent<Renderer>()->GetMaterial()->GetShaderName(),
              "Painted Icing")
        << "the tray has put its own shader in";
    EXPECT_EQ(kabob.DessertColors().size(), 10u);
    EXPECT_EQ(kabob.DessertColors().size(), 10u);
}

TEST_F(ThreadingTest, OnAnotherPathThePiecesGatherAroundASpacerAndCloseUpWithoutIt) {
    WriteContent("Templates/Chain.template", R"(<Object name="Chain">
        <ThreadPath bezier="." alignment="MIDDLE"/>
        <CubicBezierCurve startPoint="A" startControlPoint="B" endControlPoint="C" endPoint="D" segmentsCount="40"/>
        <Object name="A" position="-300 0"/><Object name="B" position="-100 0"/>
        <Object name="C" position="100 0"/><Object name="D" position="300 0"/></Object>)");
    Thread({"Apple", "Banana"});
    Rest();
    ThreadingLace& lace = *Scenes::FindObject("TopStick")->GetComponent<ThreadingLace>();
    const auto getOffset = [&](size_t piece) {
        return On("TopStick")[piece]->GetTransform().GetPosition().x - lace.GetTransform().GetPosition().x;
    };
    lace.SwitchThreadPath("Templates/NoChain");
    EXPECT_EQ(TakeProblems().size(), 1u);
    lace.SwitchThreadPath("Templates/Chain");
    Rest();
    EXPECT_NEAR(getOffset(0), -Width / 2, 1.0f);

    auto& spacer =
        Resources::Load<Template>(ThreadingLace::EMPTY_OBJECT_PATH)->Make().GetOrAddComponent<ThreadableObject>();
    spacer.ThreadingLaceCollider().SetSize({40, 40, 0});
    lace.InsertCenteredSpacer(spacer);
    Rest();
    EXPECT_EQ(Read("TopStick"), "Apple Banana ");
    EXPECT_NEAR(getOffset(0), -Width / 2 - 20, 1.0f);
    EXPECT_NEAR(getOffset(1), Width / 2 + 20, 1.0f);
    EXPECT_NEAR(lace.ThreadingLaceDimensions().x, 2 * Width + 40, 1.0f);
    EXPECT_NEAR(lace.ThreadingLaceCenter().x, lace.GetTransform().GetPosition().x, 1.0f);
    lace.RemoveCenteredSpacer();
    Rest();
    EXPECT_NEAR(getOffset(1), Width / 2, 1.0f);
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(ThreadingTest, AControllerWithoutSticksMakesOneAndTakesItAlong) {
    WriteContent(
        "Templates/Lone.template",
        "<Object name='Lone'><ThreadingController threadingLaceTemplatePath='Templates/ThreadingLace'/></Object>");
    SceneObject& lone = Resources::Load<Template>("Templates/Lone")->Make();
    Step(2);
    const Ref<SceneObject> stick = Scenes::FindObject("ThreadingLace(Clone)");
    ASSERT_TRUE(stick);
    stick->GetComponent<ThreadController>()->InitializeThreadingLaces();
    EXPECT_TRUE(stick->GetComponent<ThreadController>()->AreAllThreadingLacesEmpty());
    Destroy(&lone);
    Step(2);
    EXPECT_FALSE(stick);
    EXPECT_TRUE(TakeProblems().empty());
}

} // namespace
