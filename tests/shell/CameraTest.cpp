#include "engine/graphics/renderers/Camera.h"
#include "RegisterGame.h"
#include "engine/graphics/device/Screen.h"
#include "shell/cameras/CameraManager.h"
#include "shell/cameras/SceneCameraSetup.h"
#include "shell/fitting/RepositionToResizeCam.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class CameraTest : public EngineTest {
protected:
    CameraTest() { RegisterGame(); }
};

TEST_F(CameraTest, ThePictureFitsEveryWindow) {
    struct Case {
        const char* aspect;
        int width, height;
        float seen, size;
        Rect viewport;
    };
    const char* game = R"(<CameraAspect screenSizeTallest="4 3" screenSizeWidest="20 9" fixedCameraWidth="1024"/>)";
    const char* wide = R"(<CameraAspect screenSizeTallest="4 3" screenSizeWidest="16 9"/>)";
    const char* high = R"(<CameraAspect screenSizeTallest="4 3" screenSizeWidest="16 9" fitTo="HEIGHT"/>)";
    const Case cases[] = {
        {game, 1024, 768, 4.0f / 3, 384, {0, 0, 1, 1}},
        {game, 1280, 720, 16.0f / 9, 288, {0, 0, 1, 1}},
        {game, 2100, 900, 20.0f / 9, -1, {0.0238f, 0, 0.9524f, 1}},
        {game, 1000, 1000, 4.0f / 3, 384, {0, 0.125f, 1, 0.75f}},
        {wide, 1600, 1000, 1.6f, 240, {0, 0, 1, 1}},
        {wide, 2000, 1000, 16.0f / 9, -1, {0.0556f, 0, 0.8889f, 1}},
        {wide, 1250, 1000, 4.0f / 3, 288, {0, 0.03125f, 1, 0.9375f}},
        {high, 2000, 1000, 16.0f / 9, -1, {0.0556f, 0, 0.8889f, 1}},
        {high, 1250, 1000, 4.0f / 3, 288, {0, 0.03125f, 1, 0.9375f}},
    };
    Camera& camera = SceneObject::Create("camera").AddComponent<Camera>();
    for (const Case& one : cases) {
        WriteContent("Templates/Cameras/CameraAspect.asset", one.aspect);
        Resources::ReleaseUnused();
        Screen::SetSize(one.width, one.height);
        camera.SetOrthographicSize(-1);
        CameraSizeCalculator calculator;
        calculator.CalculateAspect();
        calculator.ApplyAspect(camera);
        const std::string name = Text::Format("{0} at {1}x{2}", one.aspect, one.width, one.height);
        EXPECT_NEAR(camera.GetAspect(), one.seen, 1e-4f) << name;
        EXPECT_NEAR(camera.GetOrthographicSize(), one.size, 1e-3f) << name;
        EXPECT_NEAR(camera.GetViewport().x, one.viewport.x, 1e-4f) << name;
        EXPECT_NEAR(camera.GetViewport().y, one.viewport.y, 1e-4f) << name;
        EXPECT_NEAR(camera.GetViewport().width, one.viewport.width, 1e-4f) << name;
        EXPECT_NEAR(camera.GetViewport().height, one.viewport.height, 1e-4f) << name;
    }
}

TEST_F(CameraTest, AViewComesOnlyAsCloseAsTheScreenIsWide) {
    WriteContent("Templates/Cameras/SceneCameraSetup.asset", "<SceneCameraSetup sceneKeys='COOK' leastWidth='1120'/>");
    CameraManager::Instance().FitToView("COOK");
    for (const auto& [width, size] : {std::pair(1600, 320.0f), {1120, 350.0f}, {980, 384.0f}, {1600, 320.0f}}) {
        Screen::SetSize(width, 700);
        EXPECT_NEAR(CameraManager::Instance().MainCamera()->GetOrthographicSize(), size, 0.01f) << width;
    }
    Screen::SetSize(1024, 768);
    EXPECT_EQ(CameraManager::Instance().MainCamera()->GetOrthographicSize(), 384.0f);
}

TEST_F(CameraTest, ANewViewComesCloserGentlyAndTheNextIsNotDisturbed) {
    WriteContent("Templates/Cameras/SceneCameraSetup.asset", "<SceneCameraSetup sceneKeys='COOK' glideDuration='1'/>");
    Screen::SetSize(1600, 720);
    CameraManager& cameras = CameraManager::Instance();
    const auto getSize = [&] { return cameras.MainCamera()->GetOrthographicSize(); };
    for (const bool isLeftEarly : {true, false}) {
        cameras.GlideToView("MENU");
        EXPECT_EQ(getSize(), 384.0f);
        cameras.GlideToView("COOK");
        StepSeconds(0.5f);
        EXPECT_NEAR(getSize(), 352.0f, 5.0f);
        if (isLeftEarly) cameras.GlideToView("MENU");
        StepSeconds(1.0f);
        EXPECT_EQ(getSize(), isLeftEarly ? 384.0f : 320.0f);
    }
    Screen::SetSize(1024, 768);
}

TEST_F(CameraTest, ViewsComeCloserAndTheWindowMayChange) {
    WriteContent("Templates/Cameras/SceneCameraSetup.asset", "<SceneCameraSetup sceneKeys='COOK'/>");
    Screen::SetSize(1024, 768);
    CameraManager& cameras = CameraManager::Instance();
    ASSERT_TRUE(cameras.MainCamera() && cameras.GUICamera());
    SceneObject& corner = SceneObject::Create("corner");
    corner.GetTransform().SetLocalPosition({400, -300, 0});
    corner.AddComponent<RepositionToResizeCam>();

    cameras.CameraSetup()->RefreshCamerasForScene("COOK");
    EXPECT_EQ(cameras.MainCamera()->GetOrthographicSize(), 384.0f) << "4:3 keeps its size";
    EXPECT_EQ(corner.GetTransform().GetLocalPosition(), Vector3(400, -300, 0));
    Screen::SetSize(1366, 768);
    cameras.CameraSetup()->RefreshCamerasForScene("COOK");
    EXPECT_EQ(cameras.GUICamera()->GetOrthographicSize(), 320.0f);
    cameras.CameraSetup()->RefreshCamerasForScene("MENU");
    EXPECT_EQ(cameras.GUICamera()->GetOrthographicSize(), 384.0f);
    EXPECT_NEAR(corner.GetTransform().GetLocalPosition().x, 533.59f, 0.01f);
    EXPECT_NEAR(corner.GetTransform().GetLocalPosition().y, -300.0f, 0.01f);

    Camera& other = SceneObject::Create("other").AddComponent<Camera>();
    cameras.RegisterCamera("MainCamera", other, true);
    EXPECT_EQ(TakeProblems().size(), 1u);
    cameras.SetAllCamerasEnabled(false, {"GUICamera"});
    EXPECT_FALSE(cameras.MainCamera()->IsEnabled());
    EXPECT_TRUE(cameras.GUICamera()->IsEnabled() && other.IsEnabled());
}

} // namespace
