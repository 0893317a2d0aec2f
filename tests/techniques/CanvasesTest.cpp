/*
 * Plays fingers on a cake whose icing, sprinkles and tool lie over one another around the origin.
 * The fixture loads that scene into the running loop and prepares the icing's checkpoints; the
 * cases then read hits, stamps, the tool's place or the crumbs' colour. Several of them use two
 * fingers at once, to show that each has a stroke of its own.
 */
#include "tests/support/TouchTest.h"

#include "RegisterGame.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "techniques/canvases/RevealingCanvas.h"
#include "techniques/canvases/RevealingTool.h"
#include "techniques/canvases/SprinklesCanvas.h"
#include "techniques/canvases/eating/Crumbs.h"

using namespace Engine;

namespace {

// Counts the calls for a stamp instead of drawing them, which makes the spacing of the sprinkles
// measurable.
class CountingSprinkles : public SprinklesCanvas {
public:
    int m_Stamps = 0;
    void RenderLine(Vector2, Vector2) override { ++m_Stamps; }
};

// Canvases of 400 × 400 units and pixels around the origin, with checkpoints 100 apart and a brush of 40.
class CanvasesTest : public TouchTest {
protected:
    CanvasesTest() {
        RegisterGame();
        ClassRegistry().Add<CountingSprinkles>("CountingSprinkles");
        WriteContent("Scenes/Cake.scene", R"(<Object name="Cake">
            <Object name="Icing" scale="400 400 1"><MeshRenderer><material shader="Sprite"/></MeshRenderer><BoxCollider/>
              <RevealingCanvas renderer="Icing" canvasSize="400" canvasColor="#00000000" useSmoothLine="false"
                               cancelPreviousTouches="false" brushTexture="Textures/BrushIcing" evaluation="Points"/></Object>
            <Object name="Points"><BoxCollider size="200 200 0"/>
              <CanvasEvaluation canvas="Icing" interval="100" isGeneratePointsAtStart="false" completeRatio="1"/></Object>
            <Object name="Sprinkles" scale="400 400 1"><MeshRenderer><material shader="Sprinkles"/></MeshRenderer><BoxCollider/>
              <CountingSprinkles renderer="Sprinkles" canvasSize="400" cancelPreviousTouches="false"/></Object>
            <Object name="Tool"><BoxCollider size="900 700 0"/><RevealingTool toolVisual="Tip" brushTexture="Textures/BrushIcing"/>
              <Object name="Tip"/></Object></Object>)");
        Scenes::Load("Cake", LoadMode::Additive);
        Step(2);
        m_Icing = Scenes::FindFirst<RevealingCanvas>();
        m_Icing->SetBrushScale(0.7f, 0.4f);
        // The scene turns off making the points at the start, so they are made here, once the
        // brush has its scale.
        m_Icing->GenerateCheckpoints();
    }
    int CountHits() const { return m_Icing->Evaluation()->GetHitCount(); }

    Ref<RevealingCanvas> m_Icing;
};

TEST_F(CanvasesTest, CoverageCountsOnlyUnderTheStrokes) {
    // A stroke drawn from the origin would also cover the checkpoint at (0, 0) and give 2.
    Tap({100, 100}); // not from the origin
    EXPECT_EQ(CountHits(), 1);
    // A line from the last tap to this one would cross (0, 0) and give 3.
    Tap({-100, -100}); // nor from the last stroke
    EXPECT_EQ(CountHits(), 2);

    // The line between these two fingers crosses (0, 0) as well. It must stay unhit until a finger
    // really passes it.
    Press({-100, 100}, 0); // nor from one finger to the other
    Press({100, -100}, 1);
    Move({-100, 0}, 0);
    Move({100, 0}, 1);
    // The two from before, two more corners, and the middles of the left and right sides.
    EXPECT_EQ(CountHits(), 6);
    // From (100, 0) straight through the origin. Both ends are hit already, so only the middle is
    // new.
    Move({-100, 0}, 1);
    EXPECT_EQ(CountHits(), 7);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(CanvasesTest, SprinklesFallByTheWayOfEachFinger) {
    // A reference, so each check reads the present count.
    const int& stamps = Scenes::FindFirst<CountingSprinkles>()->m_Stamps;
    Press({0.5f, 0.5f});
    EXPECT_EQ(stamps, 1);
    // The press stamps at once. 10 units of way are too few for another stamp; 35 from the press
    // are enough.
    Move({10.5f, 0.5f});
    EXPECT_EQ(stamps, 1);
    Move({35.5f, 0.5f});
    EXPECT_EQ(stamps, 2);

    // The third stamp is this press. The two moves after it are 2 units each; measured from the
    // other finger's place they would be about 190 long and bring more.
    Press({-150.5f, 0.5f}, 1);
    Move({37.5f, 0.5f}, 0);
    Move({-152.5f, 0.5f}, 1);
    EXPECT_EQ(stamps, 3) << "the way from one finger to the other is none";
}

TEST_F(CanvasesTest, TheToolStaysWithOneFingerAndThenGoesBack) {
    auto* tool = Scenes::FindFirst<RevealingTool>();
    // With a tolerance of one unit, since the tool glides to its goal over several frames.
    const auto isAt = [&](Vector2 place) { return Distance(tool->GetToolVisual()->GetPosition().XY(), place) < 1.0f; };
    tool->RestAt({300, 200, 0});
    Press({-100, 0}, 0);
    Press({100, 0}, 1);
    // The first finger moves last, yet the tool goes to the second, which came down later.
    Move({-100, 50}, 0);
    EXPECT_FALSE(isAt({100, 0})) << "it leaps to the finger";
    StepSeconds(0.3f);
    EXPECT_TRUE(isAt({100, 0}));
    Lift(1);
    Move({-100, 80}, 0);
    StepSeconds(3);
    EXPECT_TRUE(isAt({-100, 80}));
    // x = 250 is inside the tool's box, which reaches to 450, but beside the icing, which ends at
    // 200.
    Press({250, 0}, 1); // a thumb comes to rest
    StepSeconds(1);
    Move({-100, 120}, 0);
    StepSeconds(1);
    EXPECT_TRUE(isAt({-100, 120}));
    Lift(0);
    // Only the thumb is left now. Its small movement must not hold the tool, which returns to the
    // place given to RestAt.
    Move({250, 5}, 1); // and trembles
    StepSeconds(3);
    EXPECT_TRUE(isAt({300, 200}));
}

TEST_F(CanvasesTest, CrumbsHaveTheColoursAroundTheBite) {
    WriteContent("Scenes/Crumbs.scene", R"(<Object name="Crumbs"><Crumbs particles="Crumb" colors="#000000"/>
        <Object name="Crumb"><ParticleSystem><material shader="Sprite"/></ParticleSystem></Object></Object>)");
    Scenes::Load("Crumbs", LoadMode::Additive);
    Step(2);
    auto& crumbs = *Scenes::FindFirst<Crumbs>();
    const Color red{1, 0, 0, 1}, green{0, 1, 0, 1};
    crumbs.SetSpots({{{-100, 0}, red}, {{100, 0}, green}});
    // -90 is 10 units from the red spot and 100 lies right on the green one. 0 is 100 away from
    // both, too far for either, so the black from the scene's own colours is used.
    for (const auto& [x, color] : {std::pair(-90.0f, red), {100.0f, green}, {0.0f, Color::Black}}) {
        crumbs.GetTransform().SetPosition({x, 0, 0});
        crumbs.Explode();
        EXPECT_EQ(Scenes::FindFirst<ParticleSystem>()->GetStartColor(), color) << x;
    }
}

} // namespace
