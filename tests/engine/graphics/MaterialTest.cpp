/*
 * Checks how materials share, keep and load their values, how a renderer finds its bounds, and how
 * images are decoded. None of it draws, so the tests do without the window of GraphicsTest.
 * Several names state the failure, and the expectations rule it out. The tests of material files
 * count the problems reported, and TakeProblems empties that list, so each count covers only what
 * was loaded since the last one.
 */
#include "engine/graphics/device/Mesh.h"
#include "tests/engine/graphics/GraphicsTest.h"

using namespace Engine;

using MaterialTest = EngineTest;

TEST_F(MaterialTest, RendererChangesWhatOthersShare) {
    auto shared = std::make_shared<Material>(Shader::Find("Sprite"));
    auto add = [&](const char* name) -> MeshRenderer& {
        auto& renderer = SceneObject::Create(name).AddComponent<MeshRenderer>();
        renderer.SetSharedMaterial(shared);
        return renderer;
    };
    MeshRenderer &one = add("One"), &other = add("Other");
    // GetMaterial gives this renderer its own copy before the change, so the shared one stays
    // white for the other.
    one.GetMaterial()->SetColor({1, 0, 0});
    EXPECT_EQ(other.GetSharedMaterial()->GetColor(), Color::White);
    EXPECT_EQ(one.GetSharedMaterial()->GetColor(), Color(1, 0, 0)) << "the own one is what shared answers now";

    auto* copy = one.GetObject().Copy().GetComponent<MeshRenderer>();
    EXPECT_EQ(copy->GetSharedMaterial()->GetColor(), Color(1, 0, 0));
    one.GetMaterial()->SetColor({0, 1, 0});
    EXPECT_EQ(copy->GetSharedMaterial()->GetColor(), Color(1, 0, 0)) << "a copied object has a material of its own";
}

TEST_F(MaterialTest, ChangeOfShaderLosesValues) {
    Material material(Shader::Find("Zuvek Studios/Icing"));
    material.SetColor("_BaseColor", {1, 0, 0});
    material.SetNumber("_PositionTop", 5); // unknown here
    material.SetShader(Shader::Find("Zuvek Studios/Clip Height Alpha"));
    EXPECT_FALSE(material.HasProperty("_BaseColor"));
    // A colour the shader doesn't have reads as white.
    EXPECT_EQ(material.GetColor("_BaseColor"), Color::White);
    // The shader's own default: the 5 was dropped when it was set, since the shader of that time
    // had no such property.
    EXPECT_EQ(material.GetNumber("_PositionTop"), 1e30f);
    material.SetShader(Shader::Find("Zuvek Studios/Icing"));
    // A value once accepted outlives a shader that doesn't know it and is back with the first one.
    EXPECT_EQ(material.GetColor("_BaseColor"), Color(1, 0, 0));
    material.SetShader(Shader::Find("No such shader"));
    EXPECT_FALSE(material.HasProperty("_Color"));
}

TEST_F(MaterialTest, MistakeInAMaterialFileIsSwallowed) {
    WriteContent("Good.material", R"(<Material shader="Zuvek Studios/Icing" _BaseColor="#ff0000"/>)");
    WriteContent("Bad.material", "<Material shader=\"Sprite\"\n _Colour=\"#ff0000\" _MainTex=\"Nothing\"/>");
    WriteContent("Unknown.material", R"(<Material shader="Sprit"/>)");
    EXPECT_EQ(Resources::Load<Material>("Good")->GetColor("_BaseColor"), Color(1, 0, 0));
    EXPECT_TRUE(TakeProblems().empty());
    EXPECT_TRUE(Resources::Load<Material>("Bad"));
    // One for the unknown property and one for the texture that isn't found. Neither keeps the
    // material from loading, whereas an unknown shader below does.
    EXPECT_EQ(TakeProblems().size(), 2u);
    EXPECT_FALSE(Resources::Load<Material>("Unknown"));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(MaterialTest, BoundsLagBehindAMove) {
    auto& object = SceneObject::Create("Box");
    object.SetActive(false);
    auto& renderer = object.AddComponent<MeshRenderer>();
    object.GetTransform().SetScale({10, 4, 1});
    object.GetTransform().SetPosition({100, 0, 5});
    // Half of the scaled unit square around its new place. No frame runs in between and the object
    // is inactive, so the bounds must be worked out when asked for.
    EXPECT_EQ(renderer.GetBounds(), (Bounds{{100, 0, 5}, {5, 2, 0}}));
}

TEST(Image, PhotoOfAnotherProgramIsUpsideDown) {
    std::string error;
    std::string file = *Resources::ReadFile("tests/data/pictures/RedAboveBlue.jpg");
    auto photo = Image::Decode(std::span((const uint8_t*)file.data(), file.size()), error);
    ASSERT_TRUE(photo) << error;
    // Rows count from below, so a high y is the top. The limit of 0.9 leaves room for the losses
    // of JPEG.
    EXPECT_GT(photo->GetPixel(8, 14).r, 0.9f);
    EXPECT_GT(photo->GetPixel(8, 1).b, 0.9f);
    EXPECT_EQ(photo->GetPixel(8, 1).a, 1.0f);
}

TEST(Image, DamagedFileIsTakenForAPicture) {
    Image image(3, 2);
    image.SetPixel(0, 1, {1, 0.5f, 0, 0.5f});
    std::vector<uint8_t> file = image.EncodePng();
    std::string error;
    auto decoded = Image::Decode(file, error);
    ASSERT_TRUE(decoded) << error;
    // Compared with what the image itself gives back, as a byte can't hold 0.5 exactly.
    EXPECT_EQ(decoded->GetPixel(0, 1), image.GetPixel(0, 1));

    // Start marker and one segment of 4 bytes, after which the file ends without a picture.
    const std::vector<uint8_t> jpeg = {0xff, 0xd8, 0xff, 0xe0, 0, 4, 1, 2};
    // The closing chunk of a PNG takes 12 bytes, so the cut also takes 8 from the chunk before it.
    std::vector<uint8_t> cut(file.begin(), file.end() - 20), huge = file;
    // The width follows 8 bytes of signature, 4 of length and 4 of chunk name. It becomes more
    // than two billion.
    huge[16] = 0x7f; // the first byte of its width
    for (const auto& broken : {cut, huge, jpeg, std::vector<uint8_t>{1, 2, 3}, std::vector<uint8_t>{}}) {
        EXPECT_FALSE(Image::Decode(broken, error));
        EXPECT_NE(error, "");
    }
}
