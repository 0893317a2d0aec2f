/*
 * Builds small objects from template text, each with one helper component beside a picture, and
 * checks what is seen or reported after some frames. Colours, fades and the grey view are judged
 * by reading pixels of the rendered picture; boxes, clips, sprites and the pool by their state.
 * Templates go through a common maker that also steps one frame, so components have started before
 * a test looks at them.
 */
#include "tests/engine/graphics/GraphicsTest.h"

#include "RegisterGame.h"
#include "core/loading/SceneObjectPool.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/Animation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Template.h"
#include "engine/developer/DeveloperOverlay.h"
#include "engine/graphics/device/Screen.h"
#include "graphics/animations/ZuvekAnimation.h"
#include "graphics/colour/DynamicColorRamp.h"
#include "graphics/effects/GrayscaleContrast.h"
#include "graphics/effects/ScalableBox.h"
#include "graphics/helpers/ShowFPS.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"

using namespace Engine;

namespace {

// The small components that a scene's author puts beside a picture.
class SceneHelpersTest : public GraphicsTest {
protected:
    SceneHelpersTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<Animation>());
        auto folders = Resources::GetFolders();
        folders.push_back("tests/data");
        Resources::SetFolders(folders);
    }
    // Holds every test here to reporting no problem. A test that provokes one has to take it
    // before it ends, or it fails at this point.
    ~SceneHelpersTest() override { EXPECT_EQ(TakeProblems(), std::vector<std::string>()); }

    SceneObject& Make(const std::string& text) {
        // The counter gives each template a path of its own, so several objects in one test don't
        // overwrite each other's text.
        const std::string path = Text::Format("Templates/Made{0}", ++m_Count);
        WriteContent(path + ".template", text);
        SceneObject& object = Resources::Load<Template>(path)->Make();
        Step();
        return object;
    }
    // A square that fills the picture, with this component beside it.
    SceneObject& MakeSquare(const std::string& shader, const std::string& component) {
        return Make("<Object name='Square' scale='64 64 1'><MeshRenderer><material shader='" + shader +
                    "'/></MeshRenderer>" + component + "</Object>");
    }
    int m_Count = 0;
};

TEST_F(SceneHelpersTest, WhatColoursAPictureIsSeen) {
    WriteContent("Ramps/Berry.asset", "<ColorRampResource><gradient><keys><Key time='0' color='#0000ff'/>"
                                      "<Key time='0.5' color='#ff0000'/></keys></gradient></ColorRampResource>");
    // With intensity 0.4 the channels that the main colour lacks come out as 0.4 * 255 = 102,
    // while red stays full. The last case starts with one shader and must be drawn with the other.
    const struct {
        const char *shader, *component, *seen;
    } cases[] = {
        {"Sprite", "<GrayScaleColorSetter mainColor='#ff0000'/>", "255 0 0 255"},
        {"Zuvek Studios/Icing", "<GrayScaleColorSetter mainColor='#ff0000' intensity='0.4'/>", "255 102 102 255"},
        {"Ramp", "<DynamicColorRamp resource='Ramps/Berry'/>", "255 0 0 255"},
        {"Ramp", "<ShaderSwitcher originalShaderName='Ramp' newShaderName='Sprite' mainColor='#00ff00'/>",
         "0 255 0 255"},
    };
    AddCamera();
    for (const auto& [shader, component, seen] : cases) {
        const Ref<SceneObject> square = &MakeSquare(shader, component);
        EXPECT_EQ(At(0, 0), seen) << component;
        // Removed at once, because the next square fills the same picture and would share it with
        // this one.
        DestroyNow(square.Get());
    }
    WriteContent("Noted.template", "<Object name='Noted'><Object name='Note'><EditorOnly/></Object></Object>");
    // Loads the template directly, since the fixture's maker would step a frame and hide whether
    // the child is gone before that.
    EXPECT_EQ(Resources::Load<Template>("Noted")->Make().CountChildren(), 0) << "before the first frame";
}

TEST_F(SceneHelpersTest, WhatIsSwitchedSoftlyFadesAndLeavesNothingBehind) {
    AddCamera();
    SceneObject& square = MakeSquare("Sprite", "<SoftSwitch/>");
    const auto wait = [&] {
        for (int i = 0; i < 15; ++i)
            Step();
    };
    wait();
    for (const bool isActive : {false, true}) {
        square.SetActive(isActive);
        // The brightness from which the fade sets out: white when switching off, black when
        // switching on.
        float before = isActive ? 0.0f : 1.0f;
        for (int i = 0; i < 10; ++i) {
            Step();
            const float now = Picture::Get()->ReadImage().GetPixel(32, 32).g;
            // Compares neighbouring frames. A hard switch would jump by 1, far beyond 0.15, and so
            // would a fade that began from the wrong end.
            EXPECT_NEAR(now, before, 0.15f) << i;
            before = now;
        }
        wait();
        EXPECT_EQ(At(0, 0), isActive ? "255 255 255 255" : "0 0 0 255");
        // The fade is drawn by a separate object of this name, which has to be gone once it is
        // over.
        EXPECT_FALSE(Scenes::FindObject("Afterimage"));
    }
    square.SetActive(false);
    Step();
    // The window doubles its width in mid-fade. The fading picture must cover the new width too,
    // so a pixel near the right edge has to match one near the left and still be bright.
    Screen::SetSize(128, 64);
    Step();
    const Image wider = Picture::Get()->ReadImage();
    EXPECT_GT(wider.GetPixel(120, 32).g, 0.3f);
    EXPECT_EQ(wider.GetPixel(120, 32), wider.GetPixel(8, 32)) << "a strip stands out";
}

TEST_F(SceneHelpersTest, TheGreyViewComesAndGoes) {
    AddCamera();
    AddSquare({}, 64, MakeMaterial("Sprite", {1, 0, 0}));
    GrayscaleContrastRendering::Toggle();
    Step();
    const Color grey = Picture::Get()->ReadImage().GetPixel(32, 32);
    // Equal channels alone would also fit black, hence the lower bound.
    EXPECT_TRUE(grey.r > 0.1f && grey.r == grey.g && grey.g == grey.b) << At(0, 0);
    // The switch is a static one, so this second call also leaves the view as it was found.
    GrayscaleContrastRendering::Toggle();
    Step();
    EXPECT_EQ(At(0, 0), "255 0 0 255");
}

TEST_F(SceneHelpersTest, ABoxGrowsByWholeTilesAndAPictureKeepsItsShape) {
    SceneObject& box = Make(R"(<Object name="Box">
        <ScalableBox leftPiece="Left" middlePiece="Middle" rightPiece="Right" expendAnchor="Middle/End"/>
        <Object name="Left" scale="40 20 1"><MeshRenderer><material shader="Sprite"/></MeshRenderer>
          <RendererRatioToUV/></Object>
        <Object name="Middle"><Object name="End" position="10 0"/>
          <Object name="Tile" scale="10 20 1"><MeshRenderer><material shader="Sprite"/></MeshRenderer></Object></Object>
        <Object name="Right" scale="40 20 1"><MeshRenderer/></Object></Object>)");
    // What exceeds 60 is rounded up to whole tiles of 10: 101 leaves 41, so five tiles and an
    // offset of 50; 100 leaves exactly four; 60 needs none. The order makes the box shrink as well
    // as grow.
    for (const auto& [content, end] : {std::pair(101.0f, 50.0f), {60.0f, 0.0f}, {100.0f, 40.0f}}) {
        box.GetComponent<ScalableBox>()->UpdateBoxSize(content);
        EXPECT_FLOAT_EQ(box.FindChild("Right")->GetTransform().GetPosition().x, end) << content;
    }
    // The piece is 40 wide and 20 high, so its texture is scaled by 20 / 40 in height.
    EXPECT_EQ(box.FindChild("Left")->GetComponent<Renderer>()->GetMaterial()->GetTextureScale(), Vector2(1, 0.5f));
}

TEST_F(SceneHelpersTest, AClipStandsInThePauseAndGoesOnAtItsOwnSpeed) {
    SceneObject& spinner =
        Make("<Object name='Spinner'><ClipPlayer clips='Clips/Developer/Spin'/><PausableAnimationComponent/></Object>");
    // Set before the pause, so resuming has to bring back this speed; at the normal speed of 1 the
    // turn in a second would be only half of the 180 degrees expected.
    spinner.GetComponent<ClipPlayer>()->GetCurrent()->SetSpeed(2.0f);
    const auto turnInASecond = [&] {
        const float before = spinner.GetTransform().GetLocalAngles().z;
        StepSeconds(1.0f);
        return spinner.GetTransform().GetLocalAngles().z - before;
    };
    PauseManager::Instance().Pause();
    EXPECT_EQ(turnInASecond(), 0.0f);
    PauseManager::Instance().Resume();
    EXPECT_NEAR(turnInASecond(), 180.0f, 4.0f);
}

TEST_F(SceneHelpersTest, SpritesAreChosenAndPlayedByName) {
    SceneObject& soft = Make(
        "<Object name='Soft'><ZuvekSprite atlasData='atlas/Sample' currentSprite='Leaf2'/><SpriteSelector/></Object>");
    // Number 2 is the picture "Soft", chosen by the object's name over the "Leaf2" in its
    // attribute.
    EXPECT_EQ(soft.GetComponent<ZuvekSprite>()->GetSpriteId(), 2);

    SceneObject& leaves = Make(R"(<Object name="Leaves"><ZuvekSpriteAnimationData><animationClips>
        <Item clipName="Fall" wrapMode="ONCE" FPS="10" loopIndexStart="1" numberOfFrameToIncrementBy="2"><clipFrames>
          <Item spriteAtlas="atlas/Sample" spriteName="Leaf2"/><Item spriteAtlas="atlas/Sample" spriteName="Leaf10"/>
        </clipFrames></Item></animationClips></ZuvekSpriteAnimationData>
        <ZuvekAnimatedSprite atlasData="atlas/Sample" animationData="Leaves"/><ZuvekAnimation/></Object>)");
    auto& animation = *leaves.GetComponent<ZuvekAnimation>();
    // Names are appended, so an end told twice would read "FallFall". Two frames at 10 a second
    // are over well within the half second.
    std::string ended;
    animation.m_OnAnimationEnd.Add({&animation, [&](const std::string& name) { ended += name; }});
    animation.Play();
    StepSeconds(0.5f);
    EXPECT_EQ(ended, "Fall");
}

TEST_F(SceneHelpersTest, TheDevelopersMarksAreDrawnAndThePoolTakesItsCommands) {
    auto overlay = std::make_unique<DeveloperOverlay>();
    // Must come before the overlay is moved into the loop, which leaves this pointer empty.
    overlay->SetShown(true);
    m_Loop.Add(std::move(overlay));
    Scenes::Load("PoolDemonstration", LoadMode::Additive);
    StepSeconds(0.7f);
    EXPECT_EQ(Scenes::FindFirst<ShowFPS>()->GetOutputText(), "60.00 fps 60.00 avg fps");
    SceneObject& top = *Scenes::FindObject("PoolDemonstration");
    const auto& pool = *top.GetComponent<SceneObjectPool>();
    // Follows the number of objects in use: five taken, one released leaves 4, returning five with
    // only four out ends at 0, and a release with none out stays at 0.
    for (const auto& [command, out] : {std::pair("GetFive", 5), {"Release", 4}, {"ReturnFive", 0}, {"Release", 0}}) {
        top.SendMessage(command, {});
        EXPECT_EQ(pool.CountActive(), out) << command;
    }

    // The reference turns false when its object is destroyed, so it can be asked safely
    // afterwards. The mark lives about a second: it is there after 0.9 and gone after 1.1.
    const Ref<SceneObject> mark = &Make("<Object name='Mark'><GizmoDot/></Object>");
    StepSeconds(0.9f);
    EXPECT_TRUE(mark);
    StepSeconds(0.2f);
    EXPECT_FALSE(mark);
}

} // namespace
