/*
 * Pins down the numbers behind lines, waypoint paths, polygons, Bezier curves and a small equation
 * reader. Plain calculations are tested directly, while shapes that live in a scene are written as
 * scene text, loaded and stepped once before they are asked. Several expectations fix what happens
 * at the edges, such as upright lines, outlines without area, ratios past the end and division by
 * zero, so a change there shows up here.
 */
#include "tests/support/EngineTest.h"

#include "RegisterGame.h"
#include "graphics/geometry/BezierHelperFunction.h"
#include "graphics/geometry/BezierPath.h"
#include "graphics/geometry/CubicBezierCurve.h"
#include "graphics/geometry/Line.h"
#include "graphics/geometry/MathEvaluator.h"
#include "graphics/geometry/Polygon.h"
#include "graphics/geometry/WaypointPath.h"

using namespace Engine;

namespace {

TEST(Line, AnswersForEveryDirection) {
    const Line rising({0, 0}, {2, 4}), upright({1, 0}, {1, 5}), level({0, 3}, {5, 3});
    EXPECT_EQ(rising.GetY(3), 6);
    EXPECT_EQ(rising.GetX(2), 1);
    EXPECT_EQ(upright.GetX(7), 1);
    // An upright line has no single y: at its own x the answer is infinite, and at another x it is
    // not a number. Callers have to test for both.
    EXPECT_TRUE(std::isinf(upright.GetY(1)));
    EXPECT_TRUE(std::isnan(upright.GetY(2)));
    EXPECT_EQ(Line::GetIntersection(rising, upright), Vector2(1, 2));
    EXPECT_EQ(Line::GetIntersection(upright, level), Vector2(1, 3));
    // Parallel lines don't meet, which is told by NaN and not by a flag.
    EXPECT_TRUE(std::isnan(Line::GetIntersection(level, Line({0, 4}, {5, 4})).x));
    EXPECT_EQ(Line::GetNormalIntersectOnLine({0, 3}, {5, 3}, {2, 8}), Vector2(2, 3));
    EXPECT_EQ(Line::GetNormalIntersectOnLine({1, 0}, {1, 5}, {4, 2}), Vector2(1, 2));

    Line extended({0, 0}, {1, 1});
    // Only the end point moves. The slope was worked out on construction and stays 1, though the
    // points now rise by 8 over 4.
    extended.P2 = {4, 8};
    EXPECT_EQ(extended.M, 1) << "a run of pieces keeps its first slope";
}

class WaypointPathTest : public EngineTest {
protected:
    WaypointPathTest() { ClassRegistry().Add<WaypointPath>("WaypointPath"); }
};

TEST_F(WaypointPathTest, TheFirstEnabledOfANameAnswers) {
    // Both paths bear the same name but for its capitals. The nodes of the first are local, so its
    // first node (1, 1) lies at (11, 1) in the world.
    WriteContent("Scenes/Paths.scene", R"(
        <Object name="Paths">
          <Object name="First" position="10 0"><WaypointPath pathName="Hint" isLocal="true"><nodes><Item>1 1</Item><Item>2 5</Item></nodes></WaypointPath></Object>
          <Object name="Second"><WaypointPath pathName="HINT"/></Object>
        </Object>)");
    Scenes::Load("Paths", LoadMode::Additive);
    Step();
    EXPECT_TRUE(TakeProblems().empty());
    EXPECT_EQ(WaypointPath::GetPath("hint")->front(), Vector3(11, 1, 0));
    // Reversed, the path begins with its last node, given as an offset from the first: (2, 5)
    // minus (1, 1) is (1, 4).
    EXPECT_EQ(WaypointPath::GetReverseLocalPath("hint")->front(), Vector3(1, 4, 0));
    Scenes::FindObject("Second")->SetActive(false);
    EXPECT_TRUE(WaypointPath::GetPath("hint")) << "another path's end doesn't unregister it";
    Scenes::FindObject("First")->SetActive(false);
    EXPECT_FALSE(WaypointPath::GetPath("hint"));
    // The one problem comes from asking for a name that nobody holds any longer; the earlier
    // lookups reported nothing.
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST(PolygonShape, OutlinesBentInwardsAreCutIntoTriangles) {
    struct Case {
        const char* name;
        std::vector<Vector2> outline;
        size_t triangles;
    };
    // A simple outline of n points gives n - 2 triangles, so the comb's 7 points make 5. Both
    // directions of drawing are accepted, and outlines without area give no triangles at all.
    for (const Case& one : {Case{"square", {{0, 0}, {1, 0}, {1, 1}, {0, 1}}, 2},
                            {"square, with the clock", {{0, 1}, {1, 1}, {1, 0}, {0, 0}}, 2},
                            {"arrow", {{0, 0}, {4, 2}, {0, 4}, {1, 2}}, 2},
                            {"comb", {{0, 0}, {5, 0}, {5, 3}, {4, 1}, {3, 3}, {2, 1}, {1, 3}}, 5},
                            {"line", {{0, 0}, {1, 0}}, 0},
                            {"flat", {{0, 0}, {1, 0}, {2, 0}}, 0}}) {
        SCOPED_TRACE(one.name);
        const Polygon::Indices indices = Polygon::Triangulate(one.outline);
        ASSERT_EQ(indices.size(), one.triangles * 3);
        float area = 0.0f;
        // The count alone wouldn't reveal a wrong cut. The arrow's area is 6, as two triangles of
        // 3 when cut from its notch to its tip; cut across the notch, the pieces would add up to 8
        // + 2 = 10.
        for (size_t i = 0; i < indices.size(); i += 3)
            area += std::abs(Polygon::ComputeArea(std::vector<Vector2>{
                one.outline[indices[i]], one.outline[indices[i + 1]], one.outline[indices[i + 2]]}));
        EXPECT_FLOAT_EQ(area, std::abs(Polygon::ComputeArea(one.outline))) << "nothing twice, nothing outside";
    }
}

class ShapeTest : public EngineTest {
protected:
    ShapeTest() { RegisterGame(); }
};

TEST_F(ShapeTest, APolygonKnowsWhatLiesInIt) {
    WriteContent("Scenes/Shape.scene",
                 "<Object name='Shape' position='10 0'><Polygon vertices='0 0, 4 2, 0 4, 1 2'/></Object>");
    Scenes::Load("Shape", LoadMode::Additive);
    Step();
    const auto& polygon = *Scenes::FindFirst<Polygon>();
    // Points are given in the world: (12, 2) is (2, 2) for the polygon, and depth doesn't count.
    // The next point becomes (0.2, 2), which lies in the notch, whose corner is at x = 1.
    EXPECT_TRUE(polygon.IsInside({12, 2, 50}));
    EXPECT_FALSE(polygon.IsInside({10.2f, 2}));
    // Random points are drawn many times, since a single one could land inside by luck.
    for (int i = 0; i < 50; ++i)
        EXPECT_TRUE(polygon.IsInside(polygon.GetRandomPoint()));
}

TEST_F(ShapeTest, ACurveIsMeasuredAlongItsLength) {
    WriteContent("Scenes/Thread.scene", R"(
        <Object name="Thread"><CubicBezierCurve startPoint="A" startControlPoint="B" endControlPoint="C" endPoint="D"/>
          <Object name="A"/><Object name="B" position="10 0"/><Object name="C" position="20 0"/><Object name="D" position="90 0"/>
        </Object>)");
    Scenes::Load("Thread", LoadMode::Additive);
    Step();
    const auto& curve = *Scenes::FindFirst<CubicBezierCurve>();
    EXPECT_NEAR(curve.GetLength(), 90.0f, 0.01f);
    // The control points are spaced unevenly on purpose of the check: at time 0.5 the formula
    // gives (0 + 3 * 10 + 3 * 20 + 90) / 8 = 22.5, whereas half of the length is 45.
    EXPECT_NEAR(curve.PositionOnBezier(0.5f).x, 45.0f, 0.01f) << "half of the way, not of the time";
    // A ratio above 1 isn't clamped to the end but gives the zero vector.
    EXPECT_EQ(curve.PositionOnBezier(1.5f), Vector3());
    EXPECT_NEAR(curve.ClosestPointOnBezier({45, 30}).x, 45.0f, 0.01f);
    EXPECT_FLOAT_EQ(curve.ClosestPointOnBezier({100, 0}).x, 90.0f);
    // The far end answers with 100 / 101, slightly less than 1, so callers can't compare the ratio
    // with 1 to recognise it.
    EXPECT_FLOAT_EQ(curve.ClosestRatioOnBezier({100, 0}), 100.0f / 101.0f);
}

TEST_F(ShapeTest, APathKeepsItsShapeWhenAnAnchorIsAdded) {
    auto& path = SceneObject::Create("Path").AddComponent<BezierPath>();
    path.PreCalculatePoints();
    const float length = path.GetLength();
    const Vector3 middle = path.GetPointOnPath(0.5f, BezierPath::Space::Local);
    EXPECT_NEAR(middle.x, 0.5f, 0.01f);
    path.Add(middle);
    // A new anchor brings two handles with it, which takes the path from 4 points to 7.
    ASSERT_EQ(path.GetPoints().size(), 7u);
    EXPECT_NEAR(path.GetLength(), length, 0.001f);
    path.PreCalculatePoints();
    // The search walks in steps of 0.01, so the answer may be off by one step; the tolerance is a
    // little wider than that.
    EXPECT_NEAR(path.GetNearestPoint(middle, 0.01f, BezierPath::Space::World), 0.5f, 0.011f);
    EXPECT_EQ(path.GetNearestPoint(middle, 0.0f, BezierPath::Space::World), 0.0f) << "no steps, no end";
    path.Reduce();
    path.Reduce();
    // Two calls on seven points still leave the four that a single segment needs.
    EXPECT_EQ(path.GetPoints().size(), 4u);
    path.GenerateFourPointBezier({{0, 0}, {2, 0}}, 3, BezierPath::Space::Local);
    // The first handle lies a third of the way between the anchors, at 2 / 3 of the 2 units.
    EXPECT_EQ(path.GetPoints()[1], Vector3(2.0f / 3.0f, 2, 0));
}

TEST(BezierHelperFunction, WorksWhileItsKeyIsHeldAndItHasFoundAPlace) {
    Vector3 found(NAN, 0);
    // The finder captures the place by reference, so the assignment further down changes what the
    // next key press finds. With NaN the first press has no effect.
    BezierHelperFunction snap(Key::A, "Snap", [&] { return found; }, [](Vector3 place) { return place * 2.0f; });
    snap.ProcessHelperFunction(Key::A);
    EXPECT_FALSE(snap.IsBeingUsed());
    found = {1, 1};
    snap.ProcessHelperFunction(Key::A);
    snap.ProcessHelperFunction(Vector3(3, 4));
    // Another key counts as letting go. The place after it is ignored, and the output stays at (3,
    // 4) doubled.
    snap.CheckFunctionRelease(Key::None);
    snap.ProcessHelperFunction(Vector3(5, 6));
    EXPECT_EQ(snap.OutputPosition(), Vector3(6, 8));
}

TEST(MathEvaluator, WorksOutEquations) {
    struct Case {
        const char* equation;
        float result;
    };
    // Some rules differ from common ones: powers are taken from the left, so 2 ^ 3 ^ 2 is 8 ^ 2 =
    // 64 and not 512; a comma is a decimal point; spaces vanish even between digits, so "1 2 + 3"
    // is 12 + 3; and dividing by zero gives -1.
    for (const Case& one : {Case{"1 + 2 * 3", 7},
                            {"(1 + 2) * 3", 9},
                            {"2 ^ 3 ^ 2", 64},
                            {"-3 * -2", 6},
                            {"1 - 2", -1},
                            {"10 - 4 - 3", 3},
                            {"(1) - 2", -2},
                            {"1,5 * 2", 3},
                            {"1 2 + 3", 15},
                            {"2x3", 3},
                            {"5 / 0", -1}})
        EXPECT_EQ(MathEvaluator::EvaluateEquation(one.equation), one.result) << one.equation;
    EXPECT_THROW(MathEvaluator::EvaluateEquation(""), std::invalid_argument);
    EXPECT_THROW(MathEvaluator::EvaluateEquation("2 +"), std::invalid_argument);
}

} // namespace
