/*
 * Draws small scenes into a hidden window of 64 by 64 pixels and compares single pixels with
 * colours worked out by hand. Most tests add a camera and squares, call Step to get a frame, and
 * read it with At, which counts from the middle of the picture; some draw into a RenderTexture and
 * read that instead. Many test names state the failure, while the expectations hold the right
 * result. Tables of cases remove their squares after each round, since a leftover would be drawn
 * in the next one.
 */
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/device/Screen.h"
#include "tests/engine/graphics/GraphicsTest.h"

#include <malloc.h>

using namespace Engine;

TEST_F(GraphicsTest, ColorsAreMixedWrongly) {
    struct Case {
        const char* what;
        Color texture, vertex, material;
        const char* drawn;
    };
    // Texture, vertex and material colours are multiplied, then blended over the blue background;
    // an empty colour is opaque white. "tinted twice" gives 1 * 1 * 0.5 for red and 1 * 0.5 * 1
    // for green, hence 128 for both. "half clear" leaves half of the red and half of the blue
    // behind it.
    const Case cases[] = {
        {"opaque", {1, 0, 0}, {}, {}, "255 0 0 255"},
        {"half clear", {1, 0, 0, 0.5f}, {}, {}, "128 0 127 255"},
        {"tinted twice", {1, 1, 0}, {1, 0.5f, 1}, {0.5f, 1, 1}, "128 128 0 255"},
        {"faded by the material", {1, 1, 1}, {}, {1, 1, 1, 0}, "0 0 255 255"},
        {"faded by the vertices", {1, 1, 1}, {1, 1, 1, 0.5f}, {}, "128 128 255 255"},
    };
    AddCamera().SetBackgroundColor({0, 0, 1});
    for (const Case& one : cases) {
        auto material = MakeMaterial("Sprite", one.texture);
        material->SetColor(one.material);
        MeshRenderer& square = AddSquare({}, 20, material);
        // The colours go into a copy of the mesh, so the mesh the square came with keeps its own.
        // There is one colour for each of the four corners.
        auto mesh = std::make_shared<Mesh>(*square.GetMesh());
        mesh->SetColors(std::vector<Color>(4, one.vertex));
        square.SetMesh(mesh);
        Step();
        EXPECT_EQ(At(0, 0), one.drawn) << one.what;
        // The square reaches from -10 to 10, so this pixel must still be background.
        EXPECT_EQ(At(15, 0), "0 0 255 255") << one.what;
        DestroyNow(&square.GetObject());
    }
}

TEST_F(GraphicsTest, ShaderHidesTheWrongPart) {
    constexpr float nothing = std::numeric_limits<float>::lowest();
    struct Case {
        const char* shader;
        std::vector<std::pair<const char*, float>> values;
        bool isHeight;
        int firstSeen, lastSeen; // of the pixels from -10 to 9
    };
    // A pixel is seen if its middle lies within the limits: from -5 to 3 the first is -5, with its
    // middle at -4.5, and the last is 2, with its middle at 2.5. The third case swaps the limits
    // and expects the same part. 99 stands for no pixel at all.
    const Case cases[] = {
        {"Zuvek Studios/Clip Height Alpha", {{"_PositionBottom", -5}, {"_PositionTop", 3}}, true, -5, 2},
        {"Zuvek Studios/Clip Width Alpha", {{"_PositionBottom", -5}, {"_PositionTop", 3}}, false, -5, 2},
        {"Zuvek Studios/Clip Width Alpha", {{"_PositionBottom", 3}, {"_PositionTop", -5}}, false, -5, 2},
        {"Zuvek Studios/Clipped Height 3D Text Shader", {{"_PositionBottom", -5}}, true, -5, 9},
        {"Zuvek Studios/Generic Clip Width Color", {{"_PositionMin", -5}, {"_PositionMax", 3}}, false, -5, 2},
        {"Zuvek Studios/Generic Clip Height Color", {{"_PositionMax", nothing}}, true, 99, 99},
        {"Zuvek Studios/Generic Clip Height Fade", {{"_PositionMin", 0}}, true, 0, 9},
        {"Gauge", {{"_PositionBottom", -10}, {"_PositionTop", -10}}, true, 99, 99},
        {"Liquid", {{"_PositionMax", 4}}, true, -10, 3},
        {"Smoke", {{"_PositionMin", 4}}, true, 4, 9},
    };
    AddCamera();
    for (const Case& one : cases) {
        auto material = MakeMaterial(one.shader, {1, 1, 1});
        for (auto [name, value] : one.values)
            material->SetNumber(name, value);
        MeshRenderer& square = AddSquare({}, 20, material);
        Step();
        // Only pure white counts, so a pixel that is partly faded is taken as hidden. The first
        // hit is kept and the last one overwritten on the way up; a gap between them would go
        // unnoticed.
        int first = 99, last = 99;
        for (int i = -10; i < 10; ++i)
            if ((one.isHeight ? At(0, i) : At(i, 0)) == "255 255 255 255") {
                if (first == 99) first = i;
                last = i;
            }
        EXPECT_EQ(first, one.firstSeen) << one.shader;
        EXPECT_EQ(last, one.lastSeen) << one.shader;
        DestroyNow(&square.GetObject());
    }
}

TEST_F(GraphicsTest, WorldMaskIgnoresItsPlaceOrTurn) {
    AddCamera();
    auto material = MakeMaterial("Zuvek Studios/World Space Mask", {1, 1, 1});
    // Left half white, right half clear.
    material->SetTexture("_MaskTex", MakeTexture({{Color::White, Color::Clear}}));
    // With a size of 8 around (5, 0) the mask spans x from 1 to 9 and y from -4 to 4 in the world,
    // however large the square below it is.
    material->SetVector("_MaskCenter", {5, 0, 0, 0});
    material->SetVector("_MaskSize", {8, 8, 0, 0});
    material->SetMatrix("_MaskRotationMatrix", Matrix::FromPlacement({}, Quaternion::FromEuler({0, 0, 90}), {1, 1, 1}));
    AddSquare({}, 60, material);
    Step();
    // Turned by 90 degrees its left half lies below.
    EXPECT_EQ(At(5, -2), "255 255 255 255");
    EXPECT_EQ(At(5, 2), "0 0 0 255");
    // Outside the mask nothing is drawn, though the square covers this pixel.
    EXPECT_EQ(At(-2, -2), "0 0 0 255");
}

TEST_F(GraphicsTest, PictureBehindCoversTheOneInFront) {
    AddCamera();
    auto red = MakeMaterial("Sprite", {1, 0, 0}), green = MakeMaterial("Sprite", {0, 1, 0});
    // The camera stands at z = -100 and looks towards larger z, so a smaller z is nearer.
    MeshRenderer& first = AddSquare({0, 0, -4}, 20, red);
    AddSquare({0, 0, -4.0000002f}, 10, green); // as far, but for rounding: the younger one lies on top
    // Added last but farthest away: distance counts before age. It shows only beyond the red one's
    // edge at 10, which is why x = 12 is green.
    AddSquare({0, 0, 50}, 30, green);
    Step();
    EXPECT_EQ(At(0, 0), "0 255 0 255");
    EXPECT_EQ(At(8, 0), "255 0 0 255");
    EXPECT_EQ(At(12, 0), "0 255 0 255");
    // A hundredth of a unit is enough to count as nearer, so red now hides the small green one.
    first.GetTransform().SetPosition({0, 0, -4.01f});
    Step();
    EXPECT_EQ(At(0, 0), "255 0 0 255");
}

TEST_F(GraphicsTest, SpritesOfOnePageNeedManyDrawCalls) {
    AddCamera();
    auto page = MakeMaterial("Sprite", {1, 0, 0}), font = MakeMaterial("Sprite", {0, 0, 1});
    for (int i = 0; i < 10; ++i) { // ten buttons, each with a text on it and a tint of its own
        float x = i * 6 - 28;
        // GetMaterial gives each button a material of its own, and still the ten must be drawn in
        // one call despite their tints.
        AddSquare({x, 0, 0}, 5, page).GetMaterial()->SetColor({1, 1, 1, i * 0.1f});
        AddSquare({x, 0, -0.01f * i}, 3, font);
    }
    Step();
    // One call for the buttons and one for the texts. The pairs stand 6 apart and are 5 wide, so
    // no button covers another pair's text and all buttons can go first.
    EXPECT_EQ(Device::GetLastFrame().drawCalls, 2);
    // It lies at z = 0 like the first text and is younger, so it goes over that text but under the
    // other nine, which are nearer. The order is then buttons, first text, this square, nine texts
    // with the large one, last square: five calls.
    AddSquare({}, 60, page);
    AddSquare({0, 0, -1}, 60, font);
    AddSquare({0, 0, -2}, 60, page); // covers all of them and can't join the others
    Step();
    EXPECT_EQ(Device::GetLastFrame().drawCalls, 5);
    EXPECT_EQ(At(0, 0), "255 0 0 255");
}

TEST_F(GraphicsTest, CameraForgetsThePictureOfTheLastFrame) {
    Camera& camera = AddCamera();
    MeshRenderer& square = AddSquare({}, 10, MakeMaterial("Sprite", {1, 0, 0}));
    Step();
    // Without clearing, the new square is added to the old picture, so both places are red.
    camera.SetClearing(Clearing::Nothing);
    square.GetTransform().SetPosition({15, 0, 0});
    Step();
    EXPECT_EQ(At(0, 0), "255 0 0 255");
    EXPECT_EQ(At(15, 0), "255 0 0 255");
    camera.SetClearing(Clearing::Color);
    camera.SetViewport({0.5f, 0, 0.5f, 1}); // clears and draws its own half only
    square.GetObject().SetActive(false);
    Step();
    // The left half is outside the viewport and keeps its red from two frames ago.
    EXPECT_EQ(At(-1, 0), "255 0 0 255");
    EXPECT_EQ(At(0, 0), "0 0 0 255");
}

TEST_F(GraphicsTest, DeletedTextureKeepsItsMemory) {
    // Counts what malloc has handed out, in blocks of its heap and in mapped ones; shifting by 20
    // bits turns bytes into megabytes. Ten frames pass first, so that work and releases put off to
    // later frames can be done by then.
    const auto countMegabytes = [this] {
        for (int i = 0; i < 10; ++i)
            Step();
        const struct mallinfo2 heap = mallinfo2();
        return int64_t(heap.uordblks + heap.hblkhd) >> 20;
    };
    AddCamera();
    const auto red = MakeMaterial("Sprite", {1, 0, 0, 0.5f}), large = MakeMaterial("Sprite", {0, 1, 0});
    AddSquare({}, 10, red);
    RenderTexture canvases[] = {{512, 512}, {512, 512}, {512, 512}};
    const auto paint = [&](int strokes) {
        for (RenderTexture& canvas : canvases)
            for (int i = 0; i < strokes; ++i)
                canvas.DrawFiltered(red->GetTexture(), *red);
    };
    // Uses the canvases once, so that what their first use needs is already in the count before.
    paint(1);
    const int64_t before = countMegabytes();
    large->SetTexture(std::make_shared<Texture>(Image(2048, 2048)));
    large->GetTexture()->GetHandle();
    MeshRenderer& square = AddSquare({}, 10, large);
    // These are 300 strokes on canvases of 512 by 512, queued ahead of the frame that uses the
    // large texture.
    paint(100); // still under way when the frame is drawn
    Step();
    DestroyNow(&square.GetObject());
    // The test still holds the material, so destroying the square isn't enough to let go of the
    // texture.
    large->SetTexture(nullptr);
    // At four bytes a pixel 2048 by 2048 takes 16 megabytes, twice the allowance, so a texture
    // that stays in memory is noticed.
    EXPECT_LT(countMegabytes(), before + 8);
}

TEST_F(GraphicsTest, FrozenPictureIsLostWhenTheWindowChanges) {
    Camera& camera = AddCamera();
    AddSquare({16, 16, 0}, 32, MakeMaterial("Sprite", {1, 0, 0}));
    Step();
    // Nothing draws from here on; what is read below is the earlier picture.
    camera.SetEnabled(false);
    Screen::SetSize(128, 32);
    Step();
    Image picture = Picture::Get()->ReadImage();
    ASSERT_EQ(picture.GetWidth(), 128);
    // The old picture is stretched to the new window: 96 of 128 and 24 of 32 are both three
    // quarters, the middle of the upper right quarter that was red. At 32 of 128 lies the black
    // upper left.
    EXPECT_EQ(Describe(picture, 96, 24), "255 0 0 255");
    EXPECT_EQ(Describe(picture, 32, 24), "0 0 0 255");
}

TEST_F(GraphicsTest, FingerMeetsAnotherPlaceThanTheEye) {
    struct Case {
        const char* what;
        bool isOrthographic;
        Rect viewport;
        float aspect, angle;
    };
    for (const Case& one :
         {Case{"plain", true, {0, 0, 1, 1}, 0, 0}, Case{"half the screen", true, {0.5f, 0, 0.5f, 1}, 0, 0},
          Case{"stretched", true, {0, 0, 1, 1}, 2, 0}, Case{"turned", true, {0, 0, 1, 1}, 0, 30},
          Case{"with perspective", false, {0, 0.25f, 1, 0.5f}, 0, 0}}) {
        Camera& camera = AddCamera();
        camera.SetOrthographic(one.isOrthographic);
        camera.SetViewport(one.viewport);
        camera.SetAspect(one.aspect);
        camera.GetTransform().SetAngles({0, 0, one.angle});
        // Pixel (40, 30), counted from the lower left, at a distance of 100 from the camera. The
        // square put there must appear under that same pixel, which lies inside each of the
        // viewports.
        Vector3 place = camera.ScreenToWorld({40, 30, 100});
        MeshRenderer& square = AddSquare(place, 16, MakeMaterial("Sprite", {1, 0, 0}));
        Step();
        EXPECT_EQ(At(40 - 32, 30 - 32), "255 0 0 255") << one.what;
        Vector3 back = camera.WorldToScreen(place);
        EXPECT_NEAR(back.x, 40, 0.01f) << one.what;
        EXPECT_NEAR(back.y, 30, 0.01f) << one.what;
        EXPECT_NEAR(back.z, 100, 0.01f) << one.what;
        Ray ray = camera.ScreenToRay({40, 30});
        // The cross product vanishes when the place lies on the ray.
        EXPECT_NEAR(Cross(place - ray.origin, ray.direction).Length(), 0, 0.05f) << one.what;
        DestroyNow(&square.GetObject());
        // The next case brings its own camera, and two would draw over each other.
        DestroyNow(&camera.GetObject());
    }
}

TEST_F(GraphicsTest, PhotoIsUpsideDownOrLosesItsClearCorner) {
    Camera& camera = AddCamera();
    // The camera takes no part in frames; Render draws it once by hand.
    camera.SetEnabled(false);
    camera.SetBackgroundColor(Color::Clear);
    camera.SetCullingMask(Layers::Mask("Eatable"));
    auto photo = std::make_shared<RenderTexture>(64, 64);
    camera.SetTargetTexture(photo);
    AddSquare({-16, 16, 0}, 32, MakeMaterial("Sprite", {1, 0, 0})).GetObject().SetLayer(Layers::Find("Eatable"));
    AddSquare({16, -16, 0}, 32, MakeMaterial("Sprite", {0, 1, 0, 0.5f})).GetObject().SetLayer(Layers::Find("Eatable"));
    // In another layer than the mask allows. It covers the whole photo, so if it were drawn, the
    // lower left corner wouldn't be clear.
    AddSquare({}, 64, MakeMaterial("Sprite", {0, 0, 1}));
    camera.Render();

    std::string error;
    std::vector<uint8_t> file = photo->ReadImage().EncodePng();
    auto decoded = Image::Decode(file, error);
    ASSERT_TRUE(decoded) << error;
    EXPECT_EQ(Describe(*decoded, 10, 50), "255 0 0 255") << "upper left";
    // Half clear green keeps its full 255 in the file; only the alpha is halved.
    EXPECT_EQ(Describe(*decoded, 50, 10), "0 255 0 128") << "lower right";
    EXPECT_EQ(Describe(*decoded, 10, 10), "0 0 0 0") << "lower left";
}

TEST_F(GraphicsTest, BrushLeavesOrTakesTheWrongPaint) {
    RenderTexture canvas(16, 16);
    Material brush(Shader::Find("Zuvek Studios/Drawing Brushes/Standard"));
    brush.SetTexture(MakeTexture({{{1, 1, 1, 0.5f}}}));
    // Paints 8 by 8 pixels from the lower edge, with x as the left side. The corners go round the
    // square in order.
    auto stamp = [&](float x) {
        const Painter::Vertex corners[] = {
            {{x, 0}, {0, 0}, {}}, {{x, 8}, {0, 1}, {}}, {{x + 8, 8}, {1, 1}, {}}, {{x + 8, 0}, {1, 0}, {}}};
        canvas.DrawQuads(brush, corners);
    };
    EXPECT_EQ(Describe(canvas.ReadImage(), 4, 4), "0 0 0 0");
    brush.SetColor({1, 0, 0});
    stamp(0);
    stamp(4);
    // The canvas holds colours already multiplied by their alpha, so half clear red is 128 in
    // both.
    EXPECT_EQ(Describe(canvas.ReadImage(), 2, 4), "128 0 0 128");
    // Both stamps meet here: the second adds 128 to half of the first, 128 + 64 = 192.
    EXPECT_EQ(Describe(canvas.ReadImage(), 6, 4), "192 0 0 192");
    EXPECT_EQ(Describe(canvas.ReadImage(), 2, 9), "0 0 0 0");
    // The stamp now adds nothing but still takes away by its alpha, which makes it an eraser: 192
    // * 0.5 = 96. Pixel 2 lies left of it and keeps its 128.
    brush.SetNumber("_SrcBlend", 0);
    stamp(4);
    EXPECT_EQ(Describe(canvas.ReadImage(), 6, 4), "96 0 0 96");
    EXPECT_EQ(Describe(canvas.ReadImage(), 2, 4), "128 0 0 128");
}

TEST_F(GraphicsTest, ZoneBrushPaintsTheNextZone) {
    RenderTexture canvas(4, 4);
    Material brush(Shader::Find("Zuvek Studios/Drawing Brushes/Zones"));
    // Zones are told apart by their green, here by a single step of 255, so a loose comparison in
    // the shader would paint both.
    Color one = Color::FromBytes(0, 100, 0), other = Color::FromBytes(0, 101, 0);
    brush.SetTexture("_SrcTex", MakeTexture({{one, one, other, other},
                                             {one, one, other, other},
                                             {one, other, other, other},
                                             {one, other, other, other}}));
    brush.SetNumber("_TexWidth", 4);
    brush.SetNumber("_TexHeight", 4);
    brush.SetNumber("_CurrentZone", one.g);
    // All corners have the same texture coordinates, so the pattern must follow from where a pixel
    // lies.
    const Painter::Vertex all[] = {{{0, 0}, {}, {}}, {{0, 4}, {}, {}}, {{4, 4}, {}, {}}, {{4, 0}, {}, {}}};
    canvas.DrawQuads(brush, all);
    Image painted = canvas.ReadImage();
    std::string seen;
    for (int i = 0; i < 16; ++i)
        seen += painted.GetPixel(i % 4, i / 4).a > 0.5f ? '#' : '.';
    // Rows from below, four signs each, just as the texture above was written.
    EXPECT_EQ(seen, "##..##..#...#...");
}

TEST_F(GraphicsTest, EveryShaderDraws) {
    AddCamera();
    for (const char* folder : {"Shaders/", "Shaders/Zuvek Studios/", "Shaders/Zuvek Studios/Drawing Brushes/"})
        for (const auto& shader : Resources::LoadAll<Shader>(folder))
            AddSquare({}, 10, std::make_shared<Material>(shader));
    Step();
    // Compared with an empty list rather than asked whether it is empty, so that a failure prints
    // the messages.
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}
