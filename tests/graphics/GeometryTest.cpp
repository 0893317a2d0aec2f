#include "tests/support/EngineTest.h"

#include "graphics/Bezier.h"
#include "graphics/Line.h"
#include "graphics/WaypointPath.h"

using namespace Engine;

namespace {

TEST(Line, AnswersForEveryDirection) {
    const Line rising({0, 0}, {2, 4}), upright({1, 0}, {1, 5}), level({0, 3}, {5, 3});
    EXPECT_EQ(rising.GetY(3), 6);
    EXPECT_EQ(rising.GetX(2), 1);
    EXPECT_EQ(upright.GetX(7), 1);
    EXPECT_TRUE(std::isinf(upright.GetY(1)));
    EXPECT_TRUE(std::isnan(upright.GetY(2)));
    EXPECT_EQ(Line::GetIntersection(rising, upright), Vector2(1, 2));
    EXPECT_EQ(Line::GetIntersection(upright, level), Vector2(1, 3));
    EXPECT_TRUE(std::isnan(Line::GetIntersection(level, Line({0, 4}, {5, 4})).x));
    EXPECT_EQ(Line::GetNormalIntersectOnLine({0, 3}, {5, 3}, {2, 8}), Vector2(2, 3));
    EXPECT_EQ(Line::GetNormalIntersectOnLine({1, 0}, {1, 5}, {4, 2}), Vector2(1, 2));

    Line extended({0, 0}, {1, 1});
    extended.P2 = {4, 8};
    EXPECT_EQ(extended.M, 1) << "a run of pieces keeps its first slope";
}

class WaypointPathTest : public EngineTest {
protected:
    WaypointPathTest() { ClassRegistry().Add<WaypointPath>("WaypointPath"); }
};

TEST_F(WaypointPathTest, TheFirstEnabledOfANameAnswers) {
    WriteContent("Scenes/Paths.scene", R"(
        <Object name="Paths">
          <Object name="First" position="10 0"><WaypointPath pathName="Hint" isLocal="true"><nodes><Item>1 1</Item><Item>2 5</Item></nodes></WaypointPath></Object>
          <Object name="Second"><WaypointPath pathName="HINT"/></Object>
        </Object>)");
    Scenes::Load("Paths", LoadMode::Additive);
    Step();
    EXPECT_TRUE(TakeProblems().empty());
    EXPECT_EQ(WaypointPath::GetPath("hint")->front(), Vector3(11, 1, 0));
    EXPECT_EQ(WaypointPath::GetReverseLocalPath("hint")->front(), Vector3(1, 4, 0));
    Scenes::FindObject("Second")->SetActive(false);
    EXPECT_TRUE(WaypointPath::GetPath("hint")) << "another path's end doesn't unregister it";
    Scenes::FindObject("First")->SetActive(false);
    EXPECT_FALSE(WaypointPath::GetPath("hint"));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

} // namespace
