#include "tests/support/PlayedStepsTest.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/mixtures/DynamicLiquidSolidMixture.h"
#include "cooking/mixtures/ScalableMixture.h"
#include "cooking/mixtures/Volume.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "input/scrolling/ItemContainer.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/BakingUtils.h"
#include "steps/ingredients/AddIngredientsStepView.h"

using namespace Engine;
using PropState = IngredientObject::eIngredientObjectState;

namespace {

struct Line {
    std::string id, quantity, unit;

    RecipeIngredient Amount() const { return {id, quantity, *BakingEnums::Parse<BakingEnums::eIngredientUnit>(unit)}; }
    float Millilitres() const {
        return BakingUtils::ConvertToMillimiters(id, Amount().Quantity(), Amount().QuantityUnit());
    }
};

// One of each kind of prop and of add animation.
const Line AllKinds[] = {{"Flour", "1 1/2", "CUP"},    {"BakingPowder", "1", "TEASPOON"},
                         {"Yeast", "2", "TEASPOON"},   {"Oil", "30", "ML"},
                         {"Honey", "1", "TEASPOON"},   {"Cherry", "1", "UNIT"},
                         {"Milk", "3/4", "CUP"},       {"Raspberry", "1", "UNIT"},
                         {"Chocolate", "1", "UNIT"},   {"Salt", "1", "TEASPOON"},
                         {"Butter", "1", "UNIT"},      {"Butter", "1/2", "CUP"},
                         {"Marshmallow", "1", "UNIT"}, {"Egg", "1", "UNIT"}};

const std::string UsesBowl = "<components><component name='Bowl'/></components>";

std::string ListOf(const std::vector<Line>& lines) {
    std::string text = UsesBowl + "<ingredients>";
    for (const Line& line : lines)
        text += Text::Format("<ingredient name='{0}'><quantity value='{1}' type='{2}'/></ingredient>", line.id,
                             line.quantity, line.unit);
    return text + "</ingredients>";
}

std::string Adding(const std::vector<Line>& lines) {
    return "<AddIngredients>" + ListOf(lines) + "</AddIngredients>";
}

std::string TrayOf(const std::vector<std::string>& ids) {
    std::string text = UsesBowl + "<Tray><ScrollData name='Tab' spriteAtlas='Ingredients'>";
    for (const std::string& id : ids)
        text += "<ScrollItem name='" + id + "'/>";
    return text + "</ScrollData></Tray>";
}

// The game's own screens, bowl and props. A plain step before and after keeps the bowl.
class IngredientStepsTest : public PlayedStepsTest {
protected:
    IngredientStepsTest() {
        std::string flow;
        for (const char* kind : {"AddIngredients", "AddDynamicIngredients", "AddFoodColoring", "ChooseIngredient"})
            flow += Text::Format(
                "<action key='GO_TO_{0}_RECIPE_STEP' view='{0}' reload='true'/><view key='{0}' name='{1}Step'/>",
                BakingEnums::AssetNameToEnum(kind), kind);
        WriteFlow("", flow);
    }
    void Open(const std::string& steps, const std::string& bowl = "BatterBowl") {
        InputFeed::Tilt(0);
        if (Manager().CurrentRecipe()) {
            Leave("QUIT_STEP");
            Manager().Dispose();
        }
        const std::string plain = "<Cook>" + UsesBowl + "</Cook>";
        Play("<Component name='Bowl' templateName='" + bowl + "' type='BOWL'/>", plain + steps + plain);
        Finish();
    }
    static IngredientObject* FindProp(const std::string& id) {
        const SceneObject* object = Scenes::FindObject(id + "(Clone)");
        return object ? object->GetComponent<IngredientObject>() : nullptr;
    }
    static Vector2 PlaceOfProp(const std::string& id) { return FindProp(id)->GetTransform().GetPosition().XY(); }
    void Carry(const std::string& id) { Drag(PlaceOfProp(id), PlaceOf("DraggingZone")); }
    void TapInTray(const std::string& id) {
        StepSeconds(2);
        for (const auto* cell : Flow().CurrentView()->GetComponentsInChildren<ItemContainer>(Inactive::LeftOut))
            if (cell->GetItemId() == id) {
                Tap(cell->GetTransform().GetPosition().XY());
                break;
            }
        StepSeconds(2);
    }
    // Taps and tilts in fits and starts, and pauses the game now and then, until the prop is done or time is up.
    void Fidget(const std::string& id, std::vector<double> frames = {1.0 / 30.0}, double seconds = 30.0) {
        const Ref<IngredientObject> prop = FindProp(id);
        double time = 0.0;
        for (size_t frame = 0; time < seconds && prop && prop->CurrentState() != PropState::NONE; ++frame) {
            InputFeed::Tilt(std::fmod(time, 1.5) < 0.9 ? -1.0f : 0.0f);
            if (frame % 8 == 0 && prop->IsActive()) InputFeed::PressFinger(0, ToPixels(PlaceOfProp(id)));
            if (frame % 8 == 2) InputFeed::LiftFinger(0);
            if (frame % 40 == 20) {
                PauseManager::Instance().Pause();
                const float before = InBowl(id);
                Step(5);
                EXPECT_EQ(InBowl(id), before) << "it flows during the pause";
                PauseManager::Instance().Resume();
            }
            m_Loop.Step(frames[frame % frames.size()]);
            time += frames[frame % frames.size()];
        }
        Lift();
    }
    static float InBowl(const std::string& id) {
        const float* millilitres = GetBowl("Bowl").CurrentIngredientsInBowl().Find(id);
        return millilitres ? *millilitres : 0.0f;
    }
    static float InTotals(const std::string& id) {
        const RecipeIngredient* total = Manager().CurrentRecipeIngredients().Find(id);
        return total ? total->Quantity() : 0.0f;
    }
    static float OnRecord(const std::string& id) {
        const float* added = Manager().CurrentRecipe()->GetRecipeStep(1)->AddedItems().Find(id);
        return added ? *added : 0.0f;
    }
    void ExpectSilence() {
        StepSeconds(1.5f);
        for (const char* tag : {"PouringLiquid", "TiltableIngredientPouring", "MeltingTiltable"})
            EXPECT_FALSE(AudioManager::Instance().IsLoopingSFXPlaying(tag)) << tag;
    }
};

TEST_F(IngredientStepsTest, FlourDroppedBesideTheBowlFliesHomeAndOnItHeapsUp) {
    Open(Adding({{"Flour", "2", "CUP"}, {"Sugar", "1/2", "CUP"}}));
    const Vector2 home = PlaceOfProp("Flour");
    Drag(home, {400, -300});
    EXPECT_FALSE(FindProp("Sugar")->IsActive()) << "one at a time";
    StepSeconds(1.5f);
    EXPECT_EQ(PlaceOfProp("Flour"), home);
    EXPECT_TRUE(FindProp("Sugar")->IsActive());
    EXPECT_EQ(InBowl("Flour"), 0.0f);

    const Volume& heap = *Find("Bowl")->GetComponentInChildren<ScalableMixture>(Inactive::LeftOut)->PowderVolume();
    Carry("Flour");
    StepSeconds(1);
    EXPECT_TRUE(heap.Ratio() > 0.1f && heap.Ratio() < 0.7f) << heap.Ratio();
    StepSeconds(2);
    EXPECT_NEAR(heap.Ratio(), 0.8f, 0.001f);
    EXPECT_EQ(StepIndex(), 1) << "the sugar is still to come";
}

TEST_F(IngredientStepsTest, ATappedPropHopsAndTheThirdTapCarriesItOver) {
    Open(Adding({{"Flour", "2", "CUP"}, {"Sugar", "1/2", "CUP"}}));
    const Vector2 home = PlaceOfProp("Sugar");
    for (int tap = 1; tap <= 2; ++tap) {
        Tap(home);
        Step(3);
        EXPECT_GT(PlaceOfProp("Sugar").y, home.y);
        StepSeconds(0.6f);
        EXPECT_EQ(PlaceOfProp("Sugar"), home);
        EXPECT_TRUE(FindProp("Flour")->IsActive());
    }
    Tap(home);
    StepSeconds(3);
    EXPECT_GT(InBowl("Sugar"), 0.0f);
}

TEST_F(IngredientStepsTest, InATallJarStreamsEndOnWhatIsInIt) {
    Open(Adding({{"Flour", "1", "CUP"}, {"Milk", "1", "CUP"}, {"Sugar", "1", "CUP"}}), "DoughJar");
    const auto& jar = *Find("Bowl")->GetComponentInChildren<DynamicLiquidSolidMixture>(Inactive::LeftOut);
    const auto heightOf = [](const char* path) { return Scenes::FindObject(path)->GetTransform().GetPosition().y; };

    Carry("Flour");
    const auto& flour = *FindProp("Flour")->GetComponentInChildren<ParticleSystem>(Inactive::LeftOut);
    for (int frame = 0; frame < 120 && !flour.IsPlaying(); ++frame)
        Step();
    StepSeconds(0.2f);
    EXPECT_EQ(InBowl("Flour"), 0.0f) << "it is still falling";
    StepSeconds(0.6f);
    EXPECT_GT(InBowl("Flour"), 0.0f);
    EXPECT_NEAR(heightOf("Flour(Clone)/Stream/Dust"), jar.GetSolidTopHeight(), 10.0f);
    StepSeconds(3);

    Carry("Milk");
    InputFeed::Tilt(-1);
    StepSeconds(2);
    EXPECT_NEAR(heightOf("Milk(Clone)/Stream/Splash"), jar.GetSolidTopHeight(), 10.0f);
}

TEST_F(IngredientStepsTest, EachPropAddsJustWhatTheRecipeSaysWhateverTheFrames) {
    const std::vector<double> paces[] = {{1.0 / 15}, {1.0 / 60}, {0.004, 0.3, 0.02, 0.11, 0.007}};
    for (const Line& line : AllKinds)
        for (const auto& frames : paces) {
            SCOPED_TRACE(Text::Format("{0} in {1}, frames from {2}", line.id, line.unit, frames.front()));
            Open(Adding({line}));
            Carry(line.id);
            Fidget(line.id, frames);
            Settle();
            EXPECT_EQ(StepIndex(), 2);
            EXPECT_NEAR(InBowl(line.id), line.Millilitres(), 0.01f);
            EXPECT_NEAR(OnRecord(line.id), line.Amount().Quantity(), 0.001f);
            EXPECT_EQ(InTotals(line.id), line.Amount().Quantity());
            ExpectSilence();
        }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(IngredientStepsTest, TheStepCanBeLeftAtAnyMomentAndNothingCountsTwice) {
    for (const Line& line : AllKinds)
        for (const double moment : {-1.0, 0.0, 0.5, 0.9, 1.3}) {
            SCOPED_TRACE(Text::Format("{0} in {1}, after {2} seconds", line.id, line.unit, moment));
            Open(Adding({line, {"Sugar", "1", "CUP"}}));
            if (moment < 0.0)
                Press(PlaceOfProp(line.id));
            else
                Carry(line.id);
            if (moment > 0.0) Fidget(line.id, {1.0 / 30.0}, moment);
            Leave("NEXT_STEP");
            Lift();
            ASSERT_EQ(StepIndex(), 2);
            EXPECT_LE(InBowl(line.id), line.Millilitres() + 0.01f);
            EXPECT_NEAR(InBowl(line.id) / line.Millilitres(), OnRecord(line.id) / line.Amount().Quantity(), 0.001f);
            EXPECT_EQ(InTotals(line.id), line.Amount().Quantity());
            EXPECT_FALSE(Scenes::FindObject("TiltButton"));
            ExpectSilence();
        }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(IngredientStepsTest, WhatThePlayerChoosesEntersTheTotalsOnceForEachProp) {
    Open("<AddDynamicIngredients numberToAdd='3' ingredientType='TEASPOON' ingredientQuantity='2'>" +
         TrayOf({"Milk", "Salt", "Yeast"}) + "</AddDynamicIngredients>");
    for (const char* id : {"Milk", "Salt", "Salt", "Yeast"}) {
        ASSERT_EQ(StepIndex(), 1);
        TapInTray(id);
        Carry(id);
        Fidget(id);
    }
    StepSeconds(3);
    EXPECT_EQ(StepIndex(), 2);
    for (const auto& [id, spoons] : {std::pair("Milk", 2.0f), {"Salt", 4.0f}, {"Yeast", 2.0f}}) {
        EXPECT_EQ(InTotals(id), spoons) << id;
        EXPECT_NEAR(InBowl(id), spoons * 24.93f, 0.01f) << id;
    }
    Leave("PREVIOUS_STEP");
    for (const char* id : {"Milk", "Salt", "Yeast"}) {
        EXPECT_EQ(InTotals(id), 0.0f) << id;
        EXPECT_EQ(InBowl(id), 0.0f) << id;
    }
}

TEST_F(IngredientStepsTest, TheFriendAsksFirstForAChoiceAndThenForTheBowl) {
    Open("<AddDynamicIngredients numberToAdd='2' ingredientType='TEASPOON'>" + TrayOf({"Milk", "Salt"}) +
         "<VoiceOvers><PromptVoiceOver key='Choose' promptTime='9'><VoiceOver path='A'/></PromptVoiceOver>"
         "<PromptVoiceOver key='ADDING' promptTime='9'><VoiceOver path='B'/></PromptVoiceOver></VoiceOvers>"
         "</AddDynamicIngredients>");
    const RecipeStep& step = *Manager().GetCurrentRecipeStep();
    for (const char* id : {"Milk", "Salt"}) {
        StepSeconds(2);
        EXPECT_EQ(step.CurrentPromptKey(), "Choose");
        TapInTray(id);
        EXPECT_EQ(step.CurrentPromptKey(), "ADDING");
        Carry(id);
        Fidget(id);
    }
}

TEST_F(IngredientStepsTest, ButterStaysInTheBowlUntilItIsStirredAndGoingBackTakesItOut) {
    Open(Adding({{"Butter", "1", "UNIT"}}));
    Carry("Butter");
    Fidget("Butter");
    Settle();
    BowlContentController& content = *GetBowl("Bowl").GetBowlContentController();
    EXPECT_EQ(content.GetLastAddedSpecialIngredient("Butter")->GetObject().CountChildren(), 3);
    content.OnMixingAction(0.2f);
    EXPECT_TRUE(content.ContainsMeltingIngredientUnmelt());
    content.OnMixingAction(0.21f);
    EXPECT_FALSE(content.ContainsMeltingIngredientUnmelt());

    Leave("PREVIOUS_STEP");
    EXPECT_EQ(InBowl("Butter"), 0.0f);
    EXPECT_TRUE(content.SpecialIngredients().IsEmpty());
    EXPECT_EQ(FindProp("Butter")->GetRecipeIngredient().Quantity(), 1.0f);
}

TEST_F(IngredientStepsTest, AnEggThatIsLetGoOverTheBowlWithoutAMoveIsCracked) {
    Open(Adding({{"Egg", "1", "UNIT"}}));
    FindProp("Egg")->GetTransform().SetPosition({PlaceOf("DraggingZone"), 0});
    Tap(PlaceOfProp("Egg"));
    Fidget("Egg");
    EXPECT_EQ(InBowl("Egg"), 50.0f);
}

TEST_F(IngredientStepsTest, TheBearCallsForTheTapThatOpensAnEgg) {
    Open("<AddIngredients>" + ListOf({{"Egg", "1", "UNIT"}}) +
         "<VoiceOvers><PromptVoiceOver key='TAPPABLE' promptTime='3' firstPromptTime='3'><VoiceOver path='TapIt'/>"
         "</PromptVoiceOver></VoiceOvers></AddIngredients>");
    Carry("Egg");
    const auto isCalled = [this] {
        for (int frame = 0; frame < 60 * 6; ++frame) {
            if (Probes::Read("voice") == "TapIt") return true;
            Step();
        }
        return false;
    };
    EXPECT_TRUE(isCalled());
    Tap(PlaceOfProp("Egg"));
    EXPECT_FALSE(isCalled());
}

TEST_F(IngredientStepsTest, PropsThatAreMissingOrBadlyMadeDontLockTheStep) {
    const auto write = [&](const std::string& id, const std::string& component) {
        WriteContent("Templates/GameScene/IngredientObject/" + id + ".template",
                     "<Use template='Templates/GameScene/Ingredients/Prop' name='" + id + "'>" + component + "</Use>");
    };
    write("Sugar", "<IngredientObject/>");                         // no add animation
    write("Cream", "<TappableIngredientObject numberOfTap='2'/>"); // rightly none
    write("Juice", "<MeltingIngredientObject numberOfTap='2'/>");  // more taps than pieces
    Open(Adding({{"Sugar", "1", "CUP"}, {"Cream", "1", "CUP"}, {"Juice", "1", "CUP"}, {"MapleSpread", "1", "CUP"}}));
    for (const char* id : {"Sugar", "Cream", "Juice"}) {
        Carry(id);
        Fidget(id);
        EXPECT_EQ(InBowl(id), 250.0f) << id;
    }
    Settle();
    EXPECT_EQ(StepIndex(), 2);
    EXPECT_EQ(TakeProblems().size(), 2u);
}

TEST_F(IngredientStepsTest, RedAndThenBlueGivesBlueOnly) {
    Open("<AddFoodColoring>" + TrayOf({"FoodColoringRed", "FoodColoringBlue"}) + "</AddFoodColoring>");
    TapInTray("FoodColoringRed");
    Fidget("FoodColoringRed");
    const Bowl::Amounts red = {{"FoodColoringRed", 3.0f}};
    for (int bottle = 0; bottle < 2; ++bottle) { // a used-up one comes anew
        TapInTray("FoodColoringBlue");
        if (bottle == 0) EXPECT_EQ(GetBowl("Bowl").FoodColoringIngredients(), red) << "until a blue drop has landed";
        Fidget("FoodColoringBlue");
    }
    StepSeconds(2);
    const Bowl::Amounts blue = {{"FoodColoringBlue", 3.0f}};
    EXPECT_EQ(GetBowl("Bowl").FoodColoringIngredients(), blue);
    EXPECT_EQ(Manager().GetCurrentRecipeStep()->AddedItems(), blue);
    EXPECT_EQ(InTotals("FoodColoringRed"), 0.0f);
    EXPECT_NEAR(GetBowl("Bowl").GetAverageTint().r,
                Lerp(1.0f, RecipeManager::FindIngredient("FoodColoringBlue")->Tint().r, 0.8f), 0.001f);
}

TEST_F(IngredientStepsTest, OfTwoBerriesTouchedAtOnceOneGoesOnAndIsAdded) {
    Open("<ChooseIngredient>" + ListOf({{"Blueberry", "1", "UNIT"}, {"Raspberry", "1", "UNIT"}}) +
         "</ChooseIngredient>" + Adding({}));
    InputFeed::PressFinger(1, ToPixels(PlaceOfProp("Raspberry")));
    Tap(PlaceOfProp("Blueberry"));
    InputFeed::LiftFinger(1);
    Settle();
    ASSERT_EQ(StepIndex(), 2);
    EXPECT_FALSE(FindProp("Blueberry"));
    EXPECT_EQ(OnRecord("Raspberry"), 1.0f);

    Carry("Raspberry");
    Fidget("Raspberry");
    Settle();
    EXPECT_EQ(StepIndex(), 3);
    EXPECT_EQ(GetBowl("Bowl").CurrentIngredientsInBowl(), (Bowl::Amounts{{"Raspberry", 50.0f}}));
    EXPECT_EQ(InTotals("Raspberry"), 1.0f);
    EXPECT_FALSE(FindProp("Raspberry"));
}

TEST_F(IngredientStepsTest, AToolThatGoesToTheBowlByItselfAddsAllAndIsPutDownAgain) {
    WriteContent("Templates/GameScene/IngredientObject/Sugar.template",
                 R"(<Use template="Templates/GameScene/IngredientObject/Flour" name="Sugar">
        <IngredientObject moveToAnchorOnStart="true" isMultiComponent="true" centerAssetInBowl="true"/></Use>)");
    const Line sugar = {"Sugar", "1", "CUP"};
    Open(Adding({sugar, {"Milk", "1", "CUP"}}));
    std::string way;
    const Ref<IngredientObject> prop = FindProp("Sugar");
    for (int frame = 0; frame < 600 && prop && prop->CurrentState() != PropState::EXIT; ++frame, Step()) {
        const bool isOverBowl = std::abs(PlaceOfProp("Sugar").x - PlaceOf("DraggingZone").x) < 100.0f;
        if (const char* place = isOverBowl ? "over " : "beside "; !way.ends_with(place)) way += place;
    }
    EXPECT_TRUE(way.ends_with("over beside ")) << way;
    EXPECT_NEAR(InBowl("Sugar"), sugar.Millilitres(), 0.01f);
    StepSeconds(2);
    Carry("Milk");
    Fidget("Milk");
    Settle();
    EXPECT_EQ(StepIndex(), 2);
}

} // namespace
