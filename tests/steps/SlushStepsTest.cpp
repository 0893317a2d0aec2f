#include "tests/support/PlayedStepsTest.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/device/Window.h"
#include "graphics/effects/CustomLineRenderer.h"
#include "input/touch/TouchManager.h"
#include "techniques/slush/SlushBowl.h"
#include "techniques/slush/SlushCanvas.h"
#include "techniques/slush/SlushLineController.h"
#include "techniques/slush/SlushMachineBowl.h"
#include "techniques/slush/SlushMachineController.h"
#include "techniques/slush/SlushMixture.h"
#include "tests/support/Bands.h"
#include "tests/support/Ear.h"

using namespace Engine;

namespace {

constexpr const char* Components = R"(<Component name="Jug" templateName="Jug" type="BOWL"/>
    <Component name="SlushMachineBowl" templateName="SlushMachineBowl" type="BOWL"/>
    <Component name="SlushGlass" templateName="Glass_1" type="BOWL"/>
    <Component name="IceTray" templateName="IceTray" type="RECIPE_ITEM"/>)";

// The game's own screens, machine and glass.
class SlushStepsTest : public PlayedStepsTest {
protected:
    SlushStepsTest() {
        std::string flow;
        for (const auto& [key, scene] : {std::pair("SLUSH_BOWL_TRANSFER", "SlushBowlTransferStep"),
                                         {"SLUSH_ADD_INGREDIENTS", "SlushAddIngredientsStep"},
                                         {"SLUSH_POURING", "SlushPouringStep"},
                                         {"FREEZE", "FreezeStep"}})
            flow += Text::Format(
                "<action key='GO_TO_{0}_RECIPE_STEP' view='{0}' reload='true'/><view key='{0}' name='{1}'/>", key,
                scene);
        WriteFlow("", flow);
    }
    void StartPouring() {
        const std::string both =
            "<components><component name='SlushGlass'/><component name='SlushMachineBowl'/></components>";
        Play(Components,
             "<SlushPouring>" + both +
                 "</SlushPouring><Cook><components><component name='SlushGlass'/></components></Cook><Cook/>");
    }
    void Hold(int finger, const std::string& tank) {
        InputFeed::PressFinger(finger, ToPixels(PlaceOf(("PlayableMachine/" + tank).c_str())));
        Step();
    }
    void LetGo(int finger) {
        InputFeed::LiftFinger(finger);
        Step();
    }
    static SlushMixture& Slush() { return dynamic_cast<SlushBowl&>(GetBowl("SlushGlass")).GetMixture(); }

    static std::string ReadBands() {
        const auto* canvas = Find("SlushGlass")->GetComponentInChildren<SlushCanvas>(Inactive::Included);
        return ::ReadBands(canvas->GetCanvasTexture()->ReadImage());
    }
};

TEST_F(SlushStepsTest, ThreeFillingsLandInThreeTanksAndThenTheFirstHasItsTurnAgain) {
    const std::string both = "<components><component name='Jug' tag='BowlFrom'/><component name='SlushMachineBowl' "
                             "tag='BowlTo'/></components>";
    std::string steps = "<Cook>" + both + "</Cook>";
    for (const char* share : {"0.2", "0.5", "1"})
        steps += Text::Format("<SlushBowlTransfer transferPercentage='{0}' exitDelay='1' "
                              "moveToPouringAnchor='true'>{1}</SlushBowlTransfer>",
                              share, both);
    Play(Components, steps + "<Cook>" + both + "</Cook><Cook/>");
    Manager().AddIngredientToRecipe("IceWater", 1000, BakingEnums::eIngredientUnit::ML);
    GetBowl("Jug").AddIngredient("IceWater", 1000, false);
    Finish();
    for (int step = 1; step <= 3; ++step) {
        ASSERT_EQ(StepIndex(), step);
        StepSeconds(1);
        Tap(PlaceOf("TiltButton"));
        for (int frames = 0; StepIndex() == step && frames < 600; ++frames)
            Step();
        Settle();
    }
    ASSERT_EQ(StepIndex(), 4);
    for (const auto& [tank, poured] : {std::pair("Cherry", 200.0f), {"Lemon", 300.0f}, {"Blueberry", 500.0f}}) {
        const Bowl& bowl = *Find("SlushMachineBowl")->FindChild(tank)->GetComponent<Bowl>();
        EXPECT_NEAR(bowl.GetCategoryCurrentQuantity(BakingEnums::eIngredientCategory::LIQUID), 1.8f * poured, 1.0f)
            << tank;
    }
    const auto& machine = dynamic_cast<SlushMachineBowl&>(GetBowl("SlushMachineBowl"));
    EXPECT_EQ(machine.GetSlushBowl().GetObject().GetName(), "Cherry");
    for (const char* tank : {"Blueberry", "Lemon"}) {
        Leave("PREVIOUS_STEP");
        EXPECT_EQ(machine.GetSlushBowl().GetObject().GetName(), tank);
        EXPECT_TRUE(machine.GetSlushBowl().CurrentIngredientsInBowl().IsEmpty());
        EXPECT_NEAR(machine.GetSlushBowl().GetTransform().GetLocalPosition().y,
                    machine.GetObject().FindChild("Cherry")->GetTransform().GetLocalPosition().y, 0.01f);
    }
}

TEST_F(SlushStepsTest, GoingBackTakesTheJuiceOutOfItsOwnTank) {
    const std::string machine = "<components><component name='SlushMachineBowl'/></components>";
    std::string steps = "<Cook>" + machine + "</Cook>";
    for (const char* tank : {"Cherry", "Lemon"})
        steps += Text::Format("<SlushAddIngredients>{0}<ingredients><ingredient name='{1}Juice'><quantity value='1' "
                              "type='CUP'/></ingredient></ingredients></SlushAddIngredients>",
                              machine, tank);
    Play(Components, steps + "<Cook>" + machine + "</Cook><Cook/>");
    const auto listTanks = [] {
        std::string juices;
        const auto& machine = dynamic_cast<SlushMachineBowl&>(GetBowl("SlushMachineBowl"));
        for (const std::string tank : {"Cherry", "Lemon", "Blueberry"}) {
            const Bowl& bowl = *machine.GetObject().FindChild(tank)->GetComponent<Bowl>();
            for (const auto& [id, millilitres] : bowl.CurrentIngredientsInBowl())
                juices += tank + ":" + id + " ";
        }
        return juices + machine.GetSlushBowl().GetObject().GetName();
    };
    Finish();
    for (const std::string tank : {"Cherry", "Lemon"}) {
        StepSeconds(1);
        Drag(PlaceOf((tank + "Juice(Clone)").c_str()), PlaceOf((tank + "/Zone").c_str()));
        InputFeed::Tilt(-1);
        StepSeconds(5);
        Settle();
    }
    ASSERT_EQ(StepIndex(), 3);
    EXPECT_EQ(listTanks(), "Cherry:CherryJuice Lemon:LemonJuice Blueberry");
    Leave("PREVIOUS_STEP");
    EXPECT_EQ(listTanks(), "Cherry:CherryJuice Lemon");
    Leave("PREVIOUS_STEP");
    EXPECT_EQ(listTanks(), "Cherry");
}

TEST_F(SlushStepsTest, TheBandsAreTheColoursThatWerePouredAndStayWhileTheGlassIsDrunk) {
    Window window; // a canvas paints only with one
    Window::Options options;
    options.isHeadless = true;
    ASSERT_TRUE(window.Open(options));
    StartPouring();
    EXPECT_FALSE(Find("SlushMachineBowl"));
    Hold(0, "Cherry");
    StepSeconds(3);
    Hold(1, "Blueberry");
    Hold(2, "Lemon"); // a third tap gives nothing
    StepSeconds(3);
    for (int finger : {2, 1, 0})
        InputFeed::LiftFinger(finger);
    StepSeconds(2);
    Hold(0, "Lemon");
    StepSeconds(9);
    ASSERT_EQ(StepIndex(), 1);
    EXPECT_EQ(ReadBands(), "red purple yellow");

    for (float level = 1.0f; level > 0.0f; level -= 0.02f, Step())
        Slush().SetMixtureRatio(level);
    EXPECT_EQ(ReadBands(), "red purple yellow");
}

TEST_F(SlushStepsTest, ShortPressesFillTheGlassAndTheStepEndsOnce) {
    StartPouring();
    Ear ear;
    Scenes::FindObject("PlayableMachine")->GetComponent<SlushMachineController>()->RegisterObserver(ear);
    for (int presses = 0; Probes::Read("phase") != "Full"; ++presses) {
        ASSERT_LT(presses, 60);
        Hold(0, presses % 2 ? "Lemon" : "Blueberry");
        StepSeconds(0.3f);
        LetGo(0);
        StepSeconds(0.1f);
    }
    StepSeconds(1);
    EXPECT_EQ(StepIndex(), 0);
    StepSeconds(5);
    EXPECT_EQ(StepIndex(), 1);
    EXPECT_EQ(ear.Count(SlushMachineController::eSlushEvent::GlassFull), 1);
    EXPECT_EQ(Slush().CurrentMixtureRatio(), 1.0f);
}

TEST_F(SlushStepsTest, AGlassThatLooksFullAsksForNoMore) {
    StartPouring();
    Hold(0, "Cherry");
    while (Slush().CurrentMixtureRatio() < 0.75f)
        Step();
    LetGo(0);
    StepSeconds(3);
    ASSERT_EQ(Probes::Read("phase"), "Waiting");
    Hold(0, "Lemon");
    StepSeconds(1.5f);
    LetGo(0);
    StepSeconds(3);
    EXPECT_EQ(Probes::Read("phase"), "Full");
}

TEST_F(SlushStepsTest, ATapStaysOpenForWhoeverHoldsItLongest) {
    StartPouring();
    Hold(0, "Cherry");
    StepSeconds(TouchManager::LongestHold + 0.5f);
    Hold(1, "Cherry");
    LetGo(1);
    StepSeconds(1.5f);
    EXPECT_EQ(Probes::Read("phase"), "Pouring");
}

TEST_F(SlushStepsTest, NothingRunsDuringThePauseAndATouchThatIsTakenAwayClosesItsTap) {
    StartPouring();
    Hold(0, "Cherry");
    StepSeconds(3);
    const float level = Slush().CurrentMixtureRatio();
    PauseManager::Instance().Pause();
    TouchManager::Instance().CancelAllTouches();
    StepSeconds(3);
    EXPECT_EQ(Slush().CurrentMixtureRatio(), level);
    PauseManager::Instance().Resume();
    StepSeconds(15);
    EXPECT_NEAR(Slush().CurrentMixtureRatio(), 0.3f, 0.02f);
}

TEST_F(SlushStepsTest, AStreamTakesItsTimeHoweverManyCornersAFrameSpans) {
    std::string points, names;
    for (int i = 0; i <= 60; ++i) {
        points += Text::Format("<Object name='P{0}' position='{0} {1} 0'/>", i, i % 2);
        names += Text::Format(i ? ", P{0}" : "P{0}", i);
    }
    WriteContent("Tube.template",
                 "<Object name='Tube'><SlushLineController lineTemplate='Templates/GameScene/Slush/Line' "
                 "movingLineParent='Tube' lineTime='0.4' linePoints='" +
                     names + "'/>" + points + "</Object>");
    auto& tube = *Resources::Load<Template>("Tube")->Make().GetComponent<SlushLineController>();
    Ear ear(
        [](const Value& told) { return told == Value(SlushLineController::eLineEvent::STARTED) ? "head" : "tail"; });
    tube.RegisterObserver(ear);
    tube.StartLine();
    Step(12);
    tube.StopLine(false);
    Step(11);
    EXPECT_EQ(ear.Take(), "");
    Step(4);
    EXPECT_EQ(ear.Take(), "head");
    Step(12);
    EXPECT_EQ(ear.Take(), "tail");
    EXPECT_FALSE(tube.GetComponentInChildren<CustomLineRenderer>(Inactive::Included));
}

TEST_F(SlushStepsTest, AFreezerIsWonOnlyByLettingGoInsideItsWindow) {
    const struct {
        const char* freezer;
        float seconds;
        const char* phase;
    } cases[] = {{"Freezer", 1.9f, "Normal"},         {"Freezer", 2.1f, "Finished"},
                 {"Freezer", 2.9f, "Finished"},       {"Freezer", 3.1f, "Overfrozen"},
                 {"BlastFreezer", 1.0f, "Normal"},    {"BlastFreezer", 1.3f, "Finished"},
                 {"BlastFreezer", 1.8f, "Overfrozen"}};
    for (const auto& [freezer, seconds, phase] : cases) {
        Play(Components, Text::Format("<Freeze><components><component name='IceTray' tag='TargetItem'/></components>"
                                      "<Appliances><Appliance name='{0}'/></Appliances></Freeze><Cook/>",
                                      freezer));
        Press(PlaceOf((std::string(freezer) + "(Clone)/Button").c_str()));
        StepSeconds(seconds);
        Lift();
        Step(2);
        EXPECT_EQ(Probes::Read("phase"), phase) << freezer << " held for " << seconds;
        Leave("QUIT_STEP");
        StepSeconds(2);
    }
}

TEST_F(SlushStepsTest, ThePlainDrinkingScreenEmptiesAGlassThatFilledItselfAndFillsItAgain) {
    WriteContent("Scenes/Sipping.scene", R"(<Use template="Templates/Recipes/EatingBase" name="Sipping">
        <DrinkStepView nextButton="Next" sceneSetups="Table" canvas="Food" resetButton="Again"/>
        <Object name="Table"><EatSceneSetup dessertAnchor="Table"/></Object>
        <Use template="Templates/GameScene/Slush/Straw" name="Straw"/></Use>)");
    WriteFlow("", "<action key='GO_TO_DRINK_RECIPE_STEP' view='SIP'/><view key='SIP' name='Sipping'/>");
    const std::string glass = "<components><component name='SlushGlass' tag='EatableObject'/></components>";
    Play(Components, "<Cook>" + glass + "</Cook><Drink>" + glass + "</Drink><Cook>" + glass + "</Cook>");
    for (int frame = 0; frame < 300; ++frame)
        dynamic_cast<SlushBowl&>(GetBowl("SlushGlass")).Fill();
    EXPECT_NEAR(Slush().CurrentMixtureRatio(), 0.5f, 0.01f);
    Finish();
    StepSeconds(2);
    Press(PlaceOf("Straw/Tip"));
    StepSeconds(1);
    EXPECT_NEAR(Slush().CurrentMixtureRatio(), 0.15f, 0.02f);
    StepSeconds(4);
    Lift();
    EXPECT_TRUE(Probes::Has("drink", "Empty"));
    Tap(PlaceOf("Again"));
    StepSeconds(1);
    EXPECT_TRUE(Probes::Has("drink", "Full"));
    SceneObject& food = *GetBowl("SlushGlass").DecorativeAnchor();
    for (const char* way : {"NEXT_STEP", "PREVIOUS_STEP"}) {
        food.SetActive(false); // as when its photo stands in for it
        Press(PlaceOf("Straw/Tip"));
        StepSeconds(3);
        Lift();
        EXPECT_TRUE(Probes::Has("drink", "Empty"));
        Leave(way);
        EXPECT_NE(StepIndex(), 1);
        Leave(StepIndex() == 2 ? "PREVIOUS_STEP" : "NEXT_STEP");
        StepSeconds(2);
        EXPECT_TRUE(Probes::Has("drink", "Full")) << way;
        EXPECT_NEAR(Slush().CurrentMixtureRatio(), 0.5f, 0.01f) << way;
        EXPECT_TRUE(food.IsActive()) << way;
    }
}

} // namespace
