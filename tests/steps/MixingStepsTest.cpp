#include "tests/support/KitchenTest.h"

#include "config/ConfigurationManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/mixtures/DynamicMixture.h"
#include "cooking/mixtures/ScalableMixture.h"
#include "cooking/mixtures/Volume.h"
#include "cooking/tools/MixingTool.h"
#include "cooking/tools/MixingToolController.h"
#include "cooking/transfer/BowlAndSpoon.h"
#include "cooking/transfer/BowlTransferController.h"
#include "cooking/transfer/BowlTransferRecipeStep.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/desserts/DonutMold.h"
#include "tests/support/Ear.h"

using namespace Engine;
using enum BakingEnums::eIngredientUnit;

namespace {

// The game's own screens, bowls and tools. A step before the one under test lets the case fill the bowls.
class MixingStepsTest : public KitchenTest {
protected:
    MixingStepsTest() {
        m_Loop.Add(std::make_unique<Input>());
        WriteFlow("", R"(<action key="GO_TO_MIXING_RECIPE_STEP" view="MIX"/><view key="MIX" name="MixingStep"/>
            <action key="GO_TO_BOWL_TRANSFER_RECIPE_STEP" view="POUR" reload="true"/><view key="POUR" name="BowlTransferStep"/>
            <action key="GO_TO_SPOON_TRANSFER_RECIPE_STEP" view="SPOON"/><view key="SPOON" name="SpoonTransferStep"/>)");
    }
    static Bowl& GetBowl(const char* name) { return *Find(name)->GetComponent<Bowl>(); }
    static void Put(const char* bowl, const char* id, float quantity, BakingEnums::eIngredientUnit unit) {
        Manager().AddIngredientToRecipe(id, quantity, unit);
        GetBowl(bowl).AddIngredient(id, quantity, false);
    }
    static Vector2 PlaceOf(const char* path) { return Scenes::FindObject(path)->GetTransform().GetPosition().XY(); }
    static Vector2 ToPixels(Vector2 place) {
        return CameraManager::Instance().MainCamera()->WorldToScreen({place, 0.0f}).XY();
    }
    void Press(Vector2 place) {
        InputFeed::PressFinger(0, ToPixels(place));
        Step();
    }
    void Move(Vector2 place) {
        InputFeed::MoveFinger(0, ToPixels(place));
        Step();
    }
    void Lift() {
        InputFeed::LiftFinger(0);
        Step();
    }
    void Drag(Vector2 from, Vector2 to) {
        Press(from);
        Move(to);
        Lift();
    }
    void GoHome() {
        Flow().TriggerAction("PAUSE");
        Settle();
        Answer("STEP_NAVIGATION_KEY", "QUIT_STEP");
        StepSeconds(1);
    }
    static int StepIndex() { return Manager().GetCurrentRecipeStep()->StepIndex(); }
};

class StirringTest : public MixingStepsTest {
protected:
    StirringTest() {
        // The fixture's tools are stand-ins.
        for (const std::string kind : {"MixingTool", "AutomaticMixingTool"})
            WriteContent("Templates/GameScene/ApplianceTool/" + kind + ".template",
                         "<Use template='Templates/GameScene/Mixing/Tool'><" + kind +
                             " touchableObject='Handle' toolSprite='Picture' fadingStartAnchor='Handle' "
                             "mixingOffset='0 90 -14' offSetFromBorder='115'/></Use>");
    }
    // Until the tool begins to slide in.
    void Open(const std::string& bowl, const std::string& tool = "MixingTool") {
        const std::string uses = "<components><component name='Bowl'/></components>";
        Play("<Component name='Bowl' templateName='" + bowl + "' type='BOWL'/>",
             "<Cook>" + uses + "</Cook><Cook>" + uses + "</Cook><Mixing>" + uses + "<Appliances><Appliance name='" +
                 tool + "'/></Appliances></Mixing><Cook/>");
        Put("Bowl", "Flour", 2, CUP);
        Put("Bowl", "Egg", 1, UNIT);
        Finish();
        Finish();
    }
    void Grab() {
        StepSeconds(3);
        m_Middle = Tool().GetTransform().GetPosition().XY();
        m_Angle = 0.0f;
        Press(PlaceOf("Handle"));
        Turn(0);
    }
    // On a circle far wider than the bowl, which the tool must not leave.
    void Turn(float turns) {
        const int steps = int(std::abs(turns) * 12);
        for (int i = 0; i <= steps; ++i) {
            if (i > 0) m_Angle += std::copysign(Pi / 6, turns);
            Move(m_Middle + Vector2(std::cos(m_Angle), std::sin(m_Angle)) * 260.0f);
        }
    }
    static MixingTool& Tool() { return *Scenes::FindFirst<MixingTool>(); }

    Vector2 m_Middle;
    float m_Angle = 0.0f;
};

TEST_F(StirringTest, TenTurnsEitherWayFinishTheBatterWhenTheFingerLetsGo) {
    Open("BatterBowl");
    Grab();
    Turn(5);
    EXPECT_NE(Tool().GetObject().FindBelow("Drops")->GetComponent<ParticleSystem>()->GetStartColor(), Color::White);
    Turn(-4.5f);
    EXPECT_NEAR(Tool().MixedRatio(), 0.95f, 0.02f);
    EXPECT_LT(Distance(PlaceOf("Handle"), m_Middle), 150.0f);
    Lift();
    StepSeconds(1);
    EXPECT_EQ(Top(), "MIX");

    Press(PlaceOf("Handle"));
    Turn(10); // far too many, in a bowl that forgives it
    EXPECT_EQ(Top(), "MIX");
    Lift();
    Settle();
    EXPECT_EQ(StepIndex(), 3);
    EXPECT_FALSE(Scenes::FindFirst<MixingTool>());
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(StirringTest, TheElectricMixerCountsEachTurnOneAndAHalf) {
    Open("BatterBowl", "AutomaticMixingTool");
    Grab();
    const float before = Tool().TotalAngle();
    Turn(4);
    EXPECT_NEAR(Tool().TotalAngle() - before, 6 * 360.0f, 40.0f);
}

TEST_F(StirringTest, AToolThatComesToARestingFingerDoesNotLeapWhenItStirs) {
    for (const char* tool : {"MixingTool", "AutomaticMixingTool"}) {
        SCOPED_TRACE(tool);
        Open("BatterBowl", tool);
        StepSeconds(3);
        const Vector2 finger = PlaceOf("Handle") + Vector2(90, 20);
        const Transform& handle = Scenes::FindObject("Handle")->GetTransform();
        Press(finger);
        StepSeconds(1);
        const Vector2 place = handle.GetPosition().XY();
        const float tilt = handle.GetLocalAngles().z;
        Move(finger + Vector2(1, 0));
        EXPECT_LT(Distance(handle.GetPosition().XY(), place), 2.0f);
        EXPECT_NEAR(std::remainder(handle.GetLocalAngles().z - tilt, 360.0f), 0.0f, 1.0f);
        Lift();
        GoHome();
    }
}

TEST_F(StirringTest, SixteenTurnsBlowTheBowlUpAndItIsWholeAgainEachTime) {
    Open("BurstingBowl");
    Bowl& bowl = GetBowl("Bowl");
    const Transform& heap = bowl.GetComponent<MixingToolController>()->GetScalableMixture()->PowderVolume()->Level();
    const SpecialIngredient& egg = *bowl.GetBowlContentController()->GetLastAddedSpecialIngredient("Egg");
    const Vector3 place = bowl.GetTransform().GetPosition(), heapSize = heap.GetLocalScale();
    Ear ear;
    bowl.GetComponent<MixingToolController>()->RegisterObserver(ear);
    for (int attempt = 1; attempt <= 2; ++attempt) {
        Grab();
        Turn(15);
        EXPECT_NE(bowl.GetTransform().GetPosition(), place);
        EXPECT_LT(heap.GetLocalScale().x, heapSize.x);
        EXPECT_EQ(ear.Count(eMixingEvent::MixingExplosion), attempt - 1);
        Turn(1.5f);
        Lift();
        StepSeconds(5);
        EXPECT_EQ(ear.Count(eMixingEvent::MixingExplosion), attempt);
        EXPECT_EQ(ear.Count(eMixingEvent::MixingToolReady), attempt + 1);
        EXPECT_EQ(Tool().TotalAngle(), 0.0f);
        EXPECT_EQ(bowl.GetTransform().GetPosition(), place);
        EXPECT_NEAR(heap.GetLocalScale().x, heapSize.x, 0.001f);
        EXPECT_EQ(egg.MixedRatio(), 0.0f);
    }
    Grab();
    Turn(11);
    Lift();
    Settle();
    EXPECT_EQ(StepIndex(), 3);
}

TEST_F(StirringTest, HomeClosesTheScreenWhereverTheToolIs) {
    const auto waitFor = [&](float seconds) { return [=, this] { StepSeconds(seconds); }; };
    const std::pair<const char*, std::function<void()>> moments[] = {{"sliding in", waitFor(0)},
                                                                     {"over the rim", waitFor(0.7f)},
                                                                     {"going down", waitFor(1.4f)},
                                                                     {"in the bowl", waitFor(3)},
                                                                     {"just before the bowl is whole again", [&] {
                                                                          Grab();
                                                                          Turn(16.5f);
                                                                          Lift();
                                                                          StepSeconds(2.6f);
                                                                      }}};
    for (const auto& [moment, reach] : moments) {
        Open("BurstingBowl");
        reach();
        GoHome();
        EXPECT_EQ(Top(), "MAIN_MENU") << moment;
        EXPECT_FALSE(Scenes::FindFirst<MixingTool>()) << moment;
        EXPECT_EQ(TakeProblems(), std::vector<std::string>()) << moment;
    }
}

TEST_F(StirringTest, AnglesFromAfarThatMakeNoSenseAreReplaced) {
    WriteContent("Configs/Configurations.json",
                 R"({"MixingCompletionAngle": 0, "ManualMixingExtraAngleForExplosion": 720})");
    ConfigurationManager::Instance().Initialize();
    Open("BatterBowl");
    EXPECT_EQ(Tool().DegreesAmountCompletion(), 3600.0f);
    EXPECT_EQ(Tool().ExtraDegreesForExplosion(), 720.0f);
}

TEST_F(StirringTest, AToolOfTheWrongKindLeavesAWayOn) {
    Open("BatterBowl", "Spoon");
    EXPECT_EQ(TakeProblems().size(), 1u);
    EXPECT_TRUE(Scenes::FindObject("Next")->IsActive());
}

class PouringTest : public MixingStepsTest {
protected:
    static constexpr const char* Both =
        "<components><component name='Jug' tag='BowlFrom'/><component name='Dish' tag='BowlTo'/></components>";

    // The jug holds 500 millilitres of milk, 250 of juice and two drops of red.
    void Open(std::initializer_list<std::string> transfers, const std::string& dish = "Dish") {
        std::string steps = std::string("<Cook>") + Both + "</Cook>";
        for (const std::string& attributes : transfers)
            steps += "<BowlTransfer showCheckmarkOnSuccess='true' " + attributes + ">" + Both + "</BowlTransfer>";
        Play("<Component name='Jug' templateName='Jug' type='BOWL'/><Component name='Dish' templateName='" + dish +
                 "' type='BOWL'/>",
             steps + "<Cook>" + Both + "</Cook><Cook/>");
        Put("Jug", "Milk", 2, CUP);
        Put("Jug", "Juice", 1, CUP);
        Manager().AddIngredientToRecipe("FoodColoringRed", 2, DROP);
        GetBowl("Jug").AddFoodColoring("FoodColoringRed", 2);
        Finish();
    }
    void CarryOver() {
        Drag(PlaceOf("Jug(Clone)"), PlaceOf("JugPlace"));
        StepSeconds(1);
    }
    // Until the step is over.
    void Pour(const std::vector<float>& frameTimes = {1 / 60.0f}) {
        const int step = StepIndex();
        InputFeed::Tilt(-1);
        for (size_t frame = 0; StepIndex() == step && frame < 900; ++frame)
            m_Loop.Step(frameTimes[frame % frameTimes.size()]);
        InputFeed::Tilt(0);
        Settle();
        StepSeconds(2);
    }
    static float Amount(const char* bowl, const char* id) {
        const float* amount = GetBowl(bowl).CurrentIngredientsInBowl().Find(id);
        return amount ? *amount : 0.0f;
    }
};

TEST_F(PouringTest, WhatIsMovedAndWhatIsLeftMakeTheStartWhateverTheFrames) {
    const struct {
        float share;
        std::vector<float> frameTimes;
    } cases[] = {{0.5f, {1 / 60.0f}}, {0.5f, {1 / 15.0f}}, {1.0f, {1 / 60.0f}}, {1.0f, {0.01f, 0.2f, 0.03f}}};
    for (const auto& [share, frameTimes] : cases) {
        SCOPED_TRACE(Text::Format("{0} at {1}", share, frameTimes[0]));
        Open({Text::Format("transferPercentage='{0}'", share)});
        CarryOver();
        Pour(frameTimes);
        EXPECT_EQ(StepIndex(), 2); // and not the one after it
        for (const auto& [id, start] : {std::pair{"Milk", 500.0f}, {"Juice", 250.0f}}) {
            EXPECT_NEAR(Amount("Dish", id), start * share, 1.0f);
            EXPECT_NEAR(Amount("Dish", id) + Amount("Jug", id), start, 0.01f);
        }
        EXPECT_EQ(*GetBowl("Dish").FoodColoringIngredients().Find("FoodColoringRed"), 2.0f);
        EXPECT_FALSE(GetBowl("Jug").GetBowlTransferController()->IsActive());
        GoHome();
        EXPECT_EQ(TakeProblems(), std::vector<std::string>());
    }
}

TEST_F(PouringTest, TheDishShowsNothingUntilTheStreamArrivesAndAllInTheEnd) {
    Open({""});
    CarryOver();
    const auto level = [] { return GetBowl("Dish").GetBowlTransferController()->GetMixture()->CurrentMixtureRatio(); };
    InputFeed::Tilt(-1);
    for (int frame = 0; frame < 300 && Amount("Dish", "Milk") == 0.0f; ++frame)
        m_Loop.Step(1 / 60.0f);
    StepSeconds(0.2f);
    EXPECT_GT(Amount("Dish", "Milk"), 0.0f);
    EXPECT_EQ(level(), 0.0f);
    Pour();
    EXPECT_NEAR(level(), 1.0f, 0.01f);
}

TEST_F(PouringTest, ATappedJugHopsHomeAndTheThirdTapCarriesItOver) {
    Open({""});
    const Vector2 home = PlaceOf("Jug(Clone)");
    for (int tap = 1; tap <= 3; ++tap) {
        EXPECT_LT(Distance(PlaceOf("Jug(Clone)"), home), 0.01f);
        Press(home);
        Lift();
        StepSeconds(1);
    }
    Pour();
    EXPECT_GT(Amount("Dish", "Milk"), 0.0f);
}

TEST_F(PouringTest, AJugThatStaysPoursThirdAfterThird) {
    Open({"transferPercentage='0.33'", "transferPercentage='0.67' moveToPouringAnchor='true'",
          "moveToPouringAnchor='true' bowlToBeforeFill='0.5' bowlToAfterFill='0.7'"});
    CarryOver();
    for (const float milk : {165.0f, 335.0f, 500.0f}) {
        Pour();
        EXPECT_NEAR(Amount("Dish", "Milk"), milk, 1.0f);
    }
    EXPECT_EQ(StepIndex(), 4);
    EXPECT_EQ(GetBowl("Dish").GetBowlTransferController()->GetMixture()->LiquidFullRatio(), 0.7f);
}

TEST_F(PouringTest, AButtonCarriesTheJugOverInPlaceOfTheFinger) {
    WriteContent("Scenes/ByButton.scene", R"(<Use template="Templates/Recipes/StepBaseWide" name="ByButton">
        <BowlTransferStepView nextButton="Next" sceneSetups="Counter" transferButton="Go"/>
        <Object name="Go" position="0 200 0"><BoxCollider size="90 90 0"/><UIButton/></Object>
        <Object name="Counter"><BowlTransferSceneSetup bowlFromAnchor="From" bowlToAnchor="To"/>
          <Object name="To" position="-110 -215 40"/><Object name="From" position="290 -160 30"/></Object></Use>)");
    WriteFlow("", "<action key='GO_TO_BOWL_TRANSFER_RECIPE_STEP' view='POUR'/><view key='POUR' name='ByButton'/>");
    Open({""});
    const Vector2 home = PlaceOf("Jug(Clone)");
    CarryOver();
    EXPECT_LT(Distance(PlaceOf("Jug(Clone)"), home), 0.01f);
    Press(PlaceOf("Go"));
    Lift();
    StepSeconds(1);
    EXPECT_FALSE(Scenes::FindObject("Go"));
    Pour();
    EXPECT_EQ(StepIndex(), 2);
    EXPECT_NEAR(Amount("Dish", "Milk"), 500.0f, 0.1f);
}

TEST_F(PouringTest, AJugDroppedBesideTheDishGoesHome) {
    Open({""});
    const Vector3 home = Find("Jug")->GetTransform().GetPosition();
    Drag(home.XY(), {400, 100});
    StepSeconds(1);
    EXPECT_LT(Distance(Find("Jug")->GetTransform().GetPosition(), home), 0.01f);
    CarryOver();
    Pour();
    EXPECT_EQ(StepIndex(), 2);
}

TEST_F(PouringTest, GoingBackInTheMidstOfPouringGivesEverythingBack) {
    Open({""});
    CarryOver();
    InputFeed::Tilt(-1);
    StepSeconds(1.5f);
    ASSERT_GT(Amount("Dish", "Milk"), 50.0f);
    Flow().TriggerAction("PAUSE");
    Settle();
    Answer("STEP_NAVIGATION_KEY", "PREVIOUS_STEP");
    EXPECT_EQ(StepIndex(), 0);
    EXPECT_NEAR(Amount("Jug", "Milk"), 500.0f, 0.01f);
    EXPECT_EQ(Amount("Dish", "Milk"), 0.0f);
    EXPECT_FALSE(GetBowl("Dish").FoodColoringIngredients().Has("FoodColoringRed"));
}

TEST_F(PouringTest, ADestinationWithoutAPlaceForTheJugIsNamedAndTheStepStillEnds) {
    WriteContent("Templates/GameScene/Bowl/Bare.template",
                 R"(<Object name="Bare"><Bowl/><BowlContentController bowlContents="Content"/><BowlTransferController/>
        <Object name="Content"><DynamicSolidMixture refPath="-9 9, -9 0" facingPath="9 9, 9 0"/></Object></Object>)");
    Open({""}, "Bare");
    Drag(PlaceOf("Jug(Clone)"), PlaceOf("Bare(Clone)") + Vector2(0, 150));
    StepSeconds(1);
    Pour();
    EXPECT_EQ(StepIndex(), 2);
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(MixingStepsTest, ThreeSpoonfulsFillThreeWellsAndNoneTwice) {
    const std::string both = "<components><component name='Tin' tag='ReceiverObject'/><component name='Giver' "
                             "tag='GiverObject'/></components>";
    Play("<Component name='Tin' templateName='Mould' type='RECIPE_ITEM'/>"
         "<Component name='Giver' templateName='BatterSpoon' type='RECIPE_ITEM'/>",
         "<SpoonTransfer>" + both + "</SpoonTransfer><Cook>" + both + "</Cook><Cook/>");
    Ear ear;
    Find("Giver")->GetComponent<BowlAndSpoon>()->RegisterObserver(ear);
    auto& mould = *Find("Tin")->GetComponent<DonutMold>();
    const auto placeOf = [&](const char* well) {
        return mould.GetObject().FindChild(well)->GetTransform().GetPosition().XY();
    };
    const auto countRings = [&] {
        return std::ranges::count_if(std::array{"Left", "Right", "Back"}, [&](const char* well) {
            return mould.GetObject().FindChild(well)->FindBelow("Ring")->IsActive();
        });
    };
    StepSeconds(2);
    const Vector2 home = PlaceOf("Spoon");
    Press(home);
    Move(placeOf("Right")); // is only on the way
    Move(placeOf("Left"));
    Lift();
    StepSeconds(1);
    Drag(home, mould.GetTransform().GetPosition().XY()); // between the wells, while the spoon still tips
    StepSeconds(8);
    EXPECT_EQ(countRings(), 2);
    EXPECT_FALSE(mould.GetObject().FindChild("Right")->FindBelow("Ring")->IsActive());
    EXPECT_EQ(Top(), "SPOON");
    EXPECT_LT(Distance(PlaceOf("Spoon"), home), 0.01f);
    Drag(home, placeOf("Left"));
    StepSeconds(0.3f);
    Press(home); // and waits there until the spoon is back: the first tap
    StepSeconds(3);
    EXPECT_EQ(mould.GetNumberOfRecipientsUnfilled(), 1);
    Lift();
    StepSeconds(1);
    for (int tap = 2; tap <= 3; ++tap) { // the last well by taps alone
        EXPECT_EQ(countRings(), 2);
        Press(home);
        Lift();
        StepSeconds(1);
    }
    StepSeconds(3);
    EXPECT_EQ(countRings(), 3);
    EXPECT_EQ(ear.Count(BowlAndSpoon::eObjectEvent::DRAG_RELEASE_OUTSIDE_TARGET_ZONE), 1);
    EXPECT_EQ(ear.Count(BowlAndSpoon::eObjectEvent::SEQUENCE_FINISHED), 1);
    EXPECT_EQ(StepIndex(), 1);

    // In the oven they stand still at the baking's progress, also at its very end.
    const auto& crust = *mould.GetObject().FindBelow("Baked")->GetComponent<ZuvekSprite>();
    for (const auto& [progress, alpha] : {std::pair{0.0f, 0.0f}, {1.0f, 1.0f}, {0.3f, 0.0f}}) {
        mould.OnBaking(progress);
        StepSeconds(1);
        EXPECT_EQ(crust.GetColor().a, alpha) << progress;
    }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

} // namespace
