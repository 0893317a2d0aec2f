#include "tests/support/PlayedStepsTest.h"

#include "audio/sound/AudioManager.h"
#include "engine/graphics/device/Image.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/device/Window.h"
#include "engine/graphics/renderers/Renderer.h"
#include "gameui/hints/HintAnimation.h"
#include "graphics/effects/ImageManager.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/scrolling/ItemContainer.h"
#include "input/trays/ITrayListener.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/items/RecipeItemAnchor.h"
#include "techniques/canvases/IcingTool.h"
#include "techniques/canvases/RevealingCanvas.h"
#include "techniques/canvases/SprinklesCanvas.h"
#include "techniques/desserts/BerryDoughnuts.h"

using namespace Engine;

namespace {

const std::string Icing =
    R"(<Icing stepNickName="IcingStep"><components><component name="Dish" tag="IcingObject"/></components>
    <Appliances><Appliance name="IcingBag"/><Appliance name="IcingPress"/></Appliances>
    <VoiceOvers><PromptVoiceOver key="Paint" promptTime="4"><VoiceOver path="Paint"/></PromptVoiceOver></VoiceOvers>
    <Tray><ScrollData name="Icings" scrollDataTemplate="IcingScrollData" spacing="14"/></Tray></Icing>)";
const std::string Sprinkles = R"(<Sprinkles><components><component name="Dish" tag="SprinkleObject"/></components>
    <Tray><ScrollData name="All" scrollDataTemplate="SprinklesScrollData" useClearItem="true" spacing="14"/></Tray></Sprinkles>)";
const std::string Grease =
    R"(<Grease mustFillAllCanvas="true"><components><component name="Dish" tag="GreaseObject"/></components>
    <Appliances><Appliance name="ButterStick"/></Appliances></Grease>)";
const std::string Toppings = R"(<AddToAnchors anchorType="Topping" itemTemplatePath="Topping">
    <components><component name="Dish" tag="AnchorObject"/></components>
    <Tray><ScrollData name="All" spacing="14"><ScrollItem name="Blueberry"/><ScrollItem name="Raspberry"/><ScrollItem name="Pebble"/>
    </ScrollData></Tray></AddToAnchors>)";

// The game's own screens and its doughnuts.
class CanvasStepsTest : public PlayedStepsTest {
protected:
    CanvasStepsTest() {
        WriteFlow("", R"(<action key="GO_TO_ICING_RECIPE_STEP" view="ICING"/><view key="ICING" name="IcingStep"/>
            <action key="GO_TO_SPRINKLES_RECIPE_STEP" view="SPRINKLES"/><view key="SPRINKLES" name="SprinklesStep"/>
            <action key="GO_TO_GREASE_RECIPE_STEP" view="GREASE"/><view key="GREASE" name="GreaseStep"/>
            <action key="GO_TO_ADD_TO_ANCHORS_RECIPE_STEP" view="ANCHORS"/><view key="ANCHORS" name="AddToAnchorsStep"/>)");
    }
    void Cook(const std::string& step, const std::string& dish = "templateName='BerryDoughnuts' type='DESSERT'") {
        Play("<Component name='Dish' " + dish + "/>", step + "<Cook/>");
        StepSeconds(2.1f); // first the dish is looked at
        if (Top() == "CHOOSER") Answer("SelectedAppliance", "IcingBag");
        StepSeconds(2);
    }
    // A canvas paints only with one.
    void OpenWindow() {
        Window::Options options;
        options.isHeadless = true;
        ASSERT_TRUE(m_Window.Open(options));
    }
    // The mean of what is seen around there.
    static Vector3 Look(Vector2 place) {
        const Image image =
            ImageManager::RenderToTexture(CameraManager::Instance().MainCamera(), 256, 192)->ReadImage();
        const int column = 128 + int(place.x / 4), row = 96 + int(place.y / 4), reach = 3;
        Vector3 sum;
        for (int y = row - reach; y <= row + reach; ++y)
            for (int x = column - reach; x <= column + reach; ++x) {
                const Color pixel = image.GetPixel(x, y);
                sum += Vector3(pixel.r, pixel.g, pixel.b);
            }
        return sum / float((2 * reach + 1) * (2 * reach + 1));
    }
    void Choose(std::string_view id) {
        for (ItemContainer* cell : Scenes::FindAll<ItemContainer>())
            if (cell->GetItemId() == id)
                return dynamic_cast<ITrayListener&>(*Flow().CurrentView()).OnItemTouchTap(*cell);
        ADD_FAILURE() << "the tray doesn't show " << id;
    }
    static std::string Added() {
        std::string text;
        for (const auto& [id, quantity] : Manager().GetCurrentRecipeStep()->AddedItems())
            text += id + std::to_string(int(quantity)) + " ";
        return text;
    }
    static bool CanGoOn() { return Flow().CurrentView()->GetObject().FindBelow("Next")->IsActive(); }

private:
    Window m_Window;
};

TEST_F(CanvasStepsTest, UndyedDoughIsGoldenAndShowsTheBerryThatWasChosen) {
    Play("<Component name='Batter' templateName='BatterBowl' type='BOWL'/>"
         "<Component name='Dish' templateName='BerryDoughnuts' type='DESSERT' copyFrom='Batter'/>",
         "<Cook stepNickName='BerryStep'><components><component name='Batter'/></components></Cook>" + Sprinkles +
             "<Cook/>");
    Manager().GetCurrentRecipeStep()->AddItem("Milk", 1);
    RecipeItem& dish = *Manager().GetRecipeItem("Dish");
    dish.Copy();
    const auto* dough = dish.GetObject().FindBelow("Dough")->GetComponent<Renderer>();
    EXPECT_EQ(dough->GetSharedMaterial()->GetColor("_BaseColor"), Color::FromBytes(0xf2, 0xb5, 0x66));
    Manager().GoToNextStep();
    StepSeconds(2);
    const auto& bits = *dish.GetObject().FindBelow("Bits")->GetComponent<ZuvekSprite>();
    EXPECT_EQ(bits.GetColor(), RecipeManager::FindIngredient("Milk")->Tint());
}

TEST_F(CanvasStepsTest, IcingsAreCountedByTheStrokeAndColourToolAndCrumbs) {
    Cook(Icing);
    Choose("LemonIcing");
    Tap({0, 100});
    Tap({40, 100});
    Tap({50, 92}); // half of it falls through the hole
    Choose("ChocolateIcing");
    Tap({-100, -50});
    EXPECT_EQ(Added(), "LemonIcing3 ChocolateIcing1 ");
    EXPECT_FALSE(CanGoOn());

    const Color chocolate = Scenes::FindFirst<IcingTool>()->GetBrushColor();
    Tap(Scenes::FindObject("ToolButtons/IcingPress(Clone)")->GetTransform().GetPosition().XY());
    ASSERT_EQ(Scenes::FindAll<IcingTool>().size(), 1u);
    EXPECT_EQ(Scenes::FindFirst<IcingTool>()->ItemID(), "IcingPress");
    EXPECT_EQ(Scenes::FindFirst<IcingTool>()->GetBrushColor(), chocolate);

    auto* dish = Scenes::FindFirst<BerryDoughnuts>();
    dish->DessertColors();
    ASSERT_EQ(dish->DessertColors().size(), 3u);
    EXPECT_EQ(dish->DessertColors().back(), chocolate);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(CanvasStepsTest, ThePictureShowsEachIcingWhereItWasPainted) {
    OpenWindow();
    Cook(Icing);
    const Vector2 left(-97, -25), right(149, -25);
    const Vector3 dough = Look(right);
    Choose("ChocolateIcing");
    Tap(left);
    StepSeconds(2); // the tool goes home
    const Vector3 chocolate = Look(left);
    EXPECT_GT(Distance(chocolate, dough), 0.3f);
    EXPECT_LT(Distance(Look(right), dough), 0.15f);
    Choose("TurquoiseIcing");
    Tap(left);
    StepSeconds(2);
    EXPECT_GT(Distance(Look(left), chocolate), 0.3f);
    EXPECT_GT(Distance(Look(left), dough), 0.3f);
}

TEST_F(CanvasStepsTest, WhatMissesTheFoodCountsForNothing) {
    OpenWindow();
    Cook(Icing + Sprinkles);
    const Vector2 food(0, 100), beside(300, 0), onCanvas(-200, 160);
    for (const char* kind : {"ChocolateIcing", "StarSprinkles"}) {
        Choose(kind);
        Tap(beside);
        Tap(onCanvas);
        EXPECT_EQ(Added(), "");
        Drag(beside, food);
        EXPECT_EQ(Added(), std::string(kind) + "1 ");
        Manager().GoToNextStep();
        StepSeconds(4);
    }
}

TEST_F(CanvasStepsTest, HandAndVoiceWaitForWhoPaintsAndNotForAThumbBesideTheDish) {
    OpenWindow();
    Cook(Icing);
    const auto& hand = *Flow().CurrentView()->GetObject().FindBelow("RubHint")->GetComponent<HintAnimation>();
    const auto countPrompts = [] {
        return Manager().GetCurrentRecipeStep()->PromptVOs().Find("Paint")->front().m_CurrentTimeIndex;
    };
    Press({300, 0}, 1);
    Press({0, 100});
    const int prompts = countPrompts();
    for (int i = 0; i < 300; ++i) {
        Move({float(i % 10), 100});
        EXPECT_FALSE(hand.IsHintShown());
    }
    EXPECT_EQ(countPrompts(), prompts);
    Lift();
    StepSeconds(4.5f);
    EXPECT_TRUE(hand.IsHintShown());
    EXPECT_GT(countPrompts(), prompts);
}

TEST_F(CanvasStepsTest, OnlyWhatPaintsIsHeard) {
    OpenWindow();
    const std::string doughnuts = "templateName='BerryDoughnuts' type='DESSERT'";
    const struct {
        std::string step, dish;
        const char* loop;
    } cases[] = {{Icing, doughnuts, "REVEALING"},
                 {Sprinkles, doughnuts, "Sprinkles"},
                 {Grease, "templateName='Mould' type='RECIPE_ITEM'", "ButterMovedNormal"}};
    for (const auto& one : cases) {
        Cook(one.step, one.dish);
        const auto isHeard = [&] {
            StepSeconds(0.2f);
            return AudioManager::Instance().IsLoopingSFXPlaying(one.loop);
        };
        const Vector2 food = Scenes::FindFirst<RevealingCanvas>()->GetTransform().GetPosition().XY();
        Press({450, 0}, 1);
        Move({450, 5}, 1);
        EXPECT_FALSE(isHeard()) << one.loop << ": a thumb trembles beside the food";
        Press(food);
        Move(food + Vector2(0, 5));
        EXPECT_TRUE(isHeard()) << one.loop;
        StepSeconds(1);
        EXPECT_FALSE(isHeard()) << one.loop << ": the finger only rests";
        Move(food);
        EXPECT_TRUE(isHeard()) << one.loop;
        Lift();
        EXPECT_FALSE(isHeard()) << one.loop;
        Lift(1);
        Manager().ExitRecipe(true);
        Settle();
        Manager().Dispose();
        Step(2);
    }
}

TEST_F(CanvasStepsTest, SprinklesFallOnTheIcingAndGoOnAfterClearing) {
    OpenWindow();
    Cook(Icing + Sprinkles);
    const Vector2 left(-97, -25), right(-57, -25);
    Choose("ChocolateIcing");
    Tap(left);
    Tap(right);
    Manager().GoToNextStep();
    StepSeconds(4);
    EXPECT_TRUE(CanGoOn());
    Choose("StarSprinkles");
    Tap(left);
    Tap(right);
    EXPECT_EQ(Added(), "StarSprinkles1 ");
    const Vector3 stars = Look(right);
    Choose("Clear");
    EXPECT_EQ(Added(), "");
    Tap(left);
    Choose("HeartSprinkles");
    Tap(left);
    EXPECT_EQ(Added(), "StarSprinkles1 HeartSprinkles1 ");
    const Vector3 bare = Look(right);
    EXPECT_GT(Distance(stars, bare), 0.04f);
    EXPECT_GT(Distance(Look(left), bare), 0.04f);
}

TEST_F(CanvasStepsTest, ToppingsFillTheAnchorsThenTakeTurns) {
    Cook(Toppings);
    Choose("Blueberry");
    Choose("Blueberry");
    EXPECT_FALSE(CanGoOn());
    Choose("Blueberry");
    EXPECT_TRUE(CanGoOn());
    Choose("Raspberry");
    Choose("Raspberry");
    EXPECT_EQ(Added(), "Blueberry1 Raspberry2 ");

    Choose("Pebble"); // has no template
    EXPECT_EQ(TakeProblems().size(), 1u);
    EXPECT_EQ(Added(), "Blueberry1 Raspberry2 ");
    for (const RecipeItemAnchor* anchor : Scenes::FindAll<RecipeItemAnchor>())
        EXPECT_TRUE(anchor->Item());
}

TEST_F(CanvasStepsTest, TheWrongDishLocksNobodyIn) {
    for (const std::string& step : {Icing, Sprinkles, Toppings}) {
        Cook(step, "templateName='Thing' type='RECIPE_ITEM'");
        EXPECT_TRUE(CanGoOn()) << step;
        Manager().ExitRecipe(true);
        Settle();
        Manager().Dispose();
    }
    TakeProblems();
}

TEST_F(CanvasStepsTest, NoTextureOutlivesItsRecipe) {
    for (int visit = 0; visit < 10; ++visit) {
        Cook(Sprinkles);
        Tap({0, 100});
        const std::weak_ptr icing = Scenes::FindFirst<RevealingCanvas>()->GetCanvasTexture();
        const std::weak_ptr sprinkles = Scenes::FindFirst<SprinklesCanvas>()->GetCanvasTexture();
        Manager().ExitRecipe(true);
        Settle();
        Manager().Dispose();
        Step(2);
        EXPECT_TRUE(icing.expired() && sprinkles.expired()) << "visit " << visit;
    }
}

} // namespace
