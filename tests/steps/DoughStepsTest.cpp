#include "tests/support/PlayedStepsTest.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/transfer/SpoonTransferAnchor.h"
#include "cooking/transfer/TransferPlate.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/gestures/DragLimitedBehaviour.h"
#include "input/gestures/TouchController.h"
#include "recipes/run/Recipe.h"
#include "steps/blending/BlendRecipeStep.h"
#include "techniques/desserts/pie/FruitSpoonAndBowl.h"
#include "techniques/desserts/pie/MixedFruits.h"
#include "techniques/desserts/pie/SweetFruitPieShapeLoader.h"
#include "techniques/dough/RollableDough.h"
#include "techniques/dough/RollingController.h"
#include "techniques/dough/RollingPin.h"

using namespace Engine;

namespace {

class DoughStepsTest : public PlayedStepsTest {
protected:
    template <class T>
    static T& Make(const char* name, const char* folder = "RecipeItem") {
        return *RecipeAssetsLoader::LoadAssetItem<T>(name, folder);
    }
    static RollingController& StartRolling(RollingPin& pin) {
        auto& dough = Make<RollableDough>("Dough");
        auto& rolling = dough.GetObject().AddComponent<RollingController>();
        pin.GetTransform().SetPosition(dough.BottomRollingTarget());
        rolling.SetDessert(dough);
        rolling.SetRollingPin(pin);
        return rolling;
    }
    // How far the dough is after the pin has gone across it four times, in gestures of that length.
    static float Roll(float gesture) {
        auto& pin = Make<RollingPin>("RollingPin", "ApplianceTool");
        const RollingController& rolling = StartRolling(pin);
        for (const float way : {1.0f, -1.0f, 1.0f, -1.0f}) {
            for (float done = 0.0f; done < 320.0f; done += gesture) {
                pin.GetTransform().SetPosition(pin.GetTransform().GetPosition() + Vector3(0, way * gesture, 0));
                pin.GetTouchController().NotifyObservers(DragLimitedBehaviour::eDragEvent::MoveTowardTarget);
                pin.GetTouchController().NotifyObservers(DragLimitedBehaviour::eDragEvent::Pause);
            }
        }
        return rolling.RollingCompletion();
    }
};

TEST_F(DoughStepsTest, FewLongAndManyShortStrokesRollAlike) {
    const float inLongOnes = Roll(320.0f);
    EXPECT_GT(inLongOnes, 0.55f);
    EXPECT_LT(inLongOnes, 0.9f);
    EXPECT_NEAR(Roll(4.0f), inLongOnes, 0.01f);
}

TEST_F(DoughStepsTest, AStrokeThatEndsJustBeforeItsTargetIsOver) {
    const Transform& pin = Make<RollingPin>("RollingPin", "ApplianceTool").GetTransform();
    StartRolling(*pin.GetComponent<RollingPin>());
    const Vector2 bottom = pin.GetPosition().XY();
    Press(bottom);
    for (const float pause : {0.5f, 0.0f}) {                    // the next finger may come while the pin still moves
        for (const float height : {50.0f, 120.0f, 60.0f, 8.0f}) // up, and back before the top was reached
            Move(bottom + Vector2(0.0f, height));
        Lift();
        StepSeconds(pause);
        Press(bottom);
        for (const float height : {50.0f, 100.0f})
            Move(bottom + Vector2(0.0f, height));
        EXPECT_GT(pin.GetPosition().y, bottom.y + 90.0f) << pause;
    }
}

TEST_F(DoughStepsTest, AnItemOfTheWrongKindLeavesAWayOn) {
    WriteFlow("",
              R"(<action key="GO_TO_ROLLING_DOUGH_RECIPE_STEP" view="ROLL"/><view key="ROLL" name="RollingDoughStep"/>
        <action key="GO_TO_CUT_DOUGH_RECIPE_STEP" view="CUT"/><view key="CUT" name="CutDoughStep"/>
        <action key="GO_TO_BLEND_RECIPE_STEP" view="BLEND"/><view key="BLEND" name="BlendStep"/>)");
    const std::pair<const char*, const char*> cases[] = {
        {"<RollingDough><components><component name='Thing' tag='RollingObject'/></components>"
         "<Appliances><Appliance name='RollingPin'/></Appliances></RollingDough>",
         "'Thing' must be a RollableDough"},
        {"<CutDough><components><component name='Thing' tag='CuttingObject'/></components></CutDough>",
         "'Thing' must be a CuttableDough"},
        {"<Blend><Appliances><Appliance name='Whisk'/></Appliances></Blend>", "m_CurrentBlenderBase is null."}};
    for (const auto& [step, complaint] : cases) {
        Play("<Component name='Thing' templateName='Thing' type='RECIPE_ITEM'/>", std::string(step) + "<Cook/>");
        EXPECT_TRUE(std::ranges::any_of(TakeProblems(), [wanted = complaint](const std::string& line) {
            return line.find(wanted) != line.npos;
        })) << step;
        EXPECT_TRUE(Flow().CurrentView()->GetObject().FindBelow("Next")->IsActive()) << step;
        Flow().TriggerAction("GO_TO_MAIN_MENU");
        Settle();
    }
}

TEST_F(DoughStepsTest, ALidAndIceWaterAreWantedOnlyByTheWordTrue) {
    WriteContent("XML/Recipes/Test.xml", R"(<Recipe><steps><FoodProcessing/>
        <FoodProcessing hasLid=" True " autoFill="TRUE"/><FoodProcessing hasLid="none" autoFill="yes"/></steps></Recipe>)");
    const Recipe recipe("Test", "XML/Recipes/Test");
    ASSERT_EQ(recipe.NbRecipeSteps(), 3);
    for (const auto& [index, hasLid, autoFill] : {std::tuple(0, true, false), {1, true, true}, {2, false, false}}) {
        const auto& step = dynamic_cast<FoodProcessingRecipeStep&>(*recipe.GetRecipeStep(index));
        EXPECT_EQ(step.HasLid(), hasLid) << index;
        EXPECT_EQ(step.AutoFill(), autoFill) << index;
    }
}

TEST_F(DoughStepsTest, TheCutterBeginsWithTheSheetOnWhichItIsLetGo) {
    WriteFlow("", R"(<action key="GO_TO_CUT_DOUGH_RECIPE_STEP" view="CUT"/><view key="CUT" name="CutDoughStep"/>)");
    Play("<Component name='Sheet' templateName='Sheet' type='RECIPE_ITEM'/>"
         "<Component name='Heart' templateName='HeartCutter' type='APPLIANCE_TOOL'/>",
         "<CutDough><components><component name='Sheet' tag='CuttingObject'/><component name='Heart'/></components>"
         "</CutDough><Cook/>");
    StepSeconds(2);
    const auto isCut = [](const char* sheet) {
        return Find("Sheet")->FindChild(sheet)->FindChild("Heart")->IsActive();
    };
    Press(PlaceOf("HeartCutter(Clone)"));
    Move(PlaceOf("Sheet(Clone)/Lid"));
    Move(PlaceOf("Sheet(Clone)/Bottom"));
    Lift();
    for (const bool isLidCut : {false, true}) {
        StepSeconds(3);
        const Vector2 raised = PlaceOf("HeartCutter(Clone)");
        if (!isLidCut) Drag(raised, raised - Vector2(0, 200));
        for (int taps = isLidCut ? 3 : 0; taps > 0; --taps, StepSeconds(0.4f))
            Tap(raised);
        StepSeconds(1);
        EXPECT_TRUE(isCut("Bottom"));
        EXPECT_EQ(isCut("Lid"), isLidCut);
    }
    StepSeconds(3);
    EXPECT_EQ(Top(), "COOK");
}

TEST_F(DoughStepsTest, NoFruitGetsMoreThanItsShareOfThePieces) {
    auto& fruits = *Make<RecipeItem>("FillingBowl", "Bowl").GetComponentInChildren<MixedFruits>(Inactive::Included);
    fruits.SetAvailableItemList({"Kiwi", "Pear"});
    const auto list = fruits.FruitList();
    const auto kiwis = std::ranges::count(list, "Kiwi"), pears = std::ranges::count(list, "Pear");
    EXPECT_EQ(size_t(kiwis + pears), list.size());
    EXPECT_LE(std::abs(kiwis - pears), 1);
}

TEST_F(DoughStepsTest, TheFirstFruitGivesTheJuiceItsColourUnlessABrightFlavourDoes) {
    Play("", "<Cook stepNickName='FruitCutting'/><Cook stepNickName='FlavorStep'/><Cook/>");
    auto& bowl = Make<Bowl>("FillingBowl", "Bowl");
    const Color withoutFruit = bowl.GetAverageTint();
    for (const char* fruit : {"Kiwi", "Persimmon"})
        Manager().CurrentRecipe()->GetRecipeStep("FruitCutting")->AddItem(fruit, 1);
    const Color green = bowl.GetAverageTint();
    EXPECT_GT(withoutFruit.r, withoutFruit.g);
    EXPECT_GT(green.g, green.r);
    Step();
    EXPECT_EQ(bowl.GetObject().FindBelow("JuiceLevel")->GetComponent<ZuvekSprite>()->GetColor().g, green.g);
    for (const char* flavor : {"Flavor_Cinnamon", "Flavor_Vanilla"})
        Manager().CurrentRecipe()->GetRecipeStep("FlavorStep")->AddItem(flavor, 1);
    EXPECT_EQ(bowl.GetAverageTint(), green);
    Manager().CurrentRecipe()->GetRecipeStep("FlavorStep")->AddItem("Flavor_Cherry", 1);
    EXPECT_GT(bowl.GetAverageTint().r, bowl.GetAverageTint().g);
    Manager().CurrentRecipe()->GetRecipeStep("FlavorStep")->ClearAddedItems();
    Manager().CurrentRecipe()->GetRecipeStep("FlavorStep")->AddItem("Flavor_Peppermint", 1);
    EXPECT_GT(bowl.GetAverageTint().b, bowl.GetAverageTint().r);
}

TEST_F(DoughStepsTest, ABowlThatIsFilledAgainIsScoopedFromItsTop) {
    auto& bowl = *Make<RecipeItem>("FruitSpoon").GetComponentInChildren<SpoonBowlFruits>(Inactive::Included);
    bowl.OnScoopAnimation();
    bowl.OnScoopAnimation();
    bowl.Reset();
    bowl.OnScoopAnimation();
    EXPECT_FALSE(bowl.GetObject().FindChild("Layer1")->IsActive());
    EXPECT_TRUE(bowl.GetObject().FindChild("Layer2")->IsActive());
}

TEST_F(DoughStepsTest, FruitFallsWhereThePieIsEmptyBelowTheSpoon) {
    auto& pie = Make<TransferPlate>("PiePlate");
    for (const auto& [over, filled] :
         {std::pair{"NearLeft", "NearLeft"}, {"FarLeft", "FarLeft"}, {"FarLeft", "NearLeft"}}) {
        if (over != std::string_view(filled)) pie.GetCurrentAnchor()->OnDraggingZoneReached();
        const auto* spot = pie.IsToolInDraggingZone(pie.GetObject().FindChild(over)->GetTransform().GetPosition());
        ASSERT_TRUE(spot);
        EXPECT_EQ(spot->GetObject().GetName(), filled);
    }
}

// Nothing else names these templates: their paths are put together.
TEST_F(DoughStepsTest, EachShapeHasAllItsStages) {
    for (const std::string shape : {"Circle", "Heart", "Strawberry"}) {
        Manager().PersistentParameters().Set("DoughCutoutShape", shape);
        for (const auto& [name, folder] : {std::pair{"PiePlate", "RecipeItem"},
                                           {"RawPie", "RecipeItem"},
                                           {"OvenPie", "RecipeItem"},
                                           {"SweetFruitPie", "Dessert"}}) {
            for (auto* loader :
                 Make<RecipeItem>(name, folder).GetComponentsInChildren<SweetFruitPieShapeLoader>(Inactive::Included)) {
                loader->LoadFromRecipeStepParameters();
                EXPECT_TRUE(loader->GetComponentInChildren<SweetFruitPieShape>(Inactive::Included)) << shape << name;
            }
        }
    }
}

} // namespace
