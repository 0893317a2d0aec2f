/*
 * Renders a camera into a texture, sends it through a file and back, and compares pixels of both
 * copies, so that a flip or a loss of opacity on either way is noticed. Further tests cover
 * rendering into a named target and the refusal of file names that lead out of their folder. All
 * files lie in a temporary folder owned by the fixture.
 */
#include "tests/engine/graphics/GraphicsTest.h"

#include "RegisterGame.h"
#include "graphics/effects/ImageManager.h"
#include "tests/support/TemporaryFolder.h"

using namespace Engine;

namespace {

class PhotoTest : public GraphicsTest {
protected:
    TemporaryFolder m_Pictures;
};

TEST_F(PhotoTest, StandsUprightOnAClearGroundAndSurvivesTheDisk) {
    AddSquare({0, 16, 0}, 16, MakeMaterial("Sprite", {1, 0, 0}));        // above
    AddSquare({0, -16, 0}, 16, MakeMaterial("Sprite", {0, 0, 1, 0.5f})); // below
    Camera& camera = AddCamera();
    camera.SetBackgroundColor(Color::Clear);
    const auto photo = ImageManager::RenderToTexture(&camera, 32, 64);
    ASSERT_TRUE(photo);
    EXPECT_FALSE(camera.GetTargetTexture());
    ASSERT_TRUE(ImageManager::SaveTextureToDisk(m_Pictures.Path(), "Dessert.png", *photo));

    const auto loaded = ImageManager::LoadTextureFromDisk(m_Pictures.Path(), "Dessert.png");
    ASSERT_TRUE(loaded);
    EXPECT_EQ(loaded->GetSize(), Vector2(32, 64));
    // Rows count from the bottom: the upper square, centred 16 above the middle, is found at 32 +
    // 16 = 48. Half-transparent blue over the clear ground is stored as 128 with opacity 128, and
    // x = 1 lies beside the squares.
    for (const auto& texture : {photo, loaded}) {
        const Image image = texture->ReadImage();
        EXPECT_EQ(Describe(image, 16, 48), "255 0 0 255");
        EXPECT_EQ(Describe(image, 16, 16), "0 0 128 128");
        EXPECT_EQ(Describe(image, 1, 48), "0 0 0 0");
    }
}

TEST_F(PhotoTest, ANamedTargetGivesTheSizeAndKeepsTheCamera) {
    RegisterGame();
    WriteContent("Textures/Mirror.asset", "<RenderTarget width='16' height='8'/>");
    Camera& camera = AddCamera();
    // The target's own 16 by 8 wins over the 32 by 64 asked for, and unlike the plain case the
    // camera still holds a target afterwards.
    EXPECT_EQ(ImageManager::RenderToTexture(&camera, 32, 64, true, nullptr, "Mirror")->GetSize(), Vector2(16, 8));
    EXPECT_TRUE(camera.GetTargetTexture());
}

TEST_F(PhotoTest, NamesNeverLeaveTheirFolder) {
    const auto texture = MakeTexture({{Color::White}});
    const std::string inner = m_Pictures / "inner";
    for (const char* name : {"../Out.png", "/tmp/Out.png", "a/../../Out.png"}) {
        EXPECT_FALSE(ImageManager::SaveTextureToDisk(inner, name, *texture)) << name;
        EXPECT_FALSE(ImageManager::LoadTextureFromDisk(inner, name)) << name;
    }
    // The file must exist, so that the failed load is due to its content and not to its absence.
    ASSERT_TRUE(Files::Write(inner + "/Text.png", "no picture"));
    EXPECT_FALSE(ImageManager::LoadTextureFromDisk(inner, "Text.png"));
    EXPECT_FALSE(ImageManager::RenameFileFromDisk(inner, "Text.png", inner, "../Text.png"));
    EXPECT_TRUE(ImageManager::RenameFileFromDisk(inner, "Text.png", inner, "Old.png"));
    EXPECT_TRUE(ImageManager::DeleteFileFromDisk(inner, "Old.png"));
    // An empty folder also shows that the refused calls left nothing behind.
    EXPECT_TRUE(Files::List(inner).empty());
}

} // namespace
