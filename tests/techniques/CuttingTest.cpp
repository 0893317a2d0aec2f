/*
 * Drives the cutting knives and a sliced apple with a simulated finger and checks how far the
 * knife goes and what is announced. A test either takes a bare knife through TakeKnife and starts
 * a cut by hand, or calls BeginApple, which hands the knife to the apple's sequence. Knife and
 * apple report to one Ear, whose counts add up until its notices are cleared. A cut goes by the
 * way the finger has made since its press, not by the place where it is.
 */
#include "tests/support/TouchTest.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "techniques/cutting/CuttingTool.h"
#include "techniques/cutting/SlicingSequence.h"
#include "tests/support/Ear.h"

using namespace Engine;
using KnifeEvent = CuttingTool::eCuttingEvents;
using SlicingEvent = SlicingSequence::eSlicingEvent;

namespace {

// With the game's own knives and apple, whose three cuts go down from y 130 to -130.
class CuttingTest : public TouchTest {
protected:
    // The knife starts at y 100, so a cut to y -100 is 200 long and the ratios in the tests are
    // parts of that. m_Knife only points at an object of the scene; the loops that take a bare
    // knife destroy that object before they take the next.
    CuttingTool& TakeKnife(const char* name) {
        m_Knife = RecipeAssetsLoader::LoadAssetItem<CuttingTool>(name, "ApplianceTool");
        m_Knife->GetTransform().SetPosition({0, 100, 0});
        m_Knife->RegisterObserver(m_Ear);
        Step();
        return *m_Knife;
    }
    void BeginApple(const char* knife) {
        m_Apple = RecipeAssetsLoader::LoadAssetItem<SlicingSequence>("Apple", "IngredientObject/Cuttable");
        m_Apple->RegisterObserver(m_Ear);
        m_Apple->SetTool(TakeKnife(knife));
        StepSeconds(0.5f);
    }
    // The arrow is looked up anew at each call, and one that doesn't exist counts as hidden.
    bool IsHintShown() const {
        const SceneObject* arrow = m_Apple->GetObject().FindBelow("HintArrow(Clone)");
        return arrow && arrow->IsActive();
    }
    float GetTopOf(const char* mark) const {
        return m_Apple->GetObject().FindBelow(mark)->GetComponent<Renderer>()->GetMaterial()->GetNumber("_PositionMax");
    }

    CuttingTool* m_Knife = nullptr;
    SlicingSequence* m_Apple = nullptr;
    Ear m_Ear;
};

TEST_F(CuttingTest, OnlyTheFingersWayAlongTheCutCountsAndProgressNeverFalls) {
    for (const char* name : {"Knife", "SuperKnife"}) {
        TakeKnife(name).StartSlicing({0, -100, 0});
        Press({50, 0});
        // Each ratio is the way down since the press at y 0, divided by 200: y -40 gives 0.2 and y
        // -80 gives 0.4. Going up or sideways adds nothing, and at y -20, worth only 0.1, the 0.2
        // already reached stays.
        const struct {
            Vector2 finger;
            float ratio;
        } moves[] = {{{50, 60}, 0.0f},  {{250, 0}, 0.0f},  {{150, -40}, 0.2f},
                     {{50, 100}, 0.2f}, {{50, -20}, 0.2f}, {{-200, -80}, 0.4f}};
        for (const auto& move : moves) {
            Move(move.finger);
            StepSeconds(0.5f);
            EXPECT_NEAR(m_Knife->CuttingRatio(), move.ratio, 0.001f) << name << " at " << move.finger.y;
        }
        Lift();
        StepSeconds(1.0f);
        // A ratio of 0.4 puts the knife 80 below its start, at 100 - 80 = 20.
        EXPECT_NEAR(m_Knife->GetTransform().GetPosition().y, 20.0f, 0.2f) << name << " stays where it was let go";
        DestroyNow(&m_Knife->GetObject());
    }
}

TEST_F(CuttingTest, LetGoNearTheEndTheKnifeFinishesAlone) {
    TakeKnife("SuperKnife").StartSlicing({0, -100, 0});
    // 150 of 200 is 0.75, far enough for the knife to go the rest by itself. The 0.4 in the tests
    // before and after this one is not.
    Draw({{0, 0}, {0, -150}});
    StepSeconds(1.0f);
    EXPECT_EQ(m_Ear.Count(KnifeEvent::TargetReached), 1);
}

TEST_F(CuttingTest, AQuickStrokeCutsAsFarAsASlowOne) {
    // The stroke to -80 must end at 80 / 200 = 0.4, while the one to -150 gives 0.75 and so runs
    // on to 1.
    const struct {
        float finger, knife;
    } cases[] = {{-80, 0.4f}, {-150, 1.0f}};
    for (const auto& [finger, knife] : cases) {
        TakeKnife("Knife").StartSlicing({0, -100, 0});
        Press({0, 0});
        for (int part = 1; part <= 4; ++part) // it is over before the knife has set out
            Move({0, finger * float(part) / 4.0f});
        Lift();
        StepSeconds(1.5f);
        EXPECT_NEAR(m_Knife->CuttingRatio(), knife, 0.001f) << finger;
        DestroyNow(&m_Knife->GetObject());
    }
}

TEST_F(CuttingTest, ACutWithoutALengthIsDone) {
    // The target differs from the start only in z, so there is no way for a finger to cover and no
    // length to divide by. The knife must still take on the new z and announce the end once,
    // without a touch.
    TakeKnife("Knife").StartSlicing({0, 100, 5});
    Step(5);
    EXPECT_EQ(m_Ear.Count(KnifeEvent::TargetReached), 1);
    EXPECT_EQ(m_Knife->GetTransform().GetPosition(), Vector3(0, 100, 5));
}

TEST_F(CuttingTest, EachCutEndsOnceThoughItsEndCancelsTheFinger) {
    for (const char* name : {"Knife", "SuperKnife"}) {
        // Both knives report to the same Ear, so the counts of the first have to go before the
        // second begins.
        m_Ear.notices.clear();
        BeginApple(name);
        for (int cut = 1; cut <= 3; ++cut) {
            Press({0, 100});
            // This is 300 down, more than the 260 of a cut, so the end is reached while the finger
            // still touches.
            Move({0, -200});
            StepSeconds(1.5f);
            Lift();
            EXPECT_EQ(m_Ear.Count(KnifeEvent::TargetReached), cut) << name;
        }
        EXPECT_EQ(m_Ear.Count(SlicingEvent::SECTION_STARTED), 3);
        // The last of the three sections announces the end of the sequence instead of its own,
        // hence 2 and not 3.
        EXPECT_EQ(m_Ear.Count(SlicingEvent::SECTION_FINISHED), 2);
        EXPECT_EQ(m_Ear.Count(SlicingEvent::SEQUENCE_FINISHED), 1);
        EXPECT_FALSE(IsHintShown());
        DestroyNow(&m_Apple->GetObject());
    }
}

TEST_F(CuttingTest, AStrokeThatComesBeforeTheKnifeIsBackCutsToo) {
    for (const char* name : {"Knife", "SuperKnife"}) {
        SCOPED_TRACE(name);
        m_Ear.notices.clear();
        BeginApple(name);
        Draw({{0, 100}, {0, -200}});
        Draw({{0, 100}, {0, -200}}); // over before the first cut is
        // The bound of 100 frames ends the loop even if the second stroke gets lost.
        for (int frame = 0; frame < 100 && m_Ear.Count(KnifeEvent::TargetReached) < 2; ++frame) {
            Step();
            EXPECT_FALSE(IsHintShown());
        }
        Press({0, 100}); // on the way to the last cut, and still down when that begins
        // From 100 to -30 is 130, half of the 260 of a cut, and it counts although the press came
        // before this cut began.
        Move({0, -30});
        StepSeconds(1.0f);
        EXPECT_NEAR(m_Knife->CuttingRatio(), 0.5f, 0.01f);
        // Six moves of 30 bring the finger to -210, which is 310 below its press and past the end.
        for (int part = 1; part <= 6; ++part) {
            Move({0, -30.0f - 30.0f * float(part)});
            StepSeconds(0.05f);
        }
        Lift();
        StepSeconds(1.0f);
        EXPECT_EQ(m_Ear.Count(SlicingEvent::SEQUENCE_FINISHED), 1);
        DestroyNow(&m_Apple->GetObject());
    }
}

TEST_F(CuttingTest, TheMarkVanishesBehindTheKnife) {
    BeginApple("SuperKnife");
    Press({0, 100});
    Move({0, 0});
    // The finger has gone down 100, so the top of the mark sinks from 130 to 30.
    EXPECT_NEAR(GetTopOf("Mark1"), 30.0f, 0.1f);
    Move({0, -200});
    // Once the cut is through, the edge drops far below the whole mark, while the mark of the next
    // cut is still untouched.
    EXPECT_LT(GetTopOf("Mark1"), -1e30f);
    EXPECT_NEAR(GetTopOf("Mark2"), 130.0f, 0.1f);
}

TEST_F(CuttingTest, TheHintComesBackAfterAMereTapAndWhileAThumbRests) {
    BeginApple("Knife");
    EXPECT_TRUE(IsHintShown());
    // The tap has to come first, as the second round leaves the finger down. In both rounds the
    // arrow returns between 0.8 and 1.2 seconds after the touch.
    for (const bool isTap : {true, false}) {
        Press({0, 100});
        if (isTap) Lift();
        StepSeconds(0.8f);
        EXPECT_FALSE(IsHintShown());
        StepSeconds(0.4f);
        EXPECT_TRUE(IsHintShown());
    }
}

TEST_F(CuttingTest, ACutThatLiesAcrossVanishesFromLeftToRight) {
    // Replaces the template that BeginApple loads with one that has a single section, turned by 90
    // degrees, so one cut ends the sequence.
    WriteContent("Templates/GameScene/IngredientObject/Cuttable/Apple.template", R"(<Object name="Roll">
        <SlicingSequence sliceSections="Cut"/>
        <Use template="Templates/Cutting/Mark" name="Mark1" rotation="90"/>
        <Use template="Templates/Cutting/Cut" name="Cut" rotation="90"><SliceSection overlayLayer="Mark1" isHorizontal="true"/></Use>
        </Object>)");
    BeginApple("SuperKnife");
    const auto getLeft = [&] {
        return m_Apple->GetObject().FindBelow("Mark1")->GetComponent<Renderer>()->GetMaterial()->GetNumber(
            "_PositionMin");
    };
    // Read before the touch, since only the change is checked: the way from x -100 to 0 moves the
    // edge by 100.
    const float left = getLeft();
    Press({-100, 0});
    Move({0, 0});
    EXPECT_NEAR(getLeft(), left + 100.0f, 0.1f);
    Move({200, 0});
    StepSeconds(1.5f);
    EXPECT_EQ(m_Ear.Count(SlicingEvent::SEQUENCE_FINISHED), 1);
}

} // namespace
