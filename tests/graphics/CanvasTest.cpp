/*
 * Paints on canvases and compares the pixels with what the evaluation counts as painted. Strokes
 * go to a canvas in pixels and to its evaluation in world units, and the two are separate calls:
 * drawing alone does not raise the progress. The fixture loads a sheet with its checkpoints and a
 * second canvas that can fill itself, and hands over the brush made in code. The tests cover
 * blending, strokes without gaps, hit counting, filling with and without zones, and progress that
 * stays complete until it is reset.
 */
#include "tests/engine/graphics/GraphicsTest.h"

#include "RegisterGame.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/physics/BoxCollider.h"
#include "graphics/drawing/Canvas.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "graphics/drawing/CanvasProgressionHelper.h"
#include "graphics/drawing/ZoneCanvas.h"
#include "tests/support/Ear.h"

using namespace Engine;

namespace {

// A canvas of 100 × 100 pixels that is 200 units wide, with a round brush.
class CanvasTest : public GraphicsTest {
protected:
    CanvasTest() {
        RegisterGame();
        // The paper covers x from -70 to 130 and y from -90 to 110, two units to a pixel. The
        // collider for the checkpoints is smaller, 160 units, which leaves a margin of 10 pixels
        // on each side.
        WriteContent("Scenes/Paint.scene", R"(
            <Object name="Paint">
              <Object name="Paper" scale="200 200 1" position="30 10">
                <MeshRenderer><material shader="Sprite"/></MeshRenderer>
                <Drawing.Canvas renderer="Paper" canvasSize="100" canvasColor="#00000000"/>
              </Object>
              <Object name="Coverage" position="30 10">
                <BoxCollider size="160 160 0"/>
                <CanvasEvaluation canvas="Paper" isGeneratePointsAtStart="false" hitPixelStep="4"/>
                <CanvasProgressionHelper autofillCanvas="Rest"/>
              </Object>
              <Object name="Rest"><MeshRenderer/>
                <Drawing.Canvas renderer="Rest"/></Object>
            </Object>)");
        Scenes::Load("Paint", LoadMode::Additive);
        Step();
        m_Canvas = Scenes::FindFirst<::Canvas>();
        m_Evaluation = Scenes::FindFirst<CanvasEvaluation>();
        constexpr int size = 16;
        Image brush(size, size);
        // A filled disc with a radius of 8 pixels around the middle of the 16, which is 16 units
        // in the world at brush scale 1.
        for (int y = 0; y < size; ++y)
            for (int x = 0; x < size; ++x)
                if (Vector2(x - 7.5f, y - 7.5f).Length() <= 8.0f) brush.SetPixel(x, y, Color::White);
        m_Canvas->SetBrushTexture(std::make_shared<Texture>(std::move(brush)));
        // The scene turns off the checkpoints' own start, so they are made here.
        m_Evaluation->GenerateCheckpoints();
    }
    // Reads the whole texture back for one pixel; loops over many pixels should keep the image
    // instead.
    Color PixelAt(int x, int y) { return m_Canvas->GetCanvasTexture()->ReadImage().GetPixel(x, y); }

    Ref<::Canvas> m_Canvas;
    Ref<CanvasEvaluation> m_Evaluation;
};

void ExpectColor(Color is, Color expected) {
    // The tolerance is about one and a half steps of an 8-bit channel, as 1/255 is 0.0039.
    for (float Color::* part : {&Color::r, &Color::g, &Color::b, &Color::a})
        EXPECT_NEAR(is.*part, expected.*part, 0.006f);
}

TEST_F(CanvasTest, PaintLiesOverTheCanvasAndTheEraserTakesBothAway) {
    ASSERT_TRUE(TakeProblems().empty());
    m_Canvas->Clear({1, 0, 0, 0.5f});
    // Colours are stored multiplied by their alpha, so red 1 at alpha 0.5 reads as 0.5.
    ExpectColor(PixelAt(50, 50), {0.5f, 0, 0, 0.5f});
    m_Canvas->SetBrushColor({0, 0, 1, 0.5f});
    m_Canvas->RenderLine({50, 50}, {50, 50});
    // Half of what lies below shows through: red 0.5 × 0.5 = 0.25, blue 1 × 0.5 = 0.5, alpha 0.5 +
    // 0.5 × 0.5 = 0.75.
    ExpectColor(PixelAt(50, 50), {0.25f, 0, 0.5f, 0.75f});
    // 20 pixels from the stamp and so outside its radius of 8: only the background is there,
    // before and after erasing.
    ExpectColor(PixelAt(70, 50), {0.5f, 0, 0, 0.5f});
    m_Canvas->SetBrushColor(Color::White);
    m_Canvas->SwitchBrushMode(::Canvas::eBrushMode::ERASE);
    m_Canvas->RenderLine({50, 50}, {50, 50});
    ExpectColor(PixelAt(50, 50), Color::Clear);
    ExpectColor(PixelAt(70, 50), {0.5f, 0, 0, 0.5f});
}

TEST_F(CanvasTest, GlitterAndPlainColoursFollowEachOther) {
    m_Canvas->SetBrushColor(Color::White, {0, 1, 0}, Color::Black);
    // A line from a point to itself leaves a single stamp. The two stamps are 40 pixels apart and
    // do not touch, so the second shows whether the plain colour is free of the settings before
    // it.
    m_Canvas->RenderLine({30, 50}, {30, 50});
    ExpectColor(PixelAt(30, 50), Color::White);
    m_Canvas->SetBrushColor({0, 0, 1});
    m_Canvas->RenderLine({70, 50}, {70, 50});
    ExpectColor(PixelAt(70, 50), {0, 0, 1});
}

TEST_F(CanvasTest, AFastCurvedStrokeHasNoGaps) {
    // The brush is now just 4 pixels wide, so stamps set too far apart would leave holes.
    m_Canvas->SetBrushScale(0.25f);
    const Vector2 places[] = {{10, 20}, {45, 15}, {80, 40}, {75, 80}, {40, 85}, {12, 60}};
    for (size_t i = 1; i < std::size(places); ++i)
        m_Canvas->RenderSmoothLine(places[i - 1], places[i]);
    const Image image = m_Canvas->GetCanvasTexture()->ReadImage();
    // Walks from the start of the stroke to neighbouring painted pixels, sideways and up or down
    // only. If there is a gap, the walk runs out of places before it comes near the end.
    std::vector<Vector2> reached = {places[0]};
    std::vector<bool> isSeen(100 * 100);
    bool isEndReached = false;
    while (!reached.empty()) {
        const Vector2 place = reached.back();
        reached.pop_back();
        isEndReached |= Distance(place, places[5]) < 3.0f;
        for (const Vector2 step : {Vector2(1, 0), Vector2(-1, 0), Vector2(0, 1), Vector2(0, -1)}) {
            const int x = int(place.x + step.x), y = int(place.y + step.y);
            // The bounds are checked first, because isSeen is indexed with x and y right after
            // them. Marking a pixel as seen when it is added keeps it from being added twice, so
            // the walk ends.
            if (x < 0 || y < 0 || x > 99 || y > 99 || isSeen[y * 100 + x] || image.GetPixel(x, y).a < 0.5f) continue;
            isSeen[y * 100 + x] = true;
            reached.push_back(place + step);
        }
    }
    EXPECT_TRUE(isEndReached);
}

TEST_F(CanvasTest, WhatCountsAsPaintedIsWhatIsSeenAsPainted) {
    // 17 points in a row, 10 units apart, span the collider's 160 units.
    ASSERT_EQ(m_Evaluation->GetCheckPointCount(), 17 * 17);
    // In world units: a long slanted stroke, one that begins left of the collider, and a single
    // dot.
    const Vector3 strokes[][2] = {{{-40, -40}, {90, 60}}, {{-60, 70}, {-20, 70}}, {{80, -50}, {80, -50}}};
    bool isInside;
    for (const auto& [from, to] : strokes) {
        // Both sides get the same stroke, each in its own units: the canvas in pixels, the
        // evaluation in world units.
        m_Canvas->RenderLine(m_Canvas->WorldPositionToTexturePosition(from, isInside),
                             m_Canvas->WorldPositionToTexturePosition(to, isInside));
        m_Evaluation->TestHits(from.XY(), to.XY(), std::string("Paint"));
    }
    // One checkpoint after the other is erased where it stands; only those that were hit say so.
    const Image image = m_Canvas->GetCanvasTexture()->ReadImage();
    // With so small a brush ReverseHits reaches no more than the one checkpoint at its place. The
    // image was read before, so it keeps showing the strokes as they were painted.
    m_Canvas->SetBrushScale(0.001f);
    int hitCount = 0;
    for (int column = 0; column < 17; ++column)
        for (int row = 0; row < 17; ++row) {
            // The first checkpoint is the lower left corner of the collider: 30 - 80 = -50 and 10
            // - 80 = -70.
            const Vector2 place(-50.0f + column * 10.0f, -70.0f + row * 10.0f);
            const int before = m_Evaluation->GetHitCount();
            m_Evaluation->ReverseHits(place, place);
            // The count falls only if this checkpoint was hit, which tells its state without
            // asking for it directly.
            const bool isHit = m_Evaluation->GetHitCount() < before;
            hitCount += isHit;
            // Between a brush that is a few units smaller and one that is larger both may be right.
            auto countPainted = [&](float within) {
                int painted = 0, all = 0;
                // Checkpoints lie between pixels 10 and 90, so looking 4 pixels further to each
                // side stays inside the image.
                const Vector2 middle = m_Canvas->WorldPositionToTexturePosition(place, isInside);
                for (int y = -4; y <= 4; ++y)
                    for (int x = -4; x <= 4; ++x)
                        if (Vector2(x, y).Length() <= within) {
                            ++all;
                            painted += image.GetPixel(int(middle.x) + x, int(middle.y) + y).a > 0.5f;
                        }
                return std::pair(painted, all);
            };
            const auto [painted, all] = countPainted(3.0f);
            // Near the edge of a stroke a checkpoint may go either way. A hit therefore needs some
            // paint within 3 pixels, and a miss needs some bare pixel there.
            if (isHit) EXPECT_GT(painted, 0) << place.x << " " << place.y;
            if (!isHit) EXPECT_LT(painted, all) << place.x << " " << place.y;
        }
    // Keeps the comparison from passing on a trivial result, such as no checkpoint hit or nearly
    // all of the 289.
    EXPECT_GT(hitCount, 25);
    EXPECT_LT(hitCount, 100);
}

TEST_F(CanvasTest, AnUnfinishedPaintingFillsItself) {
    auto& helper = *m_Evaluation->GetComponent<CanvasProgressionHelper>();
    ::Canvas& rest = *helper.GetAutofillCanvas();
    // The scene gives this canvas no brush, so it borrows the round one before the filling starts.
    rest.SetBrushTexture(m_Canvas->GetBrushTexture());
    rest.SetBrushScale(1.0f);
    helper.Initialize({1, 1, 1, 0}, false);
    helper.InitiateCanvasAutofill();
    // The filled canvas stays invisible while it is being painted and is shown when it is done.
    EXPECT_EQ(rest.GetRenderer()->GetMaterial()->GetColor().a, 0.0f);
    StepSeconds(0.2f);
    EXPECT_EQ(rest.GetRenderer()->GetMaterial()->GetColor().a, 1.0f);
    const Image image = rest.GetCanvasTexture()->ReadImage();
    ASSERT_EQ(image.GetWidth(), 100);
    int bare = 0;
    for (int y = 0; y < 100; ++y)
        for (int x = 0; x < 100; ++x)
            bare += image.GetPixel(x, y).a < 0.9f;
    // No pixel may be left bare, not even in the margin of 10 pixels outside the collider, where
    // there are no checkpoints.
    EXPECT_EQ(bare, 0);
}

TEST_F(CanvasTest, AColouringPictureFillsItselfZoneByZoneAndLeavesTheRestBare) {
    WriteContent("Scenes/Zones.scene", R"(<Object name="Zones" scale="100 100 1">
        <MeshRenderer><material shader="Sprite"/></MeshRenderer><BoxCollider/>
        <ZoneCanvas renderer="Zones" canvasSize="100" canvasColor="#00000000"/>
        <ZoneCanvasEvaluation canvas="Zones" isGeneratePointsAtStart="false" textureRenderer="Map"/>
        <ZoneCanvasProgressionHelper autofillCanvas="Filled"/>
        <Object name="Map"><MeshRenderer><material shader="Sprite"/></MeshRenderer></Object>
        <Object name="Filled"><MeshRenderer/><BoxCollider/>
          <ZoneCanvas renderer="Filled"><customBrush shader="Zuvek Studios/Drawing Brushes/Zones"/></ZoneCanvas>
        </Object></Object>)");
    Scenes::Load("Zones", LoadMode::Additive);
    Step();
    Image zones(100, 100);
    // Rows 0 to 69 hold two zones, told apart by their green: 0.5 on the left and 1 on the right.
    // The rows above are not set and belong to neither.
    for (int y = 0; y < 70; ++y)
        for (int x = 0; x < 100; ++x)
            zones.SetPixel(x, y, {0, x < 50 ? 0.5f : 1.0f, 0});
    const auto map = std::make_shared<Texture>(std::move(zones));
    SceneObject& picture = *Scenes::FindObject("Zones");
    // The map goes to three places: to the canvas as its zones, and through Map's material to the
    // evaluation, whose checkpoints are made from that texture. It must be set before they are
    // generated.
    picture.GetComponent<ZoneCanvas>()->SetDrawingZones(map);
    picture.FindChild("Filled")->GetComponent<ZoneCanvas>()->SetBrushTexture(m_Canvas->GetBrushTexture());
    picture.FindChild("Map")->GetComponent<Renderer>()->GetMaterial()->SetTexture(map);
    picture.GetComponent<CanvasEvaluation>()->GenerateReadableTextureCheckpoints();

    auto& helper = *picture.GetComponent<CanvasProgressionHelper>();
    helper.Initialize({1, 1, 1, 0}, false);
    helper.InitiateCanvasAutofill();
    StepSeconds(0.2f);
    const Image image = helper.GetAutofillCanvas()->GetCanvasTexture()->ReadImage();
    // One pixel in each zone, then one in row 85, above both, which must have got no paint at all.
    EXPECT_GT(image.GetPixel(25, 30).a, 0.9f);
    EXPECT_GT(image.GetPixel(75, 30).a, 0.9f);
    EXPECT_EQ(image.GetPixel(50, 85).a, 0.0f);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(CanvasTest, ATwinIsAsLargeAndHasATextureOfItsOwn) {
    m_Canvas->RenderLine({50, 50}, {50, 50});
    auto& object = SceneObject::Create("Twin");
    // Switched off before the components are added, so that the canvas has no texture yet;
    // ApplyCanvasProperties has to make it, in the size of the other one.
    object.SetActive(false);
    object.AddComponent<MeshRenderer>();
    auto& twin = object.AddComponent<::Canvas>();
    ASSERT_FALSE(twin.GetCanvasTexture());
    twin.ApplyCanvasProperties(*m_Canvas);
    EXPECT_EQ(twin.GetCanvasTexture()->GetSize(), Vector2(100, 100));
    EXPECT_NE(twin.GetCanvasTexture(), m_Canvas->GetCanvasTexture());
}

TEST_F(CanvasTest, ProgressIsLatchedAndErasable) {
    const int all = m_Evaluation->GetCheckPointCount();
    Ear listener;
    m_Evaluation->RegisterObserver(listener);
    // A radius of 8 × 100 pixels is far larger than the sheet, so one touch in the middle hits
    // every checkpoint.
    m_Canvas->SetBrushScale(100.0f);
    m_Evaluation->TestHits({30, 10}, {30, 10}, Color::White);
    EXPECT_EQ(m_Evaluation->GetHitCount(), all);
    EXPECT_EQ(m_Evaluation->GetPercentage(), 1.0f);
    EXPECT_FALSE(m_Evaluation->TestHits({30, 10}, {30, 10}));
    EXPECT_EQ(listener.notices.size(), 1u) << "nothing changes once it is complete";

    // Once complete, the evaluation ignores further hits unless they are forced. The black brush
    // at scale 2 reaches about 32 units, so it takes over the points in the middle and leaves
    // white the larger share.
    m_Evaluation->SetForceTestHits(true);
    m_Canvas->SetBrushScale(2.0f);
    EXPECT_TRUE(m_Evaluation->TestHits({30, 10}, {30, 10}, Color::Black)) << "the last colour owns a point";
    const auto values = m_Evaluation->GetPointValues();
    ASSERT_EQ(values.size(), 2u);
    // A point has one owner, so the shares of black and white add up to the whole.
    EXPECT_FLOAT_EQ(values[0].second + values[1].second, 1.0f);
    EXPECT_EQ(m_Evaluation->GetHighestPointValue(), Value(Color::White));

    m_Canvas->SetBrushScale(100.0f);
    m_Evaluation->ReverseHits({30, 10}, {30, 10});
    // The percentage falls back to 0, but completion is latched: erasing does not take it away,
    // and Reset does.
    EXPECT_EQ(m_Evaluation->GetPercentage(), 0.0f);
    EXPECT_TRUE(m_Evaluation->IsCompleted());
    m_Evaluation->Reset();
    EXPECT_FALSE(m_Evaluation->IsCompleted());
}

} // namespace
