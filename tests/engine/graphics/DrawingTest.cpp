#include "tests/engine/graphics/GraphicsTest.h"

using namespace Engine;

TEST_F(GraphicsTest, HalfClearPictureLetsHalfOfTheBackgroundThrough) {
    AddCamera().SetBackgroundColor({0, 0, 1});
    AddSquare({0, 0, 0}, 20, MakeMaterial("Sprite", {1, 0, 0, 0.5f}));
    Step();
    EXPECT_EQ(At(0, 0), "128 0 127 255");
    EXPECT_EQ(At(15, 0), "0 0 255 255");
    EXPECT_TRUE(TakeProblems().empty());
}
