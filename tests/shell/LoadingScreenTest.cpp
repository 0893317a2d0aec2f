/*
 * Shows and hides loading screens and checks when they call back, how long they count as busy and
 * what they do to cameras. One kind plays clips, the other keeps the last picture while cameras
 * are switched off. Time moves only by the steps a test takes, so the moments can be worked out
 * from the length of the clips. The last tests look at real pixels and at the curtain the game
 * itself uses.
 */
#include "RegisterGame.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/Animation.h"
#include "engine/data/Template.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "shell/flow/AnimatedLoadingScreen.h"
#include "shell/flow/ScreenBufferLoadingScreen.h"
#include "tests/engine/graphics/GraphicsTest.h"

using namespace Engine;

namespace {

struct Caller : Object {
    void Hear() { ++heard; }
    int heard = 0;
};

// All three clips last half a second, which the times in the tests are built on.
class LoadingScreenTest : public EngineTest {
protected:
    LoadingScreenTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<Animation>());
        for (const char* clip : {"Start", "Cycle", "End"})
            WriteContent("Clips/" + std::string(clip) + ".clip",
                         "<Clip length='0.5'><Object position='0: 0 0; 0.5: 9 0'/></Clip>");
    }
    // Loads the scene in place of all others, so the screen returned by an earlier call is gone
    // after the next one. The two steps give the scene time to load.
    LoadingScreen& Make(const std::string& clips) {
        WriteContent("Scenes/Curtain.scene", "<Object name='Curtain'><AnimatedLoadingScreen/>" + clips + "</Object>");
        Scenes::Load("Curtain", LoadMode::Single);
        Step(2);
        return *Scenes::FindObject("Curtain")->GetComponent<LoadingScreen>();
    }
    // They count over the whole test, also when it makes several screens.
    Caller m_Shown, m_Hidden;
};

TEST_F(LoadingScreenTest, TheCurtainStaysForAWholeRound) {
    LoadingScreen& curtain =
        Make("<ClipPlayer clips='Clips/Start, Clips/Cycle, Clips/End' playsAutomatically='false'/>");
    // Start runs from 0 to 0.5. At 0.4 the screen is still busy, at 0.6 it is shown and Cycle has
    // begun.
    curtain.Show({&m_Shown, &Caller::Hear}, {});
    StepSeconds(0.4f);
    EXPECT_TRUE(curtain.IsBusy());
    StepSeconds(0.2f);
    EXPECT_FALSE(curtain.IsBusy());
    EXPECT_EQ(m_Shown.heard, 1);
    // Hide is called at 0.6, but Cycle runs on to 1.0 and End then takes until 1.5. At 1.4 nothing
    // may be heard yet, at 1.7 it is over.
    curtain.Hide({&m_Hidden, &Caller::Hear});
    StepSeconds(0.8f);
    EXPECT_EQ(m_Hidden.heard, 0) << "half a round, then its end";
    StepSeconds(0.3f);
    EXPECT_EQ(m_Hidden.heard, 1);
    EXPECT_FALSE(curtain.IsBusy() || curtain.GetObject().IsActive());
}

TEST_F(LoadingScreenTest, MissingClipsNeverHoldTheGame) {
    // One screen has no player at all, the other a player without clips. Neither gets a frame, so
    // the callbacks have to come within Show and Hide themselves: two rounds with two calls each
    // make 4.
    for (const char* clips : {"", "<ClipPlayer/>"}) {
        LoadingScreen& curtain = Make(clips);
        curtain.Show({&m_Shown, &Caller::Hear}, {});
        EXPECT_FALSE(curtain.IsBusy()) << clips;
        curtain.Hide({&m_Hidden, &Caller::Hear});
        EXPECT_FALSE(curtain.IsBusy()) << clips;
    }
    EXPECT_EQ(m_Shown.heard + m_Hidden.heard, 4);
}

TEST_F(LoadingScreenTest, AFrozenPictureGivesTheCamerasBack) {
    Camera &on = SceneObject::Create("on").AddComponent<Camera>(),
           &off = SceneObject::Create("off").AddComponent<Camera>();
    // A camera that was off before shows that Hide brings back only those the screen has switched
    // off.
    off.SetEnabled(false);
    auto& screen = SceneObject::Create("screen").AddComponent<ScreenBufferLoadingScreen>();
    screen.Show({&m_Shown, &Caller::Hear}, {});
    EXPECT_TRUE(screen.IsBusy() && on.IsEnabled()) << "one more frame is drawn";
    // The extra frame is needed to have a picture to keep. Only after it may the camera go off.
    Step(2);
    EXPECT_FALSE(screen.IsBusy() || on.IsEnabled());
    screen.Hide({});
    EXPECT_TRUE(on.IsEnabled());
    EXPECT_FALSE(off.IsEnabled());
}

class FrozenPictureTest : public GraphicsTest {
protected:
    FrozenPictureTest() { RegisterGame(); }
    // A frame is drawn first, so the pixel belongs to the current state and not to the last one.
    Color Look() {
        Step();
        return Picture::Get()->ReadImage().GetPixel(32, 32);
    }
};

TEST_F(FrozenPictureTest, ThePictureStaysWhicheverWayItIsKept) {
    // The number is the difference allowed in red. Zero also demands an equal colour, and anything
    // above zero demands a different one, so the last case fails if its format is ignored.
    const std::pair<std::string, float> cases[] = {{"mode='CAMERA'", 0.0f},
                                                   {"mode='RENDER_TEXTURE'", 0.0f},
                                                   {"mode='RENDER_TEXTURE' textureFormat='OpaqueColor'", 0.02f}};
    for (const auto& [settings, loss] : cases) {
        WriteContent("Scenes/Frozen.scene", "<Object name='Frozen'><ScreenBufferLoadingScreen textureSize='64 64' " +
                                                settings + "/></Object>");
        Scenes::Load("Frozen", LoadMode::Single);
        Camera& camera = AddCamera();
        // This grey must be a value the third format can't hold exactly, otherwise that case would
        // see no loss.
        camera.SetBackgroundColor({0.5f, 0.5f, 0.5f});
        const Color before = Look();
        auto& screen = *Scenes::FindObject("Frozen")->GetComponent<LoadingScreen>();
        screen.Show({}, {});
        // Two frames let the screen take its picture and switch the camera off before the
        // background changes.
        Step();
        Step();
        // White would show at once if the camera still drew. The frozen grey proves that it
        // doesn't, and white must return after Hide.
        camera.SetBackgroundColor(Color::White);
        const Color frozen = Look();
        EXPECT_NEAR(frozen.r, before.r, loss) << settings;
        EXPECT_EQ(frozen == before, loss == 0.0f) << settings;
        screen.Hide({});
        EXPECT_EQ(Look(), Color::White) << settings;
        // The next round adds a camera of its own, and this one must not draw alongside it.
        DestroyNow(&camera.GetObject());
    }
}

TEST_F(LoadingScreenTest, TheCurtainClosesWhollyOnASlowDevice) {
    // With a frame of 1/4 second the animation can step past the end of its clip. The left half
    // still has to stop exactly at its last place, 4, and not at the last moment that was drawn
    // before the end. Even the shortest frame gives 20 / 20 = 1 second.
    for (const float frame : {1.0f / 20, 1.0f / 12, 1.0f / 4}) {
        SceneObject& curtain = Resources::Load<Template>("Templates/Shell/LoadingScreen")->Make();
        curtain.GetComponent<LoadingScreen>()->Show({}, {});
        for (int i = 0; i < 20; ++i)
            m_Loop.Step(frame);
        EXPECT_FLOAT_EQ(curtain.FindBelow("Left")->GetTransform().GetPosition().x, 4.0f) << frame;
    }
}

} // namespace
