/*
 * Renders small canvases and compares single pixels, written as "red green blue alpha", with the
 * colour that should be on top there. Load puts markup into a page, steps once so that it exists
 * and hands back its top object for further changes. A change made afterwards needs another Step
 * before At is asked again. Places are counted from the middle of the picture, one unit to a
 * pixel, so the sizes of the squares tell which of them reaches a given point.
 */
#include "tests/engine/graphics/GraphicsTest.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Sprite.h"

using namespace Engine;

namespace {

class CanvasDrawingTest : public GraphicsTest {
protected:
    CanvasDrawingTest() {
        m_Loop.Add(std::make_unique<CanvasSystem>());
        AddCamera();
    }
    SceneObject& Load(const std::string& content) {
        WriteContent("Scenes/Page.scene", "<Object name='Page'>" + content + "</Object>");
        Scenes::Load("Page", LoadMode::Additive);
        Step();
        return *Scenes::Find("Page")->GetTopObject();
    }
};

std::string Area(const char* name, const char* color, int size, const char* more = "") {
    return Text::Format("<Object name='{0}'><RectTransform size='{2} {2}'/><ImageGraphic color='{1}'/>{3}</Object>",
                        name, color, size, more);
}

// Red reaches 15 from the middle and green 10, so at 12 just red can show. Nested groups multiply
// their alpha: 0.5 * 0.4 = 0.2, and 0.2 * 255 = 51 on black.
TEST_F(CanvasDrawingTest, EverythingCoversWhatItShould) {
    const std::string red = Area("red", "#ff0000", 30), green = Area("green", "#00ff00", 20);
    struct Case {
        std::string content;
        const char* middle;
        const char* beside; // 12 to the right
    };
    const Case cases[] = {
        {"<Canvas/>" + red + green, "0 255 0 255", "255 0 0 255"},
        {"<Canvas/>" + green + red, "255 0 0 255", "255 0 0 255"},
        // Two canvases go by their depth, not by their order.
        {"<Object name='near' position='0 0 -1'><Canvas/>" + green + "</Object><Object name='far'><Canvas/>" + red +
             "</Object>",
         "0 255 0 255", "255 0 0 255"},
        // Only inside the rectangle of the mask, and of the one around that, even if it stands askew.
        {"<Canvas/><Object name='mask' rotation='45'><RectTransform size='14 14'/><RectMask/>" + red + "</Object>",
         "255 0 0 255", "0 0 0 255"},
        {"<Canvas/><CanvasGroup alpha='0.5'/><Object name='inner'><CanvasGroup alpha='0.4'/>" + red + "</Object>",
         "51 0 0 255", "51 0 0 255"},
        {"<Canvas/><Object name='group' active='false'>" + green + "</Object>" + red, "255 0 0 255", "255 0 0 255"},
    };
    for (const Case& one : cases) {
        SceneObject& page = Load(one.content);
        EXPECT_EQ(At(0, 0), one.middle) << one.content;
        EXPECT_EQ(At(12, 0), one.beside) << one.content;
        // The cases all use the name Page, so the old scene has to be gone before Load looks up
        // the next one by that name.
        Scenes::Unload(*page.GetScene());
        EngineTest::Step(2);
    }
}

TEST_F(CanvasDrawingTest, SpritesAndCanvasesMixByDepth) {
    Load("<Object name='near' position='0 0 -2'><Canvas/>" + Area("green", "#00ff00", 10) +
         "</Object><Object name='far'><Canvas/>" + Area("red", "#ff0000", 30) + "</Object>");
    // The blue square stands between the canvases in depth. Green reaches 5, blue 10 and red 15,
    // so the points 0, 7 and 12 show one each.
    AddSquare({0, 0, -1}, 20, MakeMaterial("Sprite", {0, 0, 1}));
    Step();
    EXPECT_EQ(At(0, 0) + ", " + At(7, 0) + ", " + At(12, 0), "0 255 0 255, 0 0 255 255, 255 0 0 255");
}

TEST_F(CanvasDrawingTest, AMaskCutsOutItsPicture) {
    Load("<Canvas/><Object name='shape'><RectTransform size='20 20'/><ImageGraphic/><Mask showGraphic='false'/>" +
         Area("red", "#ff0000", 40) + "</Object>");
    // One clear and one white pixel are stretched over the 20 units of the shape: left of the
    // middle red is cut away, right of it red shows, and at 15 the shape has ended.
    auto half = std::make_shared<Sprite>(MakeTexture({{Color::Clear, Color::White}}));
    Scenes::FindObject("shape")->GetComponent<ImageGraphic>()->SetSprite(half);
    Step();
    EXPECT_EQ(At(-5, 0) + ", " + At(5, 0) + ", " + At(15, 0), "0 0 0 255, 255 0 0 255, 0 0 0 255");
    Scenes::FindObject("shape")->GetTransform().SetLocalAngles({0, 0, 180});
    Step();
    EXPECT_EQ(At(-5, 0) + ", " + At(5, 0), "255 0 0 255, 0 0 0 255") << "it turns with the mask";
}

TEST_F(CanvasDrawingTest, TintsFadeOnTopOfTheColour) {
    Load("<Canvas/>" + Area("area", "#ff8000", 30));
    auto& area = *Scenes::FindObject("area")->GetComponent<ImageGraphic>();
    Time::SetScale(0.0f);
    // The fade goes on although the time scale is 0. Halfway red has fallen from 1 to 0.5, while
    // alpha stays at 1 because the last argument leaves it out.
    area.FadeTint({0, 0, 0, 0.5f}, 1.0f, true, false);
    StepSeconds(0.5f);
    EXPECT_NEAR(area.GetTint().r, 0.5f, 0.02f);
    EXPECT_EQ(area.GetTint().a, 1.0f);
    area.FadeTint({0, 1, 0}, 0.0f, true, true);
    Step();
    // Tint and colour are multiplied: red 255 * 0 = 0, green 128 * 1 = 128.
    EXPECT_EQ(At(0, 0), "0 128 0 255");
}

TEST_F(CanvasDrawingTest, ACanvasFillsTheViewOnceItWasAskedTo) {
    SceneObject& page = Load("<Canvas renderMode='ScreenCamera'/>" + Area("all", "#ff0000", 0));
    // With anchors at opposite corners and a size of 0, the area is exactly as large as the
    // canvas.
    RectTransform::Of(*Scenes::FindObject("all"))->SetAnchors({0, 0}, {1, 1});
    Step();
    EXPECT_EQ(At(-32, -32) + ", " + At(31, 31), "255 0 0 255, 255 0 0 255");
    page.GetComponent<Canvas>()->SetRenderMode(RenderMode::World);
    // The 64 units of the view now run from -22 to 42, so -25 is bare and -15 is covered.
    page.GetTransform().SetPosition({10, 0, 0});
    Step();
    EXPECT_EQ(At(-25, 0) + ", " + At(-15, 0), "0 0 0 255, 255 0 0 255") << "it keeps its size where it stands";
}

TEST_F(CanvasDrawingTest, ImagesOfAnAtlasKeepTheirClearEdges) {
    Resources::SetFolders({std::string(Resources::GetFolders()[0]) + "/../../tests/data", Resources::GetFolders()[0]});
    auto leaf = Resources::Load<Sprite>("atlas/Sample#Leaf10");
    ASSERT_TRUE(leaf);
    EXPECT_EQ(leaf->GetSize(), Vector2(40, 24));
    // The clear edges count in the sprite's size: the picture starts 24 / 6 = 4 units in, and is
    // 0.8 * 40 = 32 wide.
    EXPECT_FLOAT_EQ(leaf->GetPlacement().content.y, 1.0f / 6.0f);
    EXPECT_FLOAT_EQ(leaf->GetPlacement().content.width, 0.8f);
    // An image the atlas doesn't have gives null and reports one problem, which is taken here.
    EXPECT_FALSE(Resources::Load<Sprite>("atlas/Sample#Tree"));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

} // namespace
