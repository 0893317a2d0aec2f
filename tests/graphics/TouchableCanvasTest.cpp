#include "tests/support/TouchTest.h"

#include "RegisterGame.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/drawing/ZoneCanvas.h"
#include "graphics/drawing/ZoneCanvasEvaluation.h"

using namespace Engine;

namespace {

// Tells its lines in tens of pixels: "1,1>5,1 ".
class ListingCanvas : public ZoneCanvas {
public:
    std::string m_Lines;
    void SetSmooth(bool isSmooth) { m_UseSmoothLine = isSmooth; }
    void RenderLine(Vector2 start, Vector2 end) override {
        auto tell = [this](Vector2 place) {
            m_Lines += std::to_string(int(place.x / 10)) + "," + std::to_string(int(place.y / 10));
        };
        tell(start);
        m_Lines += '>';
        tell(end);
        m_Lines += ' ';
    }
};

// A canvas of 100 × 100 units and pixels, whose lower left corner lies at the origin. Its left half is one zone, its
// right half another, and the row at the top none.
class TouchableCanvasTest : public TouchTest {
protected:
    TouchableCanvasTest() {
        RegisterGame();
        ClassRegistry().Add<ListingCanvas>("ListingCanvas");
        WriteContent("Scenes/Sheet.scene", R"(
            <Object name="Sheet" position="50 50" scale="100 100 1"><MeshRenderer><material shader="Sprite"/></MeshRenderer>
              <BoxCollider size="2 2 0"/>
              <ListingCanvas renderer="Sheet" canvasSize="100" useSmoothLine="false" cancelPreviousTouches="false"/>
              <ZoneCanvasEvaluation canvas="Sheet" isGeneratePointsAtStart="false" textureRenderer="Map"/>
              <Object name="Map"><MeshRenderer><material shader="Sprite"/></MeshRenderer></Object></Object>)");
        Scenes::Load("Sheet", LoadMode::Additive);
        Step();
        m_Canvas = Scenes::FindFirst<ListingCanvas>();
        Image zones(100, 100);
        for (int y = 0; y < 95; ++y)
            for (int x = 0; x < 100; ++x)
                zones.SetPixel(x, y, {0, x < 50 ? 0.5f : 1.0f, 0});
        auto texture = std::make_shared<Texture>(std::move(zones));
        m_Canvas->SetDrawingZones(texture);
        Scenes::FindObject("Map")->GetComponent<Renderer>()->GetMaterial()->SetTexture(texture);
    }
    Ref<ListingCanvas> m_Canvas;
};

TEST_F(TouchableCanvasTest, EachFingerPaintsItsOwnStroke) {
    ASSERT_TRUE(TakeProblems().empty());
    Press({15, 15}, 0);
    Press({15, 85}, 1);
    Move({55, 15}, 0);
    Move({55, 85}, 1);
    EXPECT_EQ(m_Canvas->m_Lines, "1,1>1,1 1,8>1,8 1,1>5,1 1,8>5,8 ");
}

TEST_F(TouchableCanvasTest, StrokesEndAtTheBorderAndComeBackFromThere) {
    Press({-30, 15}); // beside it
    EXPECT_EQ(m_Canvas->m_Lines, "");
    Move({-20, 15});
    EXPECT_EQ(m_Canvas->m_Lines, "");
    Move({25, 15});
    Move({130, 15});
    Move({130, 55});
    EXPECT_EQ(m_Canvas->m_Lines, "0,1>2,1 2,1>10,1 ");
}

TEST_F(TouchableCanvasTest, AStrokeIsntBentByTheOneBefore) {
    m_Canvas->SetSmooth(true);
    Press({15, 15});
    Move({55, 15});
    Lift();
    m_Canvas->m_Lines.clear();
    Press({55, 25});
    Move({55, 85});
    EXPECT_EQ(m_Canvas->m_Lines, "5,2>5,2 5,2>5,8 ");
}

TEST_F(TouchableCanvasTest, SwitchedOffItEndsTheStroke) {
    Press({15, 15});
    m_Canvas->SetPaintingEnabled(false);
    Move({55, 15});
    Lift();
    Tap({55, 55});
    EXPECT_EQ(m_Canvas->m_Lines, "1,1>1,1 ");
}

TEST_F(TouchableCanvasTest, OnlyTheZoneInWhichAStrokeBeganCounts) {
    auto& evaluation = *m_Canvas->GetComponent<ZoneCanvasEvaluation>();
    evaluation.GenerateReadableTextureCheckpoints();
    EXPECT_EQ(evaluation.GetAllZoneGreenValues().size(), 2u);
    const int all = evaluation.GetCheckPointCount();
    EXPECT_EQ(all, 11 * 10) << "none outside of all zones";
    Tap({75, 50});
    evaluation.SetHits();
    EXPECT_EQ(evaluation.GetHitCount(), 6 * 10);
    Tap({25, 50});
    evaluation.SetHits();
    EXPECT_EQ(evaluation.GetHitCount(), all);
}

} // namespace
