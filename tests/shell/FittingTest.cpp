/*
 * Loads small scenes from XML text and checks that the components for screen fitting, cameras,
 * clipping and the rating tag change the objects they name. Objects refer to each other by name
 * inside the scene text, so a renamed object has to be renamed in the attributes and in the
 * FindChild calls too. The last test does without a scene and sends a game event straight to a
 * component made by hand.
 */
#include "tests/gameui/SceneTest.h"

#include "RegisterGame.h"
#include "core/singletons/CoreServices.h"
#include "engine/canvas/Canvas.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/GameEvents.h"
#include "shell/services/ISettingsConfiguration.h"

using namespace Engine;

namespace {

class FittingTest : public SceneTest {
protected:
    FittingTest() { RegisterGame(); }
};

TEST_F(FittingTest, ObjectsAdaptToAWideScreen) {
    Screen::SetSize(1920, 1080);
    SceneObject& top = LoadScene(R"(<Object name="Top">
        <Object name="Lens"><Camera orthographicSize="300"/></Object>
        <Object name="Banner"><ScaleToResolution anchor="LEFT" scaleType="WIDTH_ONLY" cameraToUse="Lens"/></Object>
        <Object name="Sheet"><BoxCollider/><ResizeColliderToScreen colliderToResize="Sheet"/></Object>
        <ScaleToDevice><screenRatioTransforms>
          <Item screenRatio="iPad_4_3" objectsToToggleOff="Wide"/>
          <Item screenRatio="iPhone_16_9" objectsToToggleOn="Wide" objectsToToggleOff="Narrow"/>
        </screenRatioTransforms></ScaleToDevice>
        <Object name="Wide" active="false"/><Object name="Narrow"/></Object>)");
    // The stretch in x is the ratio of the screen divided by 4:3, so (1920 / 1080) / (4 / 3) = 4 /
    // 3. WIDTH_ONLY leaves y at 1.
    const Transform& banner = top.FindChild("Banner")->GetTransform();
    EXPECT_NEAR(banner.GetLocalScale().x, 4.0f / 3, 1e-4f);
    EXPECT_EQ(banner.GetLocalScale().y, 1.0f);
    EXPECT_NEAR(banner.GetLocalPosition().x, 100.0f, 0.01f);
    EXPECT_EQ(top.FindChild("Sheet")->GetComponent<BoxCollider>()->GetSize().XY(), Vector2(1920, 1080));
    // Wide starts inactive and Narrow active, so this passes only if the 16:9 item was applied.
    // The 4:3 item would have left both as they were.
    EXPECT_TRUE(top.FindChild("Wide")->IsActive());
    EXPECT_FALSE(top.FindChild("Narrow")->IsActive());
}

TEST_F(FittingTest, AScenesCameraIsKnownByNameWhileItIsThereAndACanvasFindsTheGamesOwn) {
    SceneObject& top = LoadScene(R"(<Object name="Top"><Camera/><ManagedCamera cameraName="Peephole"/>
        <Object name="Page"><Canvas/><ZuvekUICanvasSetup cameraToAttachTo="GUI"/></Object></Object>)");
    CameraManager& cameras = CameraManager::Instance();
    EXPECT_EQ(cameras.Item("Peephole"), top.GetComponent<Camera>());
    EXPECT_EQ(top.FindChild("Page")->GetComponent<Engine::Canvas>()->FindCamera(), cameras.GUICamera());
    // The name has to go together with the camera, or the manager would go on handing out a
    // destroyed one.
    DestroyNow(&top);
    EXPECT_FALSE(cameras.Item("Peephole"));
}

TEST_F(FittingTest, ContentIsCutAtTheHeightOfItsTopAsThatRises) {
    SceneObject& top = LoadScene(R"(<Object name="Top">
        <AdjustContentClipping updatableRenderers="Milk" mixtureTop="Level"/><Object name="Level"/>
        <Object name="Milk"><MeshRenderer><material shader="Zuvek Studios/Generic Clip Height Color"/></MeshRenderer>
        </Object></Object>)");
    top.FindChild("Level")->GetTransform().SetPosition({0, 70, 0});
    // The material is read after a frame has run, which gives the component its chance to pass on
    // the new height of Level.
    Step();
    EXPECT_EQ(top.FindChild("Milk")->GetComponent<Renderer>()->GetMaterial()->GetNumber("_PositionMax"), 70.0f);
}

struct Settings : Object, ISettingsConfiguration {
    bool ShowESRB() const override { return isShown; }
    Event<>& Updated() override { return updated; }
    bool isShown = true;
    Event<> updated;
};

TEST_F(FittingTest, TheRatingTagFollowsTheSettings) {
    const auto settings = std::make_shared<Settings>();
    // The service is set before the scene is loaded, so that it is there as soon as the tag asks
    // for it.
    CoreServices::Set<ISettingsConfiguration>(settings);
    SceneObject& tag =
        *LoadScene("<Object name='Top'><ESRBTag tag='Tag'/><Object name='Tag'/></Object>").FindChild("Tag");
    EXPECT_TRUE(tag.IsActive());
    settings->isShown = false;
    // Changing the flag tells nobody. The event is what makes the tag look at ShowESRB again.
    settings->updated.Raise();
    EXPECT_FALSE(tag.IsActive());
}

struct Guest : Component {
    // The method is described under the name of the event, since that name is what links the two.
    static void Describe(Class<Guest>& type) { type.Method("OnGameEventExample1", &Guest::Hear); }
    void Hear(GameEventArguments arguments) { heard += int(arguments.args.size()); }
    int heard = 0;
};

using GameEventsTest = EngineTest;

TEST_F(GameEventsTest, AMethodOfTheEventsNameIsCalledOnceForEachRegistration) {
    ClassRegistry().Add<Guest>("Guest");
    auto& guest = SceneObject::Create("Guest").AddComponent<Guest>();
    const GameEvent& event = GameEvent::OnGameEventExample1;
    GameEvents::Register(event, guest);
    GameEvents::Register(event, guest);
    GameEvents::Fire(event, nullptr, {1});
    // This takes back one of the two registrations. The first Fire adds 1 + 1 and the second adds
    // 1 for the registration that is left, which makes 3.
    GameEvents::Unregister(event, guest);
    GameEvents::Fire(event, nullptr, {1});
    EXPECT_EQ(guest.heard, 3);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

} // namespace
