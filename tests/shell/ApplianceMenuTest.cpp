#include "shell/appliances/ApplianceMenu.h"

#include "RegisterGame.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/device/Texture.h"
#include "shell/appliances/ApplianceButton.h"
#include "shell/fitting/WorldSpaceMask.h"
#include "shell/flow/FlowManager.h"
#include "tests/engine/graphics/GraphicsTest.h"

#include <algorithm>

using namespace Engine;

namespace {

using Names = std::vector<std::string>;

class ApplianceMenuTest : public EngineTest {
protected:
    ApplianceMenuTest() {
        RegisterGame();
        WriteContent("Scenes/Step.scene", "<Object name='Step'><View/></Object>");
        WriteContent("Scenes/Chooser.scene", "<Object name='Chooser'><CustomApplianceMenu hint='Hand'/>"
                                             "<Object name='Hand'><ChoiceHintAnimation/></Object></Object>");
        for (const char* name : {"ApplianceButton", "ApplianceButtonEnhanced"})
            WriteContent(std::string("Templates/GameScene/ApplianceButton/") + name + ".template",
                         std::string("<Object name='") + name + "'><" + name + "/></Object>");
        WriteContent("XML/Steps/Flow.xml", R"(<flow><action key="OPEN_APPLIANCE_MENU" view="CHOOSER" popup="true"/>
            <view key="STEP" name="Step"/><view key="CHOOSER" name="Chooser"><action key="CLOSE"/></view></flow>)");
        Flow().Initialize("XML/Steps", "STEP");
        Flow().Launch();
        Step(5);
    }
    static FlowManager& Flow() { return FlowManager::Instance(); }
    std::vector<ApplianceButton*> Open(const Names& appliances) {
        EXPECT_TRUE(Flow().TriggerAction("OPEN_APPLIANCE_MENU", {{"ApplianceList", appliances}}));
        Step(5);
        return Flow().CurrentView()->GetComponentsInChildren<ApplianceButton>(Inactive::Included);
    }
};

TEST_F(ApplianceMenuTest, TheStepHearsWhichOfThreeToolsWasTapped) {
    const auto buttons = Open({"Whisk", "HandMixer", "Blender"});
    ASSERT_EQ(buttons.size(), 3u);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(buttons[i]->GetTransform().GetLocalPosition(), Vector3(200.0f * (i - 1), 0, 0));
        EXPECT_EQ(buttons[i]->GetObject().GetName(),
                  i == 0 ? "ApplianceButton(Clone)" : "ApplianceButtonEnhanced(Clone)");
    }
    const Transform& hand = Flow().CurrentView()->GetObject().FindChild("Hand")->GetTransform();
    EXPECT_EQ(hand.GetPosition(), buttons[0]->GetTransform().GetPosition()) << "no hand shows what can be chosen";
    TakeProblems(); // these buttons have no pictures
    Flow().OnAndroidBackButton();
    Step(5);
    EXPECT_EQ(Flow().CurrentView()->Key(), "CHOOSER") << "the step needs a tool";
    buttons[1]->OnButtonFire();
    Step(5);
    EXPECT_EQ(Flow().CurrentView()->Key(), "STEP");
    EXPECT_EQ(Flow().CurrentView()->GetParameter("SelectedAppliance"), Value("HandMixer"));
    EXPECT_EQ(TakeProblems(), Names());
}

TEST_F(ApplianceMenuTest, OneToolIsNoChoice) {
    EXPECT_TRUE(Open({"Whisk"}).empty());
    EXPECT_EQ(TakeProblems(), Names{"Appliance Menu shouldnt be loaded if the number of appliances is under 2"});
}

TEST_F(ApplianceMenuTest, ItSlidesInFromBelow) {
    WriteContent("Scenes/Chooser.scene", "<Object name='Chooser'><CustomApplianceMenu panel='.'/>"
                                         "<UIPanel hiddenPositionDiff='0 -230 0' hideOnStart='true'/></Object>");
    Open({"Whisk", "Blender"});
    const Transform& menu = Flow().CurrentView()->GetTransform();
    EXPECT_LT(menu.GetLocalPosition().y, -20.0f);
    Step(60);
    EXPECT_EQ(menu.GetLocalPosition().y, 0.0f);
    TakeProblems();
}

class MaskTest : public GraphicsTest {
protected:
    MaskTest() { RegisterGame(); }
    // Where red is seen, row by row from below.
    std::vector<std::string> Look() {
        Step();
        const Image image = Picture::Get()->ReadImage();
        std::vector<std::string> rows(64);
        for (int i = 0; i < 64 * 64; ++i)
            rows[i / 64] += image.GetPixels()[i * 4] > 127 ? '#' : '.';
        return rows;
    }
};

// An uneven mask over a larger sprite. Seen in a mirror the picture is the mirrored one, to the pixel.
TEST_F(MaskTest, AMaskCutsMirroredSpritesAsItCutsOthers) {
    AddCamera().SetBackgroundColor(Color::Black);
    SceneObject& group = SceneObject::Create("Group");
    SceneObject& anchor = SceneObject::Create("Anchor", &group);
    Image image(16, 16); // its upper right quarter is clear
    for (int i = 0; i < 16 * 16; ++i)
        image.SetPixel(i % 16, i / 16, i % 16 >= 8 && i / 16 >= 8 ? Color::Clear : Color::White);
    const auto mask = std::make_shared<Texture>(std::move(image));
    mask->SetFilter(TextureFilter::Nearest);

    auto& sprite = AddSquare({}, 1, MakeMaterial("Zuvek Studios/World Space Mask", {1, 0, 0, 1}));
    const auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices(std::vector<Vector3>{{-20, -20}, {-20, 20}, {20, 20}, {20, -20}});
    mesh->SetCoordinates(std::vector<Vector2>{{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    mesh->SetTriangles(std::vector<uint32_t>{0, 1, 2, 0, 2, 3});
    sprite.SetMesh(mesh);
    sprite.GetObject().SetParent(&group, Keep::Local);
    sprite.GetObject().AddComponent<WorldSpaceMaskApplianceIcons>().SetMask(&anchor.GetTransform(), mask);

    for (const float angle : {0.0f, 90.0f, 30.0f}) {
        anchor.GetTransform().SetLocalAngles({0, 0, angle});
        anchor.GetTransform().SetLocalPosition({4, 2, 0});
        group.GetTransform().SetLocalScale({1, 1, 1});
        auto seen = Look();
        if (angle == 0.0f) {
            EXPECT_EQ(seen[32 + 2 - 8], std::string(28, '.') + std::string(16, '#') + std::string(20, '.'));
            EXPECT_EQ(seen[32 + 2 + 7], std::string(28, '.') + std::string(8, '#') + std::string(28, '.'));
            EXPECT_EQ(seen[32 + 2 - 9], std::string(64, '.'));
            EXPECT_EQ(seen[32 + 2 + 8], std::string(64, '.'));
        }
        for (auto& row : seen)
            std::ranges::reverse(row);
        group.GetTransform().SetLocalScale({-1, 1, 1});
        EXPECT_EQ(Look(), seen) << angle;
        std::ranges::reverse(seen);
        group.GetTransform().SetLocalScale({-1, -1, 1});
        EXPECT_EQ(Look(), seen) << angle;
    }
}

} // namespace
