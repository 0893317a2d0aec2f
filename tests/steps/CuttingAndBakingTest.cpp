#include "tests/support/KitchenTest.h"

#include "cooking/bowls/Bowl.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Template.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/trays/TraySources.h"
#include "shell/services/IAdvertisements.h"
#include "steps/cutting/IngredientCuttingStepView.h"
#include "techniques/cutting/SlicingSequence.h"
#include "techniques/ovens/BakingConventionnalTimerHandle.h"
#include "techniques/ovens/IBakingItem.h"

using namespace Engine;

namespace {

class BoardWithoutTray : public IngredientCuttingStepView {
public:
    static void Describe(Class<BoardWithoutTray>& type) { type.Base<IngredientCuttingStepView>(); }
    using IngredientCuttingStepView::CreateCuttableIngredient;
};

class Loaf : public RecipeItem, public IBakingItem {
public:
    void Reset() override { Note("in"); }
    void OnBaking(float) override {}
    void OnBaked() override { Note("baked"); }
    Vector3 ScaleInOven() const override { return {1, 1, 1}; }
};

class NotedAds : public Object, public IAdvertisements {
public:
    void PreloadAdvertisement(std::string_view location) override { Note("load:" + std::string(location)); }
    void ShowAdvertisement(std::string_view location, float, std::string_view) override {
        Note("show:" + std::string(location));
    }
};

class CuttingAndBakingTest : public KitchenTest {
protected:
    CuttingAndBakingTest() {
        ClassRegistry registry;
        registry.Add<BoardWithoutTray>("BoardWithoutTray");
        registry.Add<Loaf>("Loaf");
        WriteContent("Templates/GameScene/RecipeItem/Loaf.template", "<Object name='Loaf'><Loaf/></Object>");
        WriteContent("Templates/GameScene/Bowl/Pot.template", R"(<Object name="Pot">
            <Bowl/><BowlContentController bowlContents="Pot"/><BowlContent/></Object>)");
        for (const std::string fruit : {"Kiwi", "Pear"}) {
            WriteContent("Templates/GameScene/SpecialIngredient/" + fruit + ".template",
                         "<Object name='Piece'><SpecialIngredient/></Object>");
        }
        WriteContent("XML/Knives.xml",
                     R"(<flow><view key="MAIN_MENU" name="Menu"/><action key="GO_TO_MAIN_MENU" view="MAIN_MENU"/>
            <action key="PAUSE" view="PAUSE" popup="true"/><view key="PAUSE" name="Pause"/><action key="CLOSE"/>
            <action key="GO_TO_COOK_RECIPE_STEP" view="COOK"/><view key="COOK" name="Cook"/>
            <action key="GO_TO_INGREDIENT_CUTTING_RECIPE_STEP" view="BOARD"/><view key="BOARD" name="Board"/>
            <action key="GO_TO_BAKING_CONVENTIONNAL_RECIPE_STEP" view="OVEN"/><view key="OVEN" name="BakingConventionnalStep"/></flow>)");
        Flow().Initialize("XML/Knives", "MAIN_MENU");
        Flow().Launch();
        Step(5);
    }
    // The further to the left the board lies, the longer it takes to leave; the bowl has about 700 units to come.
    void PlayBoard(const std::string& attributes, bool hasBowl, int boardX = 0) {
        WriteContent("Scenes/Board.scene", Text::Format(R"(<Object name="Board"><StepItemPositionner/>
            <BoardWithoutTray nextButton="Next" sceneSetups="Setup" displayVOAnimation="false"/>
            <Object name="Next"><BoxCollider size="9 9 0"/><UIButton uiButtonID="100"/></Object>
            <Object name="Setup">
              <IngredientCuttingSceneSetup cuttingBoard="Wood" ingredientAnchor="Wood" cuttingBoardAnchor="Place" bowlAnchor="Setup" toolAnchor="Setup"/>
              <Object name="Wood" active="false"><RecipeItem/></Object><Object name="Place" position="{0} 0 0"/>
            </Object></Object>)",
                                                        boardX));
        const std::string bowl = hasBowl ? "<components><component name='Pot'/></components>" : "";
        Play("<Component name='Pot' templateName='Pot' type='BOWL'/>",
             "<IngredientCutting stepNickName='Cut' " + attributes + ">" + bowl +
                 "<Appliances><Appliance name='Knife'/></Appliances></IngredientCutting><Cook>" + bowl + "</Cook>");
    }
    void Cut(const char* fruit) {
        dynamic_cast<BoardWithoutTray&>(*Flow().CurrentView()).CreateCuttableIngredient(fruit);
        StepSeconds(0.5f);
        FindOnScreen<SlicingSequence>()->NotifyObservers(SlicingSequence::eSlicingEvent::SEQUENCE_FINISHED);
        StepSeconds(15.0f);
    }
    void PlayOven(const std::string& item) {
        Play("<Component name='Food' templateName='" + item + "' type='RECIPE_ITEM'/>",
             "<BakingConventionnal><components><component name='Food' tag='BakingObject'/></components>"
             "<Appliances><Appliance name='Oven'/></Appliances>"
             "<VoiceOvers><OutroVoiceOver><VoiceOver path='Baking_Doughnuts_Done'/></OutroVoiceOver></VoiceOvers>"
             "</BakingConventionnal><Cook/>");
    }
    template <class T>
    static T* FindOnScreen() {
        return Flow().CurrentView()->GetComponentInChildren<T>(Inactive::Included);
    }
    static SceneObject& FindOnScreen(const char* name) { return *Flow().CurrentView()->GetObject().FindBelow(name); }
};

TEST_F(CuttingAndBakingTest, EachFruitCountsOnceAndLeavesACleanBoardWhicheverSlidesFaster) {
    const struct {
        std::string attributes;
        bool hasBowl;
        int boardX;
    } cases[] = {{"", true, 400},
                 {"", true, -3000},
                 {"willDrop='false'", true, 0},
                 {"willDrop='false'", false, 0},
                 {"willDrop='false' willSlide='true'", true, 0},
                 {"willDrop='false' willSlide='true'", false, 0}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.attributes + (one.hasBowl ? " bowl " : " ") + std::to_string(one.boardX));
        PlayBoard("maxNumberOfIngredientToAdd='3' minNumberOfIngredientToAdd='3' " + one.attributes, one.hasBowl,
                  one.boardX);
        for (const char* fruit : {"Pear", "Kiwi", "Kiwi"}) {
            ASSERT_EQ(Top(), "BOARD");
            EXPECT_FALSE(FindOnScreen<SlicingSequence>());
            EXPECT_FALSE(FindOnScreen("Next").IsActive());
            Cut(fruit);
        }
        ASSERT_EQ(Top(), "COOK");
        EXPECT_EQ(*Manager().GetPreviousRecipeStep()->AddedItems().Find("Kiwi"), 2.0f);
        if (one.hasBowl) EXPECT_EQ(*Find("Pot")->GetComponent<Bowl>()->CurrentIngredientsInBowl().Find("Kiwi"), 100.0f);
        Finish();
    }
}

TEST_F(CuttingAndBakingTest, LaterTraysKnowWhatWasCutEvenIfItWasNotAdded) {
    PlayBoard(
        "willDrop='false' addIngredientsToStep='false' minNumberOfIngredientToAdd='2' maxNumberOfIngredientToAdd='4'",
        false);
    for (const char* fruit : {"Pear", "Kiwi", "Pear"}) {
        Cut(fruit);
        EXPECT_TRUE(FindOnScreen("Next").IsActive());
    }
    EXPECT_TRUE(Manager().GetCurrentRecipeStep()->AddedItems().IsEmpty());
    EXPECT_EQ(CoreServices::Get<ITrayRecipe>()->GetCutIngredients("Cut"), (std::vector<std::string>{"Pear", "Kiwi"}));
    EXPECT_EQ(Manager().GetCurrentRecipeStep()->GetIngredientText(), "@INGREDIENT_PEAR, @INGREDIENT_KIWI");
    EXPECT_EQ(Manager().GetCurrentRecipeStep()->GetInstruction(), "") << "nobody has taken any of it";
    Manager().GetNextRecipeStep()->AddItem("Kiwi", 1);
    EXPECT_EQ(Manager().GetCurrentRecipeStep()->GetInstruction(), "@INGREDIENT_KIWI");
}

TEST_F(CuttingAndBakingTest, TheOvenBakesOnceStaysColdAndAsksForItsAdvertisementInTheEnd) {
    CoreServices::Set<IAdvertisements>(std::make_shared<NotedAds>());
    PlayOven("Loaf");
    StepSeconds(5.0f);
    EXPECT_EQ(Take(), "in load:InGame");
    FindOnScreen<BakingConventionnalTimerHandle>()->NotifyObservers(BakingConventionnalTimerHandle::events::TIMER_SET);
    StepSeconds(2.9f);
    EXPECT_EQ(Take(), "in");
    StepSeconds(0.2f);
    EXPECT_EQ(Take(), "baked");
    StepSeconds(1.6f);
    EXPECT_EQ(Take(), "show:InGame");
    EXPECT_EQ(FindOnScreen("Heat").GetComponent<ZuvekSprite>()->GetColor().a, 0.0f);
}

TEST_F(CuttingAndBakingTest, WhatCannotBeBakedIsNamedAndLeavesAWayOn) {
    PlayOven("Thing");
    const auto problems = TakeProblems();
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_NE(problems.front().find("Food"), std::string::npos);
    EXPECT_TRUE(FindOnScreen("Next").IsActive());
}

TEST_F(CuttingAndBakingTest, GoingBackToTheBoardTakesEveryFruitOutOfBowlAndRecipe) {
    PlayBoard("maxNumberOfIngredientToAdd='3' minNumberOfIngredientToAdd='3'", true);
    for (const char* fruit : {"Pear", "Kiwi", "Kiwi"})
        Cut(fruit);
    Flow().TriggerAction("PAUSE");
    Settle();
    Answer("STEP_NAVIGATION_KEY", "PREVIOUS_STEP");
    ASSERT_EQ(Top(), "BOARD");
    EXPECT_EQ(Find("Pot")->GetComponent<Bowl>()->CurrentIngredientsInBowl().Size(), 0u);
    EXPECT_EQ(Manager().GetRecipeCategoryMaxQuantity(BakingEnums::eIngredientCategory::SOLID), 0.0f);
    Cut("Pear");
    EXPECT_EQ(Top(), "BOARD") << "it counts from the start";
}

TEST_F(CuttingAndBakingTest, AnOvenKeepsItsTrayOnlyForTheRecipesThatItLists) {
    Play("", "<Cook/>");
    for (const auto& [list, isKept] : {std::pair{"Pie, Test", true}, {"Pie", false}}) {
        const std::string path = isKept ? "Templates/Listed" : "Templates/Unlisted";
        WriteContent(path + ".template",
                     Text::Format("<Object name='Oven'><Object name='Tray'/>"
                                  "<OvenTrayVisibilityComponent ovenTray='Tray' recipesToShowTray='{0}'/></Object>",
                                  list));
        EXPECT_EQ(Resources::Load<Template>(path)->Make().FindChild("Tray")->IsActive(), isKept) << list;
    }
}

} // namespace
