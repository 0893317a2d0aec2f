/*
 * Plays orders through the cooking flow and checks how they are drawn: on the order card, on the
 * strip shown while cooking and in the popup that lists them. The fixture supplies the orders and
 * moves the flow, and the tests then look up scene objects by name and measure them. Since cards
 * and strips are reused or animated, the checks are tied to the order of the cases and to the
 * seconds that have passed.
 */
#include "tests/orders/OrdersFixture.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/base/Probes.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "input/scrolling/ScrollData.h"
#include "orders/requests/CustomSpecialOrderItem.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrderPopup.h"
#include "orders/requests/SpecialOrderRequestItem.h"

using namespace Engine;

namespace {

using CardTest = OrdersFixture;

// Returns the names that are active, in the order asked and each with a space after it, so one
// string comparison also catches parts that should be hidden. Each name has to exist below the
// card.
std::string ListShown(const SceneObject& card, std::initializer_list<const char*> names) {
    std::string shown;
    for (const char* name : names)
        if (card.FindBelow(name)->IsActive()) shown += std::string(name) + " ";
    return shown;
}

TEST_F(CardTest, OneCardShowsOrderAfterOrderAndKeepsNothingOfTheLast) {
    // The order matters, as one card goes through all of them: three wishes, then one, none and
    // two, so anything left over from a fuller card would be listed. An unknown reward shows the
    // ribbon, just as no reward does.
    const struct {
        std::string categories, challenge, shown;
    } cases[] = {
        {Breads, "items='3'", "Wish1 Wish2 Wish3 Ribbon "},
        {Glazes, "items='1' reward='StarLights'", "Wish1 Saucer Reward "},
        {Breads, "items='0' reward='NoSuchThing'", "Dish Ribbon "},
        {Breads, "items='2' reward='StarLights'", "Wish1 Wish2 Reward "},
    };
    auto& card = *RecipeAssetsLoader::LoadAssetItem<CustomSpecialOrderItem>("SpecialOrderItem");
    const SceneObject& object = card.GetObject();
    for (const auto& [categories, challenge, shown] : cases) {
        UseLadder(categories, "<Challenge " + challenge + "/>");
        card.UpdateItem(FindOpenOrder(), false);
        EXPECT_EQ(ListShown(object, {"Dish", "Wish1", "Wish2", "Wish3", "Saucer", "Reward", "Ribbon"}), shown);
        EXPECT_EQ(object.FindBelow("Body")->GetComponent<ZuvekSprite>()->GetCurrentSprite(), "Yissen_Body");
        const Bounds bubble = object.FindBelow("Bubble")->GetComponent<MeshRenderer>()->GetBounds();
        // Starts at the bubble's left edge and moves to the right edge of each icon, so the icons
        // must stand in order without overlap and within the bubble. Hidden wishes are left out,
        // since they take up no room.
        float left = bubble.Min().x;
        for (const auto* wish : object.GetComponentsInChildren<SpecialOrderRequestItem>(Inactive::LeftOut)) {
            const Bounds icon = OrderHelpers::MeasureRenderers(wish->GetObject());
            EXPECT_TRUE(icon.Min().x > left && icon.Max().x < bubble.Max().x && icon.Size().x > 60.0f) << challenge;
            left = icon.Max().x;
        }
    }
}

TEST_F(CardTest, AWishIsTickedOffEachTimeItComesTrue) {
    UseLadder(Breads, "<Challenge items='1'/>");
    const std::string bread = FindOpenOrder()->Requests().back()->RequestValue();
    Play("", "<Cook specialOrderType='Bread'/><Cook/>");
    const SceneObject& strip = *Scenes::FindObject("Strip");
    const SceneObject& wish = *strip.FindBelow("Wish1");
    // After 0.2 seconds the wish is still growing and has no tick, after 0.6 it is ticked but not
    // yet back to its size, and after 1.5 both are done. Each check compares two truths, so it
    // also fails when something comes too early.
    for (const float seconds : {0.2f, 1.5f, 0.6f, 1.5f}) { // also taken out again while it swells
        Screen().AddItem(bread, 1.0f);
        StepSeconds(seconds);
        EXPECT_EQ(wish.FindBelow("Tick")->IsActive(), seconds > 0.5f) << seconds;
        EXPECT_EQ(wish.GetTransform().GetLocalScale().x == 1.0f, seconds > 1.0f) << seconds;
        Screen().RemoveItem(bread, 1.0f);
        // Taking the bread out must undo the tick and restore a scale of exactly 1, even when the
        // swelling was cut short.
        StepSeconds(1.0f);
        EXPECT_FALSE(wish.FindBelow("Tick")->IsActive());
        EXPECT_EQ(wish.GetTransform().GetLocalScale().x, 1.0f);
    }
    Finish();
    StepSeconds(0.5f);
    // Height grows upwards, so a lower edge above the top of the screen means that the strip has
    // slid out entirely.
    EXPECT_GT(OrderHelpers::MeasureRenderers(strip).Min().y, OrderHelpers::GetTopOfScreen());
    Manager().Dispose();
    // The strip is gone from the scene by the next frame.
    Step();
    EXPECT_FALSE(Scenes::FindObject("Strip"));
}

TEST_F(CardTest, FruitForKabobsIsShownWholeWhileItIsCut) {
    WriteFlow("", "<action key='GO_TO_INGREDIENT_CUTTING_RECIPE_STEP' view='COOK'/>");
    WriteContent("XML/Recipes/SpecialOrders.xml",
                 "<orders><order name='A' recipe='GrilledFruitKabobs' friend='Ulvaro'>"
                 "<request type='Recipe' value='GrilledFruitKabobs' iconPath='Recipes'/>"
                 "<request type='KabobItems' value='Mango' iconPath='KabobItems'/></order></orders>");
    WriteContent("XML/Recipes/GrilledFruitKabobs.xml",
                 "<Recipe><steps><IngredientCutting/><Cook specialOrderType='KabobItems'/></steps></Recipe>");
    // The orders and the recipe have to be written before the restart, so that the game starts
    // with them.
    Restart();
    Manager().LoadRecipe("GrilledFruitKabobs");
    // The first pass is the cutting step, whose icon comes from the atlas of whole fruits, and the
    // second is the cooking step with the pieces. Finish() leads from one to the other.
    for (const char* atlas : {"Fruits", "KabobItems"}) {
        Settle();
        const SceneObject* strip = Scenes::FindObject("Strip");
        ASSERT_TRUE(strip);
        EXPECT_EQ(strip->FindBelow("Icon")->GetComponent<ZuvekSprite>()->GetAtlasData()->GetAtlasName(), atlas);
        Finish();
    }
}

TEST_F(CardTest, TheListOfOrdersSlidesInWithItsHeaderAloneAndOutAgainOrStartsADish) {
    WriteContent("Scenes/List.scene", R"(<Object name="List">
        <SpecialOrderPopup specialOrdersContainer="Sheet" scrollItemController="Tray" scrollData="Orders" header="Header" touchBlockerAll="Wall"/>
        <Object name="Wall"/>
        <Object name="Header"><ScrollDataItem itemId="Header" toBeDisplayed="Title"/><Object name="Title"><BoxCollider size="90 90 0"/></Object></Object>
        <Object name="Orders"><SpecialOrderScrollData/><Object name="Old"><ScrollDataItem itemId="Old"/></Object></Object>
        <Object name="Sheet"><ZuvekSprite atlasData="SpriteCollections/Friends/Friends" currentSprite="Card"/>
          <Object name="Play"><BoxCollider/><SpecialOrderPlayButton/></Object>
          <Object name="Begin" position="-200 0"/><Object name="End" position="200 0"/>
          <Object name="Tray"><ScrollItemController initialScrollData="Orders" beginClippingPoint="Begin" endClippingPoint="End"/></Object>
        </Object></Object>)");
    WriteFlow("", "<action key='LIST' view='LIST' popup='true'/><view key='LIST' name='List'/>");
    Flow().TriggerAction("LIST");
    Settle();
    // Held by reference because the sheet is measured again after the close has begun.
    const Ref<SceneObject> sheet = Scenes::FindObject("Sheet");
    EXPECT_NEAR(OrderHelpers::MeasureRenderers(*sheet).Max().y, OrderHelpers::GetTopOfScreen(), 0.1f);
    EXPECT_FALSE(Scenes::FindObject("Wall"));
    const ScrollData& list = *Scenes::FindObject("Orders")->GetComponent<ScrollData>();
    // "Old" stood in the list in the scene file, so a count of one shows that it was cleared away
    // before the header was added.
    ASSERT_EQ(list.CountItems(), 1);
    EXPECT_EQ(list.GetItem(0)->GetItemId(), "Header");
    Flow().TriggerAction("CLOSE");
    // Caught near the end of the slide, when the sheet's lower edge is about to pass the top of
    // the screen; the wide tolerance allows for the frame it falls on.
    StepSeconds(0.58f);
    EXPECT_NEAR(OrderHelpers::MeasureRenderers(*sheet).Min().y, OrderHelpers::GetTopOfScreen(), 20.0f);
    Settle();
    EXPECT_EQ(Top(), "MAIN_MENU");

    UseLadder(Breads, "<Challenge items='1'/>");
    WriteContent("XML/Recipes/Test.xml", "<Recipe><steps><Cook/></steps></Recipe>");
    Flow().TriggerAction("LIST");
    Settle();
    auto& play = *Scenes::FindFirst<SpecialOrderPlayButton>();
    // The order is given to the button by hand, then chosen as a press would choose it, and the
    // flow must go on to cooking.
    play.m_SpecialOrder = FindOpenOrder();
    Scenes::FindFirst<SpecialOrderPopup>()->OnSpecialOrderChosen(*play.m_SpecialOrder);
    Settle();
    EXPECT_EQ(Top(), "COOK");
}

} // namespace
